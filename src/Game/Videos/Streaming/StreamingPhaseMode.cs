namespace Clipcaster.Game.Videos;

public enum StreamingPhaseMode
{
    Preparing = 0,
    Streaming = 1,
}
