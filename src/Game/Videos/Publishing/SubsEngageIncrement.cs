namespace Clipcaster.Game.Videos;

public enum SubsEngageIncrement
{
    Low = 0,
    Mid = 1,
    High = 2,
}
