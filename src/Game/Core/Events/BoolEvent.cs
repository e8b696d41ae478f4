/*
 * Carries a yes or no to the listeners of a channel.
 */
namespace Clipcaster.Game.Core;

public sealed class BoolEvent : GameEvent<BoolEventData>;

public sealed class BoolEventData : GameEventData
{
    [Authored]
    public bool value;

    /// <summary>
    /// GameEvent's new() constraint needs this constructor.
    /// </summary>
    public BoolEventData() { }

    public BoolEventData(bool value) => this.value = value;
}
