namespace Clipcaster.Game.Core;

/// <summary>A channel of the clock.</summary>
public sealed class TimeEvent : GameEvent<TimeEventData>;

public sealed class TimeEventData : GameEventData
{
    /// <summary>The running time of the clock itself. Copy it to keep the moment.</summary>
    public GameDateTime Time = new();

    public TimeEventData() { }

    public TimeEventData(GameDateTime time) => Time = time;

    public TimeEventData(GameEventData other) => Time = new GameDateTime((other as TimeEventData)?.Time);
}
