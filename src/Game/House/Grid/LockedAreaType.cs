namespace Clipcaster.Game.House;

public enum LockedAreaType
{
    Door = 0,
    Wall = 1,
    OutHouse = 2,
    CompanionRoom = 3,
    Stairs = 4,
}
