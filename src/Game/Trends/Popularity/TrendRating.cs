namespace Clipcaster.Game.Trends;

/// <summary>The score of a trend of this popularity.</summary>
public sealed class TrendRating : DAOData<TrendPopularity>
{
    public int value { get; init; }
}
