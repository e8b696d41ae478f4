using System.Runtime.InteropServices;
using Clipcaster.Engine.Rendering.Gpu;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// Has the desktop choose the screen on which the window opens, and show it in full screen: over its panels, but not over the program that
/// the player goes to. The window library would always open it on the first screen. Of its two ways to full screen, one keeps the window
/// above all others, and on some desktops it never gets its frame back; the other changes the screen's resolution.
/// </summary>
static unsafe class DesktopWindow
{
    const string X11 = "libX11.so.6";

    const int PropertyNotify = 28,
        ClientMessage = 33;

    /// <summary>The property that says how small a window may be. The library's hidden window has none.</summary>
    const nint SizeLimits = 40;

    // A process has one window.
    static nint window;
    static bool isOn,
        hasNews;
    static delegate* unmanaged<nint, PropertyMessage*, nint, int> decode;

    [StructLayout(LayoutKind.Sequential)]
    struct PropertyMessage
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nint Window,
            Property;
    }

    /// <summary>Begins to read along for the window just opened. Which one that is shows when its least size is set.</summary>
    public static void Open()
    {
        (window, isOn, hasNews) = (0, false, false);
        if (Gl.Display is not 0 and var display)
            decode = XESetWireToEvent(display, PropertyNotify, &ReadAlong);
    }

    /// <summary>Takes back the place that the library has asked for. Call it before the window shows.</summary>
    public static void ForgetPlace()
    {
        const nint HasPlace = 4;
        // The first number tells which of the others count.
        nint* hints = stackalloc nint[10];
        nint known;
        if (window == 0 || XGetWMNormalHints(Gl.Display, window, hints, &known) == 0)
            return;
        hints[0] &= ~HasPlace;
        XSetWMNormalHints(Gl.Display, window, hints);
    }

    /// <summary>Asks the desktop to begin or end full screen; false where none offers that.</summary>
    public static bool AskFullScreen(bool isFull)
    {
        nint display = Gl.Display;
        if (window == 0 || !Lists(XDefaultRootWindow(display), "_NET_SUPPORTED"))
            return false;
        nint* message = stackalloc nint[24];
        new Span<nint>(message, 24).Clear();
        (message[0], message[4], message[5], message[6]) = (ClientMessage, window, Atom("_NET_WM_STATE"), 32);
        (message[7], message[8], message[10]) = (isFull ? 1 : 0, Atom("_NET_WM_STATE_FULLSCREEN"), 1);
        // To the program that manages all windows.
        const nint SubstructureMasks = 3 << 19;
        return XSendEvent(display, XDefaultRootWindow(display), 0, SubstructureMasks, message) != 0;
    }

    /// <summary>Whether the desktop has begun or ended full screen since the last call, asked or by itself; null when neither.</summary>
    public static bool? TakeFullScreenChange()
    {
        if (!hasNews)
            return null;
        hasNews = false;
        bool was = isOn;
        isOn = Lists(window, "_NET_WM_STATE");
        return isOn == was ? null : isOn;
    }

    /// <summary>Whether full screen is in a window's list.</summary>
    static bool Lists(nint window, string list)
    {
        nint type,
            count,
            rest;
        int bits;
        nint* atoms;
        const nint AtomType = 4;
        _ = XGetWindowProperty(Gl.Display, window, Atom(list), 0, 1024, 0, AtomType, &type, &bits, &count, &rest, &atoms);
        bool isThere = new Span<nint>(atoms, (int)count).Contains(Atom("_NET_WM_STATE_FULLSCREEN"));
        _ = XFree(atoms);
        return isThere;
    }

    static nint Atom(string name) => XInternAtom(Gl.Display, name, 0);

    [UnmanagedCallersOnly]
    static int ReadAlong(nint display, PropertyMessage* message, nint bytes)
    {
        int isDecoded = decode(display, message, bytes);
        if (message->Property == SizeLimits)
            window = message->Window;
        // The screen can be asked about it only after the message is read.
        hasNews |= message->Window == window;
        return isDecoded;
    }

    [DllImport(X11)]
    static extern nint XDefaultRootWindow(nint display);

    [DllImport(X11)]
    static extern int XFree(void* data);

    [DllImport(X11)]
    static extern int XGetWindowProperty(
        nint display,
        nint window,
        nint property,
        nint start,
        nint length,
        int delete,
        nint wantedType,
        nint* type,
        int* bits,
        nint* count,
        nint* rest,
        nint** data
    );

    [DllImport(X11)]
    static extern int XGetWMNormalHints(nint display, nint window, nint* hints, nint* known);

    [DllImport(X11)]
    static extern void XSetWMNormalHints(nint display, nint window, nint* hints);

    [DllImport(X11, BestFitMapping = false)]
    static extern nint XInternAtom(nint display, [MarshalAs(UnmanagedType.LPUTF8Str)] string name, int onlyIfExists);

    [DllImport(X11)]
    static extern int XSendEvent(nint display, nint window, int propagate, nint mask, nint* message);

    [DllImport(X11)]
    static extern delegate* unmanaged<nint, PropertyMessage*, nint, int> XESetWireToEvent(
        nint display,
        int kind,
        delegate* unmanaged<nint, PropertyMessage*, nint, int> decode
    );
}
