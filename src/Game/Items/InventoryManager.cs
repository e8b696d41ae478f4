using Clipcaster.Engine.Assets;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.Items;

/// <summary>
/// The way in which the rest of the game adds, moves, wears, buys and removes what the player owns. The rows themselves
/// are those of the inventory table.
/// </summary>
public sealed partial class InventoryManager
{
    /// <summary>The bag by level, from 0.</summary>
    [Authored]
    public List<BagLevel> settingsBagLevels = [];

    /// <summary>How many fit in one slot, ingredients apart.</summary>
    [Authored]
    public int maxItemStack = 1;

    [Authored]
    public int maxIngredientStack = 20;

    [Authored]
    public int minStorageSize = 40;

    [Authored]
    public int maxStorageSize = 600;

    /// <summary>The storage grows by so many slots when it is full.</summary>
    [Authored]
    public int increaseStorageRate = 10;

    /// <summary>What the house editor lets the player pick up.</summary>
    [Authored]
    public FurnitureItemType[] FurnitureTypes = [];

    [Authored]
    public List<HardwareStorageLevel> HardwareStorageLevels = [];

    /// <summary>The computer parts of a new game.</summary>
    [Authored]
    public List<ItemID> DefaultHardwareComponents = [];

    [Authored]
    public ItemID monocyleItem = new();

    [Authored]
    public ItemID monocyleItemBroken = new();

    public int GetMaxStack(InventoryItemType type) => type == InventoryItemType.Ingredient ? maxIngredientStack : maxItemStack;
}
