namespace Clipcaster.Game.Items;

/// <summary>How many parts of each kind the computer takes. The numbers stand in Items/BagAndComputerSlots.xml.</summary>
public static class ComputerSockets
{
    const InventorySpace Computer = InventorySpace.WorkbenchComputer;

    /// <summary>One level for each extension of the case, from 1.</summary>
    public static int Level => Math.Clamp(Config.GetConfigValue(WorkbenchParamKey.ComputerStorageSpace), 1, HomeRows.MaxStorageLevel);

    public static bool IsFullyExtended => Level == HomeRows.MaxStorageLevel;

    static InventoryManager Belongings => DataManager.get.inventory;
    static WorkbenchConfigDAO Config => DataManager.get.db.WorkbenchConfig;

    /// <summary>Counts extensions that came into the home since the game was loaded.</summary>
    public static void UpdateLevel() =>
        HomeRows.RaiseStorageLevel(
            WorkbenchParamKey.ComputerStorageSpace,
            Belongings.GetInventoryByType(InventorySpace.HomeSpace, InventoryItemType.StorageSpaceComputer).Count
        );

    public static int CountFor(InventoryItemType type) => Belongings.GetHardwareStorageByType(Level, type);

    public static bool HasFreeOneFor(InventoryItemType type) => Belongings.GetInventoryByType(Computer, type).Count < CountFor(type);

    /// <summary>Moves a part or a stick from the bag into the computer, if a socket is free.</summary>
    public static bool PlugIn(Inventory part) => HasFreeOneFor(part.type) && Belongings.Move(part, Computer, false);

    /// <summary>Plugs in a stick; the one that was there goes back to the bag.</summary>
    public static bool ExchangeStick(Inventory stick)
    {
        if (HasFreeOneFor(stick.type))
            return PlugIn(stick);
        var old = Belongings.GetInventoryByType(Computer, stick.type)[0];
        (old.space, old.position, stick.space, stick.position) = (stick.space, stick.position, old.space, old.position);
        stick.is_new = false;
        Belongings.MovedSlot(stick);
        return true;
    }
}
