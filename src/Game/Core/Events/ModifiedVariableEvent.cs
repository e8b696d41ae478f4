/*
 * Pairs an event channel with an authored payload: a key, which may be null, and an integer.
 */
using Clipcaster.Engine.Assets;

namespace Clipcaster.Game.Core.Events;

public sealed class ModifiedVariableEvent : GameEvent<ModifiedVariableEventData>;

public sealed class ModifiedVariableEventData : GameEventData
{
    [Authored]
    public string? key;

    [Authored]
    public int value;
}
