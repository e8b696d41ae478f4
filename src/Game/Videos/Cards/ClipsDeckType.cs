namespace Clipcaster.Game.Videos;

public enum ClipsDeckType
{
    None = 0,
}
