using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>On an item that gives a workbench more room. It shows nowhere in the home.</summary>
public sealed class StorageUpgrade : Component
{
    [Authored]
    WorkbenchParamKey key;

    /// <summary>The number of slots that the workbench then has; for the computer, its level.</summary>
    [Authored]
    int value;

    /// <summary>Whether the workbench already has this much room, perhaps through a skill.</summary>
    public bool IsReached => DataManager.get.db.WorkbenchConfig.GetConfigValue(key) >= value;

    public static bool IsOne(InventoryItemType type) =>
        type is InventoryItemType.StorageSpaceComputer or InventoryItemType.StorageSpaceConsoles or InventoryItemType.StorageSpaceGames;

    public void Install() => DataManager.get.db.WorkbenchConfig.SetConfigValue(key, value, only_if_better: true);
}
