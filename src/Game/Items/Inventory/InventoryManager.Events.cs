/*
 * Tells the rest of the game what has happened to the player's things. The rest of
 * InventoryManager changes a row first and then passes it to Tell, which looks up the item in the
 * catalogue and broadcasts what it finds on the given channel. Gifts and deliveries take a shorter
 * way and go out with the item and the character concerned.
 */
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>What others hear about the player's things.</summary>
public sealed partial class InventoryManager
{
    /// <summary>Furniture was bought into the home.</summary>
    [Authored]
    public FurniturePurchasedEvent purchasedEvent = null!;

    /// <summary>Furniture came into the home, bought or not.</summary>
    [Authored]
    public FurniturePurchasedEvent moveFurnitureToEditorHouse = null!;

    [Authored]
    public ItemEvent newItemEvent = null!;

    [Authored]
    public ItemEvent purchasedItemEvent = null!;

    [Authored]
    public ItemEvent removedItemEvent = null!;

    /// <summary>Rows were moved, exchanged or sorted.</summary>
    [Authored]
    public ItemEvent inventoryUpdatedEvent = null!;

    [Authored]
    public ItemEvent equippedItemEvent = null!;

    [Authored]
    public ItemEvent unequippedItemEvent = null!;

    [Authored]
    public ItemEvent usedItemEvent = null!;

    [Authored]
    public ItemGiftEvent giftedItemEvent = null!;

    [Authored]
    public ItemGiftEvent deliveredItemEvent = null!;

    /// <summary>An item broke or was repaired.</summary>
    [Authored]
    public ItemEvent stateItemEvent = null!;

    /// <summary>
    /// Follows stateItemEvent when the new state is Broken, so a break is heard on both channels
    /// and a repair on stateItemEvent alone.
    /// </summary>
    [Authored]
    public ItemEvent brokenStateItemEvent = null!;

    public void BroadcastPurchasedItem(Item? item) => Tell(purchasedItemEvent, item?.id);

    public void BroadcastNewItemEvent(ItemID? itemID) => Tell(newItemEvent, itemID);

    public void SendUsedItemEvent(Item? item) => Tell(usedItemEvent, item?.id);

    public void MovedSlot(Inventory? inv) => Tell(inventoryUpdatedEvent, inv);

    /// <summary>
    /// Skips the lookup in Tell: listeners get the Item itself, and the channel must be set.
    /// </summary>
    public void ItemGifted(ClipcasterID character, Item item) => giftedItemEvent.Broadcast(new ItemGiftEventData(item, character));

    public void ItemDelivered(ClipcasterID character, Item item) => deliveredItemEvent.Broadcast(new ItemGiftEventData(item, character));

    static void Tell(ItemEvent? channel, Inventory? row) => Tell(channel, row == null ? null : new ItemID(row.id_item));

    /// <summary>
    /// Stays silent when the channel or the id is null, or when the catalogue has no such item.
    /// </summary>
    static void Tell(ItemEvent? channel, ItemID? id)
    {
        if (channel is not null && id is not null && Db.ItemData.GetByID(id.GetPrefID()) is { } item)
            channel.Broadcast(new ItemEventData(item));
    }
}
