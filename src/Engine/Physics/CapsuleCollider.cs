/*
 * Treats the capsule as a line segment between two cap centres, thickened by a radius. Ends and
 * WorldRadius derive the world form from the local fields at each use, so ray hits, overlap tests
 * and the bounding box rest on the same shape. Rays go through HitTube, overlaps through
 * Overlap.Test, which asks Farthest for outermost points. The setters go through Set, which makes
 * the next Refresh measure the box again.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Physics;

/// <summary>An upright pill, the shape of a character. It is a body unless told otherwise.</summary>
public sealed class CapsuleCollider : Collider, IConvexShape
{
    Vector3 centre = new(0, 0.85f, 0);
    float radius = 0.25f;
    float height = 1.7f;

    public CapsuleCollider() => IsBody = true;

    [Authored]
    public Vector3 Centre
    {
        get => centre;
        set => Set(ref centre, value);
    }

    [Authored]
    public float Radius
    {
        get => radius;
        set => Set(ref radius, value);
    }

    /// <summary>From end to end, both caps included.</summary>
    [Authored]
    public float Height
    {
        get => height;
        set => Set(ref height, value);
    }

    Vector3 IConvexShape.Middle => Object.ToWorld(centre);
    float WorldRadius => radius * PhysicsWorld.ScaleOf(Object);

    (Vector3 Low, Vector3 High) Ends
    {
        get
        {
            // Half the way between the cap centres: by default 1.7 / 2 - 0.25 = 0.6, which puts
            // them at heights 0.25 and 1.45. The floor of 0 turns a height below twice the radius
            // into a sphere.
            var half = new Vector3(0, Math.Max(0, height / 2 - radius), 0);
            return (Object.ToWorld(centre - half), Object.ToWorld(centre + half));
        }
    }

    public override bool Hit(Vector3 origin, Vector3 direction, float distance, out RayHit hit)
    {
        hit = default;
        var (low, high) = Ends;
        float at = HitTube(origin, direction, low, high, WorldRadius);
        if (at < 0 || at > distance)
            return false;
        var point = origin + direction * at;
        hit = new RayHit(this, point, Vector3.Normalize(point - NearestOn(low, high, point)), at, default);
        return true;
    }

    internal override bool Overlaps(IConvexShape shape) => Overlap.Test(this, shape);

    Vector3 IConvexShape.Farthest(Vector3 direction)
    {
        var (low, high) = Ends;
        var end = Vector3.Dot(high - low, direction) > 0 ? high : low;
        float length = direction.Length();
        // Too short a direction has no usable heading, and dividing by its length would spoil the
        // point.
        return length < 1e-9f ? end : end + direction * (WorldRadius / length);
    }

    protected override Bounds Measure()
    {
        var (low, high) = Ends;
        return Bounds.Empty.Including(low).Including(high).Grown(WorldRadius);
    }

    static Vector3 NearestOn(Vector3 a, Vector3 b, Vector3 point)
    {
        var way = b - a;
        float length = way.LengthSquared();
        return length < 1e-12f ? a : a + way * Math.Clamp(Vector3.Dot(point - a, way) / length, 0, 1);
    }

    static float HitTube(Vector3 origin, Vector3 direction, Vector3 low, Vector3 high, float radius)
    {
        // Must come first: the cap tests notice only starts inside a cap, not in the side between
        // them.
        if ((origin - NearestOn(low, high, origin)).LengthSquared() <= radius * radius)
            return -1;
        var axis = high - low;
        float best = Earlier(PhysicsWorld.HitSphere(origin - low, direction, radius), PhysicsWorld.HitSphere(origin - high, direction, radius));
        float length = axis.LengthSquared();
        if (length < 1e-12f)
            return best;
        // Seen along the axis, the side is a circle.
        var from = origin - low;
        // Dropping the axis part from both start and direction keeps the ray's parameter, so side
        // is still a distance along the full ray.
        var sideFrom = from - axis * (Vector3.Dot(from, axis) / length);
        var sideWay = direction - axis * (Vector3.Dot(direction, axis) / length);
        // A ray parallel to the axis can only enter through a cap.
        if (sideWay.LengthSquared() < 1e-12f)
            return best;
        float side = PhysicsWorld.HitSphere(sideFrom, sideWay, radius);
        // Runs from 0 at low to 1 at high; outside that range the endless tube was hit beyond the
        // segment.
        float along = Vector3.Dot(from + direction * side, axis) / length;
        return side >= 0 && along is >= 0 and <= 1 ? Earlier(best, side) : best;
    }

    /// <summary>
    /// Negative means a miss, which Math.Min alone would prefer: Earlier(-1, 3) gives 3.
    /// </summary>
    static float Earlier(float a, float b) =>
        a < 0 ? b
        : b < 0 ? a
        : Math.Min(a, b);
}
