using Clipcaster.Engine.Animation.Shapes;
using Clipcaster.Engine.Rendering;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Animation.Faces;

/// <summary>How open the mouth is while speaking.</summary>
public enum Speech
{
    None,
    Little,
    Wide,
}

/// <summary>Paints a face on clear ground, so that the skin of the head shows through.</summary>
sealed class FacePainter(SKCanvas canvas, FaceLook look, FaceExpression mood, bool blink, Speech speech) : IDisposable
{
    /// <summary>Side of the square in which everything here is measured.</summary>
    const float side = 384;

    static readonly SKColor ink = SKColor.Parse("#351C38"),
        inside = SKColor.Parse("#6E1A34"),
        tongue = SKColor.Parse("#FF7A72");

    readonly SKPaint paint = new() { IsAntialias = true };

    public void Paint(int pixels)
    {
        canvas.Clear();
        canvas.Save();
        canvas.Scale(pixels / side);
        foreach (int to in (ReadOnlySpan<int>)[-1, 1])
        {
            Cheek(to);
            Eye(to, to > 0 ? mood.Lids.X : mood.Lids.Y);
            Brow(to);
        }
        Beard();
        Mouth();
        canvas.Restore();
    }

    public void Dispose() => paint.Dispose();

    /// <summary>From the head's own space to the picture.</summary>
    static SKPoint At(float x, float y)
    {
        const float scale = side / HeadForm.PictureSide;
        return new(side / 2 + x * scale, side / 2 - (y + 0.01f) * scale);
    }

    void Cheek(int to)
    {
        var place = At(to * 0.082f, -0.072f);
        var blush = look.Skin.Mix(SKColor.Parse("#F24E4E"), 0.42f);
        byte strength = (byte)Math.Clamp(150 * mood.Blush, 0, 255);
        using (paint.Shader = SKShader.CreateRadialGradient(place, 32, [blush.WithAlpha(strength), blush.WithAlpha(0)], SKShaderTileMode.Clamp))
            canvas.DrawCircle(place, 32, paint);
        paint.Shader = null;
        if (look.Freckles)
        {
            paint.Color = look.Skin.Mix(SKColor.Parse("#8A3B2A"), 0.5f);
            foreach (var (x, y) in (ReadOnlySpan<(float, float)>)[(-10, -9), (1, -13), (12, -7), (-3, -2), (8, 3)])
                canvas.DrawCircle(place.X + x * to, place.Y + y, 2.5f, paint);
        }
        if (look.BeautySpot && to > 0)
        {
            paint.Color = look.Skin.Mix(ink, 0.75f);
            canvas.DrawCircle(place.X - 8, place.Y + 22, 3.4f, paint);
        }
        if (look.Tattoo is { } tattoo && to < 0)
            Tattoo(tattoo, place);
    }

    void Tattoo(MaterialIconKind shape, SKPoint place)
    {
        const float size = 46,
            drawnOn = 24;
        using var path = SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(shape));
        // Skin dims whatever lies under it.
        paint.Color = look.Skin.Mix(look.TattooColour, 0.85f);
        canvas.Save();
        canvas.Translate(place.X - size / 2 + 10, place.Y - size / 2 + 8);
        canvas.Scale(size / drawnOn);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    void Eye(int to, float lid)
    {
        var eye = At(to * 0.055f, -0.020f);
        canvas.Save();
        canvas.Translate(eye.X, eye.Y);
        canvas.Scale(1.32f);
        float width = look.EyeShape == EyeShape.Almond ? 23 : 21,
            height = look.EyeShape == EyeShape.Almond ? 26 : 29;
        if (blink && lid < 1)
            lid = 1;
        if (lid >= 1)
            ClosedEye(to, width, lid > 1.5f ? -1 : 1);
        else
            OpenEye(to, width, height, Math.Max(lid, look.EyeShape == EyeShape.Gentle ? 0.14f : 0));
        canvas.Restore();
    }

