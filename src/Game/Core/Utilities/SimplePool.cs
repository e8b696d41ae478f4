using System.Numerics;

namespace Clipcaster.Game.Core;

/// <summary>Objects that come and go often: each template has a pool of them.</summary>
public static class SimplePool
{
    const int DEFAULT_POOL_SIZE = 3;

    sealed class Pools : Dictionary<Template, Pool>
    {
        public SceneObject? Parent { get; set; }
    }

    /// <summary>Holds what is put away. It goes with its place, and all that with it.</summary>
    internal static SceneObject PoolObjectsParent => Current.Parent.Exists() ? Current.Parent! : Current.Parent = new SceneObject(nameof(PoolObjectsParent));

    static Pools Current => GameHost.Current.Get<Pools>();

    /// <summary>The template's pool, made when first asked for.</summary>
    public static Pool Of(Template template, int qty = DEFAULT_POOL_SIZE)
    {
        if (!Current.TryGetValue(template, out var pool))
            Current[template] = pool = new Pool(template, qty);
        return pool;
    }

    /// <summary>Makes so many and puts them away, so that they are there when they are wanted.</summary>
    public static void Preload(Template template, int qty)
    {
        var pool = Of(template, qty);
        foreach (var member in Enumerable.Range(0, qty).Select(_ => pool.Spawn(Vector3.Zero, Quaternion.Identity)).ToArray())
            pool.Despawn(member);
    }

    public static PoolMember Spawn(Template template, Vector3 pos, Quaternion rot) => Of(template).Spawn(pos, rot);

    /// <summary>Puts it below this object, at its origin and behind what is there.</summary>
    public static PoolMember Spawn(Template template, SceneObject parent)
    {
        var member = Of(template).Spawn(Vector3.Zero, Quaternion.Identity);
        member.Object.SetParent(parent, keepWorldPose: false);
        (member.Object.LocalPosition, member.Object.LocalRotation) = (Vector3.Zero, Quaternion.Identity);
        return member;
    }

    /// <summary>Puts it away, or destroys it if no pool made it.</summary>
    public static void Despawn(PoolMember member)
    {
        if (member.Pool != null)
        {
            member.Pool.Despawn(member);
            return;
        }
        Log.Info($"Object '{member.Name}' wasn't spawned from a pool. Destroying it instead.", member);
        member.Object.Destroy();
    }

    public static List<PoolMember> GetActiveInstances(Template template) => Current.TryGetValue(template, out var pool) ? pool.GetActiveInstances() : [];

    /// <summary>Takes members or puts some away until so many stand below this object.</summary>
    /// <param name="members">Those that stand there, in their order.</param>
    public static void Fill(List<PoolMember> members, Template template, SceneObject parent, int count)
    {
        for (; members.Count > count; members.RemoveAt(members.Count - 1))
            Despawn(members[^1]);
        while (members.Count < count)
            members.Add(Spawn(template, parent));
    }
}
