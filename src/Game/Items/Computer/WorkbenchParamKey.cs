/*
 * Tells the rows of WorkbenchConfig apart; ComputerStorageSpace holds the level that decides the
 * computer's sockets.
 */
namespace Clipcaster.Game.Items;

public enum WorkbenchParamKey
{
    GamingStorageSpace = 0,
    CookingStorageSpace = 1,
    ClosetStorageSpace = 2,
    DecorationSpace = 3,
    ConsoleStorageSpace = 4,
    ComputerStorageSpace = 5,
}
