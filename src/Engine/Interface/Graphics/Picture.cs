/*
 * Paints a sprite or a box of one colour into a rectangle and can reveal just a share of it. Draw
 * first narrows the canvas with ClipFill, then rounds the corners with the base class's radii and
 * lets Place work out where the sprite goes. Clips stay on the canvas until restored, so they come
 * before the painting and one Restore ends them. Fill cuts the picture and leaves its scale alone.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

public enum PictureFit
{
    /// <summary>Takes the rectangle's shape.</summary>
    Stretch,

    /// <summary>All of it, with room left at two sides.</summary>
    Contain,

    /// <summary>Fills the rectangle; two sides may be cut.</summary>
    Cover,
}

public enum FillFrom
{
    Left,
    Right,
    Top,
    Bottom,

    /// <summary>Clockwise from the top.</summary>
    Turn,
}

/// <summary>Shows a sprite, or a plain colour without one.</summary>
public sealed class Picture : RoundedGraphic
{
    Sprite? sprite;
    PictureFit fit = PictureFit.Contain;
    float fill = 1;
    /// <summary>
    /// Starts as Left, the enum's first member.
    /// </summary>
    FillFrom fillFrom;

    [Authored]
    public Sprite? Sprite
    {
        get => sprite;
        set => Set(ref sprite, value);
    }

    [Authored]
    public PictureFit Fit
    {
        get => fit;
        set => Set(ref fit, value);
    }

    /// <summary>How much of it shows.</summary>
    [Authored]
    public float Fill
    {
        get => fill;
        set => Set(ref fill, Math.Clamp(value, 0, 1));
    }

    [Authored]
    public FillFrom FillFrom
    {
        get => fillFrom;
        set => Set(ref fillFrom, value);
    }

    protected internal override void Draw(Painter painter)
    {
        var rect = new SKRect(0, 0, painter.Size.X, painter.Size.Y);
        if (fill <= 0 || rect.IsEmpty)
            return;
        var shown = sprite.OrNull();
        // A sprite that is set but gone draws nothing; falling through would fill the rectangle
        // with what was meant as its tint.
        if (shown == null && (sprite != null || Colour == null))
            return;
        var (round, tight) = CornersOf(rect);
        // Save and Restore both hang on this flag, so a new clip below must be added to it, or it
        // would leak into later drawing. A plain box needs no clip for its corners, as Box rounds
        // them itself.
        bool clipped = fill < 1 || round > 0 && shown != null || fit == PictureFit.Cover;
        if (clipped)
            painter.Canvas.Save();
        if (fill < 1)
            ClipFill(painter, rect);
        if (shown == null)
            painter.Box(rect, Colour!.Value, round, tight);
        else
        {
            if (round > 0 || fit == PictureFit.Cover)
                painter.Clip(rect, round, tight);
            // For a sprite the colour is a multiplier, so white leaves it as it is.
            shown.Draw(painter, Place(rect, shown), Colour ?? SKColors.White);
        }
        if (clipped)
            painter.Canvas.Restore();
    }

    /// <summary>Shows a sprite; without one the picture's object is switched off, and takes no room.</summary>
    public void ShowOrHide(Sprite? sprite)
    {
        // Assigned even when null, so that the old sprite doesn't return if the object is switched
        // on elsewhere.
        Sprite = sprite;
        Object.SetActive(sprite != null);
    }

    SKRect Place(SKRect rect, Sprite shown)
    {
        // A size of zero would divide by zero below.
        if (fit == PictureFit.Stretch || shown.Size.X <= 0 || shown.Size.Y <= 0)
            return rect;
        float wide = rect.Width / shown.Size.X;
        float high = rect.Height / shown.Size.Y;
        // A 100 by 100 sprite in a 200 by 100 rectangle gives 2 and 1: Contain takes 1 and leaves
        // 50 free at left and right, Cover takes 2 and overhangs by 50 above and below, which Draw
        // clips.
        float scale = fit == PictureFit.Contain ? MathF.Min(wide, high) : MathF.Max(wide, high);
        var (width, height) = (shown.Size.X * scale, shown.Size.Y * scale);
        return SKRect.Create(rect.MidX - width / 2, rect.MidY - height / 2, width, height);
    }

    void ClipFill(Painter painter, SKRect rect)
    {
        if (fillFrom == FillFrom.Turn)
        {
            using var outline = new SKPathBuilder();
            outline.MoveTo(rect.MidX, rect.MidY);
            // The oval is twice the rectangle's size so that the wedge reaches past the corners.
            // Its sweep starts at -90 degrees, the top; a fill of 0.25 shows the top right
            // quarter.
            outline.ArcTo(SKRect.Create(rect.MidX - rect.Width, rect.MidY - rect.Height, rect.Width * 2, rect.Height * 2), -90, 360 * fill, false);
            outline.Close();
            using var slice = outline.Detach();
            painter.Canvas.ClipPath(slice, SKClipOperation.Intersect, true);
            return;
        }
        // Right and Bottom move the near edge instead: at 0.25, a width of 200 shows 150 to 200
        // from the right.
        painter.Canvas.ClipRect(
            fillFrom switch
            {
                FillFrom.Left => new SKRect(0, 0, rect.Width * fill, rect.Height),
                FillFrom.Right => new SKRect(rect.Width * (1 - fill), 0, rect.Width, rect.Height),
                FillFrom.Top => new SKRect(0, 0, rect.Width, rect.Height * fill),
                _ => new SKRect(0, rect.Height * (1 - fill), rect.Width, rect.Height),
            }
        );
    }
}
