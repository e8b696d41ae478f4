using System.Numerics;

namespace Clipcaster.Engine.Physics;

/// <summary>
/// Whether two convex shapes share a point. They do when the set of all differences of their points holds the
/// origin, which a tetrahedron that grows towards it finds out (Gilbert, Johnson and Keerthi).
/// </summary>
static class Overlap
{
    public static bool Test(IConvexShape one, IConvexShape other)
    {
        var direction = one.Middle - other.Middle;
        if (direction.LengthSquared() < 1e-12f)
            return true;
        Span<Vector3> points = stackalloc Vector3[4];
        points[0] = Difference(one, other, direction);
        int count = 1;
        direction = -points[0];
        for (int step = 0; step < 24; step++)
        {
            if (direction.LengthSquared() < 1e-12f)
                return true;
            var next = Difference(one, other, direction);
            if (Vector3.Dot(next, direction) < 0)
                return false;
            points[count++] = next;
            if (Reduce(points, ref count, ref direction))
                return true;
        }
        // After this many rounds the shapes barely touch, which counts as apart.
        return false;
    }

    static Vector3 Difference(IConvexShape one, IConvexShape other, Vector3 direction) => one.Farthest(direction) - other.Farthest(-direction);

    /// <summary>Keeps the part nearest to the origin, the newest point being the last, and looks from there to the origin.</summary>
    static bool Reduce(Span<Vector3> points, ref int count, ref Vector3 direction)
    {
        var a = points[count - 1];
        if (count == 2)
            return Line(points, a, points[0], ref count, ref direction);
        if (count == 3)
            return Triangle(points, a, points[1], points[0], ref count, ref direction);
        var (b, c, d) = (points[2], points[1], points[0]);
        if (Outside(a, b, c, d))
            return Triangle(points, a, b, c, ref count, ref direction);
        if (Outside(a, c, d, b))
            return Triangle(points, a, c, d, ref count, ref direction);
        if (Outside(a, d, b, c))
            return Triangle(points, a, d, b, ref count, ref direction);
        return true;
    }

    /// <summary>Whether the origin lies on the other side of the plane a, b, c than the fourth point.</summary>
    static bool Outside(Vector3 a, Vector3 b, Vector3 c, Vector3 fourth)
    {
        var normal = Vector3.Cross(b - a, c - a);
        return Vector3.Dot(normal, fourth - a) * Vector3.Dot(normal, -a) < 0;
    }

    static bool Line(Span<Vector3> points, Vector3 a, Vector3 b, ref int count, ref Vector3 direction)
    {
        var ab = b - a;
        if (Vector3.Dot(ab, -a) <= 0)
        {
            points[0] = a;
            count = 1;
            direction = -a;
            return false;
        }
        (points[0], points[1], count) = (b, a, 2);
        direction = Vector3.Cross(Vector3.Cross(ab, -a), ab);
        // The origin is on the line itself.
        return direction.LengthSquared() < 1e-14f;
    }

    static bool Triangle(Span<Vector3> points, Vector3 a, Vector3 b, Vector3 c, ref int count, ref Vector3 direction)
    {
        var (ab, ac) = (b - a, c - a);
        var normal = Vector3.Cross(ab, ac);
        if (Vector3.Dot(Vector3.Cross(normal, ac), -a) > 0)
            return Vector3.Dot(ac, -a) > 0 ? Line(points, a, c, ref count, ref direction) : Line(points, a, b, ref count, ref direction);
        if (Vector3.Dot(Vector3.Cross(ab, normal), -a) > 0)
            return Line(points, a, b, ref count, ref direction);
        float side = Vector3.Dot(normal, -a);
        (points[0], points[1], points[2], count) = (c, b, a, 3);
        direction = side >= 0 ? normal : -normal;
        return side == 0;
    }
}
