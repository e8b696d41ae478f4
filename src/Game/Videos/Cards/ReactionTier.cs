namespace Clipcaster.Game.Videos;

public enum ReactionTier
{
    Poor = 0,
    Common = 1,
    Special = 2,
    Epic = 3,
    Legendary = 4,
}
