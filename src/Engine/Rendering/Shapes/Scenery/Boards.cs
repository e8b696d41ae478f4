using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A floor of boards along x that end at different places.</summary>
public sealed class Boards : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = new(4, 4);

    /// <summary>Width of a board.</summary>
    [Authored]
    public float Board { get; set; } = 0.3f;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(4);
        int rows = Math.Max(1, (int)MathF.Round(Size.Y / Board));
        float width = Size.Y / rows;
        var colour = painter.Mesh.Finish;
        for (int row = 0; row < rows; row++)
        {
            float x = -Size.X / 2;
            while (x < Size.X / 2 - 0.01f)
            {
                float length = Math.Min(1 + 0.9f * random.NextSingle(), Size.X / 2 - x);
                if (Size.X / 2 - x - length < 0.3f)
                    length = Size.X / 2 - x;
                painter.Mesh.Finish = colour with { Colour = colour.Colour.Brighter(1 + 0.075f * (2 * random.NextSingle() - 1)) };
                painter.Mesh.Box(new(x + length / 2, -0.02f, -Size.Y / 2 + width * (row + 0.5f)), new(length - 0.004f, 0.04f, width - 0.004f));
                x += length;
            }
        }
    }
}
