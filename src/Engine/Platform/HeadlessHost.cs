using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// Plays a game without window, sound or graphics card, one frame at a time, and does with it what a player does.
/// </summary>
public class HeadlessHost(GameFolders? folders = null, int? seed = null) : GameHost(folders, seed)
{
    /// <summary>Length of a frame that an operation plays.</summary>
    public float FrameTime { get; set; } = 1f / 60;

    /// <summary>Stands in for the 3D world in pictures.</summary>
    public SKColor Background { get; set; } = new(0xFFD8B99C);

    public void Frames(int count)
    {
        for (int i = 0; i < count; i++)
            Step(FrameTime);
    }

    public void Seconds(float seconds) => Frames((int)MathF.Ceiling(seconds / FrameTime));

    /// <summary>Clicks what shows this text, or the object of this name.</summary>
    public void Click(string textOrName, MouseButton button = MouseButton.Left) => Click(Get<InterfaceStage>().Find(textOrName), button);

    public void Click(Area area, MouseButton button = MouseButton.Left)
    {
        Point(area);
        Input.MouseDown(button);
        Frames(2);
        Input.MouseUp(button);
        Frames(2);
    }

    /// <summary>Moves the pointer onto something.</summary>
    public void Point(string textOrName) => Point(Get<InterfaceStage>().Find(textOrName));

    public void Point(Area area)
    {
        var place = area.Centre * Get<InterfaceStage>().Scale;
        // A mouse that already lies there is only in use again once it has moved a little.
        Input.MoveMouse(place + new Vector2(10, 0));
        Input.MoveMouse(place);
        Frames(1);
    }

    /// <summary>Drags from the middle of something, by canvas units.</summary>
    public void Drag(string textOrName, Vector2 by)
    {
        var area = Get<InterfaceStage>().Find(textOrName);
        float scale = Get<InterfaceStage>().Scale;
        var from = area.Centre * scale;
        Point(area);
        Input.MouseDown();
        for (int i = 1; i <= 8; i++)
        {
            Input.MoveMouse(from + by * scale * i / 8);
            Frames(1);
        }
        Input.MouseUp();
        Frames(2);
    }

    public void Press(Key key)
    {
        Input.KeyDown(key);
        Frames(1);
        Input.KeyUp(key);
        Frames(1);
    }

    public void Press(GamepadButton button)
    {
        Input.ButtonDown(button);
        Frames(1);
        Input.ButtonUp(button);
        Frames(1);
    }

    public void Type(string text)
    {
        Input.Type(text);
        Frames(1);
    }

    /// <summary>Saves what the window would show, in any size.</summary>
    public void SavePicture(string path, int width = 0, int height = 0)
    {
        var (oldWidth, oldHeight) = (Device.Width, Device.Height);
        if (width > 0 && height > 0)
            (Device.Width, Device.Height) = (width, height);
        using (var picture = TakePicture())
            picture.Save(path);
        (Device.Width, Device.Height) = (oldWidth, oldHeight);
    }

    public override SKBitmap TakePicture()
    {
        var picture = new SKBitmap(new SKImageInfo(Device.Width, Device.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(picture);
        canvas.Clear(Background);
        Get<InterfaceStage>().Draw(canvas);
        return picture;
    }
}