    void ClosedEye(int to, float width, int bend)
    {
        Pen(ink, 8);
        using var line = new SKPathBuilder();
        line.MoveTo(-width, bend > 0 ? 2 : 8);
        line.QuadTo(0, bend > 0 ? 19 : -21, width, bend > 0 ? 2 : 8);
        Draw(line);
        if (look.Lashes && bend > 0)
        {
            Pen(ink, 5);
            canvas.DrawLine(to * width, 2, to * (width + 8), 6, paint);
        }
        Brush();
    }

    void OpenEye(int to, float width, float height, float lid)
    {
        float top = -height * 1.15f * (1 - lid * 1.15f);
        using var outline = new SKPathBuilder();
        outline.MoveTo(-width, 2);
        outline.CubicTo(-width, top, width, top, width, 2);
        outline.CubicTo(width, height * 1.05f, -width, height * 1.05f, -width, 2);
        outline.Close();
        using var white = outline.Detach();
        Brush(SKColor.Parse("#FFF8F2"));
        canvas.DrawPath(white, paint);
        canvas.Save();
        canvas.ClipPath(white, SKClipOperation.Intersect, antialias: true);
        var iris = new SKPoint(-to * 2.5f + mood.Gaze.X * 7, 1 - mood.Gaze.Y * 7);
        SKColor[] shades = [ink, ink.Mix(look.Eyes, 0.55f), look.Eyes.Mix(SKColors.White, 0.25f)];
        using (paint.Shader = SKShader.CreateLinearGradient(new(0, iris.Y - 24), new(0, iris.Y + 24), shades, [0, 0.5f, 1], SKShaderTileMode.Clamp))
            canvas.DrawOval(iris.X, iris.Y, 17.5f * (0.7f + 0.3f * mood.Pupils), 23 * (0.7f + 0.3f * mood.Pupils), paint);
        paint.Shader = null;
        paint.Color = ink;
        canvas.DrawOval(iris.X, iris.Y - 1, 8 * mood.Pupils, 11 * mood.Pupils, paint);
        // The light of the studio.
        paint.Color = SKColors.White;
        canvas.DrawRoundRect(iris.X - 12, iris.Y - 16, 11, 12, 3.5f, 3.5f, paint);
        paint.Color = SKColors.White.WithAlpha(150);
        canvas.DrawRoundRect(iris.X + 4, iris.Y + 8, 6, 6, 2, 2, paint);
        canvas.Restore();

        Pen(ink, look.Lashes ? 7.5f : 6);
        using var line = new SKPathBuilder();
        line.MoveTo(-width - 1, -3);
        line.CubicTo(1 - width, top * 0.89f, width - 1, top * 0.89f, width + 1, -3);
        Draw(line);
        paint.StrokeWidth = 5;
        if (look.Lashes)
        {
            canvas.DrawLine(to * (width + 1), -3, to * (width + 9), -10, paint);
            canvas.DrawLine(to * (width - 2), -10, to * (width + 6), -18, paint);
        }
        Brush();
    }

    void Brow(int to)
    {
        Pen(look.Brows.Mix(ink, 0.35f), 10.5f * look.BrowWidth);
        var place = At(to * 0.058f, 0.041f);
        float up = mood.Brows.X * -11,
            tilt = mood.Brows.Y * 9;
        using var line = new SKPathBuilder();
        line.MoveTo(place.X - to * 20, place.Y + 8 + up - tilt);
        line.QuadTo(place.X + to * 8, place.Y - 11 + up, place.X + to * 25, place.Y + 4 + up + tilt);
        Draw(line);
        Brush();
    }

    void Beard()
    {
        if (look.Beard.Alpha == 0)
            return;
        var mouth = At(0, -0.092f);
        using var shape = new SKPathBuilder();
        shape.MoveTo(mouth.X - 100, mouth.Y - 46);
        shape.QuadTo(mouth.X - 58, mouth.Y - 22, mouth.X - 34, mouth.Y - 26);
        shape.QuadTo(mouth.X, mouth.Y - 38, mouth.X + 34, mouth.Y - 26);
        shape.QuadTo(mouth.X + 58, mouth.Y - 22, mouth.X + 100, mouth.Y - 46);
        shape.QuadTo(mouth.X + 84, mouth.Y + 52, mouth.X, mouth.Y + 70);
        shape.QuadTo(mouth.X - 84, mouth.Y + 52, mouth.X - 100, mouth.Y - 46);
        Brush(look.Beard);
        using var path = shape.Detach();
        canvas.DrawPath(path, paint);
    }

