namespace Clipcaster.Game.Items;

public enum EPurchaseStatus
{
    Success = 0,
    Not_enought_money = 1,
    Inventory_full = 2,
    Channel_too_small = 3,
}
