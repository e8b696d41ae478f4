using Clipcaster.Game.Career;

namespace Clipcaster.Game.Items;

/// <summary>
/// Buying, selling, and what comes into the home. What selling gives back is ItemSellPercentPrice in "tables/GameBalance/items.tsv";
/// what a shop asks is computed in ItemDiscountsDAO.Prices.cs.
/// </summary>
public sealed partial class InventoryManager
{
    static MoneyDataManager Money => DataManager.get.money;

    /// <summary>Buys units of an item. What finds no room is not paid for.</summary>
    /// <param name="discount">The part of the price that is saved, 0 to 1.</param>
    public EPurchaseStatus BuyItem(Item item, InventorySpace space, int amount, float discount) =>
        BuyItemFor(item, space, amount, discount > 0 ? item.price - item.price * discount : item.price);

    /// <summary>Buys units of an item at the price that a shop asks now.</summary>
    /// <param name="price">Of one unit.</param>
    /// <param name="delay">Days until an order is delivered.</param>
    public EPurchaseStatus BuyItemFor(Item item, InventorySpace space, int amount, float price, float delay = 0)
    {
        if (CheckPurchase(item, space, amount, price) is not EPurchaseStatus.Success and var obstacle)
            return obstacle;

        bool complete = Rows.AddItem(
            item.id,
            amount,
            out int added,
            space,
            obsolescence_date: ComputerWear.DrawObsolescence(item.id.ToString(), Now) ?? 0,
            purchaseDateDelay: delay,
            isItemBought: true
        );
        if (added > 0)
        {
            if (price != 0)
                Money.SpendMoney(price * added);
            BroadcastNewItemEvent(item.id);
            if (item.price != 0)
                BroadcastPurchasedItem(item);
        }
        return complete ? EPurchaseStatus.Success : EPurchaseStatus.Inventory_full;
    }

    /// <summary>Tells what stands in the way of a purchase, before anything is asked or paid.</summary>
    public EPurchaseStatus CheckPurchase(Item item, InventorySpace space, int amount, float price) =>
        item.Data.FollowersNeeded > 0 ? EPurchaseStatus.Channel_too_small
        : amount < 1 || Inventory.LoadItemData(item.id) == null || !CanAddItem(item.id, item.itemType, space, amount) ? EPurchaseStatus.Inventory_full
        : !Money.CanSpendMoney(price * amount) ? EPurchaseStatus.Not_enought_money
        : EPurchaseStatus.Success;

    /// <summary>What selling brings for an item of this price.</summary>
    public static int GetSellPrice(int price) => (int)(Db.GameBalance.ItemSellPercentPrice * 0.01f * price) * Db.Badges.GetBadgeValue(BadgeType.ReSell, 1);

    /// <summary>Sells one unit of a row, if the player may part with it.</summary>
    public bool Sell(Inventory? row)
    {
        if (row == null || row.type == InventoryItemType.Key || Inventory.LoadItemData(new ItemID(row.id_item)) is not { } item || !RemoveItem(row, 1))
            return false;
        Money.AddMoney(GetSellPrice(item.price));
        return true;
    }

    /// <summary>Buys furniture into the home.</summary>
    /// <param name="onComplete">Gets the new row.</param>
    /// <param name="isStarterItem">Came with the home, and not from a shop.</param>
    public bool PurchaseFurniture(Item itemPref, int variant, Action<Inventory?>? onComplete = null, bool purchaseFree = false, bool isStarterItem = false)
    {
        if (Inventory.LoadItemData(itemPref.id) == null)
            return false;
        if (!purchaseFree && !Money.SpendMoney(Db.ItemDiscounts.GetShopPrice(itemPref)))
            return false;
        var row = HomeRows.Add(itemPref, variant, isBought: !isStarterItem);
        if (!purchaseFree)
            purchasedEvent.Broadcast(new FurniturePurchasedEventData(itemPref, row));
        moveFurnitureToEditorHouse.Broadcast(new FurniturePurchasedEventData(itemPref, row));
        onComplete?.Invoke(row);
        return true;
    }

    /// <summary>Takes furniture that the player owns into the home.</summary>
    public bool MoveFurnitureToHomeSpace(Item item, InventorySpace space, int variant)
    {
        // If the item is owned twice, prefer the row of this colour variant.
        var owned = FindRow(item, row => row.space == space && row.skin_variant == variant && row.amount > 0) ?? GetItemInventory(item.id, space);
        if (owned is not { is_item_bought: var isBought } || !UseUp(owned))
            return false;
        var row = HomeRows.Add(item, variant, isBought);
        moveFurnitureToEditorHouse.Broadcast(new FurniturePurchasedEventData(item, row) { isFromBag = space == InventorySpace.Bag });
        return true;
    }

    /// <summary>Buys a part and puts it into a workbench.</summary>
    public bool PurchaseWorkbenchFurniture(Item _furniture, int parent_id)
    {
        if (Inventory.LoadItemData(_furniture.id) is not { } data)
            return false;
        if (!Money.SpendMoney(Db.ItemDiscounts.GetShopPrice(_furniture)))
            return false;
        unEquipWorkbenchPart(_furniture);
        Tell(equippedItemEvent, HomeRows.AddPart(data, parent_id));
        BroadcastNewItemEvent(_furniture.id);
        return true;
    }
}
