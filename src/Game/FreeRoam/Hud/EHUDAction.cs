using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

public enum EHUDAction
{
    Inventory = 0,
    Mobile = 1,
    Unequip = 2,
    HouseEdit = 3,
    Streaming = 4,
}
