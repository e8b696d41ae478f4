using System.Numerics;
using Clipcaster.Engine.Animation;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>
/// Draws the shapes of the game's look in canvas units. It keeps its tools, so that drawing makes no garbage.
/// </summary>
public sealed class Painter : IDisposable
{
    const int ShadowEdge = 24;

    // Colours that run into each other show steps unless they are scattered a little.
    readonly SKPaint fill = new() { IsAntialias = true, IsDither = true };
    readonly SKPaint stroke = new()
    {
        IsAntialias = true,
        Style = SKPaintStyle.Stroke,
        StrokeCap = SKStrokeCap.Round,
        StrokeJoin = SKStrokeJoin.Round,
    };
    readonly SKPaint soft = new()
    {
        IsAntialias = true,
        IsDither = true,
        Style = SKPaintStyle.StrokeAndFill,
        StrokeJoin = SKStrokeJoin.Round,
    };
    readonly SKPaint picture = new() { IsAntialias = true };
    readonly SKRoundRect shape = new();
    readonly SKPoint[] corners = new SKPoint[4];
    readonly Dictionary<int, SKImage> shadows = [];
    readonly Dictionary<MaterialIconKind, SKPath?> icons = [];
    readonly Dictionary<float, SKPath> brackets = [];

    /// <summary>Where drawing goes; its matrix is that of the rectangle being drawn.</summary>
    public SKCanvas Canvas { get; private set; } = null!;

    /// <summary>Colours for what stands on the present ground.</summary>
    public Ground Ground { get; internal set; } = Theme.OnGlass;

    /// <summary>Width and height of the rectangle being drawn.</summary>
    public Vector2 Size { get; private set; }

    internal float Scale { get; private set; } = 1;

    Matrix3x2 matrix = Matrix3x2.Identity;

    /// <summary>A rectangle with round corners; the bottom right one is tighter unless told otherwise.</summary>
    public void Box(SKRect rect, SKColor colour, float radius, float corner = -1)
    {
        if (colour.Alpha == 0)
            return;
        fill.Color = colour;
        Canvas.DrawRoundRect(Shape(rect, radius, corner), fill);
    }

    /// <summary>A line along the inside of a rectangle's edge.</summary>
    public void Rim(SKRect rect, SKColor colour, float radius, float width, float corner = -1)
    {
        if (colour.Alpha == 0)
            return;
        (stroke.Color, stroke.StrokeWidth) = (colour, width);
        float half = width / 2;
        float tight = corner < 0 ? radius * Theme.ClipCorner : corner;
        rect.Inflate(-half, -half);
        Canvas.DrawRoundRect(Shape(rect, MathF.Max(0, radius - half), MathF.Max(0, tight - half)), stroke);
    }

    /// <summary>The soft shadow below a raised rectangle.</summary>
    public void Shadow(SKRect rect, float radius)
    {
        rect = new SKRect(rect.Left + 2, rect.Top + 9, rect.Right - 2, rect.Bottom + 7);
        int round = (int)MathF.Ceiling(MathF.Min(radius, MathF.Min(rect.Width, rect.Height) / 2));
        if (!shadows.TryGetValue(round, out var image))
            shadows[round] = image = MakeShadow(round);
        int centre = round + ShadowEdge;
        rect.Inflate(ShadowEdge, ShadowEdge);
        picture.Color = SKColors.White;
        Canvas.DrawImageNinePatch(image, new SKRectI(centre, centre, centre + 2, centre + 2), rect, SKFilterMode.Linear, picture);
    }

    public void Circle(float x, float y, float radius, SKColor colour)
    {
        fill.Color = colour;
        Canvas.DrawCircle(x, y, radius, fill);
    }

    /// <summary>A part of a ring, in degrees clockwise from the top.</summary>
    public void Arc(SKRect rect, float from, float length, float width, SKColor colour)
    {
        (stroke.Color, stroke.StrokeWidth) = (colour, width);
        if (length >= 360)
            Canvas.DrawOval(rect, stroke);
        else if (length > 0)
            Canvas.DrawArc(rect, from - 90, length, false, stroke);
    }

    public void Line(float x1, float y1, float x2, float y2, float width, SKColor colour)
    {
        (stroke.Color, stroke.StrokeWidth) = (colour, width);
        Canvas.DrawLine(x1, y1, x2, y2, stroke);
    }

    public void Path(SKPath path, SKColor colour, float strokeWidth = 0)
    {
        if (strokeWidth > 0)
        {
            (stroke.Color, stroke.StrokeWidth) = (colour, strokeWidth);
            Canvas.DrawPath(path, stroke);
            return;
        }
        fill.Color = colour;
        Canvas.DrawPath(path, fill);
    }

    /// <summary>The top left corner of a viewfinder, with its outer corner at the origin.</summary>
    public void Bracket(float leg, float width, SKColor colour)
    {
        if (!brackets.TryGetValue(leg, out var path))
        {
            float round = leg * 0.6f;
            using var outline = new SKPathBuilder();
            outline.MoveTo(0, leg);
            outline.LineTo(0, round);
            outline.QuadTo(0, 0, round, 0);
            outline.LineTo(leg, 0);
            brackets[leg] = path = outline.Detach();
        }
        Path(path, colour, width);
    }

