using System.Runtime.InteropServices;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// Looks whether a window with OpenGL 3.3 can be had. The window library crashes where it cannot, so somebody must ask
/// before.
/// </summary>
sealed unsafe class ScreenProbe : IDisposable
{
    const string X11 = "libX11.so.6",
        Gl = "libGL.so.1";

    nint display;

    /// <summary>What is wrong, in one sentence; empty when nothing is.</summary>
    public string FindProblem()
    {
        if (!OperatingSystem.IsLinux())
            return "";
        string? name = Environment.GetEnvironmentVariable("DISPLAY");
        if (string.IsNullOrEmpty(name))
            return "Clipcaster needs a screen, and there is none here (DISPLAY is not set).";
        foreach (string library in (string[])[X11, Gl])
            if (!NativeLibrary.TryLoad(library, out _))
                return $"Clipcaster needs the system library {library}.";
        display = XOpenDisplay(null);
        if (display == 0)
            return $"Clipcaster cannot reach the screen {name}.";
        // By default the library ends the program when the screen refuses a request.
        nint before = XSetErrorHandler(&Ignore);
        bool works = HasOpenGl(display);
        XSync(display, 0);
        _ = XSetErrorHandler((delegate* unmanaged<nint, nint, int>)before);
        return works ? "" : "Clipcaster needs a graphics driver with OpenGL 3.3 or newer, and this screen offers none.";
    }

    /// <summary>Call it once the window is open. When the last client leaves, a virtual screen restarts and refuses connections meanwhile.</summary>
    public void Dispose()
    {
        if (display != 0)
            _ = XCloseDisplay(display);
        display = 0;
    }

    static bool HasOpenGl(nint display)
    {
        if (glXQueryExtension(display, null, null) == 0)
            return false;
        // Any true-colour surface for windows will do.
        int* wanted = stackalloc int[] { 0x8011, 1, 0x22, 0x8002, 0 };
        int count;
        nint* configs = glXChooseFBConfig(display, XDefaultScreen(display), wanted, &count);
        if (configs == null || count == 0)
            return false;
        var create = (delegate* unmanaged<nint, nint, nint, int, int*, nint>)glXGetProcAddressARB("glXCreateContextAttribsARB");
        int* version = stackalloc int[] { 0x2091, 3, 0x2092, 3, 0x9126, 1, 0 };
        nint context = create == null ? 0 : create(display, configs[0], 0, 1, version);
        XSync(display, 0);
        _ = XFree(configs);
        if (context == 0)
            return false;
        glXDestroyContext(display, context);
        return true;
    }

    [UnmanagedCallersOnly]
    static int Ignore(nint display, nint error) => 0;

    [DllImport(X11)]
    static extern nint XOpenDisplay(string? name);

    [DllImport(X11)]
    static extern int XCloseDisplay(nint display);

    [DllImport(X11)]
    static extern int XDefaultScreen(nint display);

    [DllImport(X11)]
    static extern int XSync(nint display, int discard);

    [DllImport(X11)]
    static extern int XFree(void* data);

    [DllImport(X11)]
    static extern nint XSetErrorHandler(delegate* unmanaged<nint, nint, int> handler);

    [DllImport(Gl)]
    static extern int glXQueryExtension(nint display, int* errorBase, int* eventBase);

    [DllImport(Gl)]
    static extern nint* glXChooseFBConfig(nint display, int screen, int* attributes, int* count);

    [DllImport(Gl)]
    static extern void* glXGetProcAddressARB(string name);

    [DllImport(Gl)]
    static extern void glXDestroyContext(nint display, nint context);
}
