using System.Numerics;

namespace Clipcaster.Engine.Rendering;

/// <summary>An upright box around something.</summary>
public readonly record struct Bounds(Vector3 Min, Vector3 Max)
{
    public static Bounds Empty { get; } = new(new Vector3(float.MaxValue), new Vector3(float.MinValue));

    public Vector3 Centre => (Min + Max) / 2;
    public Vector3 Size => IsEmpty ? Vector3.Zero : Max - Min;
    public float Longest => MathF.Max(Size.X, MathF.Max(Size.Y, Size.Z));
    public bool IsEmpty => Min.X > Max.X;

    public Bounds Including(Vector3 point) => new(Vector3.Min(Min, point), Vector3.Max(Max, point));

    public Bounds Including(Bounds other) => new(Vector3.Min(Min, other.Min), Vector3.Max(Max, other.Max));

    public Bounds Grown(float by) => new(Min - new Vector3(by), Max + new Vector3(by));

    public static Bounds Around(Vector3 centre, Vector3 size) => new(centre - size / 2, centre + size / 2);

    public bool Contains(Vector3 point) => point.X >= Min.X && point.Y >= Min.Y && point.Z >= Min.Z && point.X <= Max.X && point.Y <= Max.Y && point.Z <= Max.Z;

    /// <summary>Where a ray enters, in multiples of its direction; 0 when it starts inside.</summary>
    public bool Crosses(Vector3 origin, Vector3 direction, float distance, out float enter)
    {
        enter = 0;
        float leave = distance;
        return Cut(Min.X, Max.X, origin.X, direction.X, ref enter, ref leave)
            && Cut(Min.Y, Max.Y, origin.Y, direction.Y, ref enter, ref leave)
            && Cut(Min.Z, Max.Z, origin.Z, direction.Z, ref enter, ref leave);
    }

    public bool Overlaps(Bounds other) =>
        Min.X <= other.Max.X && Max.X >= other.Min.X && Min.Y <= other.Max.Y && Max.Y >= other.Min.Y && Min.Z <= other.Max.Z && Max.Z >= other.Min.Z;

    /// <summary>The upright box around this one after it was moved and turned.</summary>
    public Bounds Moved(in Matrix4x4 by)
    {
        if (IsEmpty)
            return this;
        var centre = Vector3.Transform(Centre, by);
        var half = Size / 2;
        var reach = new Vector3(
            MathF.Abs(by.M11) * half.X + MathF.Abs(by.M21) * half.Y + MathF.Abs(by.M31) * half.Z,
            MathF.Abs(by.M12) * half.X + MathF.Abs(by.M22) * half.Y + MathF.Abs(by.M32) * half.Z,
            MathF.Abs(by.M13) * half.X + MathF.Abs(by.M23) * half.Y + MathF.Abs(by.M33) * half.Z
        );
        return new(centre - reach, centre + reach);
    }

    /// <summary>Shortens the part of a ray that lies between two walls. A ray along a wall counts as inside.</summary>
    static bool Cut(float low, float high, float origin, float direction, ref float enter, ref float leave)
    {
        if (direction == 0)
            return origin >= low && origin <= high;
        float a = (low - origin) / direction;
        float b = (high - origin) / direction;
        enter = Math.Max(enter, Math.Min(a, b));
        leave = Math.Min(leave, Math.Max(a, b));
        return enter <= leave;
    }
}
