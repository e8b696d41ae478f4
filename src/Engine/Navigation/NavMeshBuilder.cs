/*
 * Turns the outlines of areas and obstacles into the convex pieces of one NavTile. Build works
 * with Clipper in whole-number coordinates: it unites and shrinks the floor, takes out the grown
 * obstacles, crops to the square and deals what is left to the areas by priority. Split cuts such
 * a share into triangles, and Join merges them again along shared sides. The pieces leave here
 * without links, which NavigationWorld adds afterwards.
 */
using System.Numerics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipper2Lib;

namespace Clipcaster.Engine.Navigation;

/// <summary>Makes one square of the mesh: joins the areas, keeps a body's radius away from every edge and obstacle, and cuts the rest into convex pieces.</summary>
static class NavMeshBuilder
{
    /// <summary>Length of a square's side in metres.</summary>
    public const int TileSize = 12;

    /// <summary>
    /// Clipper computes in whole numbers, so 1.5 m becomes 15,000 and nothing finer than a tenth of
    /// a millimetre survives.
    /// </summary>
    const double Units = 10_000;

    /// <summary>Areas that leave less than twice this between them count as joined.</summary>
    const float Seam = 0.02f;

    const float BodyHeight = 1.6f;

    /// <summary>Lower things, such as a rug, are stepped on.</summary>
    const float StepHeight = 0.12f;

    const int MostCorners = 10;

    public static Point64 Point(Vector3 point) => new(Math.Round(point.X * Units), Math.Round(point.Z * Units));

    public static void Build(NavTile tile, List<NavArea> areas, List<NavObstacle> obstacles, float radius, Func<string, int> areaIndex)
    {
        // With a radius of 0.25 this is 0.8 m. The crop at this margin makes a false floor edge,
        // and the shrinking by 0.27 m must not carry it into the square.
        float reach = radius * 2 + 0.3f;
        var square = new Bounds(new Vector3(tile.X, -1e6f, tile.Z) * TileSize, new Vector3(tile.X + 1, 1e6f, tile.Z + 1) * TileSize);
        var near = areas.FindAll(area => area.Bounds.Overlaps(square.Grown(reach)));
        if (near.Count == 0)
            return;
        // Where areas overlap, the first in this order says what the ground is.
        near.Sort(static (a, b) => b.Priority.CompareTo(a.Priority));
        var around = Rectangle(square.Grown(reach));
        // Growing by Seam closes narrow gaps, and the next step takes Seam back together with the
        // radius: 0.02 - 0.27 leaves the edge 0.25 m inside the outline.
        var floor = Clipper.Intersect(Grow([.. near.Select(area => area.Outline)], Seam), around, FillRule.NonZero);
        floor = Grow(floor, -(radius + Seam));
        var blocked = new Paths64();
        foreach (var obstacle in obstacles)
            if (obstacle.Bounds.Overlaps(square.Grown(reach)) && near.Exists(area => IsInTheWay(obstacle, area)))
                blocked.Add(obstacle.Outline);
        var free = Clipper.Difference(floor, Grow(blocked, radius), FillRule.NonZero);
        free = Clipper.SimplifyPaths(free, 0.004 * Units);
        // Cropped after simplifying, so the cut runs exactly along the square's side, where the
        // neighbour's pieces must meet it.
        free = Clipper.Intersect(free, Rectangle(square), FillRule.NonZero);
        var covered = new Paths64();
        foreach (var area in near)
        {
            if (free.Count == 0)
                break;
            // Grown as the floor was, or the closed gap between two areas would belong to neither.
            // What one area takes is gone for those after it.
            var ground = Grow([area.Outline], Seam);
            var piece = Clipper.Intersect(free, ground, FillRule.NonZero);
            free = Clipper.Difference(free, ground, FillRule.NonZero);
            foreach (var corners in Split(piece))
                tile.Polygons.Add(new NavPolygon(tile, corners, area.Plane, areaIndex(area.Kind)));
        }
    }

    static bool IsInTheWay(NavObstacle obstacle, NavArea area)
    {
        var bounds = obstacle.Bounds;
        if (
            !new Bounds(bounds.Min with { Y = 0 }, bounds.Max with { Y = 0 }).Overlaps(
                new Bounds(area.Bounds.Min with { Y = 0 }, area.Bounds.Max with { Y = 0 })
            )
        )
            return false;
        float ground = area.Plane.X * bounds.Centre.X + area.Plane.Y * bounds.Centre.Z + area.Plane.Z;
        // On ground at 0, a box from 0 to 1 blocks; a rug up to 0.1 does not, nor does a lamp
        // whose underside hangs at 1.7.
        return bounds.Max.Y > ground + StepHeight && bounds.Min.Y < ground + BodyHeight;
    }

