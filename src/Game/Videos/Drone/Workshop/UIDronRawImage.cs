using Clipcaster.Game.Items;

namespace Clipcaster.Game.Videos;

/// <summary>The player's drone, hovering on the turntable.</summary>
public sealed class UIDronRawImage : UIPreviewBase
{
    /// <summary>Degrees by which it leans towards the viewer.</summary>
    const float Lean = 8;

    public Item? DroneInstance { get; private set; }

    static DroneDataManager Drones => DataManager.get.drone;

    /// <summary>The same skin keeps turning.</summary>
    /// <param name="triedOn">A module that it wears beside its own.</param>
    public void UpdateDrone(ItemID droneId, DroneFeature triedOn)
    {
        if (droneId != DroneInstance.OrNull()?.id)
            PutOn(Inventory.LoadItemPrefab(droneId)!);
        DroneGadgets.Of(DroneInstance!).Show(Drones.Features | triedOn);
    }

    void PutOn(Item skin)
    {
        DroneInstance.OrNull()?.Object.DestroyNow();
        Show(true);
        DroneInstance = Drones.InstantiateDrone(Holder, skin);
        // Room for whatever it may try on.
        DroneGadgets.Of(DroneInstance).Show(~default(DroneFeature));
        Present(DroneInstance.Object, DroneInstance.Object.MeasureShown(), Lean, onlyFront: false);
    }
}
