namespace Clipcaster.Game.Videos;

/// <summary>The wish of the subscribers for a live stream.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class StreamingManager
{
    public void Init() { }

    public void End() { }
}
