/*
 * Names the values that a dynamic GlobalVarCondition computes when asked; CurrentDay is
 * realTimeValue rounded down.
 */
namespace Clipcaster.Game.Data;

public enum DynCondition
{
    CurrentDay = 0,
}
