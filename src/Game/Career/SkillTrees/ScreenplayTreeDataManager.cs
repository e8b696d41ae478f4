using Clipcaster.Engine.Interface;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Kind = Clipcaster.Game.Career.ScreenplayBonusData.Type;

namespace Clipcaster.Game.Career;

/// <summary>The skill trees of screenplays. Each question answers the value it was given where no bonus is in force.</summary>
public sealed class ScreenplayTreeDataManager : TreesDataManager
{
    /// <summary>The first day on which the trees teach screenplays; before that, the story does.</summary>
    const int FirstDay = 2;

    /// <summary>The mission that introduces the trees.</summary>
    [Authored]
    MissionLogic MissionToInitTreeNodes = null!;

    [Authored]
    public List<ScreenplayTreeData> screenplayTrees { get; private set; } = [];

    bool AreIntroduced => MissionManager.get.WasOpened(MissionToInitTreeNodes);

    public void Init(float time)
    {
        if (time >= FirstDay)
            screenplayTrees.ForEach(tree => tree.Init());
    }

    public float AddBonusEngagement(float initValue, Screenplay? screenplay) => AddBonus(initValue, screenplay, Kind.Engagement);

    public float AddBonusNumViews(float initValue, Screenplay? screenplay) => AddBonus(initValue, screenplay, Kind.Views);

    public float AddBonusNumSubs(float initValue, Screenplay? screenplay) => AddBonus(initValue, screenplay, Kind.Subs);

    public float AddBonusMoney(float initValue, Screenplay? screenplay) => AddBonus(initValue, screenplay, Kind.Money);

    /// <summary>A clip's score with the screenplay's bonus.</summary>
    public float AddBonusNumClips(float initValue, Screenplay? screenplay) => AddBonus(initValue, screenplay, Kind.Clips);

    public float AddBonusTrend(float initTrendValue, TrendName trend, Screenplay? screenplay) =>
        Find(Kind.Trends, bonus => bonus.IsSame(screenplay) && bonus.IsSameWithTrends(trend))?.ApplyBonus(initTrendValue) ?? initTrendValue;

    public ScreenplayNodeData? GetScreenplayNode(Screenplay screenplay) =>
        screenplayTrees.Select(tree => tree.GetScreenplayNode(screenplay)).FirstOrDefault(node => node != null);

    /// <summary>Every bonus that there is for it, bought or not, as the choice of a screenplay lists them.</summary>
    public List<(bool IsUnlocked, string Description, Sprite? Icon)> GetBonusTiers(Screenplay screenplay) =>
        AreIntroduced && GetScreenplayNode(screenplay) is { } node
            ? [.. node.bonusEffectsPerLvl.Select((effect, level) => (level < node.OwnedEffects, effect.ShortDescription, effect.icon))]
            : [];

    float AddBonus(float initValue, Screenplay? screenplay, Kind type) => Find(type, bonus => bonus.IsSame(screenplay))?.ApplyBonus(initValue) ?? initValue;
}
