/*
 * Pairs an event channel with a payload of one integer, authored or constructed.
 */
namespace Clipcaster.Game.Core;

public sealed class IntEvent : GameEvent<IntEventData>;

public sealed class IntEventData : GameEventData
{
    [Authored]
    public int value;

    public IntEventData() { }

    public IntEventData(int value) => this.value = value;
}
