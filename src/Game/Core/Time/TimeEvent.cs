namespace Clipcaster.Game.Core;

/// <summary>A channel of the clock.</summary>
public sealed class TimeEvent : GameEvent<TimeEventData>;

public sealed class TimeEventData : GameEventData
{
    /// <summary>The clock's own time, which goes on: copy it to keep it.</summary>
    public GameDateTime Time = new();

    public TimeEventData() { }

    public TimeEventData(GameDateTime time) => Time = time;

    public TimeEventData(GameEventData other) => Time = new GameDateTime((other as TimeEventData)?.Time);
}
