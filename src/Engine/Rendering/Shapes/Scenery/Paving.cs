/*
 * Covers the ground at y = 0 with staggered rows of flat quads, parted by Gap and varied in
 * brightness and normal from a fixed seed. The finish set by ShapePainter serves as the base for
 * each stone.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A field of paving stones, each tilted a little so that lamps glitter in it.</summary>
public sealed class Paving : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = new(6, 6);

    [Authored]
    public Vector2 Stone { get; set; } = new(0.54f, 0.36f);

    [Authored]
    public float Gap { get; set; } = 0.036f;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(9);
        // Plaster applies unless this shape names a grain itself, even when the group has one.
        var colour = painter.Mesh.Finish with { Grain = Grain ?? Rendering.Grain.Plaster };
        int rows = (int)MathF.Round(Size.Y / Stone.Y);
        for (int row = 0; row < rows; row++)
        {
            float z = -Size.Y / 2 + row * Stone.Y;
            for (float x = -Size.X / 2 - (row % 2 == 0 ? 0 : Stone.X / 2); x < Size.X / 2 - 0.02f; x += Stone.X)
            {
                // Stones are cut at the field's edge before half the gap comes off each side, so
                // an odd row starts with half a stone: 0.27 less 0.036.
                float left = Math.Max(x, -Size.X / 2) + Gap / 2,
                    right = Math.Min(x + Stone.X, Size.X / 2) - Gap / 2;
                painter.Mesh.Finish = colour with { Colour = colour.Colour.Brighter(1 + 0.08f * (2 * random.NextSingle() - 1)) };
                var normal = Vector3.Normalize(new((random.NextSingle() - 0.5f) * 0.1f, 1, (random.NextSingle() - 0.5f) * 0.1f));
                float far = z + Gap / 2,
                    near = z + Stone.Y - Gap / 2;
                painter.Mesh.Quad(new(left, 0, far), new(right, 0, far), new(right, 0, near), new(left, 0, near), normal);
            }
        }
    }
}
