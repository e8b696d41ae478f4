using System.Collections.Immutable;

namespace Clipcaster.Game.Items;

/// <summary>
/// How much fits into the bag, the chest, the pantry and the other spaces. The slots of the bag are in "Items/BagAndComputerSlots.xml",
/// those of the workbenches in "SkillTrees/Workbenches.xml".
/// </summary>
public sealed partial class InventoryDAO
{
    /// <summary>The fridge has this many slots for each slot of the pantry.</summary>
    const int FridgeByPantry = 2;

    const int NoLimit = 99999999;

    /// <summary>How many slots a space has.</summary>
    public int GetCurrentStorageSize(InventorySpace space) =>
        space switch
        {
            InventorySpace.Bag => Rules.GetCurrentBagConfig().numSlots,
            InventorySpace.WorkbenchGaming => db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.GamingStorageSpace),
            InventorySpace.WorkbenchDressing => db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.ClosetStorageSpace),
            InventorySpace.WorkbenchCooking => db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.CookingStorageSpace),
            InventorySpace.WorkbenchConsole => db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.ConsoleStorageSpace),
            InventorySpace.Drones => 1,
            InventorySpace.WorkbenchComputer => Rules.GetHardwareMaxStorage(db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.ComputerStorageSpace)),
            InventorySpace.Storage => Rules.GetCurrentstorageSize(),
            InventorySpace.Fridge => GetFridgeSize(db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.CookingStorageSpace)),
            _ => NoLimit,
        };

    public static int GetFridgeSize(int pantry) => pantry * FridgeByPantry;
}
