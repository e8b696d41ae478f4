using System.Numerics;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Particles;
using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.FreeRoam;

/// <summary>A wall that keeps what is sprayed on it for as long as its place stands. Points on it run from 0 to 1, rightwards and upwards.</summary>
public sealed class GraffitiPainter : Component, IGameEventListener
{
    [Authored]
    WorldPicture wall = null!;

    [Authored]
    ModelRenderer quadCursor = null!;

    [Authored]
    AudioSource hiss = null!;

    [Authored]
    ParticleEmitter mist = null!;

    /// <summary>The radius of the brush, in pixels of the wall's picture.</summary>
    [Authored]
    float brushRadius = 8;

    /// <summary>Shown once the painting is declared finished.</summary>
    [Authored]
    SceneObject graffityTrend = null!;

    [Authored]
    GameEvent EndGraffity = null!;

    SKColor paintColor;

    /// <summary>The last point of the present stroke; null between strokes.</summary>
    Vector2? last;

    public SKBitmap Painting => wall.Painting;

    public void SetColor(SKColor colour) => quadCursor.Tint = paintColor = colour;

    public Vector3 PlaceOf(Vector2 point) => wall.Object.ToWorld(new((point - new Vector2(0.5f)) * wall.Size, 0));

    /// <summary>Where a ray meets the wall; none where it passes by.</summary>
    public Vector2? PointHitBy(Vector3 origin, Vector3 direction)
    {
        var from = wall.Object.ToLocal(origin);
        var way = wall.Object.ToLocal(origin + direction) - from;
        if (way.Z >= 0)
            return null;
        var hit = from - way * (from.Z / way.Z);
        var point = new Vector2(hit.X, hit.Y) / wall.Size + new Vector2(0.5f);
        return point == Vector2.Clamp(point, Vector2.Zero, Vector2.One) ? point : null;
    }

    /// <summary>Moves the nozzle. While it sprays it leaves a line, however far it has come since the last frame.</summary>
    public void UpdatePos(Vector2 point, bool sprays)
    {
        quadCursor.Object.SetActive(true);
        quadCursor.Object.Position = PlaceOf(point);
        if (sprays != (last != null))
            OpenValve(sprays);
        if (sprays && last != point)
            Spray(last ?? point, point);
        last = sprays ? point : null;
    }

    public void PutCanAway()
    {
        last = null;
        OpenValve(false);
        quadCursor.Object.SetActive(false);
    }

    public void OnBroadcast(GameEventData data) => graffityTrend.SetActive(true);

    protected override void WhenEnabled() => EndGraffity.AddListener(this);

    protected override void WhenDisabled() => EndGraffity.RemoveListener(this);

    void OpenValve(bool isOpen)
    {
        if (isOpen)
        {
            hiss.Play();
            mist.Play();
        }
        else
        {
            hiss.Stop();
            mist.Stop();
        }
    }

    void Spray(Vector2 from, Vector2 to)
    {
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, brushRadius / 4);
        using var brush = new SKPaint
        {
            Color = paintColor,
            IsAntialias = true,
            MaskFilter = blur,
        };
        var (start, end) = (PixelOf(from), PixelOf(to));
        int stamps = 1 + (int)(Vector2.Distance(start, end) / (brushRadius / 3));
        wall.Paint(canvas =>
        {
            for (int i = 1; i <= stamps; i++)
            {
                var at = Vector2.Lerp(start, end, (float)i / stamps);
                canvas.DrawCircle(at.X, at.Y, brushRadius, brush);
            }
        });
    }

    Vector2 PixelOf(Vector2 point) => point with { Y = 1 - point.Y } * wall.Pixels;
}
