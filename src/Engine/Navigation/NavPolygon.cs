using System.Numerics;

namespace Clipcaster.Engine.Navigation;

/// <summary>The way from one piece of the mesh to the next; left and right as seen by who goes there.</summary>
readonly record struct NavLink(NavPolygon To, Vector2 Left, Vector2 Right);

/// <summary>A piece of ground without dents. All its measures are seen from above, x and z.</summary>
sealed class NavPolygon(NavTile tile, Vector2[] corners, Vector3 plane, int area)
{
    /// <summary>Borders of neighbours may lie this far apart by rounding, and nobody falls in between.</summary>
    const float Gap = 0.002f;

    readonly Vector2 low = corners.Aggregate(Vector2.Min);
    readonly Vector2 high = corners.Aggregate(Vector2.Max);

    public NavTile Tile => tile;
    public Vector2[] Corners => corners;

    /// <summary>Index of the area kind.</summary>
    public int Area => area;
    public List<NavLink> Links { get; } = [];

    /// <summary>Pieces with the same number are connected.</summary>
    public int Island { get; set; }

    // What the running search knows of this piece.
    public long Search { get; set; }
    public bool IsDone { get; set; }
    public float Cost { get; set; }
    public Vector2 Entry { get; set; }
    public NavPolygon? From { get; set; }

    public float Height(Vector2 at) => plane.X == 0 && plane.Y == 0 ? plane.Z : plane.X * at.X + plane.Y * at.Y + plane.Z;

    public bool Contains(Vector2 point)
    {
        // Beyond a sharp corner one would be that near to both sides for some steps more.
        if (point.X < low.X - Gap || point.Y < low.Y - Gap || point.X > high.X + Gap || point.Y > high.Y + Gap)
            return false;
        var a = corners[^1];
        foreach (var b in corners)
        {
            var side = b - a;
            if (Cross(side, point - a) < -Gap * side.Length())
                return false;
            a = b;
        }
        return true;
    }

    /// <summary>The point itself when it is inside, else the nearest one of the border.</summary>
    public Vector2 Nearest(Vector2 point)
    {
        if (Contains(point))
            return point;
        var best = corners[0];
        float shortest = float.PositiveInfinity;
        var a = corners[^1];
        foreach (var b in corners)
        {
            var candidate = NearestOn(a, b, point);
            float distance = (candidate - point).LengthSquared();
            if (distance < shortest)
                (best, shortest) = (candidate, distance);
            a = b;
        }
        return best;
    }

    public bool IsNear(NavPolygon other) =>
        low.X <= other.high.X + Gap && low.Y <= other.high.Y + Gap && other.low.X <= high.X + Gap && other.low.Y <= high.Y + Gap;

    /// <summary>The part of side a-b along which side c-d runs the other way, if it is wide enough to pass.</summary>
    public static (Vector2 From, Vector2 To)? Shared(Vector2 a, Vector2 b, Vector2 c, Vector2 d)
    {
        const float Narrowest = 0.02f;
        var way = b - a;
        float length = way.Length();
        if (length < Narrowest || Vector2.Dot(way, d - c) >= 0 || Off(a, way, length, c) > Gap || Off(a, way, length, d) > Gap)
            return null;
        float start = Math.Max(0, Vector2.Dot(d - a, way) / length);
        float end = Math.Min(length, Vector2.Dot(c - a, way) / length);
        return end - start < Narrowest ? null : (a + way * (start / length), a + way * (end / length));
    }

    public static Vector2 NearestOn(Vector2 a, Vector2 b, Vector2 point)
    {
        var way = b - a;
        float length = way.LengthSquared();
        return length < 1e-12f ? a : a + way * Math.Clamp(Vector2.Dot(point - a, way) / length, 0, 1);
    }

    static float Off(Vector2 a, Vector2 way, float length, Vector2 point) => Math.Abs(Cross(way, point - a)) / length;

    public static float Cross(Vector2 a, Vector2 b) => a.X * b.Y - a.Y * b.X;
}

/// <summary>A square of the mesh, built in one go.</summary>
sealed class NavTile(int x, int z)
{
    public int X => x;
    public int Z => z;
    public List<NavPolygon> Polygons { get; } = [];

    /// <summary>True once its pieces were replaced, so whoever stands on one must look again.</summary>
    public bool IsStale { get; set; }
}
