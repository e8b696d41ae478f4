using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>A flat tapering lock that lies on the head. Belongs into <see cref="OnHead"/>.</summary>
public sealed class Lock : Shape
{
    const int Steps = 9;

    /// <summary>Degrees around from the face, degrees over the ears, height over the skin.</summary>
    [Authored]
    public List<Vector3> Points { get; set; } = [];

    [Authored]
    public float Width { get; set; } = 0.04f;

    [Authored]
    public float Flatness { get; set; } = 0.42f;

    protected internal override void Build(ShapePainter painter)
    {
        var path = new Vector3[Steps + 1];
        var radii = new float[Steps + 1];
        for (int i = 0; i <= Steps; i++)
        {
            float along = i / (float)Steps;
            var place = Spline.Through(Points, along);
            path[i] = HeadForm.Surface(place.X, place.Y, place.Z);
            float taper = along > 0.55f ? MathF.Pow(1 - (along - 0.55f) / 0.45f, 0.7f) * 0.9f + 0.1f : 1;
            radii[i] = Width * (0.55f + 0.45f * MathF.Sin(MathF.Min(1, along * 1.6f) * MathF.PI / 2)) * taper;
        }
        painter.Mesh.Tube(path, radii, 9, Flatness, centre: Vector3.Zero);
    }
}
