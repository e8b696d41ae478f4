using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;

namespace Clipcaster.Game.World;

/// <summary>Brings the player and the drone into the scene.</summary>
public sealed class SpawnerManager : ManagerSingleton<SpawnerManager>
{
    /// <summary>None until the player has been spawned.</summary>
    public SceneObject? Player { get; private set; }

    public void SpawnDrone(SceneObject t) { }
}
