/*
 * Builds a grid of points, rows from top to bottom and a sine wave across, and gives it to the
 * mesh twice, once for each side. The cloth is centred on its place, from half of Size.Y above to
 * half below.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A hanging curtain with folds, seen from both sides.</summary>
public sealed class Curtain : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = new(0.5f, 1.8f);

    [Authored]
    public int Folds { get; set; } = 9;

    [Authored]
    public float Depth { get; set; } = 0.035f;

    protected internal override void Build(ShapePainter painter)
    {
        // Gathered above the hem, as if tied back a little.
        ReadOnlySpan<float> widths = [1, 1, 1, 0.80f, 0.92f, 1];
        // Four steps a fold place points right on the crests, troughs and crossings of the sine; 9
        // folds need 37 points.
        int across = Folds * 4 + 1;
        var points = new Vector3[widths.Length, across];
        for (int row = 0; row < widths.Length; row++)
        for (int i = 0; i < across; i++)
        {
            float at = i / (across - 1f);
            points[row, i] = new(
                (at - 0.5f) * Size.X * widths[row],
                Size.Y * (0.5f - row / (widths.Length - 1f)),
                Depth * MathF.Sin(at * Folds * MathF.Tau) * (0.6f + 0.1f * row)
            );
        }
        painter.Mesh.Rings(points, closed: false, facing: Vector3.UnitZ);
        // The back lies a centimetre behind the front, so the two sheets do not coincide. Pop must
        // follow to drop this shift.
        painter.Mesh.Push(new Vector3(0, 0, -0.01f));
        painter.Mesh.Rings(points, closed: false, facing: -Vector3.UnitZ);
        painter.Mesh.Pop();
    }
}
