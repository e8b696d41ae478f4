/*
 * Grades a break in three rising steps above None, the default.
 */
namespace Clipcaster.Game.Items;

public enum BreakIcon
{
    None = 0,
    Low = 1,
    Middle = 2,
    High = 3,
}
