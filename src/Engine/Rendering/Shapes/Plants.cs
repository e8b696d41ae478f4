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

/// <summary>The crown of a tree: many clumps, dark below and bright above.</summary>
public sealed class Crown : Shape
{
    /// <summary>Height of the whole tree, on whose upper half the crown sits.</summary>
    [Authored]
    public float Height { get; set; } = 3.6f;

    [Authored]
    public int Seed { get; set; }

    [Authored]
    public int Clumps { get; set; } = 17;

    /// <summary>Fewer for trees that are never near.</summary>
    [Authored]
    public int Sides { get; set; } = 12;

    protected internal override void Build(ShapePainter painter)
    {
        var random = new Random(Seed);
        float size = Height * 0.27f;
        painter.Mesh.Shade = point => 0.78f + 0.34f * Math.Clamp((point.Y - Height * 0.4f) / (Height * 0.6f), 0, 1);
        for (int i = 0; i < Clumps; i++)
        {
            float angle = i * 2.4f,
                up = i / (Clumps - 1f);
            float radius = size * (0.60f + 0.22f * random.NextSingle()) * (1 - 0.30f * up);
            float away = size * 0.98f * MathF.Sqrt(Math.Max(0, 1 - up * up)) * (i % 2 == 0 ? 1 : 0.8f);
            if (Paint is { } paint)
                painter.Mesh.Finish = painter.Mesh.Finish with { Colour = painter.Colour(paint, i).Brighter(1 + 0.04f * (2 * random.NextSingle() - 1)) };
            painter.Mesh.Clump(new(MathF.Cos(angle) * away, Height * (0.48f + up * 0.40f), MathF.Sin(angle) * away), radius, Seed + i, Sides, Sides * 2 / 3);
        }
        painter.Mesh.Shade = null;
    }
}
