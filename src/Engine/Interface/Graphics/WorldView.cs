/*
 * Has a camera draw into a texture as large as this rectangle in pixels, and paints that texture
 * into the interface. Late in each frame the texture is remade if its size no longer fits, and a
 * redraw is asked for; Draw paints nothing until the version is above 0. The texture is owned here
 * and destroyed on a new size, another camera or disabling.
 */
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Shows what a camera sees, such as a dressed character beside a wardrobe. The camera draws for this alone.</summary>
public sealed class WorldView : RoundedGraphic
{
    Camera? camera;
    RenderTexture? picture;

    [Authored]
    public Camera? Camera
    {
        get => camera;
        set
        {
            // Comes first, since it detaches the camera still held. It also empties the picture,
            // so the next late frame makes one for the new camera.
            Release();
            camera = value;
        }
    }

    protected override void EachFrameLate()
    {
        if (!camera.Exists())
            return;
        float scale = Area.Canvas?.Scale ?? 1;
        int width = Math.Max(1, (int)(Area.Width * scale)),
            height = Math.Max(1, (int)(Area.Height * scale));
        if (picture == null || picture.Width != width || picture.Height != height)
        {
            Release();
            camera.Target = picture = new RenderTexture(width, height) { Fine = false };
        }
        Redraw();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        Release();
    }

    protected internal override void Draw(Painter painter)
    {
        if (picture is not { Version: > 0 })
            return;
        var rect = new SKRect(0, 0, painter.Size.X, painter.Size.Y);
        using var image = Host.Get<RenderWorld>().ImageOf(picture);
        painter.Canvas.Save();
        var (round, tight) = CornersOf(rect);
        if (round > 0)
            painter.Clip(rect, round, tight);
        painter.Image(image, new SKRect(0, 0, picture.Width, picture.Height), rect, Colour ?? SKColors.White);
        painter.Canvas.Restore();
    }

    void Release()
    {
        // A target that something else has set since then stays.
        if (camera.Exists() && camera.Target == picture)
            camera.Target = null;
        picture?.Destroy();
        picture = null;
    }
}
