/*
 * Makes boxes, flat pieces, turned shapes, balls, foliage and tubes out of corners and triangles.
 * Box and Quad add theirs directly, while the round shapes work out a grid of points and leave
 * skin and normals to Rings. Cylinder is a profile given to Lathe, which hands each smooth stretch
 * to Turned, and Capsule is a short Tube. Shapes are added to whatever the builder already holds.
 */
using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>The simple shapes.</summary>
public sealed partial class MeshBuilder
{
    /// <summary>A box around its centre, its edges rounded by <paramref name="bevel"/>.</summary>
    public void Box(Vector3 centre, Vector3 size, float bevel = 0)
    {
        var half = size / 2;
        // Stays just under half the thinnest side, so that the inner box used for rounding keeps
        // some size. With a bevel of zero or less the edges are sharp.
        bevel = Math.Min(bevel, Math.Min(half.X, Math.Min(half.Y, half.Z)) * 0.98f);
        for (int axis = 0; axis < 3; axis++)
        for (int side = -1; side <= 1; side += 2)
            Side(centre, half, bevel, axis, side);
    }

    void Side(Vector3 centre, Vector3 half, float bevel, int axis, int side)
    {
        // The other two axes in turn, so the same code serves all three directions.
        int u = (axis + 1) % 3,
            v = (axis + 2) % 3;
        // A sharp side is a single cell of 2 by 2 corners; a rounded one has 4 by 4, with a flat
        // middle and a border that bends towards its neighbours.
        int count = bevel > 0 ? 4 : 2;
        Span<int> corners = stackalloc int[16];
        for (int i = 0; i < count; i++)
        for (int j = 0; j < count; j++)
        {
            var point = Vector3.Zero;
            point[axis] = side * half[axis];
            point[u] = Cut(half[u], i);
            point[v] = Cut(half[v], j);
            var normal = Vector3.Zero;
            normal[axis] = side;
            if (bevel > 0)
            {
                // The nearest point of a box smaller by the bevel is the centre of the rounding,
                // and the corner moves to exactly bevel away from it. With half 1 and bevel 0.1,
                // the corner (1, 1, 1) has its inner point at 0.9 and ends at about 0.958 on each
                // axis. The neighbouring sides reach the same points and normals, so no seam
                // shows.
                var inner = Vector3.Clamp(point, new Vector3(bevel) - half, half - new Vector3(bevel));
                normal = Vector3.Normalize(point - inner);
                point = inner + normal * bevel;
            }
            corners[i * count + j] = Corner(centre + point, normal);
        }
        for (int i = 0; i < count - 1; i++)
        for (int j = 0; j < count - 1; j++)
        {
            int a = corners[i * count + j],
                b = corners[(i + 1) * count + j],
                c = corners[(i + 1) * count + j + 1],
                d = corners[i * count + j + 1];
            Triangle(a, b, c);
            Triangle(a, c, d);
        }

        float Cut(float edge, int step) =>
            count == 2
                ? (step == 0 ? -edge : edge)
                : step switch
                {
                    0 => -edge,
                    1 => bevel - edge,
                    2 => edge - bevel,
                    _ => edge,
                };
    }

    /// <summary>A flat piece from its four corners, clockwise from the top left, as the picture on it lies.</summary>
    public void Quad(Vector3 topLeft, Vector3 topRight, Vector3 bottomRight, Vector3 bottomLeft, Vector3 normal)
    {
        // The normal is used as given and need not be at right angles to the piece, so a caller
        // can tilt the light on it.
        int a = Corner(topLeft, normal, new(0, 0)),
            b = Corner(topRight, normal, new(1, 0)),
            c = Corner(bottomRight, normal, new(1, 1)),
            d = Corner(bottomLeft, normal, new(0, 1));
        Triangle(a, b, c);
        Triangle(a, c, d);
    }

    /// <summary>An upright flat piece that looks along +Z.</summary>
    public void Plate(Vector3 centre, float width, float height)
    {
        var (x, y) = (new Vector3(width / 2, 0, 0), new Vector3(0, height / 2, 0));
        Quad(centre - x + y, centre + x + y, centre + x - y, centre - x - y, Vector3.UnitZ);
    }

