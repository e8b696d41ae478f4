/*
 * An immutable box along the axes, for quick tests and for gathering extents. Start from Empty and
 * add points or boxes through With, each of which returns a new box. Borders belong to the box in
 * Contains, Overlaps and Crosses.
 */
using System.Numerics;

namespace Clipcaster.Engine.Physics;

/// <summary>A box along the axes, by its lowest and highest corner.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    /// <summary>Holds nothing; grows to whatever is added first.</summary>
    public static Bounds Empty { get; } = new(new Vector3(float.PositiveInfinity), new Vector3(float.NegativeInfinity));

    /// <summary>
    /// Not for an empty box: infinity minus infinity makes the centre NaN.
    /// </summary>
    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => Max - Min;
    public bool IsEmpty => Min.X > Max.X;

    public static Bounds Around(Vector3 centre, Vector3 size) => new(centre - size / 2, centre + size / 2);

    public Bounds With(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds With(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Bounds Grown(float by) => new(Min - new Vector3(by), Max + new Vector3(by));

    public bool Contains(Vector3 point) =>
        point.X >= Min.X && point.Y >= Min.Y && point.Z >= Min.Z && point.X <= Max.X && point.Y <= Max.Y && point.Z <= Max.Z;

    public bool Overlaps(Bounds other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    /// <summary>The box around this one after a change of space.</summary>
    public Bounds Through(Matrix4x4 matrix)
    {
        var result = Empty;
        // The bits of corner choose Min or Max for X, Y and Z: 5 is Max.X, Min.Y, Max.Z. All eight
        // are needed, as a rotation can make any of them the outermost.
        for (int corner = 0; corner < 8; corner++)
            result = result.With(
                Vector3.Transform(
                    new Vector3((corner & 1) == 0 ? Min.X : Max.X, (corner & 2) == 0 ? Min.Y : Max.Y, (corner & 4) == 0 ? Min.Z : Max.Z),
                    matrix
                )
            );
        return result;
    }

    /// <summary>Where a ray is inside, in multiples of its direction.</summary>
    public bool Crosses(Vector3 origin, Vector3 inverseDirection, float distance, out float enter)
    {
        // Distances to the planes in multiples of the direction: for X from 2 to 4, origin 0 and
        // an inverse of 2 they are 4 and 8.
        var a = (Min - origin) * inverseDirection;
        var b = (Max - origin) * inverseDirection;
        var low = Vector3.Min(a, b);
        var high = Vector3.Max(a, b);
        // The ray is inside once it has passed the last near plane; 0 if it starts inside.
        enter = Math.Max(0, Math.Max(low.X, Math.Max(low.Y, low.Z)));
        return enter <= Math.Min(distance, Math.Min(high.X, Math.Min(high.Y, high.Z)));
    }
}
