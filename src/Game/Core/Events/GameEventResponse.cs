namespace Clipcaster.Game.Core;

/// <summary>What happens when a listener component hears its channel: authored calls first, then what code added.</summary>
public sealed class GameEventResponse : AuthoredEvent<GameEventData>;
