using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>The atlas in the graphics card's memory.</summary>
sealed unsafe class PictureSheets : IDisposable
{
    readonly uint texture = Gl.NewTexture();
    int layers = -1;

    /// <param name="sharp">Keeps pictures clear that are seen from the side. Without a graphics card, this can take minutes for one frame.</param>
    public void Update(PictureAtlas atlas, bool sharp)
    {
        Gl.ActiveTexture(Gl.Texture0 + WorldPainter.PictureUnit);
        Gl.BindTexture(Gl.TextureArray, texture);
        if (atlas.Layers != layers)
        {
            layers = atlas.Layers;
            // Without any picture one clear dot does, so that things show their own colours.
            uint clear = 0;
            int side = layers == 0 ? 1 : PictureAtlas.Side;
            Gl.TexImage3D(Gl.TextureArray, 0, Gl.Rgba8, side, side, Math.Max(1, layers), 0, Gl.Rgba, Gl.Bytes, layers == 0 ? &clear : null);
            Gl.BlendPoints(Gl.TextureArray, Gl.LinearMipmapLinear);
            // Smaller copies would mix neighbours.
            Gl.TexParameter(Gl.TextureArray, Gl.MaxLevel, layers == 0 ? 0u : 3);
            Gl.TexParameter(Gl.TextureArray, Gl.Anisotropy, sharp ? 4u : 1u);
            atlas.ChangeAll();
        }
        if (!atlas.HasChanges)
            return;
        atlas.TakeChanges(Upload);
        Gl.GenerateMipmap(Gl.TextureArray);
    }

    static void Upload(int layer, SKBitmap sheet)
    {
        Gl.PixelStore(Gl.UnpackAlignment, 4);
        Gl.PixelStore(Gl.UnpackRowLength, 0);
        Gl.TexSubImage3D(Gl.TextureArray, 0, 0, 0, layer, PictureAtlas.Side, PictureAtlas.Side, 1, Gl.Rgba, Gl.Bytes, (void*)sheet.GetPixels());
    }

    public void Dispose() => Gl.DeleteTexture(texture);
}
