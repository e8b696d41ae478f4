using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Audio;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Interface.Drawing;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Gpu;
using Raylib_cs;
using SkiaSharp;

namespace Clipcaster.Engine.Platform;

/// <summary>Plays a game in a window: devices in, then the frame, its world and the interface over it.</summary>
public sealed class WindowHost : GameHost
{
    const int Width = 1280,
        Height = 720;

    /// <summary>Seconds behind a cover by which a new place stands, and the pause of tidying memory is not seen.</summary>
    const float TidyAfter = 0.65f;

    /// <summary>Seconds from a call for silence until there is some.</summary>
    const float HushTakes = 0.13f;

    /// <summary>The interface may keep pictures for later use that take as much memory as so many windows.</summary>
    const int CachedWindows = 6;

    /// <summary>Asking the system which screen the window is on takes longer than other questions.</summary>
    const int FramesOnScreen = 60;

    /// <summary>Seconds that pass in a picture of the game at rest; speeds are reckoned from them, so there must be some.</summary>
    const float StillFrame = 0.001f;

    /// <summary>While the machine sleeps, some drivers lose what was drawn.</summary>
    static readonly TimeSpan LongRest = TimeSpan.FromSeconds(2);

    readonly WindowInput devices;
    readonly WorldPainter painter;
    readonly GRContext gpu;
    readonly OpeningPicture? opening;
    SKSurface? surface;
    float lastFrame;
    double frameEnded = Raylib.GetTime();
    bool wasFocused = true;
    bool wasFullScreen;
    float coveredFor;
    bool isTidy;
    bool hasShown,
        interfaceIsCold = true,
        isPreparing = true;

    /// <summary>As <see cref="FindScreen"/> answered last.</summary>
    (int Number, int Rate) screen;

    WindowHost(GameFolders? folders, int? seed, OpeningPicture? opening)
        : base(folders, seed)
    {
        this.opening = opening;
        devices = new WindowInput(Input);
        painter = new WorldPainter(this);
        Get<RenderWorld>().Painter = painter;
        Get<RenderWorld>().Interface = gpu = GRContext.CreateGl(GRGlInterface.Create());
        Device.Clipboard = new WindowClipboard();
        (Device.Graphics, Device.GraphicsVersion, Device.GraphicsMemory) = (Gl.Text(Gl.Renderer), Gl.Text(Gl.Version), Gl.ReadMemory());
        // Without a graphics card the processor draws; the cheapest picture keeps the game fluent.
        if (Device.Graphics.Contains("llvmpipe") || Device.Graphics.Contains("softpipe"))
            Device.Quality = Device.UsualQuality = 0;
        On(FramePhase.Draw, DrawInterface);
        Get<AudioMixer>().Open();
        Measure();
    }

    /// <summary>Draws pictures that are taken anew and finely where the game itself runs in a cheap quality; for films.</summary>
    public bool FinePictures { get; set; }

    /// <summary>Asked when the player closes the window. A game that answers no shows the player why.</summary>
    public Func<bool> MayClose { get; set; } = static () => true;

    /// <summary>Answers the number of the window's screen and how many pictures that shows in a second, or 0 where it does not tell.</summary>
    public Func<(int Number, int Rate)> FindScreen { get; set; } =
        static () =>
        {
            int number = Raylib.GetCurrentMonitor();
            return (number, Raylib.GetMonitorRefreshRate(number));
        };

    /// <summary>Waits for so many seconds after a frame that was quicker than the screen.</summary>
    public Action<double> WaitFor { get; set; } = Raylib.WaitTime;

    /// <summary>Opens the window, or answers in one sentence why there can be none.</summary>
    /// <param name="sign">Shows at once, until the game has a camera or a canvas.</param>
    public static WindowHost? Open(string title, out string problem, GameFolders? folders = null, int? seed = null, OpeningSign? sign = null)
    {
        ContentLibrary.ReadAhead((folders ??= GameFolders.Default()).Content);
        Fonts.ReadAhead();
        using var probe = new ScreenProbe();
        problem = SystemLibraries.FindProblem() is { Length: > 0 } missing ? missing : probe.FindProblem();
        if (problem != "")
            return null;
        Raylib.SetTraceLogLevel(TraceLogLevel.None);
        // Without this flag the library sleeps while minimised, and does not notice a request to close.
        Raylib.SetConfigFlags(ConfigFlags.ResizableWindow | ConfigFlags.VSyncHint | ConfigFlags.HiddenWindow | ConfigFlags.AlwaysRunWindow);
        Raylib.InitWindow(Width, Height, title);
        if (!Raylib.IsWindowReady())
        {
            problem = "Clipcaster could not open its window.";
            return null;
        }
        DesktopWindow.Open();
        // Escape belongs to the game.
        Raylib.SetExitKey(KeyboardKey.Null);
        Raylib.SetWindowMinSize(640, 360);
        FitScreen();
        // The library has asked for the middle of the first screen. Among several, the desktop knows the one that the player is at.
        if (Raylib.GetMonitorCount() > 1)
            DesktopWindow.ForgetPlace();
        // It shows with its size settled: some desktops take one that appears as large as the screen for one in full screen.
        Raylib.ClearWindowState(ConfigFlags.HiddenWindow);
        var opening = sign == null ? null : OpeningPicture.Show(sign);
        var host = new WindowHost(folders, seed, opening) { Clock = { Stopwatch = Raylib.GetTime } };
        // The opening picture asked the window for news, and the first frame forgets what that told.
        if (Raylib.WindowShouldClose())
            host.Device.Quit();
        return host;
    }