    /// <summary>
    /// A turned shape: pairs of radius and height from the bottom up. A pair written twice makes a hard edge there.
    /// </summary>
    public void Lathe(Vector3 centre, int sides, ReadOnlySpan<float> profile)
    {
        int start = 0;
        int count = profile.Length / 2;
        for (int i = 1; i <= count; i++)
        {
            // Pairs are compared exactly, so a repeated pair must have the very same numbers. The
            // test for the end comes first and keeps the reading inside the profile.
            bool edge = i == count || (profile[i * 2] == profile[i * 2 - 2] && profile[i * 2 + 1] == profile[i * 2 - 1]);
            if (!edge)
                continue;
            // A stretch of one pair spans no surface. The repeated pair itself begins the next
            // stretch, so both sides of the edge get corners and normals of their own.
            if (i - start > 1)
                Turned(centre, sides, profile[(start * 2)..(i * 2)]);
            start = i;
        }
    }

    void Turned(Vector3 centre, int sides, ReadOnlySpan<float> profile)
    {
        int rows = profile.Length / 2;
        var rings = new Vector3[rows, sides];
        bool flat = true;
        for (int row = 0; row < rows; row++)
        {
            // Flat means that each pair lies at the height of the first one, within 0.00001.
            flat &= MathF.Abs(profile[row * 2 + 1] - profile[1]) < 1e-5f;
            for (int i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                // A radius of zero becomes tiny, yet stays small enough for Tip to take the ring
                // for a point and give it one common normal.
                float radius = Math.Max(profile[row * 2], 1e-5f);
                rings[row, i] = centre + new Vector3(cos * radius, profile[row * 2 + 1], sin * radius);
            }
        }
        // A flat ring has no inside to turn away from: one that narrows upwards is a lid, one that widens a floor.
        Vector3? facing = flat ? new Vector3(0, profile[^2] < profile[0] ? 1 : -1, 0) : null;
        Rings(rings, facing: facing);
    }

    /// <summary>Stands on <paramref name="foot"/>; a second radius makes a cone, a bevel rounds both edges.</summary>
    public void Cylinder(Vector3 foot, float radius, float height, int sides = 16, float? top = null, float bevel = 0)
    {
        // The repeated pairs cut the profile into floor, wall and lid, or with a bevel into floor,
        // slanted band, wall, slanted band and lid. With radius 1 and height 2 and no bevel, the
        // stretches are (0, 0) to (1, 0), (1, 0) to (1, 2) and (1, 2) to (0, 2).
        float upper = top ?? radius;
        if (bevel > 0)
            Lathe(
                foot,
                sides,
                [
                    0,
                    0,
                    radius - bevel,
                    0,
                    radius - bevel,
                    0,
                    radius,
                    bevel,
                    radius,
                    bevel,
                    upper,
                    height - bevel,
                    upper,
                    height - bevel,
                    upper - bevel,
                    height,
                    upper - bevel,
                    height,
                    0,
                    height,
                ]
            );
        else
            Lathe(foot, sides, [0, 0, radius, 0, radius, 0, upper, height, upper, height, 0, height]);
    }

    /// <summary>
    /// Goes from the top down in rows + 1 rings: with 8 rows, ring 0 is the upper pole, ring 4 the
    /// widest and ring 8 the lower pole. Normals come from the finished points, so they also fit
    /// when the radii differ.
    /// </summary>
    public void Ball(Vector3 centre, Vector3 radii, int sides = 14, int rows = 8)
    {
        var rings = new Vector3[rows + 1, sides];
        for (int row = 0; row <= rows; row++)
        {
            var (ring, height) = MathF.SinCos(MathF.PI * row / rows);
            for (int i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                rings[row, i] = centre + radii * new Vector3(ring * cos, height, ring * sin);
            }
        }
        Rings(rings);
    }

    public void Ball(Vector3 centre, float radius, int sides = 14, int rows = 8) => Ball(centre, new Vector3(radius), sides, rows);

    /// <summary>A ball of foliage, uneven in a way that depends on <paramref name="seed"/>.</summary>
    public void Clump(Vector3 centre, float radius, int seed, int sides = 14, int rows = 9)
    {
        var rings = new Vector3[rows + 1, sides];
        for (int row = 0; row <= rows; row++)
        {
            var (ring, height) = MathF.SinCos(MathF.PI * row / rows);
            for (int i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                var way = new Vector3(ring * cos, height, ring * sin);
                // Depends only on the direction and the seed, so the same seed gives the same
                // clump and the points of a pole stay together. The radius varies by at most 0.17
                // either way.
                float bulge = 1 + 0.10f * MathF.Sin(way.X * 5 + seed) * MathF.Sin(way.Y * 6 + seed * 2) + 0.07f * MathF.Sin(way.Z * 9 + seed * 3 + way.X * 4);
                // Presses the underside in, by up to 0.18 at the very bottom.
                float flatter = way.Y < 0 ? 1 + 0.18f * way.Y : 1;
                rings[row, i] = centre + way * (radius * bulge * flatter);
            }
        }
        Rings(rings);
    }

