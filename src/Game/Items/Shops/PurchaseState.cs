namespace Clipcaster.Game.Items;

public enum PurchaseState
{
    Preordered = 0,
    Delivering = 1,
    Delivered = 2,
    Purchased = 3,
    NotOwned = 4,
}
