using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>A drone that hovers on the turntable.</summary>
public sealed class UIDronRawImage : UIPreviewBase
{
    /// <summary>Degrees by which it leans towards the viewer.</summary>
    const float Lean = 8;

    Item? shown;

    public ItemID? lastDroneId => shown.OrNull()?.id;

    /// <summary>Shows a skin in the colours of the player's own, if they have one. The same skin keeps turning.</summary>
    public void UpdateDrone(ItemID droneId)
    {
        if (droneId == lastDroneId || Inventory.LoadItemPrefab(droneId) is not { } skin)
            return;
        shown.OrNull()?.Object.DestroyNow();
        Show(true);
        shown = skin.InstantiateForShow(Holder);
        if (DataManager.get.inventory.GetItemInventory(droneId, InventorySpace.Drones) is { } own)
            shown.Customizer?.ApplyVariant(own.skin_variant);
        Present(shown.Object, shown.Object.MeasureShown(), Lean, onlyFront: false);
    }
}
