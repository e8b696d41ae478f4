namespace Clipcaster.Game.Videos;

/// <summary>The wish of the subscribers for a live stream.</summary>
public sealed class StreamingManager
{
    public void Init() { }

    public void End() { }
}
