using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>A finished shape in memory. It is given to the graphics card when first drawn.</summary>
public sealed class MeshData(MeshVertex[] vertices, int[] indices, GlowDisc[]? glows = null)
{
    MeshData? far;
    MeshCells? cells;

    public MeshVertex[] Vertices { get; } = vertices;
    public int[] Indices { get; } = indices;

    /// <summary>Soft discs of light around bulbs.</summary>
    public GlowDisc[] Glows { get; } = glows ?? [];
    public Bounds Bounds { get; } = Measure(vertices, glows ?? []);

    /// <summary>Leaves that stand off it, shown near by only. They cast no shadow and hide nobody; the shape below them does.</summary>
    public MeshData? Leaves { get; init; }
    public int Triangles => Indices.Length / 3;

    /// <summary>A coarse copy for when it is far away.</summary>
    public MeshData Far => far ??= this.Coarser(0.042f);
    internal bool HasFar => far != null;

    internal MeshCells Cells => cells ??= new MeshCells(this);

    /// <summary>Several meshes of one space as a single one.</summary>
    public static MeshData Join(List<MeshData> parts)
    {
        var vertices = new MeshVertex[parts.Sum(static part => part.Vertices.Length)];
        var indices = new int[parts.Sum(static part => part.Indices.Length)];
        var (vertex, index) = (0, 0);
        foreach (var part in parts)
        {
            part.Vertices.CopyTo(vertices, vertex);
            foreach (int corner in part.Indices)
                indices[index++] = vertex + corner;
            vertex += part.Vertices.Length;
        }
        return new(vertices, indices, [.. parts.SelectMany(static part => part.Glows)]);
    }

    static Bounds Measure(MeshVertex[] vertices, GlowDisc[] glows)
    {
        var bounds = Bounds.Empty;
        foreach (ref readonly var vertex in vertices.AsSpan())
            bounds = bounds.Including(vertex.Position);
        // A spot on the ground is as wide as it looks; the haze around a bulb takes no room.
        foreach (ref readonly var glow in glows.AsSpan())
            if (glow.OnGround)
                bounds = bounds.Including(Bounds.Around(glow.Centre, new(glow.Radius * 2, 0, glow.Radius * 2)));
        return bounds;
    }
}

/// <param name="Colour">Linear light, strength included.</param>
/// <param name="NightOnly">Fades in with the dark.</param>
/// <param name="OnGround">Lies there instead of facing the viewer.</param>
public readonly record struct GlowDisc(Vector3 Centre, float Radius, Vector3 Colour, bool NightOnly, bool OnGround = false);
