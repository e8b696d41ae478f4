namespace Clipcaster.Game.FreeRoam;

public enum DanceID
{
    None = 0,
    ArmsUpArmsDown = 1,
    Arrow = 2,
    ChestDance = 3,
    ExageratedRunning = 4,
    Fabulous = 5,
    SideSteps = 6,
    Swish = 7,
    Wave = 8,
}
