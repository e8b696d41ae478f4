/*
 * Keys the bonuses; SetupRoom.Measure picks by it what to count.
 */
namespace Clipcaster.Game.House;

public enum SetupBonusID
{
    None = 0,
    Collection = 1,
    DecoratedWalls = 2,
    Disorder = 3,
    Spacing = 4,
    NoLight = 5,
    DiffCollection = 6,
}
