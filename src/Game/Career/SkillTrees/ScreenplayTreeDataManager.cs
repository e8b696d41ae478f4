using Clipcaster.Engine.Interface;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Career;

/// <summary>The skill trees of screenplays and their bonuses.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class ScreenplayTreeDataManager
{
    public float AddBonusEngagement(float initValue, Screenplay? screenplay) => initValue;

    public float AddBonusNumViews(float initValue, Screenplay? screenplay) => initValue;

    public float AddBonusNumSubs(float initValue, Screenplay? screenplay) => initValue;

    public float AddBonusMoney(float initValue, Screenplay? screenplay) => initValue;

    public float AddBonusTrend(float initTrendValue, TrendName trend, Screenplay? screenplay) => initTrendValue;

    public void Init(SaveGame savegame) { }

    public void RemoveBonuses() { }

    /// <summary>Whether its node in a tree has been bought.</summary>
    public bool IsUnlocked(Screenplay screenplay) => false;

    /// <summary>The bonuses of its node in their order, as the choice of a screenplay lists them.</summary>
    public List<(bool IsUnlocked, string Description, Sprite? Icon)> GetBonusTiers(Screenplay screenplay) => [];

    /// <summary>A clip's score with the screenplay's bonus.</summary>
    public float AddBonusNumClips(float value, Screenplay? screenplay) => value;
}
