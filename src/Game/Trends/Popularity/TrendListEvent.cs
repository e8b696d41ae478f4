namespace Clipcaster.Game.Trends;

public sealed class TrendListEvent : GameEvent<TrendListEventData>;

public sealed class TrendListEventData : GameEventData
{
    [Authored]
    public List<TrendName> trends = [];

    public TrendListEventData() { }

    public TrendListEventData(List<TrendName> trends) => this.trends = trends;

    /// <summary>A list of its own with the trends of another delivery; empty when that was about something else.</summary>
    public TrendListEventData(GameEventData? source) => trends = source is TrendListEventData other ? [.. other.trends] : [];
}
