/*
 * Tells an interaction that is still open from one used up for the day or week.
 */
namespace Clipcaster.Game.Npcs;

public enum InteractionAvailability
{
    Available = 0,
    DayComplete = 1,
    WeekComplete = 2,
}