    /// <summary>Has the desktop show a picture for the window.</summary>
    public static unsafe void SetIcon(SKImage picture)
    {
        using var pixels = new SKBitmap(new SKImageInfo(picture.Width, picture.Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        picture.ReadPixels(pixels.Info, pixels.GetPixels());
        Raylib.SetWindowIcon(
            new Image
            {
                Data = (void*)pixels.GetPixels(),
                Width = pixels.Width,
                Height = pixels.Height,
                Mipmaps = 1,
                Format = PixelFormat.UncompressedR8G8B8A8,
            }
        );
    }

    /// <summary>Plays until the player closes the window or the game asks to end.</summary>
    public void Run()
    {
        while (PlayFrame()) { }
        Scenes.TellQuitting();
    }

    /// <summary>Plays one frame of real time, or rests while the player is elsewhere; false once the game should end.</summary>
    public bool PlayFrame()
    {
        if (Raylib.IsWindowMinimized() || !(Raylib.IsWindowFocused() || Device.ClosingSince != null))
            Rest();
        else
        {
            // Long frames and rests count less for the game than on the wall.
            var now = DateTime.UtcNow;
            if (now - Clock.UtcNow > LongRest)
                ForgetPictures();
            Clock.SetUtcNow(now);
            // Shaders that are compiled take their time once, and many systems slow down a window that is not used.
            if (!isPreparing && wasFocused)
                Get<PictureSteps>().Follow(lastFrame);
            PlayFrame(lastFrame);
        }
        return !Device.QuitRequested;
    }

    /// <summary>Plays one frame that lasts this long for the game, however long drawing takes.</summary>
    public void PlayFrame(float seconds)
    {
        FollowWindow();
        devices.Take();
        Raylib.BeginDrawing();
        Step(seconds);
        EndFrame();
        Listen();
        TidyBehindCover();
        // One shader after each picture, so that none is compiled in the middle of play. The game's own first picture comes before.
        if (hasShown)
            isPreparing = painter.WarmUp() || interfaceIsCold;
    }

    /// <summary>The library's own way to end a frame would also leave a picture in the working folder whenever F12 is pressed.</summary>
    void EndFrame()
    {
        Rlgl.DrawRenderBatchActive();
        Raylib.SwapScreenBuffer();
        // Mostly the driver waits for the screen's own rhythm. Where it does not, this holds about the same rate.
        if (Device.TargetFrameRate > 0 && frameEnded + 1 / (Device.TargetFrameRate * 1.03) - Raylib.GetTime() is > 0 and var early)
            WaitFor(early);
        double now = Raylib.GetTime();
        (lastFrame, frameEnded) = ((float)(now - frameEnded), now);
        Raylib.PollInputEvents();
    }

    /// <summary>That stops every thread of the runtime, the sound's too, so the sound falls silent first.</summary>
    void TidyBehindCover()
    {
        coveredFor = Get<RenderWorld>().IsCovered ? coveredFor + Clock.RealDelta : 0;
        isTidy &= coveredFor > 0;
        var mixer = Get<AudioMixer>();
        mixer.IsHushed = mixer.HasDevice && !isTidy && coveredFor >= TidyAfter - HushTakes;
        if (isTidy || coveredFor < TidyAfter || (mixer.HasDevice && !mixer.IsSilent))
            return;
        gpu.PurgeUnlockedResources(scratchResourcesOnly: true);
        // Pictures that the interface library has unpacked, though the graphics card holds them by now.
        SKGraphics.PurgeResourceCache();
        painter.GiveBackMemory();
        Assets.ForgetFiles();
        SpareMemory.GiveBack();
        (isTidy, mixer.IsHushed) = (true, false);
    }

    /// <summary>The window's picture as the player sees it.</summary>
    public override SKBitmap TakePicture()
    {
        if (FinePictures && Device.Quality < 2)
        {
            int played = Device.Quality;
            Device.Quality = 2;
            painter.Draw(Get<RenderWorld>(), Get<RenderWorld>().MainCamera, null);
            DrawInterface();
            Device.Quality = played;
        }
        var picture = new SKBitmap(new SKImageInfo(Device.Width, Device.Height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        Gl.BindFramebuffer(Gl.Framebuffer, 0);
        GpuTarget.ReadFrame(picture);
        return picture;
    }

    public override void Dispose()
    {
        base.Dispose();
        surface?.Dispose();
        gpu.Dispose();
        Raylib.CloseWindow();
    }

    /// <summary>Scales the window up on screens with a high pixel density, and keeps its title bar within small ones.</summary>
    static void FitScreen()
    {
        const float MostOfScreen = 0.875f;
        int monitor = Raylib.GetCurrentMonitor();
        var screen = new Vector2(Raylib.GetMonitorWidth(monitor), Raylib.GetMonitorHeight(monitor));
        float scale = Math.Min(Raylib.GetWindowScaleDPI().X, MostOfScreen * Math.Min(screen.X / Width, screen.Y / Height));
        if (scale < 1)
            Raylib.MaximizeWindow();
        if (scale <= 1)
            return;
        var size = new Vector2(Width, Height) * scale;
        var place = Raylib.GetMonitorPosition(monitor) + (screen - size) / 2;
        Raylib.SetWindowSize((int)size.X, (int)size.Y);
        Raylib.SetWindowPosition((int)place.X, (int)place.Y);
    }

    void ForgetPictures()
    {
        Get<InterfaceStage>().ForgetPictures();
        painter.ForgetPictures();
    }

    void Rest()
    {
        Thread.Sleep(20);
        Raylib.PollInputEvents();
        Listen();
        bool wasHere = wasFocused;
        // Focus is read after the keys, so that keys pressed just before a change are not lost.
        FollowFocus();
        // Beside another window it is still seen: it shows what the game hides from whoever looks away, and may have changed its size.
        if (!Raylib.IsWindowMinimized() && (wasHere != wasFocused || Device.Width != Raylib.GetRenderWidth() || Device.Height != Raylib.GetRenderHeight()))
            PlayFrame(StillFrame);
    }

    void Listen()
    {
        devices.Listen();
        // A request to close is forgotten when the window is asked for news again.
        if (!Raylib.WindowShouldClose())
            return;
        if (MayClose())
        {
            Device.Quit();
            return;
        }
        Device.ClosingSince ??= Clock.RealTime;
        if (Raylib.IsWindowMinimized())
            Raylib.RestoreWindow();
        // It may lie below the window of somebody who closes it from a task bar.
        Raylib.SetWindowFocused();
    }

    void FollowWindow()
    {
        FollowFullScreen();
        if (Device.Width != Raylib.GetRenderWidth() || Device.Height != Raylib.GetRenderHeight())
            Measure();
        if (Clock.Frame % FramesOnScreen == 0)
        {
            FollowScreen();
            var input = Get<InputSystem>();
            if (KeyLetters.Follow(input.Keyboard))
                input.Announce(input.Keyboard, DeviceChange.Relabelled);
        }
        if (Device.CursorVisible == Raylib.IsCursorHidden())
        {
            if (Device.CursorVisible)
                Raylib.ShowCursor();
            else
                Raylib.HideCursor();
        }
        FollowFocus();
    }

    /// <summary>The player switches by key, in the game's settings or by the desktop's own means.</summary>
    void FollowFullScreen()
    {
        if (DesktopWindow.TakeFullScreenChange() is { } isFull)
            wasFullScreen = Device.FullScreen = isFull;
        if (devices.TakePress(KeyboardKey.F11))
            Device.FullScreen = !Device.FullScreen;
        // Some desktops would put the game over the window that the player is at.
        if (Device.FullScreen == wasFullScreen || !Raylib.IsWindowFocused())
            return;
        wasFullScreen = Device.FullScreen;
        if (!DesktopWindow.AskFullScreen(wasFullScreen))
            Raylib.ToggleBorderlessWindowed();
    }

    /// <summary>The window may have been moved to another screen, or the screen set to another rate.</summary>
    void FollowScreen()
    {
        var now = FindScreen();
        if (now.Rate > 0 && screen != now)
            (screen, Device.TargetFrameRate) = (now, now.Rate);
    }

    void FollowFocus()
    {
        if (wasFocused != Raylib.IsWindowFocused())
        {
            wasFocused = !wasFocused;
            Scenes.TellFocus(wasFocused);
        }
    }

    void Measure()
    {
        Device.Width = Math.Max(1, Raylib.GetRenderWidth());
        Device.Height = Math.Max(1, Raylib.GetRenderHeight());
        surface?.Dispose();
        gpu.ResetContext();
        gpu.SetResourceCacheLimit(4L * CachedWindows * Math.Max(Width * Height, Device.Width * Device.Height));
        using var target = new GRBackendRenderTarget(Device.Width, Device.Height, 0, 8, new GRGlFramebufferInfo(0, Gl.Rgba8));
        surface = SKSurface.Create(gpu, target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
    }

    void DrawInterface()
    {
        // A second look at the devices: a press of a pad's button within one slow frame would otherwise be lost.
        Raylib.PollInputEvents();
        Listen();
        var stage = Get<InterfaceStage>();
        bool isFirst = !hasShown;
        hasShown |= stage.HasCanvases || Get<RenderWorld>().MainCamera != null;
        if (!hasShown)
            opening?.Draw(Device.Width, Device.Height);
        else if (isFirst)
            opening?.Dispose();
        if (surface == null || !stage.HasCanvases)
            return;
        gpu.ResetContext();
        // The first picture comes before any preparation.
        if (interfaceIsCold && !isFirst)
            interfaceIsCold = stage.WarmUp(surface.Canvas, gpu);
        stage.Draw(surface.Canvas, gpu);
        surface.Flush();
        gpu.Flush();
    }
}
