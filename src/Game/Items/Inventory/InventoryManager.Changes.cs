using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Items;

/// <summary>Adding, removing, moving and sorting.</summary>
public sealed partial class InventoryManager
{
    /// <summary>Adds units of an item; false when not all of them found room.</summary>
    /// <inheritdoc cref="InventoryDAO.AddItem(ItemID, int, InventorySpace, bool, int, float, ItemState, bool, float, bool, bool, bool)"/>
    public bool AddItem(Item? item, int amount, InventorySpace space, float purchaseDateDelay = 0, bool _isItemBought = false)
    {
        if (item == null)
            return false;
        bool complete = Rows.AddItem(item.id, amount, out int added, space, purchaseDateDelay: purchaseDateDelay, isItemBought: _isItemBought);
        if (added > 0)
            BroadcastNewItemEvent(item.id);
        return complete;
    }

    /// <summary>Sends units of an item home as a parcel.</summary>
    /// <param name="days">Until it is at the door; at 0 or less it is there at once.</param>
    public void SendHome(Item item, int amount, float days, bool isBought = false)
    {
        AddItem(item, amount, InventorySpace.Ordered, days, isBought);
        SetObsolescence(item, InventorySpace.Ordered);
    }

    /// <summary>Gives the player a garment of this type that the wardrobe lacks; null when there is none.</summary>
    public string? UnlockAnyItemType(InventoryItemType itemType)
    {
        if (!BodyPart.IsBodyPart(itemType))
            return null;
        var missing = Db.ItemData.All(item => item.type == itemType && !Wardrobe.Has(item.ItemID));
        if (missing.Count == 0)
            return null;
        var picked = GameHost.Current.Random.Pick(missing);
        if (Rows.AddItem(picked.ItemID, space: InventorySpace.CurrentDressing))
            BroadcastNewItemEvent(picked.ItemID);
        return picked.id;
    }

    /// <summary>Puts a letter into the parcel of an item: the last one sent, as the player may have ordered another.</summary>
    public void SetMessageToSentItem(string itemID, string message, string author)
    {
        if (Rows.GetRows(itemID).Where(row => row.space == InventorySpace.Ordered).MaxBy(row => row.id) is { } parcel)
            (parcel.message_author, parcel.package_message) = (author, message);
    }

    /// <summary>Removes units of an item from a space, if the player may throw it away or <paramref name="forceDelete"/> is set.</summary>
    public bool RemoveItem(Item? item, InventorySpace space, int amount, bool forceDelete = false) => RemoveItem(item?.id, space, amount, forceDelete);

    /// <inheritdoc cref="RemoveItem(Item?, InventorySpace, int, bool)"/>
    public bool RemoveItem(ItemID? itemID, InventorySpace space, int amount, bool forceDelete = false) =>
        itemID is not null && GetItemInventory(itemID, space) is { } row && (forceDelete || CanDeleteItem(row.type, itemID)) && Remove(row, amount);

    /// <summary>Removes units from a row, if the player may throw the item away.</summary>
    public bool RemoveItem(Inventory? inv, int amount) => inv != null && CanDeleteItem(inv.type, new ItemID(inv.id_item)) && Remove(inv, amount);

    /// <summary>Removes units of an item from a space, whatever it is.</summary>
    public bool RemoveAnyItem(ItemID itemID, InventorySpace space, int amount)
    {
        if (GetItemInventory(itemID, space) is not { } row || !Remove(row, amount))
            return false;
        Tell(removedItemEvent, itemID);
        return true;
    }

    /// <summary>Takes what the player gives away, if the item may be given to this character.</summary>
    public bool RemoveItemByGifting(Item? item, InventorySpace space, ClipcasterID requester, int amount) =>
        item != null && RemoveItemByGifting(item.id, GetItemInventory(item.id, space), requester, amount);

    /// <inheritdoc cref="RemoveItemByGifting(Item?, InventorySpace, ClipcasterID, int)"/>
    public bool RemoveItemByGifting(ItemID? itemID, Inventory? inv, ClipcasterID requester, int amount)
    {
        if (itemID is null || inv == null || !Db.ItemData.CanGiveIt(itemID.GetPrefID(), requester) || !Remove(inv, amount))
            return false;
        Tell(removedItemEvent, inv);
        return true;
    }

    /// <summary>Moves one unit of a row to another space. Key items stay where they are, which counts as done.</summary>
    public bool Move(Inventory slot, InventorySpace space, bool isNewPackage)
    {
        var id = new ItemID(slot.id_item);
        if (slot.amount < 1 || Inventory.LoadItemData(id) is not { } data)
            return false;
        if (data.type == InventoryItemType.Special)
            return true;

        float obsolescence = slot.obsolescence_date;
        if (space == InventorySpace.WorkbenchComputer && obsolescence <= 0 && data.sub_type == FurnitureItemType.WorkbenchComputerPart)
            obsolescence = ComputerWear.DrawObsolescence(slot.id_item, Now) ?? obsolescence;
        if (
            !Rows.AddItem(
                id,
                1,
                space,
                variant: slot.skin_variant,
                obsolescence_date: obsolescence,
                itemState: slot.item_state,
                // What a mission wants unboxed on camera stays closed in the chest, since nobody sells another.
                is_new: isNewPackage || data.type == InventoryItemType.Unique,
                isItemBought: slot.is_item_bought
            )
        )
            return false;
        if (slot.space == InventorySpace.HomeSpace)
            DataManager.get.homeSetupManager.SendHouseItemToStorage(slot);
        Rows.RemoveInv(slot, 1);
        Tell(inventoryUpdatedEvent, id);
        return true;
    }

    /// <summary>Closes the gaps of a space and puts like beside like.</summary>
    public void Sort(InventorySpace space)
    {
        Rows.CleanEmpty(space);
        var sorted = Rows.GetInventory(space).OrderBy(row => row.type).ThenBy(row => row.id_item, StringComparer.Ordinal).ToList();
        for (int i = 0; i < sorted.Count; i++)
            sorted[i].position = i;
        MovedSlot(sorted.FirstOrDefault());
    }

    bool Remove(Inventory row, int amount)
    {
        var id = new ItemID(row.id_item);
        if (!Rows.RemoveInv(row, amount))
            return false;
        Tell(removedItemEvent, id);
        return true;
    }
}
