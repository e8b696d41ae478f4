/*
 * Gives each holiday its own bit, so that values can combine.
 */
namespace Clipcaster.Game.World;

[Flags]
public enum RealLifeSeasonName
{
    Halloween = 1,
    Christmas = 2,
    Easter = 4,
    Lunar = 8,
    Summer = 16,
    Autumn = 32,
}
