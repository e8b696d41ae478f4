namespace Clipcaster.Game.Npcs;

public sealed class ClipcasterIDEvent : GameEvent<ClipcasterIDEventData>;

public sealed class ClipcasterIDEventData : GameEventData
{
    [Authored]
    public ClipcasterID clipcasterID;

    public ClipcasterIDEventData() { }

    public ClipcasterIDEventData(ClipcasterID clipcasterID) => this.clipcasterID = clipcasterID;
}
