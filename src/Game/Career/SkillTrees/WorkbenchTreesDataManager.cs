using Clipcaster.Game.Videos;
using Kind = Clipcaster.Game.Career.ScreenplayBonusData.Type;

namespace Clipcaster.Game.Career;

/// <summary>The skill trees of workbenches. Each question answers the value it was given where no bonus is in force.</summary>
public sealed class WorkbenchTreesDataManager : TreesDataManager
{
    [Authored]
    public List<WorkbenchTreeData> workbenchTrees { get; private set; } = [];

    /// <summary>The video being recorded, which knows at which workbench it began.</summary>
    [Authored]
    VideoCreationData videoData = null!;

    public void Init() => workbenchTrees.ForEach(tree => tree.Init());

    public WorkbenchTreeData? GetTree(ItemID workbenchID) => workbenchTrees.Find(tree => tree.workbenchID.ToString() == workbenchID.ToString());

    /// <summary>The share of a goal that is enough in the take being played.</summary>
    public float GetBonusEmojis(float initValue) => Find(Kind.Emojis, bonus => bonus.IsSame(videoData.entryGameState))?.GetMultValue() ?? initValue;

    public float GetAudioStars(float currentStars) => Find(Kind.ExtraVideoStarsAudio)?.ApplyBonus(currentStars) ?? currentStars;

    /// <summary>The game days that the editing bench takes for an edit of this length.</summary>
    public float GetVideoEditTime(float days) => Find(Kind.TimeReductionVideoEdit)?.ApplyBonusNegative(days) ?? days;

    /// <summary>The stars, or as many as a bonus grants at least.</summary>
    public float GetMinStarsBonus(float currentStars, Screenplay? screenplay) =>
        MathF.Max(currentStars, Find(Kind.MinStars, bonus => bonus.IsSame(screenplay))?.sumValue ?? 0);
}
