using Clipcaster.Game.Characters;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>How stacks come and go.</summary>
public sealed partial class InventoryDAO
{
    /// <summary>Game days between two orders that still come in one parcel.</summary>
    const float SameDelivery = 0.01f;

    /// <summary>Adds units of an item: to a stack like them while it has room, then to free slots.</summary>
    /// <param name="purchaseDateDelay">Days until a delivery arrives.</param>
    /// <param name="addNotification">Whether the phone tells about new clothes and key items.</param>
    /// <param name="checkClothDuplication">Whether a garment that the wardrobe lacks counts as new there.</param>
    /// <returns>Whether all of them found room; the others stay even then.</returns>
    public bool AddItem(
        ItemID item,
        int amount = 1,
        InventorySpace space = InventorySpace.Bag,
        bool equipped = false,
        int variant = -1,
        float obsolescence_date = 0,
        ItemState itemState = ItemState.Fine,
        bool is_new = true,
        float purchaseDateDelay = 0,
        bool addNotification = true,
        bool checkClothDuplication = true,
        bool isItemBought = false
    ) =>
        AddItem(
            item,
            amount,
            out _,
            space,
            equipped,
            variant,
            obsolescence_date,
            itemState,
            is_new,
            purchaseDateDelay,
            addNotification,
            checkClothDuplication,
            isItemBought
        );

    /// <param name="added">How many found room.</param>
    /// <inheritdoc cref="AddItem(ItemID, int, InventorySpace, bool, int, float, ItemState, bool, float, bool, bool, bool)"/>
    public bool AddItem(
        ItemID item,
        int amount,
        out int added,
        InventorySpace space = InventorySpace.Bag,
        bool equipped = false,
        int variant = -1,
        float obsolescence_date = 0,
        ItemState itemState = ItemState.Fine,
        bool is_new = true,
        float purchaseDateDelay = 0,
        bool addNotification = true,
        bool checkClothDuplication = true,
        bool isItemBought = false
    )
    {
        added = 0;
        if (Inventory.LoadItemData(item) is not { } data)
            return false;
        if (space == InventorySpace.Storage)
            Rules.CheckIncreaseStorageSize();
        space = GetSpaceFor(data.type, space);
        string id = item.ToString();
        int limit = Math.Max(1, Rules.GetMaxStack(data.type, item));
        float arrival = TimeManager.get.Exists() ? TimeManager.get.Time.Value + purchaseDateDelay : 0;

        while (added < amount)
        {
            int units = amount - added;
            if (limit > 1 && FindOpenStack(id, space, limit, variant, itemState, arrival) is { } stack)
            {
                units = Math.Min(units, limit - stack.amount);
                stack.amount += units;
                added += units;
                continue;
            }

            Rules.CheckIncreaseStorageSize();
            int slot = GetSpaceFirstEmptySlotPosition(space, GetCurrentStorageSize(space));
            if (slot < 0)
                return false;
            units = Math.Min(units, limit);
            Save(
                new Inventory
                {
                    id_item = id,
                    amount = units,
                    position = slot,
                    space = space,
                    equiped = equipped,
                    obsolescence_date = obsolescence_date,
                    item_state = itemState,
                    skin_variant = variant,
                    type = data.type,
                    // Only items with trends are marked as new.
                    is_new = is_new && (data.trend_0 != TrendName.None || data.trend_1 != TrendName.None || data.trend_2 != TrendName.None),
                    purchase_state = space == InventorySpace.Ordered ? PurchaseState.Delivering : PurchaseState.Purchased,
                    is_item_bought = isItemBought,
                    purchase_date = arrival,
                    isNewCloth = checkClothDuplication && space == InventorySpace.CurrentDressing && GetSlot(item, space) == null,
                }
            );
            added += units;
            if (addNotification)
                Announce(space);
        }
        return amount > 0;
    }

    /// <summary>
    /// Takes units from a row and, when it holds too few, from the other rows of the item in that space.
    /// The properties of a dish go with its last row.
    /// </summary>
    /// <returns>False, with nothing taken, when there are not that many or the row is gone.</returns>
    public bool RemoveInv(Inventory? row, int amount)
    {
        if (row == null || GetByID(row.id) != row || amount < 1 || GetAmountIn(row.space, row.id_item) < amount)
            return false;
        TakeFrom(row, ref amount);
        if (amount > 0)
            foreach (var other in index.OfItem(row.id_item))
                if (other.space == row.space)
                    TakeFrom(other, ref amount);
        return true;
    }

    /// <summary>Deletes the rows of a space that hold nothing.</summary>
    public void CleanEmpty(InventorySpace space)
    {
        foreach (var row in All(row => row.space == space && row.amount < 1))
            DeleteEmpty(row);
    }

    static InventorySpace GetSpaceFor(InventoryItemType type, InventorySpace wanted) =>
        type == InventoryItemType.Special ? InventorySpace.Wallet
        : BodyPart.IsBodyPart(type) ? InventorySpace.CurrentDressing
        : type == InventoryItemType.Workbench && wanted is InventorySpace.FurnitureUnused or InventorySpace.Storage ? InventorySpace.WorkbenchUnused
        : wanted;

    Inventory? FindOpenStack(string item, InventorySpace space, int limit, int variant, ItemState state, float arrival)
    {
        foreach (var row in index.OfItem(item))
            if (
                row.space == space
                && row.amount >= 1
                && row.amount < limit
                && row.skin_variant == variant
                && row.item_state == state
                // What is ordered later does not come with a parcel that is nearly there.
                && (space != InventorySpace.Ordered || Math.Abs(row.purchase_date - arrival) < SameDelivery)
            )
                return row;
        return null;
    }

    int GetAmountIn(InventorySpace space, string item)
    {
        int amount = 0;
        foreach (var row in index.OfItem(item))
            if (row.space == space)
                amount += Math.Max(0, row.amount);
        return amount;
    }

    void TakeFrom(Inventory row, ref int amount)
    {
        int units = Math.Min(amount, Math.Max(0, row.amount));
        row.amount -= units;
        amount -= units;
        if (row.amount < 1)
            DeleteEmpty(row);
    }

    void DeleteEmpty(Inventory row)
    {
        // Its scene item stays loaded until the scene ends: whoever eats, gives or sells it still reads it.
        Delete(row);
        if (ItemDynamicDataDAO.IsDynamicItem(row.id_item) && index.OfItem(row.id_item).IsEmpty)
            db.ItemDynamicData.RemoveDynamicParameters(row.id_item);
    }

    /// <summary>Tells the player where new clothes and key items are to be seen.</summary>
    void Announce(InventorySpace space)
    {
        // A new game is furnished before there is anybody to tell.
        if (!NotificationManager.get.Exists() || GameStateManager.get.currentState is not { } state || state.Name == ItemStates.HairDresser)
            return;
        StateName app = space switch
        {
            InventorySpace.Wallet => PublishingStates.Profile,
            InventorySpace.CurrentDressing when Gates.CharacterMade.IsSet => ItemStates.Dresser,
            _ => default,
        };
        if (!app.IsEmpty)
            NotificationManager.get.AddAppBadge(app);
    }
}
