namespace Clipcaster.Game.FreeRoam;

public enum MonocycleState
{
    Locked = 0,
    Available = 1,
    GonnaBreak = 2,
    Broken = 3,
}
