namespace Clipcaster.Game.Ui;

public enum EHUDAction
{
    Inventory = 0,
    Mobile = 1,
    Unequip = 2,
    HouseEdit = 3,
    Streaming = 4,
}
