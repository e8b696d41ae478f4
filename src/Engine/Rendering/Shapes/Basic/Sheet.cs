using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A smooth sheet as wide as x, bent along its points of height and depth, seen from above and before it.</summary>
public sealed class Sheet : Shape
{
    [Authored]
    public float Width { get; set; } = 3;

    /// <summary>Height and depth (y and z), from the far end to the near one.</summary>
    [Authored]
    public List<Vector2> Profile { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        var points = new Vector3[Profile.Count, 2];
        for (int row = 0; row < Profile.Count; row++)
        {
            points[row, 0] = new(-Width / 2, Profile[row].X, Profile[row].Y);
            points[row, 1] = new(Width / 2, Profile[row].X, Profile[row].Y);
        }
        painter.Mesh.Rings(points, closed: false, facing: Vector3.Normalize(new(0, 1, 1)));
    }
}
