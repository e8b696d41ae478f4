namespace Clipcaster.Game.Items;

public sealed class FurniturePurchasedEvent : GameEvent<FurniturePurchasedEventData>;

public sealed class FurniturePurchasedEventData : GameEventData
{
    public Item? furniture;

    /// <summary>The new row in the home.</summary>
    public Inventory? inventory;

    /// <summary>Whether the player has taken it out of the bag, to which it goes back if they change their mind.</summary>
    public bool isFromBag;

    public FurniturePurchasedEventData() { }

    public FurniturePurchasedEventData(Item? furniture, Inventory? inventory)
    {
        this.furniture = furniture;
        this.inventory = inventory;
    }
}
