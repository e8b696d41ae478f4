/*
 * Owns a texture to draw into and, where samples are granted, a second frame with several samples
 * per dot. Begin binds and clears, the caller draws, and End merges the samples into the texture.
 * Texture, CopyTo, Show and Read all use the merged picture, so with samples they are only up to
 * date after End. Without samples, drawing goes straight to the texture and End does nothing. The
 * methods leave other frames bound than they found, so whoever draws next must bind its own.
 */
using System.Numerics;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>A picture in the graphics card's memory, with smooth edges where the samples allow.</summary>
sealed unsafe class GpuTarget : IDisposable
{
    readonly uint frame = Gl.NewFramebuffer(),
        depth = Gl.NewRenderbuffer();
    uint smoothFrame,
        smoothColour;

    public GpuTarget(int width, int height, int samples)
    {
        (Width, Height, Samples) = (width, height, samples);
        Texture = Gl.NewTexture();
        // PictureSheets uses this unit as well, but for a texture array, which is a separate
        // binding and stays in place.
        Gl.ActiveTexture(Gl.Texture0 + WorldPainter.PictureUnit);
        Gl.BindTexture(Gl.Texture2D, Texture);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, width, height, 0, Gl.Rgba, Gl.Bytes, null);
        Gl.BlendPoints(Gl.Texture2D);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture(Gl.Framebuffer, Gl.ColourAttachment, Gl.Texture2D, Texture, 0);
        Gl.GetInteger(Gl.MaxSamples, out int most);
        // Asking for 4 where the card allows 8 tries 4. Asking for 0 or 1, or a card that allows
        // only 1, gives false without trying.
        IsSmooth = Math.Min(samples, most) is > 1 and int allowed && TakeSamples(allowed);
        if (IsSmooth)
            return;
        // A failed attempt may have left the depth with several samples. It is made anew with
        // none, since depth and colour of a frame must agree in their samples.
        AddDepth(0);
        // TakeSamples may have left its own frame bound.
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.DepthAttachment, Gl.Renderbuffer, depth);
    }

    public int Width { get; }
    public int Height { get; }

    /// <summary>As many as were asked for.</summary>
    public int Samples { get; }

    /// <summary>Whether the card gave samples at all: some cards and virtual machines have none.</summary>
    public bool IsSmooth { get; }
    public uint Texture { get; }

    public void Bind()
    {
        Gl.BindFramebuffer(Gl.Framebuffer, IsSmooth ? smoothFrame : frame);
        Gl.Viewport(0, 0, Width, Height);
    }

    public void Begin(Vector4 clear)
    {
        Bind();
        Gl.ClearColour(clear.X, clear.Y, clear.Z, clear.W);
        Gl.Clear(Gl.ColourBit | Gl.DepthBit);
    }

    public void End()
    {
        if (!IsSmooth)
            return;
        Gl.BindFramebuffer(Gl.ReadFramebuffer, smoothFrame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, frame);
        // Merging samples needs rectangles of the same size, so any scaling is left to CopyTo,
        // which starts from the merged frame.
        Gl.Blit(0, 0, Width, Height, 0, 0, Width, Height, Gl.ColourBit, Gl.Nearest);
    }

    /// <summary>Fills the window with this picture.</summary>
    public void Show(int width, int height) => CopyTo(0, width, height);

    public void CopyTo(GpuTarget other) => CopyTo(other.frame, other.Width, other.Height);

    /// <summary>For a bitmap of another size the card scales the picture, which it does many times faster than the processor.</summary>
    public void Read(SKBitmap into)
    {
        // The helper asks for no samples, so its plain frame can be written and read directly.
        using var scaled = (into.Width, into.Height) == (Width, Height) ? null : new GpuTarget(into.Width, into.Height, 0);
        if (scaled != null)
            CopyTo(scaled.frame, into.Width, into.Height);
        Gl.BindFramebuffer(Gl.Framebuffer, (scaled ?? this).frame);
        ReadFrame(into);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    /// <summary>Copies the bound frame, which the card keeps with its bottom row first.</summary>
    public static void ReadFrame(SKBitmap into)
    {
        Gl.PixelStore(Gl.PackAlignment, 4);
        Gl.PixelStore(Gl.PackRowLength, 0);
        // The card writes rows of four bytes per dot without gaps, while the flip below steps by
        // RowBytes. So the bitmap must have four bytes per dot, in the order red, green, blue,
        // alpha, and no padding.
        Gl.ReadPixels(0, 0, into.Width, into.Height, Gl.Rgba, Gl.Bytes, (void*)into.GetPixels());
        var pixels = into.GetPixelSpan();
        Span<byte> row = stackalloc byte[into.RowBytes];
        // Swaps rows from both ends inward. Of five rows, 0 changes with 4 and 1 with 3; row 2
        // stays, as top and bottom meet there.
        for (int top = 0, bottom = pixels.Length - row.Length; top < bottom; top += row.Length, bottom -= row.Length)
        {
            pixels.Slice(top, row.Length).CopyTo(row);
            pixels.Slice(bottom, row.Length).CopyTo(pixels[top..]);
            row.CopyTo(pixels[bottom..]);
        }
    }

    public void Dispose()
    {
        Gl.DeleteTexture(Texture);
        Gl.DeleteFramebuffer(frame);
        Gl.DeleteRenderbuffer(depth);
        // Names that were never taken are passed over.
        Gl.DeleteFramebuffer(smoothFrame);
        Gl.DeleteRenderbuffer(smoothColour);
    }

    /// <summary>False when the card refuses such a picture, which would stay black.</summary>
    bool TakeSamples(int samples)
    {
        AddDepth(samples);
        smoothFrame = Gl.NewFramebuffer();
        smoothColour = Gl.NewRenderbuffer();
        Gl.BindRenderbuffer(Gl.Renderbuffer, smoothColour);
        Gl.RenderbufferStorage(Gl.Renderbuffer, samples, Gl.Rgba8, Width, Height);
        Gl.BindFramebuffer(Gl.Framebuffer, smoothFrame);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.ColourAttachment, Gl.Renderbuffer, smoothColour);
        Gl.FramebufferRenderbuffer(Gl.Framebuffer, Gl.DepthAttachment, Gl.Renderbuffer, depth);
        // On false, the frame and colour made here stay unused until Dispose deletes them.
        return Gl.CheckFramebuffer(Gl.Framebuffer) == Gl.FramebufferComplete;
    }

    void AddDepth(int samples)
    {
        // Both kinds of frame share this one depth buffer; new storage replaces the old under the
        // same name.
        Gl.BindRenderbuffer(Gl.Renderbuffer, depth);
        Gl.RenderbufferStorage(Gl.Renderbuffer, samples, Gl.Depth24, Width, Height);
    }

    void CopyTo(uint other, int width, int height)
    {
        Gl.BindFramebuffer(Gl.ReadFramebuffer, frame);
        Gl.BindFramebuffer(Gl.DrawFramebuffer, other);
        // The copy goes by its own rectangles; the viewport only matters to what is drawn into the
        // target afterwards.
        Gl.Viewport(0, 0, width, height);
        // Equal sizes copy dot for dot; others are blended, so 800 by 600 into 400 by 300 gives no
        // hard steps. Only colour is copied, never depth.
        Gl.Blit(0, 0, Width, Height, 0, 0, width, height, Gl.ColourBit, width == Width && height == Height ? Gl.Nearest : Gl.Linear);
    }
}
