using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>
/// A kept picture of one or more canvases and the parts of it that are out of date. Only those are painted again, so an
/// interface at rest costs one copy.
/// </summary>
sealed class Sheet : IDisposable
{
    const int MostParts = 12;

    readonly List<SKRect> old = [];
    SKSurface? surface;
    int width;
    int height;

    /// <summary>Counts up with every change of the picture.</summary>
    public int Version { get; private set; }

    public SKSurface? Surface => surface;

    /// <summary>Marks a rectangle, in pixels, as out of date.</summary>
    public void Add(SKRect rect)
    {
        if (rect.IsEmpty)
            return;
        rect = new SKRect(MathF.Floor(rect.Left) - 1, MathF.Floor(rect.Top) - 1, MathF.Ceiling(rect.Right) + 1, MathF.Ceiling(rect.Bottom) + 1);
        // Rectangles that nearly fill their common hull are painted as one.
        for (int i = 0; i < old.Count; i++)
        {
            var both = Geometry.Union(old[i], rect);
            if (Room(both) <= 1.15f * (Room(old[i]) + Room(rect)) || old.Count >= MostParts)
            {
                old.RemoveAt(i);
                Add(new SKRect(both.Left + 1, both.Top + 1, both.Right - 1, both.Bottom - 1));
                return;
            }
        }
        old.Add(rect);
    }

    /// <summary>Forgets the picture, such as when the graphics card lost it.</summary>
    public void Reset()
    {
        surface?.Dispose();
        surface = null;
    }

    /// <summary>Brings the picture up to date; <paramref name="paint"/> draws one part, whose surroundings are locked.</summary>
    public void Paint(GRContext? gpu, int newWidth, int newHeight, Action<SKCanvas, SKRect> paint)
    {
        if (surface == null || width != newWidth || height != newHeight)
        {
            surface?.Dispose();
            (width, height) = (newWidth, newHeight);
            var info = new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul);
            surface = gpu == null ? SKSurface.Create(info) : SKSurface.Create(gpu, false, info);
            old.Clear();
            old.Add(new SKRect(0, 0, width, height));
        }
        if (old.Count == 0)
            return;
        Version++;
        var canvas = surface.Canvas;
        for (int i = 0; i < old.Count; i++)
        {
            var part = Geometry.Common(old[i], new SKRect(0, 0, width, height));
            if (part.IsEmpty)
                continue;
            canvas.ResetMatrix();
            canvas.Save();
            canvas.ClipRect(part);
            canvas.Clear(SKColors.Transparent);
            paint(canvas, part);
            canvas.Restore();
        }
        old.Clear();
    }

    public void Dispose() => Reset();

    static float Room(SKRect rect) => rect.Width * rect.Height;
}
