/*
 * Answers rays, overlaps and bounds for a sphere whose centre follows the object's transform. Each
 * answer works out the world centre and radius afresh, and only the box is cached by the base
 * class, which the setters mark as outdated through Set. Overlap.Test reaches the shape through
 * Middle and Farthest.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Physics;

public sealed class SphereCollider : Collider, IConvexShape
{
    Vector3 centre;
    float radius = 0.5f;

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

    Vector3 IConvexShape.Middle => Object.ToWorld(centre);

    /// <summary>A stretched object has a round sphere all the same, as large as its longest side.</summary>
    float WorldRadius => radius * PhysicsWorld.ScaleOf(Object);

    public override bool Hit(Vector3 origin, Vector3 direction, float distance, out RayHit hit)
    {
        var middle = Object.ToWorld(centre);
        // HitSphere expects the sphere at the origin, hence the shift. With the centre 5 ahead and
        // radius 0.5 it gives 4.5; a miss or a start inside gives -1.
        float at = PhysicsWorld.HitSphere(origin - middle, direction, WorldRadius);
        hit = default;
        if (at < 0 || at > distance)
            return false;
        var point = origin + direction * at;
        hit = new RayHit(this, point, Vector3.Normalize(point - middle), at, default);
        return true;
    }

    internal override bool Overlaps(IConvexShape shape) => Overlap.Test(this, shape);

    Vector3 IConvexShape.Farthest(Vector3 direction)
    {
        float length = direction.Length();
        var middle = Object.ToWorld(centre);
        return length < 1e-9f ? middle : middle + direction * (WorldRadius / length);
    }

    protected override Bounds Measure() => Bounds.Around(Object.ToWorld(centre), new Vector3(WorldRadius * 2));
}
