using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.Trends;

/// <summary>The picture of an authored post: a few things of the town before a coloured ground, photographed when first shown.</summary>
public sealed class PostPicture : DataAsset
{
    public sealed class Subject
    {
        [Authored]
        public Model model = null!;

        [Authored]
        public Vector3 position;

        /// <summary>How far the thing is turned around its vertical axis, in degrees.</summary>
        [Authored]
        public float turn;

        [Authored]
        public float scale = 1;

        internal MeshInstance Place() =>
            new(model.Mesh())
            {
                World = Matrix4x4.CreateScale(scale) * Matrix4x4.CreateRotationY(float.DegreesToRadians(turn)) * Matrix4x4.CreateTranslation(position),
            };
    }

    static readonly SKSizeI size = new(640, 360);

    Sprite? taken;

    [Authored]
    List<Subject> subjects = [];

    /// <summary>The ground's colour above and below.</summary>
    [Authored]
    SKColor top = SKColors.White,
        bottom = SKColors.White;

    /// <summary>At 1 everything fits with room to spare; more goes closer.</summary>
    [Authored]
    float zoom = 1.25f;

    /// <summary>The picture, kept only until the player leaves the place: all together would take over a hundred megabytes.</summary>
    public Sprite Sprite => taken = taken.OrNull() ?? Take();

    protected override void WhenDestroyed() => MemoryTracker.RemoveRecord(GetHashCode());

    Sprite Take()
    {
        using var surface = SKSurface.Create(new SKImageInfo(size.Width, size.Height));
        using var colours = SKShader.CreateLinearGradient(default, new(0, size.Height), [top, bottom], SKShaderTileMode.Clamp);
        using var ground = new SKPaint { Shader = colours };
        using var halo = new SKPaint { Color = SKColors.White.WithAlpha(56), IsAntialias = true };
        surface.Canvas.DrawPaint(ground);
        surface.Canvas.DrawCircle(size.Width / 2f, size.Height / 2f, size.Height * 0.6f, halo);
        if (GameHost.Current.Get<RenderWorld>().IsDrawn)
        {
            List<MeshInstance> parts = [.. subjects.Select(subject => subject.Place())];
            using var things = ItemPictures.Shoot(parts, size, zoom);
            DrawShadow(surface.Canvas, things);
            surface.Canvas.DrawImage(things, 0, 0, SKSamplingOptions.Default);
        }
        var picture = new Sprite(surface.Snapshot(), Name);
        MemoryTracker.AddRecord(GetHashCode(), picture);
        return picture;
    }

    /// <summary>Blurred in a small copy: at full size that alone takes longer than a frame.</summary>
    static void DrawShadow(SKCanvas canvas, SKImage things)
    {
        const int Shrink = 4;
        var smooth = new SKSamplingOptions(SKFilterMode.Linear);
        var small = new SKImageInfo(size.Width / Shrink, size.Height / Shrink);
        using var surface = SKSurface.Create(small);
        using var blur = SKImageFilter.CreateDropShadowOnly(0, 10f / Shrink, 9f / Shrink, 9f / Shrink, Theme.Ink.WithAlpha(70));
        using var paint = new SKPaint { ImageFilter = blur };
        surface.Canvas.DrawImage(things, small.Rect, smooth, paint);
        using var shadow = surface.Snapshot();
        canvas.DrawImage(shadow, SKRect.Create(size), smooth);
    }
}
