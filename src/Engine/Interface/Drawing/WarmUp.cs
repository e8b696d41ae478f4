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
    static readonly SKColor faint = SKColors.White.WithAlpha(1);

    int step;
    SKSurface? hidden;

    /// <summary>Goes on by one kind, on the window and on a kept surface; false when all are done.</summary>
    public bool Step(SKCanvas window, GRContext gpu)
    {
        if (step >= 8)
            return false;
        hidden ??= SKSurface.Create(gpu, false, new SKImageInfo(256, 256, SKColorType.Rgba8888, SKAlphaType.Premul));
        Draw(window);
        if (hidden != null)
            Draw(hidden.Canvas);
        step++;
        if (step < 8)
            return true;
        hidden?.Dispose();
        hidden = null;
        return false;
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
