namespace Clipcaster.Game.Career;

/// <summary>The skill trees of workbenches and their bonuses.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class WorkbenchTreesDataManager
{
    /// <summary>The game days that the editing bench takes for an edit of this length.</summary>
    public float GetVideoEditTime(float days) => days;

    public float GetAudioStars(float currentStars) => currentStars;

    public void Init(SaveGame savegame) { }

    public void RemoveBonuses() { }

    /// <summary>The share of a goal that is enough in the take being played.</summary>
    public float GetBonusEmojis(float initValue) => initValue;

    /// <summary>The stars, or as many as a bonus grants at least.</summary>
    public float GetMinStarsBonus(float stars, Videos.Screenplay? screenplay) => stars;
}
