namespace Clipcaster.Game.Logic;

public sealed class MissionEvent : GameEvent<MissionEventData>;

public sealed class MissionEventData : GameEventData
{
    public MissionLogic? mission;

    [Authored]
    public bool success;

    public MissionEventData() { }

    /// <summary>The same as another delivery; empty when that was about something else.</summary>
    public MissionEventData(GameEventData? source)
    {
        if (source is MissionEventData other)
            (mission, success) = (other.mission, other.success);
    }
}
