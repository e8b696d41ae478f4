namespace Clipcaster.Game.Logic;

public sealed class MissionEvent : GameEvent<MissionEventData>;

public sealed class MissionEventData : GameEventData
{
    public MissionLogic? mission;

    [Authored]
    public bool success;

    public MissionEventData() { }

    /// <summary>Copies the event that caused this one. Stays empty if that event was not about a mission.</summary>
    public MissionEventData(GameEventData? source)
    {
        if (source is MissionEventData other)
            (mission, success) = (other.mission, other.success);
    }
}
