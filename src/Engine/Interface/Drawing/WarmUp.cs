using System.Numerics;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>
/// Draws each kind of thing once, all but invisible, since the graphics card makes a program for each at its first use.
/// One kind a frame, so that no frame waits for all of them.
/// </summary>
sealed class WarmUp(Painter painter, Fonts fonts)
{
    const int PlainKinds = 8;
    const int Side = 640;

    static readonly SKColor faint = SKColors.White.WithAlpha(1);

    /// <summary>What large drawings such as a map consist of: shaded grounds, a coast, a river, a roof, a tree.</summary>
    readonly SpriteShape[] outlines =
    [
        new() { Path = "M0 0H600V600H0Z", Bottom = SKColors.Gray },
        new() { Path = "M0 0H500C600 150 450 300 520 400S300 520 0 560Z", Bottom = SKColors.Gray },
        new() { Path = "M0 0H500C600 150 450 300 520 400S300 520 0 560Z" },
        // Outlines with many corners take another path on the graphics card than simple ones.
        new() { Path = "M0 0H600l-40 60l30 60l-50 60l30 60l-50 60l30 60l-50 60l30 60l-50 60C300 600 200 500 0 580Z", Bottom = SKColors.Gray },
        new() { Path = "M40 0C20 150 120 250 220 330S300 500 320 600", Stroke = 26 },
        new() { Path = "M200 200l20 -16l20 16Z" },
        new() { Path = "M300 300h30v14h-30Z" },
        new() { Path = "M300 400a14 14 0 1 0 0.1 0Z" },
    ];

    int step;
    SKSurface? hidden;

    /// <summary>Goes on by one kind, on the window and on a kept surface; false when all are done.</summary>
    public bool Step(SKCanvas window, GRContext gpu)
    {
        if (step >= PlainKinds + outlines.Length)
        {
            hidden?.Dispose();
            hidden = null;
            return false;
        }
        hidden ??= SKSurface.Create(gpu, false, new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (step < PlainKinds)
            Draw(window);
        if (hidden != null && step < PlainKinds)
            Draw(hidden.Canvas);
        else if (hidden != null)
            Draw(hidden.Canvas, outlines[step - PlainKinds]);
        step++;
        return true;
    }

    /// <summary>On whole pixels and between them, free, framed and cut by its frame: each takes a program of its own.</summary>
    void Draw(SKCanvas canvas, SpriteShape outline)
    {
        painter.Begin(canvas, 1);
        foreach (float place in (ReadOnlySpan<float>)[10, 10.5f])
        foreach (var frame in (ReadOnlySpan<SKRect>)[SKRect.Empty, new(0, 0, 600, 600), new(30, 30, 500, 500)])
        {
            canvas.Save();
            painter.Enter(Matrix3x2.CreateTranslation(place, place), new Vector2(Side));
            if (!frame.IsEmpty)
                painter.Clip(frame, 22);
            painter.Shape(outline, Side, SKColors.White);
            canvas.Restore();
        }
    }

    void Draw(SKCanvas canvas)
    {
        var rect = new SKRect(20, 20, 180, 120);
        canvas.Save();
        painter.Begin(canvas, 1);
        painter.Enter(Matrix3x2.Identity, new Vector2(200));
        switch (step)
        {
            case 0:
                painter.Box(rect, faint, 24);
                painter.Circle(60, 60, 20, faint);
                break;
            case 1:
                painter.Rim(rect, faint, 24, 2);
                painter.Bracket(15, 4, faint);
                break;
            case 2:
                Text(FontWeight.Medium);
                break;
            case 3:
                Text(FontWeight.ExtraBold);
                break;
            case 4:
                painter.BeginFade(0.01f);
                painter.Shadow(rect, 24);
                canvas.Restore();
                break;
            case 5:
                painter.Glyph(MaterialIconKind.Cog, 60, 60, 40, faint);
                break;
            case 6:
                painter.BeginFade(0.01f);
                painter.Box(rect, faint, 24);
                canvas.Restore();
                break;
            case 7:
                painter.Clip(rect, 24);
                painter.Box(rect, faint, 12);
                painter.Glyph(MaterialIconKind.Camera, 60, 60, 40, faint);
                break;
        }
        canvas.Restore();
    }

    void Text(FontWeight weight)
    {
        using var block = new TextBlock(fonts);
        block.Set("Clip 0123", false, weight, 17, 1.4f);
        block.Break(200, false, 0, false);
        block.Draw(painter, 20, 20, 200, 0, faint);
    }
}
