using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A roof over its place, the ridge along x: sloped at both ends by <see cref="Hip"/>, or with open gables at 0.</summary>
public sealed class Roof : Shape
{
    /// <summary>Width, height and depth.</summary>
    [Authored]
    public Vector3 Size { get; set; } = new(5, 1.5f, 5);

    /// <summary>How much shorter the ridge is at each end.</summary>
    [Authored]
    public float Hip { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        float x = Size.X / 2,
            z = Size.Z / 2;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            var slope = Vector3.Normalize(new(0, z, side * Size.Y));
            mesh.Quad(new(Hip - x, Size.Y, 0), new(x - Hip, Size.Y, 0), new(x, 0, side * z), new(-x, 0, side * z), slope);
            if (Hip > 0)
                mesh.Triangle(new(side * (x - Hip), Size.Y, 0), new(side * x, 0, z), new(side * x, 0, -z), Vector3.Normalize(new(side * Size.Y, Hip, 0)));
            // Rows of tiles; over a gable their ends would stick out.
            for (int row = 1; row < 5 && Hip > 0; row++)
            {
                float down = row / 5f,
                    end = x - Hip * (1 - down);
                mesh.Box(new(0, Size.Y * (1 - down) + 0.015f, side * z * down), new(end * 2, 0.05f, 0.08f));
            }
        }
    }
}
