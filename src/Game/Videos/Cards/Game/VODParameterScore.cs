namespace Clipcaster.Game.Videos;

/// <summary>How well the screenplay was served: all answers of a take together, up to the sum of its goals.</summary>
public sealed class VODParameterScore(ScreenplayLevel level)
{
    public int GoalScore { get; } = level.emojisAmount.Sum(goal => goal.amount);
    public int CurrentScore { get; private set; }

    public void AddScore(int amount) => CurrentScore = Math.Clamp(CurrentScore + amount, 0, GoalScore);
}
