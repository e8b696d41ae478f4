using System.Runtime.InteropServices;
using System.Text;

namespace Clipcaster.Engine.Tests.Platform;

/// <summary>Does to the one window of the screen what the player's desktop does when its buttons are clicked, or mouse and keys are used.</summary>
static unsafe class WindowManager
{
    const string X11 = "libX11.so.6";

    [StructLayout(LayoutKind.Sequential)]
    struct Message
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window;
        public nuint Kind;
        public int Format;
        public fixed long Data[5];

        // The server reads as much as its largest event needs.
        public fixed long Rest[12];
    }

    /// <summary>The message of a key or a mouse button, as large as the other.</summary>
    [StructLayout(LayoutKind.Sequential, Size = 192)]
    struct PressMessage
    {
        public int Type;
        public nuint Serial;
        public int IsSent;
        public nint Display;
        public nuint Window,
            Root,
            Child,
            Time;
        public int X,
            Y,
            RootX,
            RootY;
        public uint Modifiers,
            Code;
    }

    static nuint time;

    /// <summary>Presses and lets go at once. Button 1 is the left one, 3 the right.</summary>
    public static void Click(uint button, int x, int y) => Do((display, window) => Tap(display, window, 4, button, x, y));

    public static void Point(int x, int y) => Do((display, window) => Send(display, window, 6, 0, x, y));

    /// <summary>Presses and lets go each key at once. They have the screen's names, such as "a" and "Return".</summary>
    public static void Type(params string[] keys) =>
        Do(
            (display, window) =>
            {
                foreach (string key in keys)
                    Tap(display, window, 2, XKeysymToKeycode(display, XStringToKeysym(key)), 0, 0);
            }
        );

    /// <summary>Presses a key and keeps it down.</summary>
    public static void Hold(string key) => Do((display, window) => Send(display, window, 2, XKeysymToKeycode(display, XStringToKeysym(key)), 0, 0));

    public static void Close() => Do(Close);

    /// <summary>
    /// Closes the window that the caller opens next, as soon as it is there. The answered thread ends once the window has
    /// the message; the screen must stay until then.
    /// </summary>
    public static Thread CloseWhenItAppears()
    {
        // Opened at once and kept, since the screen ends with its last visitor.
        nint display = XOpenDisplay(null);
        var closing = new Thread(() =>
        {
            nuint window;
            uint count;
            // The library's hidden window comes first.
            do window = FindTopmost(display, out count);
            while (count < 2);
            Close(display, window);
            _ = XCloseDisplay(display);
        })
        {
            IsBackground = true,
        };
        closing.Start();
        return closing;
    }

    public static void Minimise() =>
        Do(
            static (display, window) =>
            {
                nuint state = XInternAtom(display, "WM_STATE", 0);
                long* minimised = stackalloc long[] { 3, 0 };
                _ = XChangeProperty(display, window, state, state, 32, 0, minimised, 2);
            }
        );

    /// <summary>The player goes to another window, or comes back.</summary>
    public static void Focus(bool window) => Do((display, ours) => _ = XSetInputFocus(display, window ? ours : 0, 0, 0));

    /// <summary>
    /// Says how many pixels an inch has, as a desktop does from its settings. To be disposed of after the window: a screen
    /// forgets it with its last visitor.
    /// </summary>
    public static IDisposable SetDotsPerInch(int dots)
    {
        nint display = XOpenDisplay(null);
        byte[] text = Encoding.ASCII.GetBytes($"Xft.dpi:\t{dots}\n");
        fixed (byte* data = text)
            _ = XChangeProperty(display, XDefaultRootWindow(display), 23, 31, 8, 0, data, text.Length);
        _ = XSync(display, 0);
        return new Visit(display);
    }

    /// <summary>Offers windows full screen, hears what they ask, and leaves it to the test whether they get it.</summary>
    public sealed class Desktop : IDisposable
    {
        readonly nint display = XOpenDisplay(null);
        readonly nuint fullScreen;

        public Desktop()
        {
            fullScreen = XInternAtom(display, "_NET_WM_STATE_FULLSCREEN", 0);
            const nint SubstructureNotify = 1 << 19;
            _ = XSelectInput(display, XDefaultRootWindow(display), SubstructureNotify);
            List(XDefaultRootWindow(display), "_NET_SUPPORTED", true);
        }

        /// <summary>Whether the window has asked for full screen or for its end; null when for neither.</summary>
        public bool? TakeRequest()
        {
            const int ClientMessage = 33;
            Message message;
            bool isThere = XCheckTypedEvent(display, ClientMessage, &message) != 0;
            return isThere && message.Data[1] == (long)fullScreen ? message.Data[0] == 1 : null;
        }

        public void SetFullScreen(bool isFull) => List(FindTopmost(display, out _), "_NET_WM_STATE", isFull);

        public void Dispose() => _ = XCloseDisplay(display);

        void List(nuint window, string list, bool hasFullScreen)
        {
            nuint listed = fullScreen;
            _ = XChangeProperty(display, window, XInternAtom(display, list, 0), 4, 32, 0, &listed, hasFullScreen ? 1 : 0);
            _ = XSync(display, 0);
        }
    }

    sealed class Visit(nint display) : IDisposable
    {
        public void Dispose() => _ = XCloseDisplay(display);
    }

    static void Tap(nint display, nuint window, int pressType, uint code, int x, int y)
    {
        Send(display, window, pressType, code, x, y);
        Send(display, window, pressType + 1, code, x, y);
    }

    static void Send(nint display, nuint window, int type, uint code, int x, int y)
    {
        // A key that comes back sooner is taken for one that repeats.
        time += 50;
        var message = new PressMessage
        {
            Type = type,
            Window = window,
            Time = time,
            X = x,
            Y = y,
            Code = code,
        };
        _ = XSendEvent(display, window, 0, 0, &message);
    }

    static void Close(nint display, nuint window)
    {
        var message = new Message
        {
            Type = 33,
            Window = window,
            Kind = XInternAtom(display, "WM_PROTOCOLS", 0),
            Format = 32,
        };
        message.Data[0] = (long)XInternAtom(display, "WM_DELETE_WINDOW", 0);
        _ = XSendEvent(display, window, 0, 0, &message);
        _ = XSync(display, 0);
    }

    static void Do(Action<nint, nuint> action)
    {
        nint display = XOpenDisplay(null);
        // The library keeps a hidden one of its own below.
        action(display, FindTopmost(display, out _));
        _ = XSync(display, 0);
        _ = XCloseDisplay(display);
    }

    static nuint FindTopmost(nint display, out uint count)
    {
        nuint root,
            parent;
        nuint* windows;
        fixed (uint* number = &count)
            _ = XQueryTree(display, XDefaultRootWindow(display), &root, &parent, &windows, number);
        return count > 0 ? windows[count - 1] : 0;
    }

    [DllImport(X11)]
    public static extern nint XOpenDisplay(string? name);

    [DllImport(X11)]
    public static extern int XCloseDisplay(nint display);

    [DllImport(X11)]
    static extern int XSync(nint display, int discard);

    [DllImport(X11)]
    static extern nuint XDefaultRootWindow(nint display);

    [DllImport(X11)]
    static extern nuint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport(X11)]
    static extern int XQueryTree(nint display, nuint window, nuint* root, nuint* parent, nuint** children, uint* count);

    [DllImport(X11)]
    static extern int XSetInputFocus(nint display, nuint window, int revertTo, nuint time);

    [DllImport(X11)]
    static extern int XSendEvent(nint display, nuint window, int propagate, nint mask, void* message);

    [DllImport(X11)]
    static extern int XSelectInput(nint display, nuint window, nint mask);

    [DllImport(X11)]
    static extern int XCheckTypedEvent(nint display, int type, void* message);

    [DllImport(X11)]
    static extern nuint XStringToKeysym(string name);

    [DllImport(X11)]
    static extern byte XKeysymToKeycode(nint display, nuint symbol);

    [DllImport(X11)]
    static extern int XChangeProperty(nint display, nuint window, nuint property, nuint type, int format, int mode, void* data, int count);
}
