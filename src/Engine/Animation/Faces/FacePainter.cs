using System.Numerics;
using Clipcaster.Engine.Animation.Shapes;
using Clipcaster.Engine.Interface.Drawing;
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

/// <summary>Paints a face on clear ground, so that the skin of the head shows through. One serves a look in all its moods, without garbage.</summary>
sealed class FacePainter(FaceLook look) : IDisposable
{
    /// <summary>Side of the square in which everything here is measured.</summary>
    const float Side = 384;

    /// <summary>Of a short beard, from the middle to where it ends.</summary>
    const float BeardWidth = 176;

    static readonly SKColor ink = SKColor.Parse("#351C38"),
        inside = SKColor.Parse("#6E1A34"),
        tongue = SKColor.Parse("#FF7A72");

    readonly SKPaint paint = new() { IsAntialias = true };
    readonly SKPathBuilder line = new();
    readonly SKShader cheekShade = CheekShade(look),
        irisShade = IrisShade(look),
        beardShade = BeardShade(look);
    readonly SKPath? tattoo = look.Tattoo is { } shape ? SKPath.ParseSvgPathData(MaterialIconDataProvider.GetData(shape)) : null;

    // What is being painted.
    SKCanvas canvas = null!;
    FaceExpression mood = null!;
    bool blink;
    Speech speech;
    Vector2 gaze;

    public FaceLook Look => look;

