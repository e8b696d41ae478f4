using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Gives the player an item. What the bag has no room for comes home as a parcel.</summary>
public sealed class GiveItemAction : ActionNode
{
    [Provides]
    readonly InPort<ItemID> item = new();

    /// <summary>The garment that a man gets instead, if it is another.</summary>
    [Provides]
    readonly InPort<ItemID> item_Masc = new();

    [Authored]
    int amount = 1;

    /// <summary>As a parcel, which comes tomorrow.</summary>
    [Authored]
    bool sendHome;

    [Authored]
    bool sendHomeInmediately;

    /// <summary>Puts it into the player's hands, if they are empty.</summary>
    [Authored]
    bool equipInHands;

    /// <summary>The sender of a parcel, and what they wrote on it.</summary>
    [Authored]
    LocaleKey author = new(),
        message = new();

    int Amount => Math.Max(1, amount);

    public override void ExecuteAction()
    {
        if (Choose() is not { } id)
            return;
        if (Inventory.LoadItemPrefab(id) is not { } given)
            Log.Error($"No loaded Item for ItemID \"{id.Locale}\"");
        else if (sendHome)
            SendHome(given, Amount, sendHomeInmediately ? -1 : 1);
        else
            Hand(given);
    }

    protected override string? FindProblem() => Needs(item.IsWritten, "its item");

    /// <summary>None for a garment that the player cannot wear.</summary>
    ItemID? Choose()
    {
        if (RowOf(item.Value) is not { } row)
            return null;
        if (!BodyPart.IsBodyPart(row.type))
            return item.Value;
        var sex = Data.clipcaster.sex;
        var garment = sex == ESex.Male && item_Masc.IsWritten ? item_Masc.Value : item.Value;
        return ((RowOf(garment)?.sex ?? 0) & (int)sex) != 0 ? garment : null;
    }

    void Hand(Item given)
    {
        bool isForDrone = !equipInHands && given.itemType is InventoryItemType.DroneFeature or InventoryItemType.Drone;
        if (!isForDrone)
        {
            PutInBag(given);
            return;
        }
        NotificationManager.get.AddItemNews(given.id);
        if (given.itemType == InventoryItemType.Drone)
            Data.drone.InstallDrone(given);
        else
        {
            Data.drone.AddFeature(given);
            Data.drone.SpawnAndRefreshDrone();
        }
    }

    void PutInBag(Item given)
    {
        // Clothes and special things take no room: the inventory keeps them elsewhere.
        bool needsRoom = given.itemType != InventoryItemType.Special && !BodyPart.IsBodyPart(given.itemType);
        int before = Data.db.Inventory.GetOwnedAmount(given.id);
        if (!needsRoom || Data.inventory.CanAddItem(given.id, given.itemType, InventorySpace.Bag, 1))
            Data.inventory.AddItem(given, Amount, InventorySpace.Bag);
        int left = needsRoom ? Amount - (Data.db.Inventory.GetOwnedAmount(given.id) - before) : 0;
        if (left < Amount)
            NotificationManager.get.AddItemNews(given.id);
        if (equipInHands && left < Amount && PlayerManager.get.EquippedItem == null)
        {
            PlayerManager.get.EquipItem(given);
            SoundManager.get.PlaySound("pop_up_item");
        }
        if (left <= 0)
            return;
        Data.inventory.SayBagIsFull("_error_message_item_bag_full");
        SendHome(given, left, days: 0);
    }

    void SendHome(Item given, int count, float days)
    {
        Data.inventory.SendHome(given, count, days);
        Data.inventory.SetMessageToSentItem(given.id.ToString(), message.key, author.key);
    }
}

public sealed class RemoveItemAction : ActionNode
{
    readonly InPort<ItemID> item = new();
    readonly InPort<int> amount = new(1);

    [Authored]
    InventorySpace space;

    /// <summary>Empties the player's hands, whatever they hold.</summary>
    [Authored]
    bool removeFromHands;

    /// <summary>Also takes what the player could not throw away.</summary>
    [Authored]
    bool forceDelete;

    public override void ExecuteAction()
    {
        // Read before the hands are emptied, since the value may come from what they hold.
        var (id, count) = (item.Value, amount.Value);
        if (removeFromHands)
            PlayerManager.get.UnEquipItem();
        Data.inventory.RemoveItem(id, space, count, forceDelete);
    }

    protected override string? FindProblem() => Needs(item.IsWritten, "its item");
}

public sealed class DiscountItemNode : ActionNode
{
    readonly InPort<ItemID> itemId = new();

    /// <summary>In percent.</summary>
    [Authored]
    float discount;

    /// <summary>Its last day, counted from 1 at the start of the game; today, if none is named.</summary>
    [Authored]
    int expireDate;

    public override void ExecuteAction() =>
        Data.db.ItemDiscounts.CreateSpecificItemDiscount(itemId.Value!, discount, expireDate > 0 ? expireDate - 1 : (int)TimeManager.get.Time.Value);

    protected override string? FindProblem() => Needs(itemId.IsWritten, "its itemId") ?? Needs(discount >= 1, "its discount, in percent");
}
