using System.Numerics;

namespace Clipcaster.Game.Core;

/// <summary>The objects made of one template. Those that are put away come back before another is made.</summary>
/// <param name="initialQty">How many it has room for at first.</param>
public sealed class Pool(Template template, int initialQty)
{
    readonly List<PoolMember> inactive = new(initialQty);
    readonly List<PoolMember> active = new(initialQty);
    int nextId = 1;

    /// <summary>Those that are put away, the last one at the end.</summary>
    public IReadOnlyList<PoolMember> Inactive
    {
        get
        {
            // What is put away goes with its place.
            inactive.RemoveAll(static member => member.IsDestroyed);
            return inactive;
        }
    }

    /// <summary>Brings back the one that was put away last, or makes another.</summary>
    public PoolMember Spawn(Vector3 pos, Quaternion rot) => Inactive is [.., var last] ? Take(last, pos, rot) : Make(pos, rot);

    /// <summary>Brings this very one back.</summary>
    public PoolMember Take(PoolMember member, Vector3 pos, Quaternion rot)
    {
        inactive.Remove(member);
        (member.Object.Position, member.Object.Rotation) = (pos, rot);
        member.Object.SetActive(true);
        active.Add(member);
        return member;
    }

    /// <summary>Makes another, whoever is put away.</summary>
    public PoolMember Make(Vector3 pos, Quaternion rot)
    {
        active.RemoveAll(static member => member.IsDestroyed);
        var made = template.Instantiate(SimplePool.PoolObjectsParent, pos, rot);
        made.Name = $"{template.Name} ({nextId++})";
        var member = made.GetOrAdd<PoolMember>();
        member.Pool = this;
        active.Add(member);
        return member;
    }

    public void Despawn(PoolMember? member)
    {
        if (!member.Exists())
            return;
        member.Object.SetActive(false);
        member.Object.SetParent(SimplePool.PoolObjectsParent, keepWorldPose: false);
        active.Remove(member);
        inactive.Add(member);
    }

    /// <summary>The list itself, not a copy.</summary>
    public List<PoolMember> GetActiveInstances() => active;
}
