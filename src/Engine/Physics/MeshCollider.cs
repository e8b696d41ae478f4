/*
 * Tests rays and convex shapes against single triangles of a mesh kept in the object's local
 * space. Hit carries the ray into that space and the result back out, while Overlaps only searches
 * there and compares the triangles in the world. Both answer false when the world matrix has no
 * inverse, as with a scale of zero. Overlaps reuses one triangle and one list, so calls on the
 * same collider must not overlap in time.
 */
using System.Numerics;
using Clipcaster.Engine.Rendering;

namespace Clipcaster.Engine.Physics;

/// <summary>The exact surface of a model. Rays hit it from both sides and learn its texture coordinates.</summary>
public sealed class MeshCollider : Collider
{
    static readonly TriangleMesh nothing = new([], []);

    readonly TriangleShape triangle = new();
    readonly List<int> found = [];
    TriangleMesh mesh = nothing;

    public TriangleMesh Mesh
    {
        get => mesh;
        set => Set(ref mesh, value);
    }

    public override bool Hit(Vector3 origin, Vector3 direction, float distance, out RayHit hit)
    {
        hit = default;
        if (!Matrix4x4.Invert(Object.World, out var inverse))
            return false;
        var from = Vector3.Transform(origin, inverse);
        // Left unnormalised on purpose of scale: at twice the size it is half as long, so distance
        // and at keep their world meaning.
        var way = Vector3.TransformNormal(direction, inverse);
        if (!mesh.Hit(from, way, distance, out float at, out int index, out var coordinate))
            return false;
        var (a, b, c) = mesh.Triangle(index);
        // The transposed inverse keeps the normal perpendicular to the surface under uneven
        // scaling.
        var normal = Vector3.Normalize(Vector3.TransformNormal(Vector3.Cross(b - a, c - a), Matrix4x4.Transpose(inverse)));
        if (Vector3.Dot(normal, direction) > 0)
            normal = -normal;
        hit = new RayHit(this, origin + direction * at, normal, at, coordinate);
        return true;
    }

    internal override bool Overlaps(IConvexShape shape)
    {
        if (!Matrix4x4.Invert(Object.World, out var inverse))
            return false;
        // One farthest point per axis direction gives the shape's world box, which narrows the
        // search.
        var area = new Bounds(
            new Vector3(shape.Farthest(-Vector3.UnitX).X, shape.Farthest(-Vector3.UnitY).Y, shape.Farthest(-Vector3.UnitZ).Z),
            new Vector3(shape.Farthest(Vector3.UnitX).X, shape.Farthest(Vector3.UnitY).Y, shape.Farthest(Vector3.UnitZ).Z)
        );
        found.Clear();
        mesh.Find(area.Moved(inverse), found);
        foreach (int index in found)
        {
            var (a, b, c) = mesh.Triangle(index);
            (triangle.A, triangle.B, triangle.C) = (Object.ToWorld(a), Object.ToWorld(b), Object.ToWorld(c));
            if (Overlap.Test(triangle, shape))
                return true;
        }
        return false;
    }

    protected override Bounds Measure() => mesh.Bounds.Moved(Object.World);
}
