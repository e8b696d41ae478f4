using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>One filled or stroked outline of a drawn sprite, as SVG path data.</summary>
public sealed class SpriteShape
{
    [Authored]
    public string Path { get; set; } = "";

    [Authored]
    public SKColor Colour { get; set; } = SKColors.White;

    /// <summary>The colour at the bottom, where it differs from that at the top.</summary>
    [Authored]
    public SKColor? Bottom { get; set; }

    /// <summary>Width of the line; 0 fills the outline.</summary>
    [Authored]
    public float Stroke { get; set; }

    /// <summary>A line around the filled outline, which rounds its corners.</summary>
    [Authored]
    public float Soften { get; set; }

    internal SKPath? Outline { get; set; }
    internal SKShader? Shades { get; set; }
}

/// <summary>A picture for the interface: outlines, an icon on a ground, or pixels.</summary>
public sealed class Sprite : DataAsset
{
    SKImage? image;
    bool ownsImage;
    Task<SKImage>? painted;

    public Sprite() { }

    /// <summary>Shows pixels, or a part of them. Destroying the sprite frees them if it owns them.</summary>
    public Sprite(SKImage image, string name = "", bool ownsImage = true, SKRect? part = null)
    {
        (this.image, Name, this.ownsImage) = (image, name, ownsImage);
        Part = part ?? new SKRect(0, 0, image.Width, image.Height);
        Size = new Vector2(Part.Width, Part.Height);
    }

    /// <summary>The space its outlines are drawn in, or the size of its pixels.</summary>
    [Authored]
    public Vector2 Size { get; set; } = new(100);

    [Authored]
    public List<SpriteShape> Shapes { get; set; } = [];

    /// <summary>Colour of a tile that the icon stands on.</summary>
    [Authored]
    public SKColor? Tile { get; set; }

    [Authored]
    public MaterialIconKind? Icon { get; set; }

    [Authored]
    public SKColor IconColour { get; set; } = SKColors.White;

    /// <summary>Takes several frames' time to draw, so the game has it painted ahead.</summary>
    [Authored]
    public bool IsLarge { get; set; }

    public SKImage? Image => IsDestroyed ? null : image;
    public SKRect Part { get; }

    /// <summary>Turns its outlines into pixels, beside the frames.</summary>
    /// <param name="density">Pixels for each unit of its size. Where it is shown larger, the outlines are drawn again.</param>
    public void PaintAhead(float density) => painted ??= Task.Run(() => Paint(density));

    /// <summary>Its outlines as pixels.</summary>
    /// <param name="density">Pixels for each unit of its size.</param>
    public SKImage Paint(float density)
    {
        var pixels = new SKImageInfo((int)(Size.X * density), (int)(Size.Y * density), SKColorType.Rgba8888, SKAlphaType.Premul);
        using var surface = SKSurface.Create(pixels);
        using var painter = new Painter();
        painter.Begin(surface.Canvas, 1);
        DrawOutlines(painter, pixels.Rect, SKColors.White);
        // What hides all that lies below is copied in a fifth of the time that blending takes.
        using var dots = surface.PeekPixels();
        return dots.ComputeIsOpaque() ? SKImage.FromPixelCopy(dots.WithAlphaType(SKAlphaType.Opaque)) : surface.Snapshot();
    }

    /// <summary>Draws it into a rectangle, multiplied by a colour.</summary>
    public void Draw(Painter painter, SKRect rect, SKColor tint)
    {
        if (IsDestroyed)
            return;
        if (image != null)
            painter.Image(image, Part, rect, tint);
        else if (painted is { IsCompletedSuccessfully: true, Result: var pixels } && rect.Width * painter.Scale <= pixels.Width)
            painter.Image(pixels, pixels.Info.Rect, rect, tint);
        else
            DrawOutlines(painter, rect, tint);
    }

    void DrawOutlines(Painter painter, SKRect rect, SKColor tint)
    {
        var canvas = painter.Canvas;
        canvas.Save();
        canvas.Translate(rect.Left, rect.Top);
        canvas.Scale(rect.Width / Size.X, rect.Height / Size.Y);
        if (Tile is { } tile)
            painter.Box(new SKRect(0, 0, Size.X, Size.Y), Painter.Multiply(tile, tint), MathF.Min(Size.X, Size.Y) * 0.32f);
        foreach (var shape in Shapes)
            painter.Shape(shape, Size.Y, tint);
        if (Icon is { } glyph)
            painter.Glyph(
                glyph,
                Size.X / 2,
                Size.Y / 2,
                MathF.Min(Size.X, Size.Y) * (Shapes.Count == 0 && Tile == null ? 1 : 0.58f),
                Painter.Multiply(IconColour, tint)
            );
        canvas.Restore();
    }

    protected override void WhenDestroyed()
    {
        if (ownsImage)
            image?.Dispose();
        image = null;
    }
}
