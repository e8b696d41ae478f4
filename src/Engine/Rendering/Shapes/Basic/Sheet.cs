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

    /// <summary>What its own colour turns to towards the near end, as water does at a shore.</summary>
    [Authored]
    public Paint? NearPaint { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        var points = new Vector3[Profile.Count, 2];
        for (int row = 0; row < Profile.Count; row++)
        {
            points[row, 0] = new(-Width / 2, Profile[row].X, Profile[row].Y);
            points[row, 1] = new(Width / 2, Profile[row].X, Profile[row].Y);
        }
        var up = Vector3.Normalize(new(0, 1, 1));
        if (NearPaint is not { } paint)
        {
            painter.Mesh.Rings(points, closed: false, facing: up);
            return;
        }
        var (far, near) = (painter.Mesh.Finish, painter.Colour(paint, painter.Number));
        for (int row = 1; row < Profile.Count; row++)
        {
            var (a, b) = (Line(row - 1), Line(row));
            painter.Mesh.Triangle(a.Left, a.Right, b.Right);
            painter.Mesh.Triangle(a.Left, b.Right, b.Left);
        }

        (int Left, int Right) Line(int row)
        {
            painter.Mesh.Finish = far with { Colour = far.Colour.Mix(near, row / (Profile.Count - 1f)) };
            return (painter.Mesh.Corner(points[row, 0], Vector3.UnitY), painter.Mesh.Corner(points[row, 1], Vector3.UnitY));
        }
    }
}
