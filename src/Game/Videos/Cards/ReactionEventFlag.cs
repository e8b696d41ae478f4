namespace Clipcaster.Game.Videos;

public enum ReactionEventFlag
{
    None = 0,
    Copyright = 1,
    NoMonetizable = 2,
}
