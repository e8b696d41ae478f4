using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>Neighbours that stand still, merged into one mesh. Each picture draws those of them that it shows.</summary>
sealed class StillGroup(uint layer, ShadowMode shadow, Vector4 front) : IDisposable
{
    // Coarse copies of simple things save nothing.
    const int WorthSimplifying = 300;

    // So many corners go to the graphics card at once; a street's worth would be tens of megabytes of garbage.
    const int Batch = 1500;

    readonly List<MeshInstance> members = [];
    readonly List<Part> parts = [];
    readonly List<MeshRun> leaves = [];
    bool changed;
    float? vanish;

    /// <summary>One thing among the others, and where its triangles are, fine and coarse, and those of its leaves.</summary>
    readonly record struct Part(MeshInstance Thing, Bounds Room, MeshRun Fine, MeshRun Coarse, MeshRun Leaves);

    public uint Layer { get; } = layer;
    public ShadowMode Shadow { get; } = shadow;

    /// <summary>1 while the viewer stands behind the wall these belong to, fading in between.</summary>
    public float Vanish => vanish ?? 0;
    public IReadOnlyList<MeshInstance> Members => members;
    public Bounds Bounds { get; private set; } = Bounds.Empty;
    public GpuMesh? Mesh { get; private set; }
    public List<GlowDisc> Glows { get; } = [];

    /// <summary>All things in their fine shape.</summary>
    public MeshRun Fine { get; private set; }

