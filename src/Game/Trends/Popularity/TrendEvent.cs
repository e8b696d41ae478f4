namespace Clipcaster.Game.Trends;

/// <summary>Tells of something about one trend.</summary>
public sealed class TrendEvent : GameEvent<TrendEventData>;

public sealed class TrendEventData : GameEventData
{
    [Authored]
    public TrendName trend;

    public TrendEventData() { }

    public TrendEventData(TrendName trend) => this.trend = trend;
}
