using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Game.Videos;

/// <summary>Lies over a clip's picture and shows its effects on it, the same on a small card as in the preview.</summary>
public sealed class ClipEffectsLook : Graphic
{
    const float Degrees = 22;

    VideoEffect effects;

    [Authored]
    float radius = 15;

    public void Show(VideoEffect shown) => Set(ref effects, shown);

    protected override void Draw(Painter painter)
    {
        var (width, height) = (painter.Size.X, painter.Size.Y);
        var canvas = painter.Canvas;
        canvas.Save();
        painter.Clip(new SKRect(0, 0, width, height), radius);

        if (effects.HasFlag(VideoEffect.Postpro))
        {
            // Golden light and the black bars of the cinema.
            painter.Box(new SKRect(0, 0, width, height), Theme.Sun.WithAlpha(56), 0);
            painter.Box(new SKRect(0, 0, width, height * 0.1f), Theme.Night, 0);
            painter.Box(new SKRect(0, height * 0.9f, width, height), Theme.Night, 0);
            painter.Glyph(MaterialIconKind.Creation, width * 0.7f, height * 0.3f, height * 0.22f, Theme.Cream);
        }
        if (effects.HasFlag(VideoEffect.Wipe))
        {
            canvas.Save();
            canvas.RotateDegrees(Degrees, width * 0.22f, height / 2);
            painter.Box(new SKRect(width * 0.17f, -height, width * 0.27f, 2 * height), SKColors.White.WithAlpha(110), 0);
            painter.Box(new SKRect(width * 0.29f, -height, width * 0.32f, 2 * height), Theme.Teal.WithAlpha(190), 0);
            canvas.Restore();
        }
        if (effects.HasFlag(VideoEffect.InBumper))
            DrawBumper(0, Theme.Iris, MaterialIconKind.SkipPrevious);
        if (effects.HasFlag(VideoEffect.OutBumper))
            DrawBumper(width * 0.88f, Theme.Coral, MaterialIconKind.SkipNext);
        if (effects.HasFlag(VideoEffect.Copyright))
            DrawSticker(MaterialIconKind.MusicNoteOff);
        if (effects.HasFlag(VideoEffect.Corrupt))
            DrawSticker(MaterialIconKind.Bandage);
        canvas.Restore();

        void DrawBumper(float left, SKColor colour, MaterialIconKind sign)
        {
            painter.Box(new SKRect(left, 0, left + width * 0.12f, height), colour.WithAlpha(225), 0);
            painter.Glyph(sign, left + width * 0.06f, height / 2, width * 0.1f, SKColors.White);
        }

        void DrawSticker(MaterialIconKind sign)
        {
            painter.Circle(width * 0.76f, height * 0.7f, height * 0.14f, Theme.Teal);
            painter.Glyph(sign, width * 0.76f, height * 0.7f, height * 0.19f, SKColors.White);
        }
    }
}
