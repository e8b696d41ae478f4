namespace Clipcaster.Game.Core;

/// <summary>A channel that takes any payload, or none.</summary>
public sealed class GenericEvent : GameEvent
{
    public override Type? GetDataType() => typeof(GameEventData);
}
