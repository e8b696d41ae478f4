using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>What the icon of a card stands before.</summary>
public enum CardBackdrop
{
    Disc,
    Hill,
    Rays,
    Stripes,
    Dots,
    Rings,
    Waves,
}

/// <summary>The ground of a card's picture: a pattern in one colour on a lighter shade of it.</summary>
public sealed class CardArt : RoundedGraphic
{
    CardBackdrop backdrop;

    public CardBackdrop Backdrop
    {
        get => backdrop;
        set => Set(ref backdrop, value);
    }

    protected override void Draw(Painter painter)
    {
        var (width, height) = (painter.Size.X, painter.Size.Y);
        var (x, y) = (width / 2, height / 2);
        var rect = new SKRect(0, 0, width, height);
        var full = Colour ?? Theme.Teal;
        var pale = SKColors.White.WithAlpha(110);
        var (round, tight) = CornersOf(rect);

        painter.Canvas.Save();
        painter.Clip(rect, round, tight);
        painter.Box(rect, full, 0, 0);
        if (backdrop != CardBackdrop.Hill)
            DrawPattern(painter, pale, width, height);
        else
        {
            painter.Box(rect, SKColors.White.WithAlpha(70), 0, 0);
            painter.Circle(x * 1.2f, height + 78, 115, full);
        }
        // The icon is white, so it needs the full colour behind it.
        painter.Circle(x, y, height * (backdrop == CardBackdrop.Disc ? 0.47f : 0.37f), full);
        painter.Circle(18, 18, 26, SKColors.White.WithAlpha(48));
        painter.Canvas.Restore();
    }

    void DrawPattern(Painter painter, SKColor pale, float width, float height)
    {
        var (x, y) = (width / 2, height / 2);
        switch (backdrop)
        {
            case CardBackdrop.Disc:
                painter.Box(new SKRect(0, 0, width, height), pale, 0, 0);
                break;
            case CardBackdrop.Rays:
                for (int i = 0; i < 12; i++)
                    painter.Line(x, y, x + width * MathF.Cos(i * MathF.Tau / 12), y + width * MathF.Sin(i * MathF.Tau / 12), 15, pale);
                break;
            case CardBackdrop.Stripes:
                for (float at = -height; at < width; at += 30)
                    painter.Line(at, height + 8, at + height, -8, 11, pale);
                break;
            case CardBackdrop.Dots:
                for (int row = 0; row * 20 < height + 10; row++)
                for (float at = row % 2 * 13; at < width + 10; at += 26)
                    painter.Circle(at, row * 20, 6.5f, pale);
                break;
            case CardBackdrop.Rings:
                for (float radius = 50; radius < width; radius += 20)
                    painter.Arc(new SKRect(x - radius, y - radius, x + radius, y + radius), 0, 360, 10, pale);
                break;
            case CardBackdrop.Waves:
                for (int row = 0; row * 22 < height + 22; row++)
                for (float at = row % 2 * -16; at < width; at += 32)
                    painter.Arc(new SKRect(at, row * 22 - 22, at + 32, row * 22 + 10), 100, 160, 6, pale);
                break;
        }
    }
}