    public void Paint(SKCanvas onto, int pixels, (FaceExpression Mood, bool Blink, Speech Speech, Vector2 Gaze) moment)
    {
        (canvas, (mood, blink, speech, gaze)) = (onto, moment);
        gaze = Vector2.Clamp(gaze + mood.Gaze, -Vector2.One, Vector2.One);
        canvas.Clear();
        canvas.Save();
        canvas.Scale(pixels / Side);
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

    public void Dispose()
    {
        paint.Dispose();
        line.Dispose();
        cheekShade.Dispose();
        irisShade.Dispose();
        beardShade.Dispose();
        tattoo?.Dispose();
    }

    static SKShader CheekShade(FaceLook look)
    {
        var blush = look.Skin.Mix(SKColor.Parse("#F24E4E"), 0.42f);
        return SKShader.CreateRadialGradient(default, 32, [blush.WithAlpha(255), blush.WithAlpha(0)], SKShaderTileMode.Clamp);
    }

    static SKShader IrisShade(FaceLook look)
    {
        var below = look.InnerEyes.Alpha > 0 ? look.InnerEyes : look.Eyes.Mix(SKColors.White, 0.25f);
        return SKShader.CreateLinearGradient(
            new(0, -24),
            new(0, 24),
            [ink, ink.Mix(look.Eyes, look.InnerEyes.Alpha > 0 ? 0.9f : 0.55f), below],
            SKShaderTileMode.Clamp
        );
    }

    /// <summary>Short hair lets the skin through, and thins out before the ears, where the picture ends.</summary>
    static SKShader BeardShade(FaceLook look)
    {
        var hair = look.Beard.Mix(look.Skin, 0.45f);
        return SKShader.CreateLinearGradient(
            new(Side / 2 - BeardWidth, 0),
            new(Side / 2 + BeardWidth, 0),
            [hair.WithAlpha(0), hair, hair, hair.WithAlpha(0)],
            [0.02f, 0.15f, 0.85f, 0.98f],
            SKShaderTileMode.Clamp
        );
    }

    /// <summary>From the head's own space to the picture.</summary>
    static SKPoint At(float x, float y)
    {
        const float Scale = Side / HeadForm.PictureSide;
        return new(Side / 2 + x * Scale, Side / 2 - (y + 0.01f) * Scale);
    }

    void Cheek(int to)
    {
        var place = At(to * 0.082f, -0.072f);
        ShadedOval(place, 32, 32, cheekShade, (byte)Math.Clamp(150 * mood.Blush, 0, 255));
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
        if (tattoo != null && to < 0)
            Tattoo(tattoo, place);
    }

    void Tattoo(SKPath path, SKPoint place)
    {
        const float Size = 46,
            DrawnOn = 24;
        // A tattoo lies under the skin, so its colour is mixed with the skin's.
        paint.Color = look.Skin.Mix(look.TattooColour, 0.85f);
        canvas.Save();
        canvas.Translate(place.X - Size / 2 + 10, place.Y - Size / 2 + 8);
        canvas.Scale(Size / DrawnOn);
        canvas.DrawPath(path, paint);
        canvas.Restore();
    }

    void Eye(int to, float lid)
    {
        var eye = At(to * 0.055f, -0.020f);
        canvas.Save();
        canvas.Translate(eye.X, eye.Y);
        canvas.Scale(1.32f);
        // Half the width, the height, how far the upper lid always is down, and by how many degrees the outer corner is raised.
        (float Width, float Height, float Heavy, float Raised) form = look.EyeShape switch
        {
            EyeShape.Almond => (23, 26, 0, 0),
            EyeShape.Gentle => (21, 29, 0.14f, 0),
            EyeShape.Wide => (23.5f, 34, 0, 0),
            EyeShape.Cat => (24, 24, 0.08f, 13),
            EyeShape.Dreamy => (22, 28, 0.1f, -13),
            _ => (21, 29, 0, 0),
        };
        canvas.RotateDegrees(-to * form.Raised);
        if (blink && lid < 1)
            lid = 1;
        if (lid >= 1)
            ClosedEye(to, form.Width, lid > 1.5f ? -1 : 1);
        else
            OpenEye(to, form.Width, form.Height, Math.Max(lid, form.Heavy));
        canvas.Restore();
    }

    void ClosedEye(int to, float width, int bend)
    {
        Pen(ink, 8);
        line.MoveTo(-width, bend > 0 ? 2 : 8);
        line.QuadTo(0, bend > 0 ? 19 : -21, width, bend > 0 ? 2 : 8);
        DrawLine();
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
        line.MoveTo(-width, 2);
        line.CubicTo(-width, top, width, top, width, 2);
        line.CubicTo(width, height * 1.05f, -width, height * 1.05f, -width, 2);
        line.Close();
        using var white = BarePath.From(line);
        Brush(SKColor.Parse("#FFF8F2"));
        white.Draw(canvas, paint);
        canvas.Save();
        white.Clip(canvas);
        var iris = new SKPoint(-to * 2.5f + gaze.X * 7, 1 - gaze.Y * 7);
        ShadedOval(iris, 17.5f * (0.7f + 0.3f * mood.Pupils), 23 * (0.7f + 0.3f * mood.Pupils), irisShade, 255);
        paint.Color = ink;
        canvas.DrawOval(iris.X, iris.Y - 1, 8 * mood.Pupils, 11 * mood.Pupils, paint);
        // The highlight in the eye.
        paint.Color = SKColors.White;
        canvas.DrawRoundRect(iris.X - 12, iris.Y - 16, 11, 12, 3.5f, 3.5f, paint);
        paint.Color = SKColors.White.WithAlpha(150);
        canvas.DrawRoundRect(iris.X + 4, iris.Y + 8, 6, 6, 2, 2, paint);
        canvas.Restore();

        Pen(ink, look.Lashes ? 7.5f : 6);
        line.MoveTo(-width - 1, -3);
        line.CubicTo(1 - width, top * 0.89f, width - 1, top * 0.89f, width + 1, -3);
        DrawLine();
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
        line.MoveTo(place.X - to * 20, place.Y + 8 + up - tilt);
        line.QuadTo(place.X + to * 8, place.Y - 11 + up, place.X + to * 25, place.Y + 4 + up + tilt);
        DrawLine();
        Brush();
    }

    void Beard()
    {
        if (look.Beard.Alpha == 0)
            return;
        var mouth = At(0, -0.092f);
        // From ear to ear along the jaw and round the mouth. Less of it, with chin below, would look like a mouth itself.
        line.MoveTo(mouth.X - BeardWidth, mouth.Y - 100);
        line.QuadTo(mouth.X - 120, mouth.Y - 4, mouth.X - 34, mouth.Y - 26);
        line.QuadTo(mouth.X, mouth.Y - 38, mouth.X + 34, mouth.Y - 26);
        line.QuadTo(mouth.X + 120, mouth.Y - 4, mouth.X + BeardWidth, mouth.Y - 100);
        line.QuadTo(mouth.X + 170, mouth.Y + 130, mouth.X, mouth.Y + 130);
        line.QuadTo(mouth.X - 170, mouth.Y + 130, mouth.X - BeardWidth, mouth.Y - 100);
        Brush(SKColors.White);
        paint.Shader = beardShade;
        DrawLine();
        paint.Shader = null;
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
                line.MoveTo(-19 * wide, -4 * smile);
                line.QuadTo(1, 12 * smile, 20 * wide, -6 * smile);
                DrawLine();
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
        line.MoveTo(-25 * wide, corner);
        line.QuadTo(0, corner + 6 * smile, 25 * wide, corner);
        line.CubicTo(22 * wide, bottom, -22 * wide, bottom, -25 * wide, corner);
        line.Close();
        using var outline = BarePath.From(line);
        Brush(inside);
        outline.Draw(canvas, paint);
        canvas.Save();
        outline.Clip(canvas);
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
        outline.Draw(canvas, paint);
    }

    void DrawLine()
    {
        using var path = BarePath.From(line);
        path.Draw(canvas, paint);
    }

    void ShadedOval(SKPoint middle, float wide, float high, SKShader shade, byte strength)
    {
        Brush(SKColors.White.WithAlpha(strength));
        paint.Shader = shade;
        canvas.Save();
        canvas.Translate(middle.X, middle.Y);
        canvas.DrawOval(0, 0, wide, high, paint);
        canvas.Restore();
        paint.Shader = null;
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
