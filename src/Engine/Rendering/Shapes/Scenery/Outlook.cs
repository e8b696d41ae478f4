using System.Numerics;
using Clipcaster.Engine.Assets;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>What one sees through a window, looking along +Z: its picture, and the sky of the hour wherever that is clear.</summary>
public sealed class Outlook : Shape
{
    /// <summary>How far down its picture the sky reaches.</summary>
    const float Horizon = 0.6f;

    [Authored]
    public Vector2 Size { get; set; } = Vector2.One;

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        var finish = mesh.Finish with { IsSky = true };
        ReadOnlySpan<float> rows = [0, 0.2f, 0.4f, Horizon, 1];
        var last = Row(rows[0]);
        foreach (float row in rows[1..])
        {
            var next = Row(row);
            mesh.Triangle(last.Left, last.Right, next.Right);
            mesh.Triangle(last.Left, next.Right, next.Left);
            last = next;
        }

        (int Left, int Right) Row(float down)
        {
            // The same curve from the horizon upwards as the sky outdoors, of which a street shows the lowest part.
            float up = 0.3f * Math.Max(0, 1 - down / Horizon);
            byte height = (byte)(255 * (1 - MathF.Pow(1 - up, 2.2f)));
            mesh.Finish = finish with { Colour = new SKColor(height, height, height) };
            float y = Size.Y * (0.5f - down);
            return (mesh.Corner(new(-Size.X / 2, y, 0), Vector3.UnitZ, new(0, down)), mesh.Corner(new(Size.X / 2, y, 0), Vector3.UnitZ, new(1, down)));
        }
    }
}
