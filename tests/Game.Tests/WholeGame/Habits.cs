namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>How somebody plays the game.</summary>
/// <param name="IsKeen">Goes after the day's trends, invests in the computer and the Depot, and does the story's missions as soon as they open.</param>
/// <param name="Care">The share of cards and edits that are thought about, once they know the game.</param>
/// <param name="DaysBetweenStreams">0 for who never streams.</param>
sealed record Habits(bool IsKeen, float Care, int VideosAWeek, int DaysBetweenOrders, int DaysBetweenStreams)
{
    public static readonly Habits Keen = new(IsKeen: true, Care: 1, VideosAWeek: 14, DaysBetweenOrders: 1, DaysBetweenStreams: 3);

    /// <summary>Their videos score a little above 4.</summary>
    public static readonly Habits Careless = new(IsKeen: false, Care: 0.3f, VideosAWeek: 6, DaysBetweenOrders: 4, DaysBetweenStreams: 0);
    public static readonly Habits Tireless = Keen with { VideosAWeek = 28 };

    /// <summary>On the first day nobody knows yet what most cards and clips are good for.</summary>
    const float FirstCare = 0.25f;

    /// <summary>After which all are known.</summary>
    const int DaysOfLearning = 12;

    /// <summary>The share of cards and edits that are thought about on a day.</summary>
    /// <param name="day">From 0.</param>
    public float CareOn(int day) => Math.Min(Care, FirstCare + (1 - FirstCare) * day / DaysOfLearning);

    /// <summary>Whether they do a mission that the story plans for a day. Careless players take twice as long.</summary>
    /// <param name="planned">From 1.</param>
    /// <param name="day">From 0.</param>
    public bool DoesMission(int planned, int day) => IsKeen || day >= (planned - 1) * 2;

    /// <param name="day">From 0.</param>
    public int VideosOn(int day) => (VideosAWeek + 6 - day % 7) / 7;
}
