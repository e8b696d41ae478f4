using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering.Gpu;
using Raylib_cs;
using SkiaSharp;

namespace Clipcaster.Engine.Platform;

/// <summary>Copies the sign into the window, which needs neither content nor typefaces nor shaders of our own.</summary>
sealed unsafe class OpeningPicture : IDisposable
{
    readonly OpeningSign sign;
    readonly uint texture = Gl.NewTexture(),
        frame = Gl.NewFramebuffer();
    readonly int side;

    OpeningPicture(OpeningSign sign, int width, int height)
    {
        this.sign = sign;
        side = (int)(sign.Side * InterfaceStage.ScaleOf(width, height));
        using var drawn = new SKBitmap(new SKImageInfo(side, side, SKColorType.Rgba8888, SKAlphaType.Opaque));
        using (var canvas = new SKCanvas(drawn))
        {
            canvas.Clear(Theme.Night);
            // The graphics card keeps the bottom row first.
            canvas.Scale(1, -1, 0, side / 2f);
            if (File.Exists(sign.File) && SKImage.FromEncodedData(sign.File) is { } picture)
                using (picture)
                    canvas.DrawImage(picture, new SKRect(0, 0, side, side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }
        Gl.BindTexture(Gl.Texture2D, texture);
        Gl.TexImage2D(Gl.Texture2D, 0, Gl.Rgba8, side, side, 0, Gl.Rgba, Gl.Bytes, (void*)drawn.GetPixels());
        Gl.BindTexture(Gl.Texture2D, 0);
        Gl.BindFramebuffer(Gl.Framebuffer, frame);
        Gl.FramebufferTexture(Gl.Framebuffer, Gl.ColourAttachment, Gl.Texture2D, texture, 0);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    static (int Width, int Height) WindowSize => (Raylib.GetRenderWidth(), Raylib.GetRenderHeight());

    /// <summary>Fills the window that has just been opened.</summary>
    public static OpeningPicture Show(OpeningSign sign)
    {
        var known = WindowSize;
        Raylib.BeginDrawing();
        var picture = Paint(sign);
        Raylib.EndDrawing();
        // Only a first picture tells the library and the driver that the window was made larger, as on a screen of fine pixels.
        if (WindowSize != known)
        {
            picture.Dispose();
            picture = Paint(sign);
            // To end it as the first would ask for news again, and forget a request to close.
            Raylib.SwapScreenBuffer();
        }
        return picture;
    }

    public void Draw(int width, int height)
    {
        float scale = InterfaceStage.ScaleOf(width, height);
        int shown = (int)(sign.Side * scale),
            left = (int)(width / 2f + sign.Place.X * scale) - shown / 2,
            bottom = (int)(height / 2f - sign.Place.Y * scale) - shown / 2;
        SKColorF ground = Theme.Night;
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        Gl.ClearColour(ground.Red, ground.Green, ground.Blue, 1);
        Gl.Clear(Gl.ColourBit);
        Gl.BindFramebuffer(Gl.ReadFramebuffer, frame);
        Gl.Blit(0, 0, side, side, left, bottom, left + shown, bottom + shown, Gl.ColourBit, shown == side ? Gl.Nearest : Gl.Linear);
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
    }

    public void Dispose()
    {
        Gl.DeleteFramebuffer(frame);
        Gl.DeleteTexture(texture);
    }

    static OpeningPicture Paint(OpeningSign sign)
    {
        var (width, height) = WindowSize;
        var picture = new OpeningPicture(sign, width, height);
        picture.Draw(width, height);
        return picture;
    }
}
