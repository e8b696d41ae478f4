using System.Collections.Immutable;

namespace Clipcaster.Game.Items;

/// <summary>
/// The way in which the rest of the game adds, moves, wears, buys and removes what the player owns. Each change is told
/// on a channel, so that missions, screens and the home can react. The rows themselves are those of the inventory table.
/// </summary>
public sealed partial class InventoryManager
{
    /// <summary>The bag by level, from 0.</summary>
    [Authored]
    public List<BagLevel> settingsBagLevels = [];

    /// <summary>How many fit in one slot.</summary>
    [Authored]
    public int maxItemStack = 1;

    /// <summary>How many ingredients, or things gathered like them, fit in one slot.</summary>
    [Authored]
    public int maxIngredientStack = 20;

    [Authored]
    List<ItemID> gatheredItems = [];

    [Authored]
    public int minStorageSize = 40;

    [Authored]
    public int maxStorageSize = 600;

    /// <summary>The storage grows by so many slots when it is full.</summary>
    [Authored]
    public int increaseStorageRate = 10;

    [Authored]
    public List<HardwareStorageLevel> HardwareStorageLevels = [];

    [Authored]
    public ItemID monocyleItem = new();

    [Authored, Provides]
    public ItemID monocyleItemBroken = new();

    static DAO Db => DataManager.get.db;
    static InventoryDAO Rows => Db.Inventory;
    static SaveGame Save => DataManager.get.saveGame;

    // While a game loads there is no clock yet.
    internal static float Now => TimeManager.get?.Time.Value ?? Save?.time ?? 0;

    /// <inheritdoc cref="InventoryDAO.GetInventory(InventorySpace)"/>
    public ImmutableArray<Inventory> GetInventory(InventorySpace space) => Rows.GetInventory(space);

    public List<Inventory> GetInventoryByType(InventorySpace space, params InventoryItemType[] types) => Rows.GetInventoryByType(space, types);

    /// <summary>The first filled row of the item in a space.</summary>
    public Inventory? GetItemInventory(ItemID id, InventorySpace space) => Rows.GetSlot(id, space);

    public bool HasItem(ItemID id, InventorySpace space) => GetItemInventory(id, space) != null;

    /// <summary>The first filled row of the item anywhere.</summary>
    public Inventory? GetItem(ItemID id)
    {
        foreach (var row in Rows.GetRows(id.ToString()))
            if (row.amount >= 1)
                return row;
        return null;
    }

    public bool HasItemInAnySpace(ItemID? id) => id is not null && !Rows.GetRows(id.ToString()).IsEmpty;

    /// <summary>What is equipped in a space.</summary>
    public Inventory? GetInventorySlotEquiped(InventorySpace space) => Rows.First(row => row.space == space && row.equiped);

    public int GetMaxStack(InventoryItemType type, ItemID? id = null) =>
        type == InventoryItemType.Ingredient || gatheredItems.Exists(gathered => gathered.ToString() == id?.ToString()) ? maxIngredientStack : maxItemStack;

    /// <summary>Whether so many more fit: in a free slot, or on a stack of the item.</summary>
    public bool CanAddItem(ItemID id, InventoryItemType type, InventorySpace space, int amount)
    {
        if (!Rows.SpaceIsFull(space))
            return true;
        foreach (var row in Rows.GetRows(id.ToString()))
            if (row.space == space && row.amount >= 1 && row.amount + amount <= GetMaxStack(type, id))
                return true;
        return false;
    }

    /// <summary>Whether the player may throw the item away.</summary>
    public bool CanDeleteItem(InventoryItemType type, ItemID id) => type != InventoryItemType.Unique && Db.ItemData.CanDeleteIt(id.GetPrefID());

    public BagLevel GetCurrentBagConfig() => GetBagConfig(Save?.bag_level ?? 0);

    public BagLevel GetBagConfig(int bag_level) =>
        settingsBagLevels.Count == 0 ? new BagLevel() : settingsBagLevels[Math.Clamp(bag_level, 0, settingsBagLevels.Count - 1)];

    /// <summary>The next size of the bag; null when it is the largest.</summary>
    public BagLevel? GetBagNextLevel() => Save.bag_level + 1 < settingsBagLevels.Count ? GetBagConfig(Save.bag_level + 1) : null;

    public int GetCurrentstorageSize()
    {
        Save.storage_space = Math.Max(Save.storage_space, minStorageSize);
        return Math.Min(Save.storage_space, maxStorageSize);
    }

    /// <summary>Makes room in the storage when it is full, until it has its largest size.</summary>
    public void CheckIncreaseStorageSize()
    {
        while (GetCurrentstorageSize() < maxStorageSize && Rows.SpaceIsFull(InventorySpace.Storage))
            Save.storage_space = Math.Clamp(Save.storage_space + Math.Max(1, increaseStorageRate), minStorageSize, maxStorageSize);
    }

    /// <summary>How many parts the computer takes at a level.</summary>
    public int GetHardwareMaxStorage(int level) => HardwareStorageLevels.Find(entry => entry.level == level)?.slots.Sum(slot => slot.numSlots) ?? 5;

    public int GetHardwareStorageByType(int level, InventoryItemType itemType) =>
        HardwareStorageLevels.Find(entry => entry.level == level)?.slots.Find(slot => slot.hardwareType == itemType)?.numSlots ?? 1;

    /// <summary>False for the tag of an item set that is not unlocked yet. The first part that names a set decides.</summary>
    public bool IsFilterTagValidAsItemSet(FilterTag filterTag)
    {
        foreach (string key in filterTag.ToString().Split(','))
            if (Db.ItemSets.GetByID(key) != null)
                return Db.ItemSetsUnlocked.GetByID(key) != null;
        return true;
    }

    public void UnlockItemSet(string setID) => Db.ItemSetsUnlocked.Unlock(setID);

    public bool HasCollectionUnlocked(ItemCollection collection) => Db.CollectionsInventory.Has(collection);

    public void UnlockItemCollection(ItemCollection collection) => Db.CollectionsInventory.Unlock(collection);

    /// <summary>What the decoration catalogue sells.</summary>
    public static bool IsFurnitureTypeInCatalogue(FurnitureItemType type) =>
        type
            is FurnitureItemType.Furniture
                or FurnitureItemType.Surfaces
                or FurnitureItemType.Rest
                or FurnitureItemType.Decoration
                or FurnitureItemType.Electronics
                or FurnitureItemType.Appliances
                or FurnitureItemType.Illumination
                or FurnitureItemType.Entertainment
                or FurnitureItemType.WallDeco
                or FurnitureItemType.Other
                or FurnitureItemType.Carpet
                or FurnitureItemType.Wall
                or FurnitureItemType.Floor;

    public static bool IsItemInCatalogue(UnlockType unlockType, FurnitureItemType type) =>
        unlockType is UnlockType.None or UnlockType.Calendar && IsFurnitureTypeInCatalogue(type);
}
