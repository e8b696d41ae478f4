using Clipcaster.Game.Channels;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>What an inventory screen shows beside the bag, and what the player may do there.</summary>
public class UIInventoryData : UIGenericData
{
    /// <summary>The space shown beside the bag. The bag itself stands for "none".</summary>
    [Authored]
    public InventorySpace space { get; set; }

    /// <summary>The types of item that the space shows and takes; empty for all types.</summary>
    [Authored]
    public InventoryItemType[] availableItemType { get; set; } = [];

    /// <summary>A second space, such as the consoles beside the games.</summary>
    [Authored]
    public bool AltSpaceAvailable { get; set; }

    [Authored]
    public InventorySpace AltSpace { get; set; }

    [Authored]
    public InventoryItemType[] AltAvailableItemType { get; set; } = [];

    /// <summary>What a chosen item is for.</summary>
    [Authored]
    public ChannelType channelType { get; set; }

    [Authored]
    public List<InventoryItemType> selectableItemTypes { get; set; } = [];

    [Authored]
    public bool CanOnlyMoveItems { get; set; }

    [Authored]
    public bool CanOnlySelectItems { get; set; }

    /// <summary>Whether only items that can be used can be chosen, such as games whose console the player has.</summary>
    [Authored]
    public bool CanOnlyUseReqValidItems { get; set; }

    /// <summary>Whether only items still in their box can be chosen.</summary>
    [Authored]
    public bool CanOnlySelectBoxedItems { get; set; }

    [Authored]
    public bool ShowBagInv { get; set; }

    /// <summary>For each space, the slot that was last in focus, where its screen begins the next time.</summary>
    public Dictionary<InventorySpace, int> LastFocus { get; } = [];

    public List<Inventory> inventory { get; private set; } = [];
    public int numSlots { get; private set; }

    /// <summary>The rows of the space; null where only the bag is shown.</summary>
    public List<Inventory>? storage { get; private set; }
    public int numSlotsStorage { get; private set; }

    public List<Inventory>? AltStorage { get; private set; }
    public int AltNumSlotsStorage { get; private set; }

    public override void LoadGameData(DAO db)
    {
        inventory = GetInventory(InventorySpace.Bag);
        numSlots = db.Inventory.GetCurrentStorageSize(InventorySpace.Bag);
        storage = space == InventorySpace.Bag ? null : GetInventoryByType(space, availableItemType);
        numSlotsStorage = db.Inventory.GetCurrentStorageSize(space);
        AltStorage = !AltSpaceAvailable || AltSpace == InventorySpace.Bag ? null : GetInventoryByType(AltSpace, AltAvailableItemType);
        AltNumSlotsStorage = db.Inventory.GetCurrentStorageSize(AltSpace);
    }

    public virtual List<Inventory> GetInventory(InventorySpace where) => GetInventoryByType(where);

    public static List<Inventory> GetInventoryByType(InventorySpace where, params InventoryItemType[] types) =>
        DataManager.get.inventory.GetInventoryByType(where, types);
}
