using System.Numerics;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Physics;

/// <summary>Triangles sorted into boxes within boxes, so that a ray looks at few of them. Shared by all colliders of one model.</summary>
public sealed class TriangleMesh
{
    const int LeafSize = 4;

    readonly Vector3[] points;
    readonly int[] corners;
    readonly Vector2[]? coordinates;
    readonly int[] order;
    readonly List<Node> nodes = [];

    /// <summary>A leaf holds <see cref="Count"/> triangles from <see cref="First"/> on; a branch has its second half at <see cref="First"/>.</summary>
    readonly record struct Node(Bounds Bounds, int First, int Count);

    public TriangleMesh(Vector3[] points, int[] corners, Vector2[]? coordinates = null)
    {
        (this.points, this.corners, this.coordinates) = (points, corners, coordinates);
        order = [.. Enumerable.Range(0, corners.Length / 3)];
        if (order.Length > 0)
            Build(0, order.Length);
    }

    public Bounds Bounds => nodes.Count == 0 ? new Bounds(Vector3.Zero, Vector3.Zero) : nodes[0].Bounds;

    internal (Vector3 A, Vector3 B, Vector3 C) Triangle(int index) =>
        (points[corners[index * 3]], points[corners[index * 3 + 1]], points[corners[index * 3 + 2]]);

    /// <summary>The nearest triangle a ray meets, from either side, and the texture coordinates there.</summary>
    internal bool Hit(Vector3 origin, Vector3 direction, float distance, out float at, out int triangle, out Vector2 coordinate)
    {
        (at, triangle, coordinate) = (distance, -1, default);
        if (nodes.Count == 0)
            return false;
        Span<int> stack = stackalloc int[64];
        int depth = 0;
        stack[depth++] = 0;
        float u = 0,
            v = 0;
        while (depth > 0)
        {
            int index = stack[--depth];
            var node = nodes[index];
            if (!node.Bounds.Crosses(origin, direction, at, out _))
                continue;
            if (node.Count == 0)
            {
                stack[depth++] = node.First;
                stack[depth++] = index + 1;
                continue;
            }
            for (int i = node.First; i < node.First + node.Count; i++)
                if (HitTriangle(Triangle(order[i]), origin, direction, at, out float near, out float hitU, out float hitV))
                    (at, triangle, u, v) = (near, order[i], hitU, hitV);
        }
        if (triangle >= 0 && coordinates != null)
            coordinate =
                coordinates[corners[triangle * 3]] * (1 - u - v) + coordinates[corners[triangle * 3 + 1]] * u + coordinates[corners[triangle * 3 + 2]] * v;
        return triangle >= 0;
    }

    /// <summary>Collects the triangles whose boxes meet this one.</summary>
    internal void Find(Bounds area, List<int> into)
    {
        if (nodes.Count == 0)
            return;
        Span<int> stack = stackalloc int[64];
        int depth = 0;
        stack[depth++] = 0;
        while (depth > 0)
        {
            int index = stack[--depth];
            var node = nodes[index];
            if (!node.Bounds.Overlaps(area))
                continue;
            if (node.Count > 0)
            {
                for (int i = node.First; i < node.First + node.Count; i++)
                    into.Add(order[i]);
                continue;
            }
            stack[depth++] = node.First;
            stack[depth++] = index + 1;
        }
    }

    void Build(int first, int count)
    {
        var bounds = Bounds.Empty;
        var middles = Bounds.Empty;
        for (int i = first; i < first + count; i++)
        {
            var (a, b, c) = Triangle(order[i]);
            bounds = bounds.Including(a).Including(b).Including(c);
            middles = middles.Including((a + b + c) / 3);
        }
        int index = nodes.Count;
        nodes.Add(new Node(bounds, first, count));
        if (count <= LeafSize)
            return;
        var size = middles.Size;
        int axis =
            size.X >= size.Y && size.X >= size.Z ? 0
            : size.Y >= size.Z ? 1
            : 2;
        order
            .AsSpan(first, count)
            .Sort(
                (x, y) =>
                {
                    var (a, b, c) = Triangle(x);
                    var (d, e, f) = Triangle(y);
                    return (a[axis] + b[axis] + c[axis]).CompareTo(d[axis] + e[axis] + f[axis]);
                }
            );
        Build(first, count / 2);
        int second = nodes.Count;
        Build(first + count / 2, count - count / 2);
        nodes[index] = new Node(bounds, second, 0);
    }

    static bool HitTriangle((Vector3 A, Vector3 B, Vector3 C) t, Vector3 origin, Vector3 direction, float distance, out float at, out float u, out float v)
    {
        (at, u, v) = (0, 0, 0);
        var (ab, ac) = (t.B - t.A, t.C - t.A);
        var across = Vector3.Cross(direction, ac);
        float area = Vector3.Dot(ab, across);
        if (Math.Abs(area) < 1e-12f)
            return false;
        var from = origin - t.A;
        u = Vector3.Dot(from, across) / area;
        if (u is < 0 or > 1)
            return false;
        var turned = Vector3.Cross(from, ab);
        v = Vector3.Dot(direction, turned) / area;
        at = Vector3.Dot(ac, turned) / area;
        return v >= 0 && u + v <= 1 && at >= 0 && at < distance;
    }
}
