namespace Clipcaster.Game.Videos;

public enum CardAvailability
{
    OnStart = 0,
    Locked = 1,
}
