using Clipcaster.Game.Characters;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

public sealed partial class DroneDataManager
{
    Dron? dron;

    /// <summary>Told after the drone was made or has changed its look.</summary>
    public event Action? OnRefreshDrone;

    /// <summary>The drone in the scene, or none.</summary>
    public Dron? GetDrone() => dron = dron.OrNull() ?? ReferencesManager.GetObject(ReferencesManager.Drone)?.Get<Dron>();

    /// <summary>Makes sure that there is a drone and that it looks like the installed one.</summary>
    public void SpawnAndRefreshDrone(Action? onComplete)
    {
        if (GetDrone() == null && SpawnerManager.get.OrNull() is { } spawner)
            spawner.SpawnDrone(spawner.Player ?? spawner.Object);
        DroneState = DroneState;
        if (GetDrone() is { } drone)
            drone.RefreshCosmetic(Finish);
        else
            Finish();

        void Finish()
        {
            var shown = GetDrone();
            shown?.RecentlyInstalled();
            DroneIcon = shown?.GetDroneItem()?.icon;
            OnRefreshDrone?.Invoke();
            onComplete?.Invoke();
        }
    }
}
