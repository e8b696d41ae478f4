using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;

namespace Clipcaster.Game.Npcs;

/// <summary>Adds one behaviour to whomever the spawner on the same object places, and takes it back when they leave.</summary>
public abstract class SpawnFeature : Component
{
    /// <summary>Who is here now.</summary>
    protected CharacterBase Body { get; private set; } = null!;

    protected static bool IsFreeRoam => GameStateManager.get.currentState is GameStateIdleBase;

    protected abstract void OnSpawnNPC();

    protected virtual void OnDespawnNPC() { }

    protected override void WhenCreated()
    {
        var spawner = Get<NPCSpawner>()!;
        spawner.OnSpawn.AddListener(npc =>
        {
            Body = npc.Get<CharacterBase>()!;
            OnSpawnNPC();
        });
        spawner.OnDespawn.AddListener(_ =>
        {
            StopTasks();
            CancelCalls();
            OnDespawnNPC();
        });
    }
}
