namespace Clipcaster.Game.House;

public enum LockedAreaType
{
    Door = 0,
    Wall = 1,
    OutHouse = 2,
    CompanionRoom = 3,
    Stairs = 4,

    /// <summary>Before a window, or where a room is open: nothing can hang there.</summary>
    NoWall = 5,
}
