using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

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