    /// <summary>
    /// Uniting first removes the borders between overlapping outlines, which would otherwise be
    /// shrunk apart. A negative distance shrinks.
    /// </summary>
    static Paths64 Grow(Paths64 paths, float by) => Clipper.InflatePaths(Clipper.Union(paths, FillRule.NonZero), by * Units, JoinType.Miter, EndType.Polygon);

    static Paths64 Rectangle(Bounds bounds) =>
        [
            [
                new Point64(bounds.Min.X * Units, bounds.Min.Z * Units),
                new Point64(bounds.Max.X * Units, bounds.Min.Z * Units),
                new Point64(bounds.Max.X * Units, bounds.Max.Z * Units),
                new Point64(bounds.Min.X * Units, bounds.Max.Z * Units),
            ],
        ];

    /// <summary>Cuts into triangles, then joins these again wherever no dent appears: fewer pieces make straighter and faster paths.</summary>
    static IEnumerable<Vector2[]> Split(Paths64 paths)
    {
        if (paths.Count == 0)
            return [];
        if (Clipper.Triangulate(paths, out var triangles) != TriangulateResult.success)
        {
            Log.Warning("A part of the navigation mesh could not be cut into triangles.");
            return [];
        }
        var pieces = new List<Path64?>();
        foreach (var triangle in triangles)
        {
            // Slivers below one square unit have no usable width. The rest are turned to positive
            // area, since Join finds neighbours by sides that run in opposite directions.
            double area = Clipper.Area(triangle);
            if (Math.Abs(area) < 1)
                continue;
            if (area < 0)
                triangle.Reverse();
            pieces.Add(triangle);
        }
        Join(pieces);
        return pieces.OfType<Path64>().Select(piece => piece.Select(corner => new Vector2((float)(corner.X / Units), (float)(corner.Y / Units))).ToArray());
    }

    static void Join(List<Path64?> pieces)
    {
        // Maps a directed side to the index of the piece that has it; a common border is (a, b) in
        // one piece and (b, a) in the other.
        var sides = new Dictionary<(Point64, Point64), int>();
        var shared = new List<(Point64 A, Point64 B)>();
        for (int i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i]!;
            for (int k = 0; k < piece.Count; k++)
            {
                var (a, b) = (piece[k], piece[(k + 1) % piece.Count]);
                sides[(a, b)] = i;
                if (sides.ContainsKey((b, a)))
                    shared.Add((a, b));
            }
        }
        // Longest shared edges first, since they border the thinnest triangles.
        shared.Sort(static (x, y) => Length(y).CompareTo(Length(x)));
        foreach (var (a, b) in shared)
        {
            // Looked up anew, because earlier joins may have moved either side to another piece.
            // Equal indices mean both sides already lie in one piece.
            int one = sides[(a, b)];
            int other = sides[(b, a)];
            if (one == other || Joined(pieces[one]!, pieces[other]!, a, b) is not { } whole)
                continue;
            pieces[one] = whole;
            // Emptied rather than removed, so the indices in sides stay valid; Split drops the
            // nulls.
            pieces[other] = null;
            for (int k = 0; k < whole.Count; k++)
                sides[(whole[k], whole[(k + 1) % whole.Count])] = one;
        }
    }

    static double Length((Point64 A, Point64 B) side) => Math.Pow(side.A.X - side.B.X, 2) + Math.Pow(side.A.Y - side.B.Y, 2);

    /// <summary>Both pieces in one, or null when that had a dent or too many corners.</summary>
    static Path64? Joined(Path64 one, Path64 other, Point64 a, Point64 b)
    {
        // The two corners of the shared side count once: two triangles give 3 + 3 - 2 = 4.
        if (one.Count + other.Count - 2 > MostCorners)
            return null;
        var whole = new Path64();
        // Around the first from b to a, then around the second from a to b.
        int start = one.IndexOf(b);
        for (int i = 0; i < one.Count; i++)
            whole.Add(one[(start + i) % one.Count]);
        start = other.IndexOf(a);
        // Skips a and b, which are there already: a, b, c and b, a, d become b, c, a, d.
        for (int i = 1; i < other.Count - 1; i++)
            whole.Add(other[(start + i) % other.Count]);
        for (int i = 0; i < whole.Count; i++)
        {
            var (p, q, r) = (whole[i], whole[(i + 1) % whole.Count], whole[(i + 2) % whole.Count]);
            // A negative cross product is a turn to the wrong side, a dent; zero, a straight run,
            // passes.
            if ((double)(q.X - p.X) * (r.Y - q.Y) - (double)(q.Y - p.Y) * (r.X - q.X) < 0)
                return null;
        }
        return whole;
    }
}
