using Clipcaster.Game.House.Tables;

namespace Clipcaster.Game.Core.Events;

/// <summary>The player begins to dance.</summary>
public sealed class DanceEvent : GameEvent<DanceEventData>;

public sealed class DanceEventData : GameEventData
{
    public Dances? dance;
}
