using System.Numerics;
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

    /// <summary>Radians from the head's own direction at which the pupils are as far aside as they go.</summary>
    const float Widest = 0.5f;

    static readonly FaceExpression calm = new() { Name = "calm" };

    FaceExpression mood = calm;
    float nextBlink = 1,
        nextGlance = 2,
        nextSyllable;
    int blinks,
        glances;
    bool blinking;
    Speech speech;
    PictureArea? picture;
    FacePainter? painter;
    Vector2 gaze;
    bool isLooking;
    (FaceLook Look, FaceExpression Mood, bool Blink, Speech Speech, Vector2 Gaze) painted;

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

    /// <summary>The place of its picture on the shared sheets. It is painted when first asked for, and painted over at each change.</summary>
    public PictureArea Picture
    {
        get
        {
            if (picture == null)
                (picture, painted) = (Host.Get<PictureAtlas>().AddChanging(PictureSide, PictureSide, Paint), default);
            // Another look or mood shows at once, since a portrait may be taken of it.
            if (painted.Look != Look || painted.Mood != mood)
                Repaint();
            else if (painted.Blink != blinking || painted.Speech != speech || painted.Gaze != gaze)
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
            once.Paint(canvas, pixels, (calm, false, Speech.None, default));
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

    /// <summary>Opens the eyes and keeps them open and ahead for some seconds, as for a portrait.</summary>
    public void KeepEyesOpen(float seconds)
    {
        (blinking, gaze) = (false, default);
        nextBlink = MathF.Max(nextBlink, seconds);
        nextGlance = MathF.Max(nextGlance, seconds);
    }

    /// <summary>Turns the pupils.</summary>
    /// <param name="way">In the space of the head. Without one they go aside now and then, as people's do.</param>
    internal void LookTowards(Vector3? way)
    {
        isLooking = way != null;
        if (way is not { } there)
            return;
        nextGlance = 0;
        float left = MathF.Atan2(there.X, MathF.Max(there.Z, 0.01f)) / Widest,
            up = MathF.Atan2(there.Y, new Vector2(there.X, there.Z).Length()) / Widest;
        gaze = new(Step(gaze.X, left), Step(gaze.Y, up));

        // In halves, since each is painted, and not to and fro between two of them.
        static float Step(float now, float wish) => MathF.Abs(wish - now) < 0.35f ? now : Math.Clamp(MathF.Round(wish * 2) / 2, -1, 1);
    }

    internal void Repaint()
    {
        if (picture is not { } area || painted == (Look, mood, blinking, speech, gaze))
            return;
        painted = (Look, mood, blinking, speech, gaze);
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
            float chance = Chance(blinks);
            nextBlink =
                blinking ? 0.12f
                : chance < 0.15f ? 0.18f
                : 1.8f + 3.5f * chance;
        }
        if (!isLooking)
            Glance();
        if (!Talking && speech == Speech.None)
            return;
        nextSyllable -= Host.Clock.Delta;
        if (Talking && nextSyllable > 0)
            return;
        speech = !Talking ? Speech.None : (Speech)((int)(speech + 1 + blinks % 2) % 3);
        nextSyllable = 0.09f + 0.05f * ((int)speech + blinks % 3) / 2;
    }

    void Glance()
    {
        nextGlance -= Host.Clock.Delta;
        if (nextGlance > 0)
            return;
        float chance = Chance(++glances);
        bool aside = gaze == default && glances > 1;
        gaze = aside ? new(chance < 0.5f ? 1 : -1, chance % 0.3f > 0.2f ? 0.5f : 0) : default;
        nextGlance = aside ? 0.4f + 0.8f * chance : 3 + 3 * chance;
    }

    /// <summary>Looks random, but takes nothing from the game's own chance.</summary>
    float Chance(int count) => (Object.OwnShare + count * 0.754878f) % 1;

    void Paint(SKCanvas canvas) => painter!.Paint(canvas, PictureSide, (painted.Mood, painted.Blink, painted.Speech, painted.Gaze));
}
