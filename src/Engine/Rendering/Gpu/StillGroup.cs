using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>Neighbours that stand still, merged into one mesh.</summary>
sealed class StillGroup(uint layer, ShadowMode shadow, Vector4 front) : IDisposable
{
    readonly List<MeshInstance> members = [];
    readonly List<Bounds> rooms = [];
    bool changed;
    float? vanish;

    public uint Layer { get; } = layer;
    public ShadowMode Shadow { get; } = shadow;

    /// <summary>1 while the viewer stands behind the wall these belong to, fading in between.</summary>
    public float Vanish => vanish ?? 0;
    public IReadOnlyList<MeshInstance> Members => members;
    public Bounds Bounds { get; private set; } = Bounds.Empty;
    public GpuMesh? Mesh { get; private set; }
    public List<GlowDisc> Glows { get; } = [];
    public int Triangles { get; private set; }

    public void Add(MeshInstance instance)
    {
        members.Add(instance);
        instance.Group = this;
        changed = true;
    }

    public void Remove(MeshInstance instance)
    {
        members.Remove(instance);
        instance.Group = null;
        changed = true;
    }

    /// <summary>Merges anew if members came or went, and tells so.</summary>
    public bool Rebuild()
    {
        if (!changed)
            return false;
        changed = false;
        Mesh?.Dispose();
        Mesh = null;
        Glows.Clear();
        int corners = members.Sum(member => member.Mesh.Vertices.Length),
            ends = members.Sum(member => member.Mesh.Indices.Length);
        Triangles = ends / 3;
        var vertices = new MeshVertex[corners];
        var indices = new int[ends];
        int vertex = 0,
            index = 0;
        Bounds = Bounds.Empty;
        rooms.Clear();
        foreach (var member in members)
        {
            Merge(member, vertices.AsSpan(vertex), indices.AsSpan(index), vertex);
            vertex += member.Mesh.Vertices.Length;
            index += member.Mesh.Indices.Length;
            rooms.Add(member.Bounds);
            Bounds = Bounds.Including(rooms[^1]);
        }
        if (ends > 0)
            Mesh = new GpuMesh(vertices, indices);
        return true;
    }

    /// <summary>How far the view through this group to the camera's focus is open, from 0 to 1.</summary>
    public float Opening { get; private set; }

    /// <summary>Opens the view when one of the members stands in it.</summary>
    public void Open(Vector3 eye, Vector3? focus, float seconds)
    {
        bool blocks = false;
        if (focus is { } target && Bounds.Crosses(eye, target))
            for (int i = 0; i < rooms.Count && !blocks; i++)
                blocks = rooms[i].Crosses(eye, target);
        Opening = Math.Clamp(Opening + (blocks ? seconds : -seconds) * 5, 0, 1);
    }

    /// <summary>Fades a wall out when the viewer steps behind it, and in again.</summary>
    public void Look(Vector3 eye, float seconds)
    {
        if (front == default)
            return;
        float wanted = Vector3.Dot(new(front.X, front.Y, front.Z), eye) + front.W < 0 ? 1 : 0;
        vanish = seconds <= 0 || vanish == null ? wanted : Math.Clamp(Vanish + (wanted > Vanish ? 1 : -1) * seconds * 6, Math.Min(wanted, Vanish), Math.Max(wanted, Vanish));
    }

    public void Dispose() => Mesh?.Dispose();

    void Merge(MeshInstance member, Span<MeshVertex> vertices, Span<int> indices, int first)
    {
        var world = member.World;
        var turned = Matrix4x4.Invert(world, out var inverse) ? Matrix4x4.Transpose(inverse) : world;
        var mesh = member.Mesh;
        bool tinted = member.Tint != SKColors.White;
        for (int i = 0; i < mesh.Vertices.Length; i++)
        {
            var vertex = mesh.Vertices[i];
            vertex.Position = Vector3.Transform(vertex.Position, world);
            vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, turned));
            if (tinted)
                vertex.Tint(member.Tint);
            vertices[i] = vertex;
        }
        bool mirrored = world.GetDeterminant() < 0;
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            indices[i] = first + mesh.Indices[i];
            indices[i + 1] = first + mesh.Indices[mirrored ? i + 2 : i + 1];
            indices[i + 2] = first + mesh.Indices[mirrored ? i + 1 : i + 2];
        }
        foreach (var glow in mesh.Glows)
            Glows.Add(glow with { Centre = Vector3.Transform(glow.Centre, world) });
    }
}
