using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>Points all over a triangle, about this far apart, to go through with foreach.</summary>
struct TrianglePoints(Vector3 a, Vector3 b, Vector3 c, float spacing)
{
    readonly int steps = Math.Min(400, (int)(Math.Max((b - a).Length(), (c - a).Length()) / spacing) + 1);
    int u,
        v = -1;

    public readonly Vector3 Current => a + (b - a) * ((float)u / steps) + (c - a) * ((float)v / steps);

    public readonly TrianglePoints GetEnumerator() => this;

    public bool MoveNext()
    {
        if (++v > steps - u)
            (u, v) = (u + 1, 0);
        return u <= steps;
    }
}
