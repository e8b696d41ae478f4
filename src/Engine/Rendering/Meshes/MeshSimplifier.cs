using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>Makes a coarse copy of a mesh for when it is far away.</summary>
public static class MeshSimplifier
{
    readonly record struct Place(int X, int Y, int Z, uint Colour, byte Bone);

    /// <summary>
    /// Joins corners of one colour and bone that lie in the same cell of a grid this wide, and drops what becomes
    /// narrower than that.
    /// </summary>
    public static MeshData Coarser(this MeshData mesh, float cell)
    {
        var joined = new Dictionary<Place, int>();
        var number = new int[mesh.Vertices.Length];
        var corners = new List<MeshVertex>();
        var sums = new List<(Vector3 Position, Vector3 Normal, int Count)>();
        for (int i = 0; i < number.Length; i++)
        {
            ref readonly var vertex = ref mesh.Vertices[i];
            var at = vertex.Position / cell;
            uint colour = (uint)(vertex.Red | (vertex.Green << 8) | (vertex.Blue << 16) | (vertex.Layer << 24));
            var place = new Place((int)MathF.Floor(at.X), (int)MathF.Floor(at.Y), (int)MathF.Floor(at.Z), colour, vertex.Bone);
            if (!joined.TryGetValue(place, out int known))
            {
                joined[place] = known = corners.Count;
                corners.Add(vertex);
                sums.Add(default);
            }
            number[i] = known;
            var (position, normal, count) = sums[known];
            sums[known] = (position + vertex.Position, normal + vertex.Normal, count + 1);
        }
        var vertices = corners.ToArray();
        for (int i = 0; i < vertices.Length; i++)
        {
            vertices[i].Position = sums[i].Position / sums[i].Count;
            if (sums[i].Normal.LengthSquared() > 1e-6f)
                vertices[i].Normal = Vector3.Normalize(sums[i].Normal);
        }
        var indices = new List<int>(mesh.Indices.Length / 3);
        var seen = new HashSet<(int, int, int)>();
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            var (a, b, c) = (number[mesh.Indices[i]], number[mesh.Indices[i + 1]], number[mesh.Indices[i + 2]]);
            if (a == b || b == c || c == a)
                continue;
            // Rotated to begin with the lowest corner, so that equal triangles compare as equal.
            while (a > b || a > c)
                (a, b, c) = (b, c, a);
            if (seen.Add((a, b, c)))
                indices.AddRange([a, b, c]);
        }
        return new MeshData(vertices, [.. indices], mesh.Glows);
    }
}
