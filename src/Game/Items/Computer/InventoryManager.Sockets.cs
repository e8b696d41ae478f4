namespace Clipcaster.Game.Items;

/// <summary>How many parts of each kind the computer takes.</summary>
public sealed partial class InventoryManager
{
    /// <summary>One level for each extension of the case, from 1.</summary>
    public int ComputerLevel => Math.Clamp(Db.WorkbenchConfig.GetConfigValue(WorkbenchParamKey.ComputerStorageSpace), 1, MaxStorageLevel);

    public bool IsComputerFullyExtended => ComputerLevel == MaxStorageLevel;

    /// <summary>Counts extensions that came into the home since the game was loaded.</summary>
    public void UpdateComputerLevel()
    {
        int extensions = GetInventoryByType(InventorySpace.HomeSpace, InventoryItemType.StorageSpaceComputer).Count;
        Db.WorkbenchConfig.SetConfigValue(WorkbenchParamKey.ComputerStorageSpace, Math.Clamp(extensions, 1, MaxStorageLevel), only_if_better: true);
    }

    public bool HasSocketFor(InventoryItemType type) => GetInventoryByType(Computer, type).Count < GetHardwareStorageByType(ComputerLevel, type);

    /// <summary>Plugs a stick from the bag into the computer. One that was there takes its place in the bag.</summary>
    public bool SwapUSB(Inventory stick)
    {
        if (GetInventoryByType(Computer, InventoryItemType.USB) is not [var old, ..])
            return MoveOrRefuse(stick, Computer);
        (old.space, old.position, stick.space, stick.position) = (stick.space, stick.position, old.space, old.position);
        stick.is_new = false;
        MovedSlot(stick);
        return true;
    }
}
