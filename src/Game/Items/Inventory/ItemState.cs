/*
 * Tells working things from broken ones; Fine is the default value.
 */
namespace Clipcaster.Game.Items;

public enum ItemState
{
    Fine = 0,
    Broken = 1,
}