    void Mouth()
    {
        var place = At(0, -0.092f);
        canvas.Save();
        canvas.Translate(place.X, place.Y);
        canvas.Scale(1.2f);
        var (smile, wide, open) = (mood.MouthShape.X, mood.MouthShape.Y * look.Mouth, mood.MouthShape.Z);
        var form = mood.Mouth;
        if (speech != Speech.None)
        {
            form = MouthForm.Open;
            (wide, open) = (wide * (speech == Speech.Wide ? 0.82f : 0.7f), speech == Speech.Wide ? 0.85f : 0.45f);
        }
        var lip =
            look.Beard.Alpha > 0 ? SKColor.Parse("#7A2830")
            : look.LipColour.Alpha > 0 ? look.LipColour
            : look.Skin.Mix(SKColor.Parse("#9A223C"), 0.72f);
        switch (form)
        {
            case MouthForm.Line:
                Pen(lip, 6.5f * look.Lips);
                using (var line = new SKPathBuilder())
                {
                    line.MoveTo(-19 * wide, -4 * smile);
                    line.QuadTo(1, 12 * smile, 20 * wide, -6 * smile);
                    Draw(line);
                }
                if (look.LipColour.Alpha > 0)
                {
                    // Painted lips show as a soft body under the line.
                    Brush(lip.WithAlpha(170));
                    canvas.DrawOval(0, 5 * smile, 11 * wide, 4.5f * look.Lips, paint);
                }
                break;
            case MouthForm.Round:
                Brush(inside);
                canvas.DrawOval(0, 2, 10 * wide, 13 * open, paint);
                Pen(lip, 4 * look.Lips);
                canvas.DrawOval(0, 2, 10 * wide, 13 * open, paint);
                break;
            default:
                OpenMouth(lip, smile, wide, open);
                break;
        }
        Brush();
        canvas.Restore();
    }

    void OpenMouth(SKColor lip, float smile, float wide, float open)
    {
        float corner = -7 * smile,
            bottom = corner + 31 * open;
        using var shape = new SKPathBuilder();
        shape.MoveTo(-25 * wide, corner);
        shape.QuadTo(0, corner + 6 * smile, 25 * wide, corner);
        shape.CubicTo(22 * wide, bottom, -22 * wide, bottom, -25 * wide, corner);
        shape.Close();
        using var outline = shape.Detach();
        Brush(inside);
        canvas.DrawPath(outline, paint);
        canvas.Save();
        canvas.ClipPath(outline, SKClipOperation.Intersect, antialias: true);
        Brush(SKColors.White);
        canvas.DrawRoundRect(-20 * wide, corner - 5, 40 * wide, 12, 4, 4, paint);
        if (look.ToothGap)
        {
            Brush(inside);
            canvas.DrawRect(-1.2f, corner, 2.4f, 8, paint);
        }
        Brush(tongue);
        canvas.DrawOval(0, bottom - 5, 14 * wide, 9, paint);
        canvas.Restore();
        Pen(lip, 4.5f * look.Lips);
        canvas.DrawPath(outline, paint);
    }

    void Draw(SKPathBuilder line)
    {
        using var path = line.Detach();
        canvas.DrawPath(path, paint);
    }

    void Pen(SKColor colour, float width)
    {
        (paint.Style, paint.Color, paint.StrokeWidth) = (SKPaintStyle.Stroke, colour, width);
        (paint.StrokeCap, paint.StrokeJoin) = (SKStrokeCap.Round, SKStrokeJoin.Round);
    }

    void Brush(SKColor? colour = null)
    {
        paint.Style = SKPaintStyle.Fill;
        paint.Color = colour ?? paint.Color;
    }
}
