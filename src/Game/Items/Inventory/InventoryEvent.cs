namespace Clipcaster.Game.Items;

public sealed class InventoryEvent : GameEvent<InventoryEventData>;

public sealed class InventoryEventData : GameEventData
{
    public List<Inventory> inventorySlots = [];

    public InventoryEventData() { }

    public InventoryEventData(List<Inventory> inventorySlots)
    {
        this.inventorySlots = inventorySlots;
    }
}
