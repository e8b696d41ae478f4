using System.Numerics;

namespace Clipcaster.Engine.Rendering.Gpu;

sealed unsafe partial class WorldPainter
{
    /// <summary>What is blurred needs only this share of the rows and columns, and costs next to nothing.</summary>
    const int BlurShare = 4;

    readonly GpuProgram blur = new("sky.vert", "blur.frag");
    GpuTarget? blurred,
        blurredAcross;

    /// <param name="reach">As shares of the picture's width and height.</param>
    GpuTarget Blur(GpuTarget picture, Vector2 reach)
    {
        int width = Math.Max(1, picture.Width / BlurShare),
            height = Math.Max(1, picture.Height / BlurShare);
        if (blurred == null || blurred.Width != width || blurred.Height != height)
        {
            ForgetBlur();
            (blurred, blurredAcross) = (new GpuTarget(width, height, 0), new GpuTarget(width, height, 0));
        }
        picture.CopyTo(blurred);
        Gl.Disable(Gl.DepthTest);
        Blur(blurred, blurredAcross!, reach with { Y = 0 });
        Blur(blurredAcross!, blurred, reach with { X = 0 });
        Gl.Enable(Gl.DepthTest);
        return blurred;
    }

    void Blur(GpuTarget from, GpuTarget into, Vector2 reach)
    {
        into.Bind();
        Gl.ActiveTexture(Gl.Texture0 + DrawnUnit);
        Gl.BindTexture(Gl.Texture2D, from.Texture);
        Gl.ActiveTexture(Gl.Texture0);
        blur.Use();
        blur.Set("spread", new Vector4(reach, 1f / into.Width, 1f / into.Height));
        CoverPicture(blur);
    }

    void ForgetBlur()
    {
        blurred?.Dispose();
        blurredAcross?.Dispose();
        blurred = blurredAcross = null;
    }
}
