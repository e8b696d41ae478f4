using Clipcaster.Game.Trends;

namespace Clipcaster.Game.World;

/// <summary>Marks the place where a trend has shown itself, until the trend's event takes it away.</summary>
public sealed class TrendActivePoint : Component
{
    public TrendName currentTrend { get; private set; }

    InterestObject interestObject => Object.GetOrAdd<InterestObject>();

    public void ActivateTrend(TrendName trend) => (interestObject.trends, currentTrend) = ([trend], trend);

    /// <summary>Adds a trend. The first one still decides when the mark goes.</summary>
    public void AddExtraActiveTrend(TrendName trend)
    {
        if (interestObject.trends is { Count: > 0 } trends)
            trends.Add(trend);
        else
            ActivateTrend(trend);
    }

    public void CheckAndDestroy(GameEventData data)
    {
        if (data is TrendEventData { trend: var trend } && trend == currentTrend)
            Object.Destroy();
    }
}
