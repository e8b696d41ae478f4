using System.Buffers;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>The atlas in the graphics card's memory, with smaller copies of each sheet for what is far away.</summary>
sealed unsafe class PictureSheets : IDisposable
{
    // Still smaller ones would mix neighbours.
    const int smallest = 3;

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
            for (int level = 0; level <= (layers == 0 ? 0 : smallest); level++)
                Gl.TexImage3D(
                    Gl.TextureArray,
                    level,
                    Gl.Rgba8,
                    side >> level,
                    side >> level,
                    Math.Max(1, layers),
                    0,
                    Gl.Rgba,
                    Gl.Bytes,
                    layers == 0 ? &clear : null
                );
            Gl.BlendPoints(Gl.TextureArray, Gl.LinearMipmapLinear);
            Gl.TexParameter(Gl.TextureArray, Gl.MaxLevel, layers == 0 ? 0u : smallest);
            Gl.TexParameter(Gl.TextureArray, Gl.Anisotropy, sharp ? 4u : 1u);
            atlas.ChangeAll();
        }
        atlas.TakeChanges(UploadInBands);
    }

    /// <summary>A copy of a whole sheet would stay in the pool of arrays for good.</summary>
    static void UploadInBands(int layer, SKBitmap sheet, SKRectI place)
    {
        const int rows = 200;
        for (int top = place.Top; top < place.Bottom; top += rows)
            Upload(layer, sheet, new SKRectI(place.Left, top, place.Right, Math.Min(place.Bottom, top + rows)));
    }

    /// <summary>Sends only what differs: a sheet is 16 megabytes, and a face on it a few hundred kilobytes.</summary>
    static void Upload(int layer, SKBitmap sheet, SKRectI place)
    {
        // Whole dots of the smallest copy, with the clear border around the picture.
        const int dot = 1 << smallest;
        int left = Math.Max(0, place.Left - PictureAtlas.gap) / dot * dot,
            top = Math.Max(0, place.Top - PictureAtlas.gap) / dot * dot,
            width = Math.Min(PictureAtlas.Side, (place.Right + PictureAtlas.gap + dot - 1) / dot * dot) - left,
            height = Math.Min(PictureAtlas.Side, (place.Bottom + PictureAtlas.gap + dot - 1) / dot * dot) - top;
        var all = new ReadOnlySpan<uint>((void*)sheet.GetPixels(), PictureAtlas.Side * PictureAtlas.Side);
        uint[] dots = ArrayPool<uint>.Shared.Rent(width * height);
        for (int row = 0; row < height; row++)
            all.Slice((top + row) * PictureAtlas.Side + left, width).CopyTo(dots.AsSpan(row * width));
        Gl.PixelStore(Gl.UnpackAlignment, 4);
        Gl.PixelStore(Gl.UnpackRowLength, 0);
        for (int level = 0; level <= smallest; level++)
        {
            if (level > 0)
                Halve(dots, width >> (level - 1), height >> (level - 1));
            fixed (uint* pixels = dots)
                Gl.TexSubImage3D(Gl.TextureArray, level, left >> level, top >> level, layer, width >> level, height >> level, 1, Gl.Rgba, Gl.Bytes, pixels);
        }
        ArrayPool<uint>.Shared.Return(dots);
    }

    /// <summary>Makes one dot of four, in the same place: what is written has been read.</summary>
    static void Halve(uint[] dots, int width, int height)
    {
        for (int y = 0, i = 0; y < height; y += 2)
        for (int x = y * width; x < y * width + width; x += 2, i++)
            dots[i] = MeanUp(MeanDown(dots[x], dots[x + 1]), MeanDown(dots[x + width], dots[x + width + 1]));

        // All four channels at once, rounded one way and then the other.
        static uint MeanDown(uint a, uint b) => (a & b) + (((a ^ b) & 0xFEFEFEFE) >> 1);
        static uint MeanUp(uint a, uint b) => (a | b) - (((a ^ b) & 0xFEFEFEFE) >> 1);
    }

    public void Dispose() => Gl.DeleteTexture(texture);
}
