/*
 * Carries a ClipcasterID to the listeners of a channel, either authored in the payload or set by
 * code.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Core.Events;

public sealed class ClipcasterIDEvent : GameEvent<ClipcasterIDEventData>;

public sealed class ClipcasterIDEventData : GameEventData
{
    [Authored]
    public ClipcasterID clipcasterID;

    /// <summary>
    /// Required by GameEvent's new() constraint; leaves the ID at its default.
    /// </summary>
    public ClipcasterIDEventData() { }

    public ClipcasterIDEventData(ClipcasterID clipcasterID)
    {
        this.clipcasterID = clipcasterID;
    }
}
