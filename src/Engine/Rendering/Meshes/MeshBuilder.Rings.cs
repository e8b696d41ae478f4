/*
 * Builds a surface from a grid of points, with shared corners so that it is shaded smoothly. Rings
 * first gets a normal for each point from RingNormals, then adds the corners, joins neighbouring
 * rows with triangles and, if asked, closes both ends with Cap. RingNormals works from the
 * neighbours of each point and settles the direction once for the whole surface, after which Tip
 * repairs ends that shrink to a point.
 */
using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>The skin over a row of rings, on which all round shapes rest.</summary>
public sealed partial class MeshBuilder
{
    /// <summary>
    /// Spans a smooth skin over points: the first index goes along, the second around. Without
    /// <paramref name="closed"/> the points form an open sheet that looks towards <paramref name="facing"/>.
    /// </summary>
    public void Rings(Vector3[,] points, bool closed = true, bool capped = false, Vector3? facing = null)
    {
        int rows = points.GetLength(0),
            around = points.GetLength(1);
        var normals = RingNormals(points, closed, facing);
        var corners = new int[rows, around];
        for (int row = 0; row < rows; row++)
        for (int i = 0; i < around; i++)
            corners[row, i] = Corner(
                points[row, i],
                normals[row, i],
                IsCloth ? OnCloth(points, row, i, closed) : new Vector2((float)i / Math.Max(1, around - 1), (float)row / Math.Max(1, rows - 1))
            );
        // Two triangles fill each cell. A closed skin has one more cell per row, which joins the
        // last point to the first: 9 rows of 14 points give 8 * 14 * 2 = 224 triangles.
        for (int row = 0; row < rows - 1; row++)
        for (int i = 0; i < (closed ? around : around - 1); i++)
        {
            int next = (i + 1) % around;
            Triangle(corners[row, i], corners[row + 1, i], corners[row + 1, next]);
            Triangle(corners[row, i], corners[row + 1, next], corners[row, next]);
        }
        if (capped)
        {
            Cap(points, 0, 1);
            Cap(points, rows - 1, rows - 2);
        }
    }

    /// <summary>Where on its print a corner lies, by the widest ring and the way along the first line.</summary>
    static Vector2 OnCloth(Vector3[,] points, int row, int i, bool closed)
    {
        // Metres that a print is wide and high.
        const float Side = 0.46f;
        int rows = points.GetLength(0),
            around = points.GetLength(1);
        // Half the way around the widest ring, taking the distance to the opposite point as its
        // diameter: 0.2 across gives 0.31.
        float girth = 0,
            along = 0;
        for (int ring = 0; ring < rows; ring++)
            girth = MathF.Max(girth, Vector3.Distance(points[ring, 0], points[ring, around / 2]) * MathF.PI / 2);
        for (int ring = 0; ring < row; ring++)
            along += Vector3.Distance(points[ring, 0], points[ring + 1, 0]);
        // On a closed skin the print runs out and back again, so it meets itself without a seam:
        // of 8 points, number 0 gives 0, number 2 gives 0.5, number 4 gives 1 and number 6 gives
        // 0.5.
        float turned = closed ? 1 - MathF.Abs(1 - 2f * i / around) : (float)i / (around - 1);
        return new(MathF.Min(turned * girth / Side, 1), MathF.Min(along / Side, 1));
    }

    /// <summary>
    /// Adds corners of its own with one flat normal instead of sharing the skin's, which keeps the
    /// rim a hard edge. The middles of the two rows must differ, or there is no direction to face.
    /// </summary>
    void Cap(Vector3[,] points, int row, int inner)
    {
        var centre = Middle(points, row);
        var normal = Vector3.Normalize(centre - Middle(points, inner));
        int around = points.GetLength(1);
        int hub = Corner(centre, normal);
        int first = Corner(points[row, 0], normal);
        int last = first;
        // Runs one step past the last point to come back to the first corner: 8 points make 9
        // corners and 8 triangles.
        for (int i = 1; i <= around; i++)
        {
            int next = i == around ? first : Corner(points[row, i], normal);
            Triangle(hub, last, next);
            last = next;
        }
    }

    static Vector3[,] RingNormals(Vector3[,] points, bool closed, Vector3? facing)
    {
        int rows = points.GetLength(0),
            around = points.GetLength(1);
        var normals = new Vector3[rows, around];
        double outwards = 0;
        for (int row = 0; row < rows; row++)
        {
            var centre = Middle(points, row);
            for (int i = 0; i < around; i++)
            {
                // An open sheet has no neighbour beyond its ends, so the end point stands in for
                // it.
                int before = closed ? (i + around - 1) % around : Math.Max(0, i - 1),
                    after = closed ? (i + 1) % around : Math.Min(around - 1, i + 1);
                var across = points[row, after] - points[row, before];
                if (across.LengthSquared() < 1e-10f)
                {
                    // The tip of a ball is one point; its neighbours tell the direction around.
                    int other =
                        row == 0 ? 1
                        : row == rows - 1 ? rows - 2
                        : row;
                    across = points[other, after] - points[other, before];
                }
                var along = points[Math.Min(row + 1, rows - 1), i] - points[Math.Max(row - 1, 0), i];
                var normal = Vector3.Cross(across, along);
                normals[row, i] = normal.LengthSquared() > 1e-16f ? Vector3.Normalize(normal) : Vector3.Zero;
                // Each normal votes on whether the surface looks outwards, or towards facing. A
                // negative sum flips them all together, so points may run either way around.
                outwards += Vector3.Dot(normals[row, i], facing ?? points[row, i] - centre);
            }
        }
        if (outwards < 0)
            for (int row = 0; row < rows; row++)
            for (int i = 0; i < around; i++)
                normals[row, i] = -normals[row, i];
        // Has to follow the flip, because Tip writes directions that already point outwards, and
        // may add up the inner row's normals.
        if (closed)
        {
            Tip(points, normals, 0, 1);
            Tip(points, normals, rows - 1, rows - 2);
        }
        return normals;
    }

    static void Tip(Vector3[,] points, Vector3[,] normals, int row, int inner)
    {
        int around = points.GetLength(1);
        // Only a ring shrunk to a point is a tip; one 0.00002 across still counts.
        if ((points[row, 0] - points[row, around / 2]).LengthSquared() > 1e-9f)
            return;
        var way = points[row, 0] - Middle(points, inner);
        // On a flat disc the tip lies in the middle of the next ring, which gives no direction, so
        // that ring's normals decide.
        if (way.LengthSquared() < 1e-10f)
        {
            way = Vector3.Zero;
            for (int i = 0; i < around; i++)
                way += normals[inner, i];
        }
        way = way.LengthSquared() > 1e-12f ? Vector3.Normalize(way) : Vector3.UnitY;
        for (int i = 0; i < around; i++)
            normals[row, i] = way;
    }

    static Vector3 Middle(Vector3[,] points, int row)
    {
        var sum = Vector3.Zero;
        int around = points.GetLength(1);
        for (int i = 0; i < around; i++)
            sum += points[row, i];
        return sum / around;
    }
}
