using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Long leaves that spring from one spot, the inner ones upright.</summary>
public sealed class Leaves : Shape
{
    [Authored]
    public int Count { get; set; } = 13;

    /// <summary>Length of the longest.</summary>
    [Authored]
    public float Length { get; set; } = 1;

    /// <summary>How far the outermost leans out, as a share of its length.</summary>
    [Authored]
    public float Spread { get; set; } = 0.72f;

    [Authored]
    public float Width { get; set; } = 0.06f;

    /// <summary>Swords stand stiff and are widest below; other leaves bend over.</summary>
    [Authored]
    public bool Swords { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        for (int i = 0; i < Count; i++)
        {
            // The golden angle keeps neighbours apart.
            float angle = i * 2.39996f,
                outer = (i + 0.5f) / Count;
            float lean = Swords ? 0.18f + (Spread - 0.18f) * outer : 0.22f + (Spread - 0.22f) * outer;
            float length = Length * (Swords ? 1 - 0.25f * outer : 1 - 0.55f * outer);
            var way = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
            var foot = way * 0.02f;
            var low = foot + way * (length * lean * 0.35f) + new Vector3(0, length * 0.55f, 0);
            var high = foot + way * (length * lean * 0.95f) + new Vector3(0, length * 0.92f, 0);
            var tip = foot + way * (length * lean * 1.5f) + new Vector3(0, length * (Swords ? 1 : 0.78f), 0);
            if (Paint is { } paint)
                painter.Mesh.Finish = painter.Mesh.Finish with { Colour = painter.Colour(paint, i).Brighter(1 + Vary * (2 * painter.Random.NextSingle() - 1)) };
            painter.Mesh.Tube(
                [foot, low, Vector3.Lerp(low, high, 0.5f), high, tip],
                Swords ? [0.008f, Width, Width * 1.1f, Width, 0.006f] : [0.008f, 0.010f, Width * 0.8f, Width, 0.006f],
                sides: 6,
                flatness: 0.16f
            );
        }
    }
}
