namespace Clipcaster.Game.Videos;

public enum ReactionType
{
    Start = 0,
    Mid = 1,
    End = 2,
}
