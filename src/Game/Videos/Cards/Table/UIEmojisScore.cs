namespace Clipcaster.Game.Videos;

/// <summary>The goals of a take, one below the other.</summary>
public sealed class UIEmojisScore : Component
{
    [Authored]
    Template goalTemplate = null!;

    List<UIEmojiScore> goals = [];

    public void Setup(EmojisScoreController scoreController)
    {
        goals = [.. scoreController.EmojisNeededState.Select(_ => goalTemplate.Instantiate<UIEmojiScore>(Object)!)];
        foreach (var (shown, goal) in goals.Zip(scoreController.EmojisNeededState))
            shown.Setup(goal);
    }

    public void ShowPreview(List<GoalChange> changes)
    {
        foreach (var goal in goals)
            goal.ShowPreview(changes.Where(change => !change.IsGoalReached && change.Emoji == goal.scoreState?.Emoji).Sum(change => change.Amount));
    }
}
