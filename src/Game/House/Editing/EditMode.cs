namespace Clipcaster.Game.House;

public enum EditMode
{
    None = 0,
    Empty = 1,
    Select = 2,
    UpgradingWorkbench = 3,
    Focus = 4,
    Contextual = 5,
    SetupPanel = 6,
}
