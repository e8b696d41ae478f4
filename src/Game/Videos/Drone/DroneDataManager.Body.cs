using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

public sealed partial class DroneDataManager
{
    Dron? dron;

    /// <summary>All modules that are installed.</summary>
    public DroneFeature Features => Db.DroneFeatureUnlocked.Fill().Aggregate(default(DroneFeature), (all, row) => all | row.value);

    /// <summary>The drone in the scene, or none.</summary>
    public Dron? GetDrone() => dron = dron.OrNull() ?? ReferencesManager.GetObject(ReferencesManager.Drone)?.Get<Dron>();

    /// <summary>
    /// The player's drone once more, for a screen to show: hovering, with its modules, in any skin. It is not copied from the
    /// one in the scene, which is gone while it is broken.
    /// </summary>
    public Item InstantiateDrone(SceneObject anchor, Item skin)
    {
        var copy = skin.Instantiate(anchor);
        copy.Enabled = false;
        copy.Object.SetLayerOfAll(anchor.Layer);
        copy.Object.ResetPose();
        Dress(copy);
        return copy;
    }

    /// <summary>Gives a skin the player's colours for it, and their modules.</summary>
    public void Dress(Item skin)
    {
        if (DataManager.get.inventory.GetItemInventory(skin.id, InventorySpace.Drones) is { } own)
            skin.Customizer?.ApplyVariant(own.skin_variant);
        DroneGadgets.Of(skin).Show(Features);
    }

    /// <summary>Makes sure that there is a drone and that it looks like the installed one.</summary>
    public void SpawnAndRefreshDrone()
    {
        if (GetDrone() == null)
            SpawnerManager.get.SpawnDrone(SpawnerManager.get.Player ?? SpawnerManager.get.Object);
        TellMissions(DroneState);
        if (GetDrone() is { } drone)
            drone.RefreshCosmetic(Finish);
        else
            Finish();

        void Finish()
        {
            var shown = GetDrone();
            shown?.RecentlyInstalled();
            DroneIcon = shown?.GetDroneItem()?.icon;
        }
    }
}
