using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>What others hear about the player's things.</summary>
public sealed partial class InventoryManager
{
    /// <summary>Furniture was bought into the home.</summary>
    [Authored]
    public FurniturePurchasedEvent? purchasedEvent;

    /// <summary>Furniture came into the home, bought or not.</summary>
    [Authored]
    public FurniturePurchasedEvent? moveFurnitureToEditorHouse;

    [Authored]
    public ItemEvent? newItemEvent;

    [Authored]
    public ItemEvent? purchasedItemEvent;

    [Authored]
    public ItemEvent? removedItemEvent;

    /// <summary>Rows were moved, exchanged or sorted.</summary>
    [Authored]
    public ItemEvent? inventoryUpdatedEvent;

    [Authored]
    public ItemEvent? equippedItemEvent;

    [Authored]
    public ItemEvent? unequippedItemEvent;

    [Authored]
    public ItemEvent? usedItemEvent;

    [Authored]
    public ItemGiftEvent? giftedItemEvent;

    [Authored]
    public ItemGiftEvent? deliveredItemEvent;

    /// <summary>An item broke or was repaired.</summary>
    [Authored]
    public ItemEvent? stateItemEvent;

    [Authored]
    public ItemEvent? brokenStateItemEvent;

    public void BroadcastPurchasedItem(Item? item) => Tell(purchasedItemEvent, item?.id);

    public void BroadcastNewItemEvent(ItemID? itemID) => Tell(newItemEvent, itemID);

    public void SendUsedItemEvent(Item? item) => Tell(usedItemEvent, item?.id);

    public void MovedSlot(Inventory? inv) => Tell(inventoryUpdatedEvent, inv);

    public void ItemGifted(ClipcasterID character, Item item) => giftedItemEvent?.Broadcast(new ItemGiftEventData(item, character));

    public void ItemDelivered(ClipcasterID character, Item item) => deliveredItemEvent?.Broadcast(new ItemGiftEventData(item, character));

    static void Tell(ItemEvent? channel, Inventory? row) => Tell(channel, row == null ? null : new ItemID(row.id_item));

    static void Tell(ItemEvent? channel, ItemID? id)
    {
        if (channel is not null && id is not null && Db.ItemData.GetByID(id.GetPrefID()) is { } item)
            channel.Broadcast(new ItemEventData(item));
    }
}