    /// <summary>An icon by its name, around a centre.</summary>
    public void Glyph(MaterialIconKind icon, float x, float y, float size, SKColor colour)
    {
        if (!icons.TryGetValue(icon, out var path))
            icons[icon] = path = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(icon));
        if (path == null || colour.Alpha == 0)
            return;
        Canvas.Save();
        Canvas.Translate(x - size / 2, y - size / 2);
        Canvas.Scale(size / 24);
        fill.Color = colour;
        Canvas.DrawPath(path, fill);
        Canvas.Restore();
    }

    /// <summary>A sprite's outline, whose colour may run from top to bottom.</summary>
    internal void Shape(SpriteShape shape, float height, SKColor tint)
    {
        shape.Outline ??= SKPath.ParseSvgPathData(shape.Path) ?? new SKPath();
        var paint =
            shape.Stroke > 0 ? stroke
            : shape.Soften > 0 ? soft
            : fill;
        if (shape.Stroke > 0 || shape.Soften > 0)
            paint.StrokeWidth = shape.Stroke > 0 ? shape.Stroke : shape.Soften;
        paint.Color = Multiply(shape.Colour, tint);
        if (shape.Bottom is { } bottom)
        {
            paint.Color = SKColors.White.WithAlpha(tint.Alpha);
            paint.Shader = shape.Shades ??= Gradient(shape.Colour, bottom, height);
        }
        Canvas.DrawPath(shape.Outline, paint);
        paint.Shader = null;
    }

    static SKShader Gradient(SKColor top, SKColor bottom, float height)
    {
        if (top.Alpha > 0 && bottom.Alpha > 0)
            return SKShader.CreateLinearGradient(new(0, 0), new(0, height), [top, bottom], SKShaderTileMode.Clamp);
        // The gradient eases at both ends; a straight one shows a visible line where it begins.
        var colours = new SKColor[9];
        for (int i = 0; i < colours.Length; i++)
        {
            float at = i / 8f;
            colours[i] = Selectable.Mix(top, bottom, Easing.Smooth(at));
        }
        return SKShader.CreateLinearGradient(new(0, 0), new(0, height), colours, SKShaderTileMode.Clamp);
    }

    internal static SKColor Multiply(SKColor a, SKColor b) =>
        new((byte)(a.Red * b.Red / 255), (byte)(a.Green * b.Green / 255), (byte)(a.Blue * b.Blue / 255), (byte)(a.Alpha * b.Alpha / 255));

    public void Image(SKImage image, SKRect source, SKRect target, SKColor tint)
    {
        picture.Color = SKColors.White.WithAlpha(tint.Alpha);
        bool plain = (uint)tint.WithAlpha(255) == (uint)SKColors.White;
        using var filter = plain ? null : SKColorFilter.CreateBlendMode(tint.WithAlpha(255), SKBlendMode.Modulate);
        picture.ColorFilter = filter;
        Canvas.DrawImage(image, source, target, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear), picture);
        picture.ColorFilter = null;
    }

    /// <summary>Keeps drawing inside a rectangle until the canvas is restored.</summary>
    public void Clip(SKRect rect, float radius, float corner = -1)
    {
        // An upright edge is cut at whole pixels: a soft one takes a program of its own on the graphics card for each kind of thing inside.
        if (radius <= 0)
            Canvas.ClipRect(rect, SKClipOperation.Intersect, antialias: matrix.M12 != 0);
        else
            Canvas.ClipRoundRect(Shape(rect, radius, corner), SKClipOperation.Intersect, true);
    }

    /// <summary>A shape to draw with a paint of one's own; good until the next call.</summary>
    public SKRoundRect Shape(SKRect rect, float radius, float corner = -1)
    {
        radius = MathF.Min(radius, MathF.Min(rect.Width, rect.Height) / 2);
        float tight = corner < 0 ? radius * Theme.ClipCorner : corner;
        corners[0] = corners[1] = corners[3] = new SKPoint(radius, radius);
        corners[2] = new SKPoint(tight, tight);
        shape.SetRectRadii(rect, corners);
        return shape;
    }

    internal void Text(BareLetters letters, float x, float y, float size, FontWeight weight, SKColor colour)
    {
        var paint = weight == FontWeight.ExtraBold ? soft : fill;
        paint.Color = colour;
        if (weight == FontWeight.ExtraBold)
            paint.StrokeWidth = size * 0.035f;
        letters.Draw(Canvas, x, y, paint);
    }

    /// <summary>Moves a text's baseline onto a whole pixel, where letters are sharpest.</summary>
    internal float SnapY(float y)
    {
        if (matrix.M12 != 0 || matrix.M22 <= 0)
            return y;
        float scale = matrix.M22 * Scale;
        float from = matrix.M32 * Scale;
        return (MathF.Round(from + y * scale) - from) / scale;
    }

    /// <summary>What is drawn until the canvas is restored fades as one picture.</summary>
    internal void BeginFade(float alpha)
    {
        picture.Color = SKColors.White.WithAlpha((byte)(alpha * 255 + 0.5f));
        Canvas.SaveLayer(picture);
    }

    internal void Begin(SKCanvas canvas, float scale) => (Canvas, Scale, Ground) = (canvas, scale, Theme.OnGlass);

    internal void Enter(in Matrix3x2 place, Vector2 size)
    {
        (matrix, Size) = (place, size);
        Canvas.SetMatrix(Geometry.ToSkia(place * Matrix3x2.CreateScale(Scale)));
    }

    public void Dispose()
    {
        foreach (var image in shadows.Values)
            image.Dispose();
        foreach (var path in icons.Values.Concat(brackets.Values))
            path?.Dispose();
        foreach (var tool in new SKObject[] { fill, stroke, soft, picture, shape })
            tool.Dispose();
    }

    static SKImage MakeShadow(int round)
    {
        int size = 2 * (round + ShadowEdge) + 2;
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 11);
        using var paint = new SKPaint
        {
            IsAntialias = true,
            Color = new SKColor(0x482A1030),
            MaskFilter = blur,
        };
        surface.Canvas.DrawRoundRect(ShadowEdge, ShadowEdge, size - 2 * ShadowEdge, size - 2 * ShadowEdge, round, round, paint);
        return surface.Snapshot();
    }
}
