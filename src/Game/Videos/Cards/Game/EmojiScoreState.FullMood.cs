namespace Clipcaster.Game.Videos;

/// <summary>
/// One goal of a take or a stream: so much of a mood. Once reached it stays reached. A workbench may be content with less:
/// NearerGoals in "SkillTrees/Workbenches.xml".
/// </summary>
public sealed class EmojiScoreState(EmojiAmount goal)
{
    /// <summary>The share of a goal from which on it counts as reached.</summary>
    const float CloseEnough = 0.9f;

    /// <summary>Raised with the amount after every addition, also one that changes nothing.</summary>
    public event Action<int>? OnAmountChange;

    public Emoji Emoji { get; } = goal.emoji;
    public int GoalAmount { get; } = goal.amount;
    public int CurrentAmount { get; private set; }

    public bool IsComplete() => CurrentAmount >= GoalAmount;

    public void AddEmoji(Emoji emoji, int amount)
    {
        if (emoji != Emoji)
            return;
        if (!IsComplete())
        {
            int reached = CurrentAmount + amount;
            float needed = DataManager.get.WorkbenchTrees.GetBonusEmojis(1) * GoalAmount * CloseEnough;
            CurrentAmount = needed < reached ? GoalAmount : Math.Clamp(reached, 0, GoalAmount);
        }
        OnAmountChange?.Invoke(CurrentAmount);
    }
}
