namespace Clipcaster.Game.Core;

/// <summary>Does nothing itself; a host for frame tasks that must outlive whoever started them.</summary>
public sealed class CoroutineController : Component;
