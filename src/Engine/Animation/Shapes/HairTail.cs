using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>A ponytail or braid along the given points, which swings from its root. Belongs into <see cref="OnHead"/>.</summary>
public sealed class HairTail : Shape
{
    [Authored]
    public List<Vector3> Points { get; set; } = [];

    [Authored]
    public List<float> Radius { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        var (first, last) = (Points[0], Points[^1]);
        float length = MathF.Max(0.01f, Vector3.Distance(first, last));
        painter.Mesh.Skin = point => new BoneWeight((int)Bone.Head, (int)Bone.Hair, Math.Clamp(Vector3.Distance(point, first) / length * 1.6f - 0.1f, 0, 1));
        var path = new Vector3[13];
        var radii = new float[13];
        for (int i = 0; i < path.Length; i++)
        {
            float along = i / 12f;
            path[i] = Spline.Through(Points, along);
            radii[i] = Spline.Between(Radius, along);
        }
        painter.Mesh.Tube(path, radii, 10);
        painter.Mesh.Skin = null;
    }
}
