using System.Runtime.CompilerServices;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Gpu;

/// <summary>The atlas in the graphics card's memory, with smaller copies of each sheet for what is far away.</summary>
sealed unsafe class PictureSheets : IDisposable
{
    // Still smaller ones would mix neighbours.
    const int Smallest = 3;

    // A further sheet has every picture painted again, so the second, which every town needs, is there from the start.
    const int Fewest = 2;

    readonly Action<int, SKRectI, SKSizeI, Action<SKCanvas>> upload;
    uint texture = Gl.NewTexture();
    int layers = -1;

    // Room for the largest picture so far. It can take milliseconds until one may write to new memory.
    byte[] room = [];

    // Kept from one picture to the next, which is nearly always another face of the same size.
    SKBitmap? painted;
    SKCanvas? canvas;

    public PictureSheets() => upload = Upload;

    /// <param name="sharp">Keeps pictures clear that are seen from the side. Without a graphics card, this can take minutes for one frame.</param>
    public void Update(PictureAtlas atlas, bool sharp)
    {
        Gl.ActiveTexture(Gl.Texture0 + WorldPainter.PictureUnit);
        Gl.BindTexture(Gl.TextureArray, texture);
        int needed = atlas.Layers == 0 ? 0 : Math.Max(Fewest, atlas.Layers);
        if (needed != layers)
        {
            layers = needed;
            // A texture that only changes its size keeps its old memory with some drivers.
            Gl.DeleteTexture(texture);
            Gl.BindTexture(Gl.TextureArray, texture = Gl.NewTexture());
            // Without any picture one clear dot does, so that things show their own colours.
            uint clear = 0;
            int side = layers == 0 ? 1 : PictureAtlas.Side;
            for (int level = 0; level <= (layers == 0 ? 0 : Smallest); level++)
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
            Gl.TexParameter(Gl.TextureArray, Gl.MaxLevel, layers == 0 ? 0u : Smallest);
            Gl.TexParameter(Gl.TextureArray, Gl.Anisotropy, sharp ? 4u : 1u);
            // What has no picture reads this corner.
            if (layers > 0)
                Upload(0, SKRectI.Create(PictureAtlas.gap, PictureAtlas.gap), SKSizeI.Empty, null);
            atlas.ChangeAll();
        }
        atlas.TakeChanges(upload);
    }

    /// <summary>Sends only what differs: a sheet is 16 megabytes, and a face on it a few hundred kilobytes.</summary>
    void Upload(int layer, SKRectI place, SKSizeI size, Action<SKCanvas>? paint)
    {
        if (canvas == null || painted?.Info.Size != place.Size)
            MakeCanvas(place.Size);
        canvas!.Clear();
        int whole = canvas.Save();
        canvas.Translate(PictureAtlas.gap, PictureAtlas.gap);
        canvas.ClipRect(SKRect.Create(size));
        paint?.Invoke(canvas);
        canvas.RestoreToCount(whole);
        uint* dots = (uint*)painted!.GetPixels();
        Gl.PixelStore(Gl.UnpackAlignment, 4);
        Gl.PixelStore(Gl.UnpackRowLength, 0);
        for (int level = 0; level <= Smallest; level++)
        {
            var (width, height) = (place.Width >> level, place.Height >> level);
            if (level > 0)
                Halve(new Span<uint>(dots, width * height * 4), width * 2, height * 2);
            Gl.TexSubImage3D(Gl.TextureArray, level, place.Left >> level, place.Top >> level, layer, width, height, 1, Gl.Rgba, Gl.Bytes, dots);
        }
    }

    /// <summary>Makes one dot of four, in the same place: what is written has been read.</summary>
    static void Halve(Span<uint> dots, int width, int height)
    {
        for (int y = 0, i = 0; y < height; y += 2)
        for (int x = y * width; x < y * width + width; x += 2, i++)
            dots[i] = MeanUp(MeanDown(dots[x], dots[x + 1]), MeanDown(dots[x + width], dots[x + width + 1]));

        // All four channels at once, rounded one way and then the other.
        static uint MeanDown(uint a, uint b) => (a & b) + (((a ^ b) & 0xFEFEFEFE) >> 1);
        static uint MeanUp(uint a, uint b) => (a | b) - (((a ^ b) & 0xFEFEFEFE) >> 1);
    }

    void MakeCanvas(SKSizeI size)
    {
        DropCanvas();
        var format = new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        if (room.Length < format.BytesSize)
            room = GC.AllocateUninitializedArray<byte>(format.BytesSize, pinned: true);
        painted = new SKBitmap();
        painted.InstallPixels(format, (nint)Unsafe.AsPointer(ref room[0]));
        canvas = new SKCanvas(painted);
    }

    void DropCanvas()
    {
        canvas?.Dispose();
        painted?.Dispose();
    }

    public void Dispose()
    {
        DropCanvas();
        Gl.DeleteTexture(texture);
    }
}