    /// <summary>What the latest <see cref="Choose"/> found.</summary>
    public List<MeshRun> Runs { get; } = [];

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
        parts.Clear();
        Parallel.ForEach(members, Prepare);
        // All fine shapes come first, so that shadows draw them in one go.
        var all = members.Select(static (member, i) => (Part: i, member.Mesh)).ToList();
        Fine = new(0, all.Sum(static one => one.Mesh.Indices.Length));
        all.AddRange(members.Select(static (member, i) => (Part: i, Mesh: Coarse(member.Mesh))).Where(one => one.Mesh != members[one.Part].Mesh));
        int shapes = all.Count;
        all.AddRange(members.Select(static (member, i) => (Part: i, Mesh: member.Mesh.Leaves!)).Where(static one => one.Mesh != null));
        if (Fine.Count > 0)
            Mesh = new GpuMesh(all.Sum(static one => one.Mesh.Vertices.Length), all.Sum(static one => one.Mesh.Indices.Length));
        int vertex = 0,
            index = 0;
        for (int i = 0; i < all.Count; i++)
        {
            var (part, mesh) = all[i];
            var member = members[part];
            if (Mesh != null)
                Merge(member, mesh, Mesh.Value, vertex, index);
            var run = new MeshRun(index, mesh.Indices.Length);
            vertex += mesh.Vertices.Length;
            index = run.End;
            if (i >= shapes)
                parts[part] = parts[part] with { Leaves = run };
            else if (part < parts.Count)
                parts[part] = parts[part] with { Coarse = run };
            else
                parts.Add(new(member, member.Bounds, run, run, default));
        }
        leaves.EnsureCapacity(all.Count - shapes);
        Runs.EnsureCapacity(parts.Count + all.Count - shapes);
        Bounds = Bounds.Empty;
        foreach (var member in members)
        {
            Bounds = Bounds.Including(member.Bounds);
            foreach (var glow in member.Mesh.Glows)
                Glows.Add(glow with { Centre = Vector3.Transform(glow.Centre, member.World) });
        }
        return true;
    }

    /// <summary>Finds the triangles that this viewer sees. What it sees through goes to the ghosts instead.</summary>
    public void Choose(in Viewer viewer, List<Ghost> ghosts)
    {
        Runs.Clear();
        leaves.Clear();
        for (int i = 0; i < parts.Count; i++)
        {
            var part = parts[i];
            if (!viewer.Sees(part.Room))
                continue;
            var run = viewer.IsFar(part.Room) ? part.Coarse : part.Fine;
            float presence = (1 - Vanish) * viewer.Presence(part.Thing, part.Room);
            bool hasLeaves = part.Leaves.Count > 0 && viewer.SeesLeaves(part.Room);
            if (presence < 1)
            {
                ghosts.Add(new(presence, this, run, null));
                if (hasLeaves)
                    ghosts.Add(new(presence, this, part.Leaves, null));
                continue;
            }
            if (hasLeaves)
                leaves.Add(part.Leaves);
            if (Runs.Count > 0 && Runs[^1].End == run.First)
                Runs[^1] = new(Runs[^1].First, Runs[^1].Count + run.Count);
            else
                Runs.Add(run);
        }
        Runs.AddRange(leaves);
    }

    /// <summary>Fades a wall out when the viewer steps behind it, and in again.</summary>
    public void Look(Vector3 eye, float seconds)
    {
        if (front == default)
            return;
        float wanted = Vector3.Dot(new(front.X, front.Y, front.Z), eye) + front.W < 0 ? 1 : 0;
        vanish =
            seconds <= 0 || vanish == null
                ? wanted
                : Math.Clamp(Vanish + (wanted > Vanish ? 1 : -1) * seconds * 6, Math.Min(wanted, Vanish), Math.Max(wanted, Vanish));
    }

    public void Dispose() => Mesh?.Dispose();

    static void Prepare(MeshInstance member)
    {
        _ = Coarse(member.Mesh);
        // Prepares the hit test now for things high enough to hide the player.
        if (member.Bounds.Max.Y > 0.8f)
            _ = member.Mesh.Cells;
    }

    // In a coarse copy of something as flat as a rug, top and underside would become one and catch no light.
    static MeshData Coarse(MeshData mesh) =>
        mesh.Triangles > WorthSimplifying && mesh.Bounds.Max.Y - mesh.Bounds.Min.Y > 0.06f && mesh.Far.Triangles < mesh.Triangles * 0.7f ? mesh.Far : mesh;

    static void Merge(MeshInstance member, MeshData mesh, GpuMesh into, int firstVertex, int firstIndex)
    {
        var world = member.World;
        var turned = Matrix4x4.Invert(world, out var inverse) ? Matrix4x4.Transpose(inverse) : world;
        bool tinted = member.Tint != SKColors.White;
        Span<MeshVertex> vertices = stackalloc MeshVertex[Batch];
        for (int done = 0; done < mesh.Vertices.Length; done += Batch)
        {
            var some = vertices[..Math.Min(Batch, mesh.Vertices.Length - done)];
            mesh.Vertices.AsSpan(done, some.Length).CopyTo(some);
            foreach (ref var vertex in some)
            {
                vertex.Position = Vector3.Transform(vertex.Position, world);
                vertex.Normal = Vector3.Normalize(Vector3.TransformNormal(vertex.Normal, turned));
                if (tinted)
                    vertex.Tint(member.Tint);
            }
            into.Write(firstVertex + done, some);
        }
        bool mirrored = world.GetDeterminant() < 0;
        Span<int> indices = stackalloc int[Batch * 3];
        for (int done = 0; done < mesh.Indices.Length; done += indices.Length)
        {
            var some = mesh.Indices.AsSpan(done, Math.Min(indices.Length, mesh.Indices.Length - done));
            for (int i = 0; i < some.Length; i += 3)
            {
                indices[i] = firstVertex + some[i];
                indices[i + 1] = firstVertex + some[mirrored ? i + 2 : i + 1];
                indices[i + 2] = firstVertex + some[mirrored ? i + 1 : i + 2];
            }
            into.Write(firstIndex + done, indices[..some.Length]);
        }
    }
}

/// <summary>Something the viewer sees through: part of a group, or a thing of its own.</summary>
readonly record struct Ghost(float Presence, StillGroup? Group, MeshRun Run, MeshInstance? Thing);