    /// <summary>A round bar between two points with a radius at each, both ends round.</summary>
    public void Capsule(Vector3 from, Vector3 to, float radius, float? otherRadius = null, int sides = 10)
    {
        float other = otherRadius ?? radius;
        // The two points must differ, as the round ends take their direction from them. They reach
        // beyond the points by the radius there.
        Tube([from, (from + to) / 2, to], [radius, (radius + other) / 2, other], sides);
    }

    /// <summary>
    /// Follows the points with a radius at each. <paramref name="flatness"/> below 1 presses it thin, as for leaves;
    /// <paramref name="up"/> then tells which way it lies flat; with <paramref name="centre"/> it lies around that point.
    /// </summary>
    public void Tube(
        ReadOnlySpan<Vector3> points,
        ReadOnlySpan<float> radii,
        int sides = 8,
        float flatness = 1,
        bool round = true,
        Vector3? up = null,
        Vector3? centre = null
    )
    {
        // Collects the given points and, for round ends, three more rings at each end, in order
        // from start to finish. Round ends need at least two points.
        var path = new List<(Vector3 Point, float Radius)>();
        if (round)
            End(points[0], points[1], radii[0], opening: true);
        for (int i = 0; i < points.Length; i++)
            path.Add((points[i], radii[Math.Min(i, radii.Length - 1)]));
        if (round)
            End(points[^1], points[^2], radii[^1], opening: false);

        var rings = new Vector3[path.Count, sides];
        var lastSide = Vector3.Zero;
        for (int row = 0; row < path.Count; row++)
        {
            // The direction at a point runs from its neighbour before to the one after, which
            // spreads a bend evenly over both pieces.
            var along = path[Math.Min(row + 1, path.Count - 1)].Point - path[Math.Max(row - 1, 0)].Point;
            along = along.LengthSquared() < 1e-12f ? Vector3.UnitY : Vector3.Normalize(along);
            if (centre is { } middle)
                up = Vector3.Normalize(path[row].Point - middle);
            var side = Vector3.Cross(along, up ?? Vector3.UnitY);
            // A stretch that runs along up has no sideways direction of its own. It keeps that of
            // the ring before, or at the start picks another axis: a tube straight up takes Y
            // cross Z, which is X.
            if (side.LengthSquared() < 1e-3f)
                side = lastSide != Vector3.Zero ? lastSide : Vector3.Cross(along, MathF.Abs(along.Z) < 0.9f ? Vector3.UnitZ : Vector3.UnitX);
            side = Vector3.Normalize(side);
            // Without this, a ring could start on the opposite side from the one before and the
            // skin between them would twist.
            if (Vector3.Dot(side, lastSide) < 0)
                side = -side;
            lastSide = side;
            // The direction in which flatness presses, which is up as far as it stands at right
            // angles to the path.
            var over = Vector3.Normalize(Vector3.Cross(side, along));
            for (int i = 0; i < sides; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / sides);
                rings[row, i] = path[row].Point + (side * cos + over * (sin * flatness)) * Math.Max(path[row].Radius, 1e-5f);
            }
        }
        Rings(rings, capped: !round);

        void End(Vector3 end, Vector3 inner, float radius, bool opening)
        {
            // Adds a half ball in three rings. With radius 0.5 the step 0.6 lies 0.3 beyond the
            // end with radius 0.4, and the step 1 lies 0.5 beyond with radius 0. The opening
            // starts at its tip and the closing ends there, as the path must run one way. A
            // flattened tube gets ends that are shorter to match.
            var outwards = Vector3.Normalize(end - inner) * (radius * Math.Min(flatness, 1));
            ReadOnlySpan<float> steps = opening ? [1f, 0.92f, 0.6f] : [0.6f, 0.92f, 1f];
            foreach (float step in steps)
                path.Add((end + outwards * step, radius * MathF.Sqrt(Math.Max(0, 1 - step * step))));
        }
    }
}
