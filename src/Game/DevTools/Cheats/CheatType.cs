/*
 * Selects the callbacks of a numeric box and supplies its title.
 */
namespace Clipcaster.Game.DevTools;

public enum CheatType
{
    Money = 0,
    Subs = 1,
    Energy = 2,
    VexoTickets = 3,
    TalenPoints = 4,
}
