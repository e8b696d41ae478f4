namespace Clipcaster.Game.Items;

/// <summary>How many parts of each kind the computer takes.</summary>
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

    /// <summary>
    /// Plugs a part or a stick from the bag into the computer. Where no socket is free, it changes places with the weakest
    /// of its kind; a broken one is thrown away.
    /// </summary>
    public static bool PlugIn(Inventory part)
    {
        if (!HasFreeOneFor(part.type))
        {
            var old = Belongings
                .GetInventoryByType(Computer, part.type)
                .MinBy(row => row.item_state == ItemState.Broken ? -1 : PartFacts.Of(row.id_item)?.RenderPoints ?? 0);
            if (old is not null && old.item_state != ItemState.Broken)
            {
                (old.space, old.position, part.space, part.position) = (part.space, part.position, old.space, old.position);
                part.is_new = false;
                Belongings.CheckNonInitialHardwareObsolescence();
                Belongings.MovedSlot(part);
                return true;
            }
            Belongings.UseUp(old);
        }
        return Belongings.Move(part, Computer, false);
    }
}
