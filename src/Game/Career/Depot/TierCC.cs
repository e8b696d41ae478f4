/*
 * Ranks five tiers by rising number, with None below them.
 */
namespace Clipcaster.Game.Career;

public enum TierCC
{
    None = 0,
    Poor = 1,
    Common = 2,
    Special = 3,
    Epic = 4,
    Legendary = 5,
}
