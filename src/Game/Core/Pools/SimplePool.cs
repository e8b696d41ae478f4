using System.Numerics;

namespace Clipcaster.Game.Core;

/// <summary>One pool for each template.</summary>
public static class SimplePool
{
    const int DEFAULT_POOL_SIZE = 3;

    sealed class Pools
    {
        public readonly Dictionary<Template, Pool> ByTemplate = [];
        SceneObject? parent;

        public SceneObject Parent => parent.Exists() ? parent : parent = new SceneObject("PoolObjectsParent");
    }

    /// <summary>What members hang on. It goes with its scene, and the next one gets its own.</summary>
    internal static SceneObject PoolObjectsParent => GameHost.Current.Get<Pools>().Parent;

    /// <summary>Makes some members before they are needed.</summary>
    public static void Preload(Template? prefab, int qty = 1)
    {
        if (prefab == null)
            return;
        var pool = Init(prefab, qty);
        var made = Enumerable.Range(0, qty).Select(_ => pool.Spawn(Vector3.Zero, Quaternion.Identity)).ToList();
        made.ForEach(pool.Despawn);
    }

    public static PoolMember Spawn(Template prefab, Vector3 pos, Quaternion rot) => Init(prefab, DEFAULT_POOL_SIZE).Spawn(pos, rot);

    public static void Despawn(PoolMember poolMember)
    {
        if (poolMember.Pool != null)
        {
            poolMember.Pool.Despawn(poolMember);
            return;
        }
        Log.Info($"Object '{poolMember.Name}' wasn't spawned from a pool. Destroying it instead.");
        poolMember.Destroy();
    }

    public static List<PoolMember> GetActiveInstances(Template prefab) =>
        GameHost.Current.Get<Pools>().ByTemplate.TryGetValue(prefab, out var pool) ? pool.GetActiveInstances() : [];

    static Pool Init(Template prefab, int qty)
    {
        var pools = GameHost.Current.Get<Pools>();
        if (!pools.ByTemplate.TryGetValue(prefab, out var pool))
            pools.ByTemplate[prefab] = pool = new Pool(prefab, qty);
        return pool;
    }
}
