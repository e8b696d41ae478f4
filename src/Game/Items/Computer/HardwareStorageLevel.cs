namespace Clipcaster.Game.Items;

/// <summary>How many parts of each kind the computer takes at one level.</summary>
public sealed class HardwareStorageLevel
{
    [Authored]
    public int level;

    [Authored]
    public List<HardwareTypeStorage> slots = [];
}

public sealed class HardwareTypeStorage
{
    [Authored]
    public InventoryItemType hardwareType;

    [Authored]
    public int numSlots;
}
