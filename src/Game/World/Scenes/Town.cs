/*
 * Groups scenes by town; a row with no town set counts as Center, because None is 3, not 0.
 */
namespace Clipcaster.Game.World;

public enum Town
{
    Center = 0,
    Port = 1,
    CityHall = 2,
    None = 3,
    ThemePark = 4,
}
