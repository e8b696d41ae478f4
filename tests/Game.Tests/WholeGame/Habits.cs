namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>How somebody plays the game.</summary>
/// <param name="IsKeen">Goes after the day's trends, and invests in the computer and the Depot.</param>
/// <param name="Care">The share of cards and edits that are thought about.</param>
/// <param name="DaysBetweenStreams">0 for who never streams.</param>
sealed record Habits(bool IsKeen, float Care, int VideosAWeek, int DaysBetweenOrders, int DaysBetweenStreams)
{
    public static readonly Habits Keen = new(IsKeen: true, Care: 1, VideosAWeek: 14, DaysBetweenOrders: 1, DaysBetweenStreams: 3);
    public static readonly Habits Careless = new(IsKeen: false, Care: 0.5f, VideosAWeek: 6, DaysBetweenOrders: 4, DaysBetweenStreams: 0);
    public static readonly Habits Tireless = Keen with { VideosAWeek = 28 };

    /// <param name="day">From 0.</param>
    public int VideosOn(int day) => (VideosAWeek + 6 - day % 7) / 7;
}
