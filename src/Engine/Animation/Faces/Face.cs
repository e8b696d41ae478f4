using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Animation.Faces;

/// <summary>The painted face of a body: shows expressions, blinks and speaks.</summary>
public sealed class Face : Component
{
    /// <summary>Sharp from three metres away on a large screen.</summary>
    const int PictureSide = 256;

    static readonly FaceExpression calm = new() { Name = "calm" };

    FaceExpression mood = calm;
    float nextBlink = 1,
        nextSyllable;
    int blinks;
    bool blinking;
    Speech speech;
    PictureArea? picture;
    FacePainter? painter;
    (FaceLook Look, FaceExpression Mood, bool Blink, Speech Speech) painted;

    [Authored]
    public FaceLook Look { get; set; } = new();

    [Authored]
    public FaceExpression? Expression
    {
        get => mood;
        set => mood = value ?? calm;
    }

    /// <summary>Moves the mouth as if speaking.</summary>
    public bool Talking { get; set; }

    /// <summary>Where on the sheets its one picture is. Only a face that somebody asks for is painted, and painted over.</summary>
    public PictureArea Picture
    {
        get
        {
            if (picture == null)
                (picture, painted) = (Host.Get<PictureAtlas>().AddChanging(PictureSide, PictureSide, Paint), default);
            // Another look or mood shows at once, since a portrait may be taken of it.
            if (painted.Look != Look || painted.Mood != mood)
                Repaint();
            else if (painted.Blink != blinking || painted.Speech != speech)
                Host.Get<FacePictures>().Add(this);
            return picture.Value;
        }
    }

    /// <summary>A face alone, skin included, for buttons that offer one.</summary>
    public static SKImage Draw(FaceLook look, int pixels)
    {
        using var bitmap = new SKBitmap(pixels, pixels);
        using var canvas = new SKCanvas(bitmap);
        using (var once = new FacePainter(look))
            once.Paint(canvas, pixels, (calm, false, Speech.None));
        // The painter clears its ground, so the skin comes last and goes below.
        canvas.DrawColor(look.Skin, SKBlendMode.DstOver);
        return SKImage.FromBitmap(bitmap);
    }

    /// <summary>Changes to an expression, "laugh" for the asset "face_laugh".</summary>
    public void Show(string expression)
    {
        if (Host.Get<FacePictures>().Expressions.GetValueOrDefault(expression) is { } found)
            Expression = found;
        else
            Log.Warning($"There is no expression '{expression}'.", this);
    }

    public void Talk() => Talking = true;

    public void Hush() => Talking = false;

    /// <summary>Opens the eyes and keeps them open for some seconds, as for a portrait.</summary>
    public void KeepEyesOpen(float seconds)
    {
        blinking = false;
        nextBlink = MathF.Max(nextBlink, seconds);
    }

    internal void Repaint()
    {
        if (picture is not { } area || painted == (Look, mood, blinking, speech))
            return;
        painted = (Look, mood, blinking, speech);
        if (painter?.Look != Look)
        {
            painter?.Dispose();
            painter = new FacePainter(Look);
        }
        Host.Get<PictureAtlas>().Change(area);
    }

    // Reads the expressions with the first face, not in the middle of a laugh.
    protected override void WhenCreated() => _ = Host.Get<FacePictures>().Expressions;

    protected override void WhenDisabled()
    {
        if (picture is { } area)
            Host.Get<PictureAtlas>().Remove(area);
        painter?.Dispose();
        (picture, painter) = (null, null);
    }

    protected override void EachFrame()
    {
        nextBlink -= Host.Clock.Delta;
        if (nextBlink <= 0)
        {
            blinking = !blinking;
            blinks++;
            // Looks random, but takes nothing from the game's own chance.
            float chance = (Object.Id * 0.618034f + blinks * 0.754878f) % 1;
            nextBlink =
                blinking ? 0.12f
                : chance < 0.15f ? 0.18f
                : 1.8f + 3.5f * chance;
        }
        if (!Talking && speech == Speech.None)
            return;
        nextSyllable -= Host.Clock.Delta;
        if (Talking && nextSyllable > 0)
            return;
        speech = !Talking ? Speech.None : (Speech)((int)(speech + 1 + blinks % 2) % 3);
        nextSyllable = 0.09f + 0.05f * ((int)speech + blinks % 3) / 2;
    }

    void Paint(SKCanvas canvas) => painter!.Paint(canvas, PictureSide, (painted.Mood, painted.Blink, painted.Speech));
}
