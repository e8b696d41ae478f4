using System.Runtime.InteropServices;

namespace Clipcaster.Engine.Tests.Platform;

/// <summary>Does to the one window of the screen what the player's desktop does when its buttons are clicked.</summary>
static unsafe class WindowManager
{
    const string x11 = "libX11.so.6";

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

    public static void Close() =>
        Do(
            static (display, window) =>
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
            }
        );

    public static void Minimise() =>
        Do(
            static (display, window) =>
            {
                nuint state = XInternAtom(display, "WM_STATE", 0);
                long* minimised = stackalloc long[] { 3, 0 };
                _ = XChangeProperty(display, window, state, state, 32, 0, minimised, 2);
            }
        );

    static void Do(Action<nint, nuint> action)
    {
        nint display = XOpenDisplay(null);
        nuint root,
            parent;
        nuint* windows;
        uint count;
        _ = XQueryTree(display, XDefaultRootWindow(display), &root, &parent, &windows, &count);
        for (int i = 0; i < count; i++)
            action(display, windows[i]);
        _ = XSync(display, 0);
        _ = XCloseDisplay(display);
    }

    [DllImport(x11)]
    public static extern nint XOpenDisplay(string? name);

    [DllImport(x11)]
    public static extern int XCloseDisplay(nint display);

    [DllImport(x11)]
    static extern int XSync(nint display, int discard);

    [DllImport(x11)]
    static extern nuint XDefaultRootWindow(nint display);

    [DllImport(x11)]
    static extern nuint XInternAtom(nint display, string name, int onlyIfExists);

    [DllImport(x11)]
    static extern int XQueryTree(nint display, nuint window, nuint* root, nuint* parent, nuint** children, uint* count);

    [DllImport(x11)]
    static extern int XSendEvent(nint display, nuint window, int propagate, nint mask, Message* message);

    [DllImport(x11)]
    static extern int XChangeProperty(nint display, nuint window, nuint property, nuint type, int format, int mode, void* data, int count);
}
