using System.Collections.Immutable;
using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Items;

/// <summary>What the player owns, stack by stack, and the questions about it. Lists come from an index: screens may ask in every frame.</summary>
public sealed partial class InventoryDAO(DAO db) : DAOTable<Inventory, int>(db, isReadOnly: false)
{
    InventoryIndex index = new();

    static InventoryManager Rules => DataManager.get.inventory;

    /// <summary>The lowest slot that nothing stands in, or -1 when the space is full.</summary>
    public int GetSpaceFirstEmptySlotPosition(InventorySpace space, int slots)
    {
        int free = 0;
        foreach (var row in index.In(space))
        {
            if (row.position > free)
                break;
            if (row.position == free)
                free++;
        }
        return free < slots ? free : -1;
    }

    public bool SpaceIsFull(InventorySpace space) => GetSpaceFirstEmptySlotPosition(space, GetCurrentStorageSize(space)) < 0;

    /// <summary>Negative when the space holds more than it has slots.</summary>
    public int GetEmptySlotsNumber(InventorySpace space, int slots) => slots - index.In(space).Length;

    /// <summary>Where items of this type go by themselves.</summary>
    public static InventorySpace GetSpaceForType(InventoryItemType type) =>
        type switch
        {
            InventoryItemType.Special => InventorySpace.Wallet,
            _ when BodyPart.IsBodyPart(type) => InventorySpace.CurrentDressing,
            InventoryItemType.Drone => InventorySpace.DroneHousing,
            InventoryItemType.DroneFeature => InventorySpace.DroneFeature,
            _ => InventorySpace.Bag,
        };

    /// <summary>The filled rows of a space, slot by slot. The list stays as it is when the space changes.</summary>
    public ImmutableArray<Inventory> GetInventory(InventorySpace space) => index.In(space);

    /// <summary>The filled rows of a space that are of these types; all of them when none is named.</summary>
    public List<Inventory> GetInventoryByType(InventorySpace space, IReadOnlyCollection<InventoryItemType>? types)
    {
        var found = new List<Inventory>();
        foreach (var row in index.In(space))
            if (types is not { Count: > 0 } || types.Contains(row.type))
                found.Add(row);
        return found;
    }

    /// <summary>The first filled row of an item in a space, in the order of the table.</summary>
    public Inventory? GetSlot(ItemID item, InventorySpace space)
    {
        foreach (var row in index.OfItem(item.ToString()))
            if (row.space == space && row.amount >= 1)
                return row;
        return null;
    }

    /// <summary>The filled row of an item in the lowest slot of a space.</summary>
    public Inventory? GetInventoryByItem(InventorySpace space, ItemID item)
    {
        Inventory? lowest = null;
        foreach (var row in index.OfItem(item.ToString()))
            if (row.space == space && row.amount >= 1 && (lowest == null || row.position < lowest.position))
                lowest = row;
        return lowest;
    }

    /// <summary>All rows of an item, wherever they are and however much they hold, in the order of the table.</summary>
    public ImmutableArray<Inventory> GetRows(string itemID) => index.OfItem(itemID);

    /// <summary>How many of an item there are in all spaces together, ordered ones included.</summary>
    public int GetOwnedAmount(ItemID item)
    {
        int amount = 0;
        foreach (var row in index.OfItem(item.ToString()))
            amount += row.amount;
        return amount;
    }

    public override void Clean()
    {
        base.Clean();
        index = new InventoryIndex();
    }

    /// <summary>The table starts with the first computer's parts; an update must not bring back what the player has sold.</summary>
    public override void TakeNews(IDAOTable shipped) { }

    protected override void WhenStored(Inventory o) => index.Enter(o);

    protected override void WhenRemoved(Inventory o) => index.Leave(o);
}
