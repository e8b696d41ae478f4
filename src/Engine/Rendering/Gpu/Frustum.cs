using System.Numerics;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>The part of the world a camera or the sun's shadow map can see.</summary>
readonly struct Frustum(Matrix4x4 view)
{
    readonly Vector4 x = new(view.M11, view.M21, view.M31, view.M41),
        y = new(view.M12, view.M22, view.M32, view.M42),
        z = new(view.M13, view.M23, view.M33, view.M43),
        w = new(view.M14, view.M24, view.M34, view.M44);

    public bool Sees(in Bounds box) =>
        !box.IsEmpty && Inside(w + x, box) && Inside(w - x, box) && Inside(w + y, box) && Inside(w - y, box) && Inside(w + z, box) && Inside(w - z, box);

    /// <summary>Whether a point lies below the picture's lower edge.</summary>
    public bool EndsAbove(Vector3 point) => Vector4.Dot(w + y, new(point, 1)) < 0;

    /// <summary>Whether the corner furthest along the plane's normal is on its good side.</summary>
    static bool Inside(Vector4 plane, in Bounds box) =>
        plane.X * (plane.X > 0 ? box.Max.X : box.Min.X)
            + plane.Y * (plane.Y > 0 ? box.Max.Y : box.Min.Y)
            + plane.Z * (plane.Z > 0 ? box.Max.Z : box.Min.Z)
            + plane.W
        >= 0;
}
