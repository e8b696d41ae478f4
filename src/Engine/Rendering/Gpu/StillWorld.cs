using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>
/// Merges what stands still into a few large meshes. Nobody marks anything: what moves or changes leaves its group and
/// returns after it stood still for a while, each time a longer one.
/// </summary>
sealed class StillWorld : IDisposable
{
    // Large enough that a room is one group, small enough that a street is not drawn behind one's back.
    const float Cell = 12;

    readonly Dictionary<(int X, int Z, uint Layer, ShadowMode Shadow, Vector4 Front), StillGroup> groups = [];
    readonly List<MeshInstance> moving = [];

    /// <summary>Everything drawn on its own this frame.</summary>
    public List<MeshInstance> Moving => moving;
    public Dictionary<(int X, int Z, uint Layer, ShadowMode Shadow, Vector4 Front), StillGroup>.ValueCollection Groups => groups.Values;

    /// <summary>Counts up whenever the still world looks different.</summary>
    public int Version { get; private set; }

    public void Update(List<MeshInstance> instances)
    {
        moving.Clear();
        for (int i = 0; i < instances.Count; i++)
            Sort(instances[i]);
        bool changed = false;
        foreach (var group in groups.Values)
            changed |= group.Rebuild();
        if (!changed)
            return;
        Version++;
        foreach (var (key, group) in groups.Where(pair => pair.Value.Members.Count == 0).ToList())
        {
            group.Dispose();
            groups.Remove(key);
        }
    }

    public void Forget(MeshInstance instance) => instance.Group?.Remove(instance);

    public void Dispose()
    {
        foreach (var group in groups.Values)
            group.Dispose();
        groups.Clear();
    }

    void Sort(MeshInstance instance)
    {
        var look = new StillLook(instance.Mesh, instance.World, instance.Tint, instance.LayerBit, instance.Shadow, instance.Cutaway);
        bool canRest = instance is { Bones: null, Vanish: 0, Highlighted: false, Restless: false, Visible: true };
        if (instance.Group != null)
        {
            if (canRest && instance.StillLook == look)
                return;
            instance.Group.Remove(instance);
            instance.StillFrames = 0;
            instance.Unrest = Math.Min(instance.Unrest + 1, 6);
        }
        else if (canRest && instance.StillLook == look)
            instance.StillFrames++;
        else
            instance.StillFrames = 0;
        instance.StillLook = look;
        // What is new rests at once, so that a loaded place is merged before its first picture.
        int patience = instance.Unrest == 0 ? 0 : 15 << instance.Unrest;
        if (canRest && instance.StillFrames >= patience)
            GroupFor(instance).Add(instance);
        else if (instance.Visible)
            moving.Add(instance);
    }

    StillGroup GroupFor(MeshInstance instance)
    {
        var place = instance.Bounds.Centre;
        var front = instance.Front;
        var key = ((int)MathF.Floor(place.X / Cell + 0.5f), (int)MathF.Floor(place.Z / Cell + 0.5f), instance.LayerBit, instance.Shadow, front);
        if (!groups.TryGetValue(key, out var group))
            groups[key] = group = new StillGroup(instance.LayerBit, instance.Shadow, front);
        return group;
    }
}

/// <summary>What an instance looked like when it was merged.</summary>
readonly record struct StillLook(MeshData Mesh, Matrix4x4 World, SKColor Tint, uint Layer, ShadowMode Shadow, bool Cutaway);
