namespace Clipcaster.Game.FreeRoam;

public enum ArrowType
{
    UP = 0,
    DOWN = 1,
    LEFT = 2,
    RIGHT = 3,
    MAX = 4,
}
