namespace Clipcaster.Game.Trends;

/// <summary>How far the player has researched a trend.</summary>
public sealed class TrendInvestigation : DAOData<int>
{
    public TrendName trend { get; set; }
    public TrendInvestigationLevel level { get; set; }
    public int current_value { get; set; }

    /// <summary>From 0 to 5: the levels passed, and the part of the way to the next.</summary>
    public float Progress =>
        Levels.GetByID(level) is { } reached && Levels.GetByID(level + 1) is { } next && next.value > reached.value
            ? (int)level - 1 + (float)(current_value - reached.value) / (next.value - reached.value)
            : Math.Max((int)level - 1, 0);

    static TrendInvestigationLevelsDAO Levels => DataManager.get.db.TrendInvestigationLevels;

    /// <summary>Adds what a video has taught; the level follows the sum.</summary>
    public void AddScore(int score)
    {
        current_value += score;
        level = Levels.All(step => step.value <= current_value).MaxBy(step => step.value)?.id ?? level;
    }
}
