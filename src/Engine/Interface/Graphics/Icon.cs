using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using Material.Icons;

namespace Clipcaster.Engine.Interface;

/// <summary>A one-coloured glyph, by its name, in the middle of its rectangle.</summary>
public sealed class Icon : Graphic
{
    MaterialIconKind? glyph;
    float fit = 1;

    [Authored]
    public MaterialIconKind? Glyph
    {
        get => glyph;
        set => Set(ref glyph, value);
    }

    /// <summary>Share of the rectangle's shorter side that it takes; 0.58 on a tile.</summary>
    [Authored]
    public float Fit
    {
        get => fit;
        set => Set(ref fit, value);
    }

    [Authored]
    public override bool HitTarget { get; set; }

    protected internal override void Draw(Painter painter)
    {
        if (glyph is { } icon)
            painter.Glyph(icon, painter.Size.X / 2, painter.Size.Y / 2, MathF.Min(painter.Size.X, painter.Size.Y) * fit, painter.Ground.For(Colour));
    }
}
