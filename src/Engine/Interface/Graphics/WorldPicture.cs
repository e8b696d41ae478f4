using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// A flat picture in the world that changes while the game runs: a monitor shows a canvas, a wall keeps what is painted
/// on it. It is seen from its object's +Z.
/// </summary>
public sealed class WorldPicture : Component
{
    /// <summary>Seconds of work after which a frame has done enough.</summary>
    const double FullFrame = 0.008;

    /// <summary>Metres from which nobody sees that a screen moves in steps, and the seconds between them.</summary>
    const float Far = 3,
        Step = 0.2f;

    /// <summary>Nothing lies below, and blending takes several times as long.</summary>
    static readonly SKPaint copy = new() { BlendMode = SKBlendMode.Src };

    PictureArea place;
    MeshInstance? shown;

    /// <summary>What it hangs on, such as a column; both turn to glass together.</summary>
    ModelRenderer? ground;
    SKBitmap? painting;
    bool isOld;
    int seenMoves;
    int waited;
    double nextStep;
    (SKSurface? Surface, int Version) seen;

    /// <summary>Width and height in metres.</summary>
    [Authored]
    public Vector2 Size { get; set; } = new(1.6f, 0.9f);

    [Authored]
    public Vector2 Pixels { get; set; } = new(640, 360);

    /// <summary>Seen wherever nothing is painted.</summary>
    [Authored]
    public SKColor Ground { get; set; } = SKColors.White;

    /// <summary>An older picture, which shows until it is painted over.</summary>
    [Authored]
    public Rendering.Drawing? Beneath
    {
        get;
        set => (field, isOld) = (value, true);
    }

    /// <summary>How much it shines by itself; about 0.75 for a screen.</summary>
    [Authored]
    public float Glow { get; set; }

    /// <summary>The canvas that it shows in place of the painting. It needs a <see cref="Canvas.PictureSize"/>.</summary>
    [Authored]
    public Canvas? Canvas { get; set; }

    /// <summary>What was painted so far.</summary>
    public SKBitmap Painting => painting ??= new SKBitmap(new SKImageInfo((int)Pixels.X, (int)Pixels.Y, SKColorType.Rgba8888, SKAlphaType.Premul));

    /// <summary>Paints over what is there, in pixels from the top left.</summary>
    public void Paint(Action<SKCanvas> paint)
    {
        using var canvas = new SKCanvas(Painting);
        paint(canvas);
        isOld = true;
    }

    protected override void WhenEnabled()
    {
        // Painted late in the frame, when whoever has opened a screen on it has filled that too.
        place = Host.Get<PictureAtlas>().AddChanging((int)Pixels.X, (int)Pixels.Y, Draw);
        isOld = true;
        var builder = new MeshBuilder { Finish = new Finish(Ground, Glow: Glow) { Picture = place } };
        builder.Plate(default, Size.X, Size.Y);
        shown = new MeshInstance(builder.Build())
        {
            World = Object.World,
            Layer = Object.Layer,
            Shadow = ShadowMode.None,
        };
        seenMoves = Object.Moves;
        ground = Object.GetInParents<ModelRenderer>();
        Host.Get<RenderWorld>().Add(shown);
    }

    protected override void WhenDisabled()
    {
        Host.Get<RenderWorld>().Remove(shown!);
        Host.Get<PictureAtlas>().Remove(place);
    }

    protected override void WhenDestroyed() => painting?.Dispose();

    protected override void EachFrameLate()
    {
        if (seenMoves != Object.Moves)
            (seenMoves, shown!.World) = (Object.Moves, Object.World);
        shown!.Carrier = ground.OrNull()?.Shown;
        if (Waits() || (Canvas.Exists() && Host.Clock.RealTime < nextStep))
            return;
        var now = Screen ?? default;
        bool differs = isOld || now != seen;
        if (differs && Waits())
            return;
        waited = 0;
        if (!differs)
            return;
        (isOld, seen) = (false, now);
        nextStep = IsFar ? Host.Clock.RealTime + Step : 0;
        Host.Get<PictureAtlas>().Change(place);
    }

    bool IsFar => Host.Get<RenderWorld>().MainCamera is { } camera && Vector3.Distance(camera.Object.Position, Object.Position) > Far;

    /// <summary>Opening a screen, painting it and sending it take long, so each may get a frame of its own.</summary>
    bool Waits() => Canvas.Exists() && Host.Clock.WorkedInFrame > FullFrame && ++waited <= 2;

    (SKSurface? Surface, int Version)? Screen => Canvas.Exists() ? Host.Get<InterfaceStage>().DrawPicture(Canvas) : null;

    void Draw(SKCanvas canvas)
    {
        if (Screen is { } screen)
        {
            canvas.Scale(Pixels.X / Canvas!.Size.X, Pixels.Y / Canvas.Size.Y);
            // Drawn as a surface, all of it would be copied first.
            using var image = screen.Surface!.Snapshot();
            canvas.DrawImage(image, 0, 0, SKSamplingOptions.Default, copy);
        }
        else
        {
            if (Beneath != null)
            {
                canvas.Save();
                canvas.Scale(Pixels.X / Beneath.Size.X, Pixels.Y / Beneath.Size.Y);
                Beneath.Paint(canvas);
                canvas.Restore();
            }
            if (painting != null)
                canvas.DrawBitmap(painting, 0, 0, SKSamplingOptions.Default);
        }
    }
}
