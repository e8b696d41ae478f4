/*
 * A box collider that may be turned and scaled with its object. Centre and Size are in the space
 * of the object, so Hit takes the ray there and brings point and normal back to the world. For
 * overlap tests it acts as a convex shape, described by its middle and its farthest point in a
 * direction.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Physics;

public sealed class BoxCollider : Collider, IConvexShape
{
    Vector3 centre;
    Vector3 size = Vector3.One;

    /// <summary>In the object's own space, as is the size.</summary>
    [Authored]
    public Vector3 Centre
    {
        get => centre;
        set => Set(ref centre, value);
    }

    [Authored]
    public Vector3 Size
    {
        get => size;
        set => Set(ref size, value);
    }

    Vector3 IConvexShape.Middle => Object.ToWorld(centre);

    public override bool Hit(Vector3 origin, Vector3 direction, float distance, out RayHit hit)
    {
        hit = default;
        // A world matrix without an inverse, such as one with a scale of zero, can't be hit.
        if (!Matrix4x4.Invert(Object.World, out var inverse))
            return false;
        var from = Vector3.Transform(origin, inverse);
        var way = Vector3.TransformNormal(direction, inverse);
        var box = Bounds.Around(centre, size);
        if (box.Contains(from) || !box.Crosses(from, way, distance, out float at))
            return false;
        var local = from + way * at;
        // The face is the one whose plane the point lies on.
        var relative = (local - centre) / Vector3.Max(size / 2, new Vector3(1e-6f));
        var away = Vector3.Abs(relative);
        Vector3 normal;
        Vector2 face;
        if (away.X >= away.Y && away.X >= away.Z)
            (normal, face) = (new Vector3(MathF.Sign(relative.X), 0, 0), new Vector2(-relative.Z * MathF.Sign(relative.X), relative.Y));
        else if (away.Y >= away.Z)
            (normal, face) = (new Vector3(0, MathF.Sign(relative.Y), 0), new Vector2(relative.X, -relative.Z * MathF.Sign(relative.Y)));
        else
            (normal, face) = (new Vector3(0, 0, MathF.Sign(relative.Z)), new Vector2(relative.X * MathF.Sign(relative.Z), relative.Y));
        // The transposed inverse keeps the normal upright on its face under uneven scale; it
        // changes the length, hence Normalize.
        normal = Vector3.Normalize(Vector3.TransformNormal(normal, Matrix4x4.Transpose(inverse)));
        hit = new RayHit(this, origin + direction * at, normal, at, (face + Vector2.One) / 2);
        return true;
    }

    internal override bool Overlaps(IConvexShape shape) => Overlap.Test(this, shape);

    Vector3 IConvexShape.Farthest(Vector3 direction)
    {
        // The transpose gives the direction measured along each axis of the object. Its signs
        // alone choose the corner: (-3, 0.5, 1) with a size of 2 gives (-1, 1, 1) from the centre.
        var local = Vector3.TransformNormal(direction, Matrix4x4.Transpose(Object.World));
        return Object.ToWorld(centre + Vector3.CopySign(size / 2, local));
    }

    protected override Bounds Measure() => Bounds.Around(centre, size).Moved(Object.World);
}
