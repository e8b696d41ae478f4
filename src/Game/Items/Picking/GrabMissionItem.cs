using Clipcaster.Game.Characters;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>The one thing that a mission sends the player for. It is gone while they have it.</summary>
public sealed class GrabMissionItem : QuorelInitializer
{
    [Authored]
    Interactive interact = null!;

    [Authored, Provides]
    ItemID item = new();

    /// <summary>The item's model.</summary>
    [Authored]
    SceneObject itemGO = null!;

    public void PickItem()
    {
        if (Inventory.LoadItemPrefab(item) is not { } found)
            return;
        if (!DataManager.get.inventory.AddItem(found, 1, InventorySpace.Bag))
        {
            NotificationManager.get.AddError("_error_inventory_full");
            return;
        }
        PlayerManager.get.EquipItem(found);
        DisableInteractive();
    }

    public void DisableInteractive()
    {
        interact.Enabled = false;
        itemGO.SetActive(false);
    }

    protected override void InitImpl()
    {
        if (DataManager.get.inventory.HasItemInAnySpace(item))
            DisableInteractive();
    }
}
