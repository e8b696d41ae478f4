using System.Collections;
using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>The small cells that a mesh passes through: tells quickly whether it hides something.</summary>
sealed class MeshCells
{
    const float SmallestCell = 0.15f;

    /// <summary>Cells along one axis. Larger meshes get larger cells, separately for each axis, so that a wide flat sea keeps thin ones.</summary>
    const int MostCells = 200;

    readonly Vector3 from;
    readonly Vector3 cell;
    readonly int x,
        y,
        z;
    readonly BitArray filled;

    public MeshCells(MeshData mesh)
    {
        from = mesh.Bounds.Min;
        cell = Vector3.Max(new(SmallestCell), mesh.Bounds.Size / MostCells);
        var size = mesh.Bounds.Size / cell;
        (x, y, z) = ((int)size.X + 1, (int)size.Y + 1, (int)size.Z + 1);
        filled = new BitArray(x * y * z);
        int[] numbers = new int[mesh.Vertices.Length];
        for (int i = 0; i < numbers.Length; i++)
            numbers[i] = Number(InCells(mesh.Vertices[i].Position));
        for (int i = 0; i < mesh.Indices.Length; i += 3)
        {
            // Most triangles are smaller than a cell.
            int first = numbers[mesh.Indices[i]];
            if (first >= 0 && first == numbers[mesh.Indices[i + 1]] && first == numbers[mesh.Indices[i + 2]])
                filled[first] = true;
            else
                foreach (var point in new TrianglePoints(Corner(i), Corner(i + 1), Corner(i + 2), 0.7f))
                    if (Number(point) is >= 0 and var number)
                        filled[number] = true;
        }

        Vector3 Corner(int index) => InCells(mesh.Vertices[mesh.Indices[index]].Position);
    }

    /// <summary>Whether a straight way, in the mesh's own space, meets the mesh.</summary>
    public bool Cross(Vector3 start, Vector3 end)
    {
        (start, end) = (InCells(start), InCells(end));
        // Only the part among the cells: in the space of something shrunk to a dot, the way is millions of cells long.
        var cells = new Bounds(default, new(x, y, z));
        if (!cells.Crosses(start, end - start, 1, out float before) || !cells.Crosses(end, start - end, 1, out float after))
            return false;
        (start, end) = (Vector3.Lerp(start, end, before), Vector3.Lerp(end, start, after));
        int steps = (int)(MathF.Min((end - start).Length(), x + y + z) * 1.4f) + 1;
        for (int i = 0; i <= steps; i++)
            if (Number(Vector3.Lerp(start, end, (float)i / steps)) is >= 0 and var number && filled[number])
                return true;
        return false;
    }

    Vector3 InCells(Vector3 point) => (point - from) / cell;

    int Number(Vector3 at)
    {
        int i = (int)MathF.Floor(at.X),
            level = (int)MathF.Floor(at.Y),
            row = (int)MathF.Floor(at.Z);
        return i < 0 || level < 0 || row < 0 || i >= x || level >= y || row >= z ? -1 : (level * z + row) * x + i;
    }
}
