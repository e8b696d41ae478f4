namespace Clipcaster.Game.Videos;

/// <summary>What one mood of a card does to a goal.</summary>
/// <param name="Source">The card's own amount, which may be a wildcard.</param>
/// <param name="IsGoalReached">It only counts for the clip any more.</param>
public readonly record struct GoalChange(EmojiAmount Source, Emoji Emoji, int Amount, bool IsGoalReached = false);

/// <summary>The goals of a take. Each one reached is a star. How much of which mood they ask is in "Screenplays/Recordings.xml".</summary>
public sealed class EmojisScoreController(ScreenplayLevel level)
{
    public EmojiScoreState[] EmojisNeededState { get; } = [.. level.emojisAmount.Select(goal => new EmojiScoreState(goal))];

    /// <summary>What a card makes of the audience's demands. Both the play and its preview ask here, so they cannot differ.</summary>
    /// <param name="canDownGrade">Whether losses count.</param>
    public static List<GoalChange> GetChanges(ReactionState card, IEnumerable<EmojiAmountOp> demands, bool canDownGrade)
    {
        var left = card.Emojies.ToList();
        var changes = new List<GoalChange>();
        foreach (var demand in demands)
        {
            if ((left.Find(own => own.emoji == demand.emoji) ?? left.Find(own => own.emoji.isWildCard)) is not { } source)
                continue;
            left.Remove(source);
            int score = source.emoji.isWildCard ? demand.amount : demand.GetScore(source);
            if (score <= 0 && !canDownGrade)
                continue;
            if (!source.emoji.isWildCard)
                score = score >= 0 ? score + card.extraAmount : (int)((score - card.extraAmount) * card.negativeModifier);
            if (score != 0)
                changes.Add(new GoalChange(source, demand.emoji, score));
        }
        return changes;
    }

    public bool IsOpen(Emoji emoji) => Array.Exists(EmojisNeededState, goal => goal.Emoji == emoji && !goal.IsComplete());

    public void AddReactionScore(ReactionState card, IEnumerable<EmojiAmountOp> demands, bool canDownGrade)
    {
        foreach (var change in GetChanges(card, demands, canDownGrade))
            AddEmojiNeeded(change.Emoji, change.Amount);
    }

    public void AddEmojiNeeded(Emoji emoji, int amount)
    {
        if (amount == 0)
            return;
        foreach (var goal in EmojisNeededState)
            goal.AddEmoji(emoji, amount);
    }

    public void EffectFillEmpty(int value) => AddToOpenGoals(goal => goal.CurrentAmount == 0 ? value : 0);

    public void EffectFillNoEmpty(int value) => AddToOpenGoals(goal => goal.CurrentAmount > 0 ? value : 0);

    /// <summary>Completes the goals that are filled to this share at least.</summary>
    public void EffectFillIf(float percentage) => AddToOpenGoals(goal => percentage <= (float)goal.CurrentAmount / goal.GoalAmount ? goal.GoalAmount : 0);

    /// <summary>Levels the open goals to their average.</summary>
    public void EffectEquality()
    {
        var open = Array.FindAll(EmojisNeededState, goal => !goal.IsComplete());
        if (open.Length < 2)
            return;
        int average = open.Sum(goal => goal.CurrentAmount) / open.Length;
        AddToOpenGoals(goal => average - goal.CurrentAmount);
    }

    /// <summary>Raises the lowest goals to the next lowest.</summary>
    public void EffectLowEquality()
    {
        if (EmojisNeededState.Select(goal => goal.CurrentAmount).Distinct().Order().ToArray() is [int lowest, int next, ..])
            AddToOpenGoals(goal => goal.CurrentAmount == lowest ? next - lowest : 0);
    }

    void AddToOpenGoals(Func<EmojiScoreState, int> amountFor)
    {
        foreach (var goal in EmojisNeededState)
            if (!goal.IsComplete())
                AddEmojiNeeded(goal.Emoji, amountFor(goal));
    }
}
