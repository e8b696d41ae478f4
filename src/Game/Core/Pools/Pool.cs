using System.Numerics;

namespace Clipcaster.Game.Core;

/// <summary>Objects of one template, kept for reuse.</summary>
public sealed class Pool(Template template, int initialQty)
{
    readonly Stack<PoolMember> inactive = new(initialQty);
    readonly List<PoolMember> active = new(initialQty);
    int nextId = 1;

    public PoolMember Spawn(Vector3 pos, Quaternion rot)
    {
        PoolMember? member = null;
        // Skips members that were destroyed with their scene.
        while (!member.Exists() && inactive.TryPop(out member)) { }
        if (!member.Exists())
        {
            member =
                template.Instantiate<PoolMember>(SimplePool.PoolObjectsParent)
                ?? throw new InvalidOperationException($"{template.Key} carries no {nameof(PoolMember)}.");
            member.Object.Name = $"{template.Name} ({nextId++})";
            member.Pool = this;
        }
        member.Object.Position = pos;
        member.Object.Rotation = rot;
        member.Object.SetActive(true);
        active.RemoveAll(static other => other.IsDestroyed);
        active.Add(member);
        return member;
    }

    public void Despawn(PoolMember? poolMember)
    {
        if (!poolMember.Exists())
            return;
        poolMember.Object.SetActive(false);
        poolMember.Object.Parent = SimplePool.PoolObjectsParent;
        inactive.Push(poolMember);
        active.Remove(poolMember);
    }

    /// <summary>The live list, not a copy.</summary>
    public List<PoolMember> GetActiveInstances() => active;
}
