namespace Clipcaster.Game.FreeRoam;

public enum LockInputPriority
{
    Low = 0,
    High = 1,
}
