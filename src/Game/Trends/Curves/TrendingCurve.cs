namespace Clipcaster.Game.Trends;

/// <summary>A level for each day of a week. Content writes "0 0 1 2 3 4 3".</summary>
public sealed record TrendingCurve(int[] Values)
{
    public static TrendingCurve Parse(string text) => new([.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(int.Parse)]);
}
