using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>
/// A picture of the world that a <see cref="Camera"/> draws: read it back, save it, or show it in the interface.
/// Without a graphics card it holds the plain colour of the camera's background.
/// </summary>
public sealed class RenderTexture(int width, int height) : IDestroyable
{
    public int Width { get; } = width;
    public int Height { get; } = height;
    public bool IsDestroyed { get; private set; }

    /// <summary>Drawn as finely as can be, whatever quality the window has; for pictures that are looked at for long.</summary>
    public bool Fine { get; init; } = true;

    /// <summary>
    /// Holds numbers in place of colours, for estimates of what a graphics card has to do: how often each point is painted,
    /// and to how many lamps, streaks on wet ground and shades of bodies that comes.
    /// </summary>
    public bool Counts { get; init; }

    /// <summary>Samples for each pixel. A large picture that is read at half its size has smooth edges without them.</summary>
    internal int Samples { get; init; } = 4;

    /// <summary>Counts up with every drawing, so that a copy can tell whether it is old.</summary>
    public int Version { get; internal set; }

    internal SKColor Plain { get; set; } = SKColors.Transparent;
    internal Gpu.GpuTarget? Gpu { get; set; }

    /// <summary>The pixels, top row first.</summary>
    public SKBitmap Read() => Read(Width, Height);

    /// <summary>The same in another size, down to half.</summary>
    public SKBitmap Read(int width, int height)
    {
        var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Premul));
        if (Gpu == null)
            bitmap.Erase(Plain);
        else
            Gpu.Read(bitmap);
        return bitmap;
    }

    public void Destroy()
    {
        if (IsDestroyed)
            return;
        IsDestroyed = true;
        Gpu?.Dispose();
        Gpu = null;
    }
}
