namespace Clipcaster.Game.FreeRoam;

/// <summary>The player begins to dance.</summary>
public sealed class DanceEvent : GameEvent<DanceEventData>;

public sealed class DanceEventData : GameEventData
{
    public Dances? dance;
}
