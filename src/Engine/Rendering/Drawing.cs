using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>A small picture for things of the world, such as a sign or a screen, drawn from simple strokes.</summary>
public sealed class Drawing : DataAsset
{
    /// <summary>Pixels; strokes use the same measure from the top left.</summary>
    [Authored]
    public Vector2 Size { get; set; } = new(128, 128);

    /// <summary>Colour behind the strokes; none lets the thing's own colour through.</summary>
    [Authored]
    public SKColor? Ground { get; set; }

    [Authored]
    public List<Stroke> Strokes { get; set; } = [];

    public void Paint(SKCanvas canvas)
    {
        if (Ground is { } ground)
            canvas.Clear(ground);
        using var paint = new SKPaint { IsAntialias = true };
        foreach (var stroke in Strokes)
        {
            canvas.Save();
            canvas.Translate(stroke.At.X, stroke.At.Y);
            paint.Color = stroke.Colour;
            using var shader = stroke.Shader();
            paint.Shader = shader;
            stroke.Paint(canvas, paint);
            canvas.Restore();
        }
    }
}

public abstract class Stroke
{
    [Authored]
    public Vector2 At { get; set; }

    [Authored]
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>Fades to this colour downwards over <see cref="FadeLength"/>.</summary>
    [Authored]
    public SKColor? Fade { get; set; }

    [Authored]
    public float FadeLength { get; set; } = 100;

    protected internal abstract void Paint(SKCanvas canvas, SKPaint paint);

    internal SKShader? Shader() =>
        Fade is { } fade ? SKShader.CreateLinearGradient(new(0, 0), new(0, FadeLength), [Colour, fade], SKShaderTileMode.Clamp) : null;
}

/// <summary>A filled outline, written like the d of an SVG path.</summary>
public sealed class Fill : Stroke
{
    [Authored]
    public string Path { get; set; } = "";

    protected internal override void Paint(SKCanvas canvas, SKPaint paint)
    {
        using var path = SKPath.ParseSvgPathData(Path);
        if (path != null)
            canvas.DrawPath(path, paint);
    }
}

public sealed class Bars : Stroke
{
    /// <summary>Width and height of each, side by side.</summary>
    [Authored]
    public List<Vector2> Sizes { get; set; } = [];

    [Authored]
    public float Gap { get; set; }

    [Authored]
    public float Corner { get; set; }

    /// <summary>Taken in turn; one colour serves all.</summary>
    [Authored]
    public List<SKColor> Colours { get; set; } = [];

    /// <summary>Stand on one line instead of hanging from it.</summary>
    [Authored]
    public bool Standing { get; set; }

    protected internal override void Paint(SKCanvas canvas, SKPaint paint)
    {
        float x = 0;
        for (int i = 0; i < Sizes.Count; i++)
        {
            if (Colours.Count > 0)
                paint.Color = Colours[i % Colours.Count];
            canvas.DrawRoundRect(x, Standing ? -Sizes[i].Y : 0, Sizes[i].X, Sizes[i].Y, Corner, Corner, paint);
            x += Sizes[i].X + Gap;
        }
    }
}

/// <summary>A disc or oval around its place. It fades outwards.</summary>
public sealed class Disc : Stroke
{
    [Authored]
    public Vector2 Radius { get; set; } = new(10);

    protected internal override void Paint(SKCanvas canvas, SKPaint paint)
    {
        using var shine = Fade is { } fade
            ? SKShader.CreateRadialGradient(default, Math.Max(Radius.X, Radius.Y), [Colour, fade], SKShaderTileMode.Clamp)
            : null;
        paint.Shader = shine;
        canvas.DrawOval(0, 0, Radius.X, Radius.Y, paint);
    }
}

/// <summary>Strokes in rows and columns, as on printed cloth.</summary>
public sealed class Print : Stroke
{
    /// <summary>How many of them there are across and down, and how far they are apart.</summary>
    [Authored]
    public Vector2 Count { get; set; } = Vector2.One;

    [Authored]
    public Vector2 Step { get; set; }

    /// <summary>Every other row is shifted by half a step.</summary>
    [Authored]
    public bool Staggered { get; set; }

    [Authored]
    public List<Stroke> Strokes { get; set; } = [];

    protected internal override void Paint(SKCanvas canvas, SKPaint paint)
    {
        for (int row = 0; row < Count.Y; row++)
        for (int column = 0; column < Count.X; column++)
            foreach (var stroke in Strokes)
            {
                canvas.Save();
                canvas.Translate(stroke.At.X + Step.X * (column + (Staggered ? row % 2 * 0.5f : 0)), stroke.At.Y + Step.Y * row);
                paint.Color = stroke.Colour;
                stroke.Paint(canvas, paint);
                canvas.Restore();
            }
    }
}

/// <summary>An icon of this height, its top left at the place.</summary>
public sealed class Glyph : Stroke
{
    [Authored]
    public MaterialIconKind Icon { get; set; }

    [Authored]
    public float Size { get; set; } = 24;

    protected internal override void Paint(SKCanvas canvas, SKPaint paint)
    {
        using var path = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(Icon));
        canvas.Scale(Size / 24);
        canvas.DrawPath(path, paint);
    }
}

/// <summary>Painted letters, centred on the place's x, standing on its y; an icon may go before them.</summary>
public sealed class Words : Stroke
{
    [Authored]
    public string Text { get; set; } = "";

    [Authored]
    public float Size { get; set; } = 38;

    [Authored]
    public MaterialIconKind? Icon { get; set; }

    protected internal override void Paint(SKCanvas canvas, SKPaint paint)
    {
        using var font = new SKFont(Fonts.Typeface(FontWeight.ExtraBold), Size);
        float icon = Icon == null ? 0 : Size * 1.35f;
        float left = -(font.MeasureText(Text) + icon) / 2;
        if (Icon is { } kind)
        {
            using var path = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(kind));
            path.Transform(SKMatrix.CreateScaleTranslation(Size / 23, Size / 23, left, -Size * 0.88f));
            canvas.DrawPath(path, paint);
        }
        canvas.DrawText(Text, left + icon, 0, SKTextAlign.Left, font, paint);
    }
}
