using System.Numerics;

namespace Clipcaster.Engine.Physics;

/// <summary>A shape without dents, described by its outermost points.</summary>
interface IConvexShape
{
    Vector3 Middle { get; }

    /// <summary>The point that lies farthest in a direction of any length.</summary>
    Vector3 Farthest(Vector3 direction);
}

sealed class BallShape : IConvexShape
{
    public Vector3 Middle { get; set; }
    public float Radius { get; set; }

    public Vector3 Farthest(Vector3 direction)
    {
        float length = direction.Length();
        return length < 1e-9f ? Middle : Middle + direction * (Radius / length);
    }
}

sealed class TriangleShape : IConvexShape
{
    public Vector3 A { get; set; }
    public Vector3 B { get; set; }
    public Vector3 C { get; set; }
    public Vector3 Middle => (A + B + C) / 3;

    public Vector3 Farthest(Vector3 direction)
    {
        float a = Vector3.Dot(A, direction);
        float b = Vector3.Dot(B, direction);
        float c = Vector3.Dot(C, direction);
        return a >= b && a >= c ? A
            : b >= c ? B
            : C;
    }
}

/// <summary>Another shape grown on all sides, for touching before overlapping.</summary>
sealed class GrownShape : IConvexShape
{
    public IConvexShape Core { get; set; } = null!;
    public float By { get; set; }
    public Vector3 Middle => Core.Middle;

    public Vector3 Farthest(Vector3 direction)
    {
        float length = direction.Length();
        return length < 1e-9f ? Core.Farthest(direction) : Core.Farthest(direction) + direction * (By / length);
    }
}
