using System.Numerics;
using System.Runtime.InteropServices;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering.Gpu;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// Every press and release of a mouse button, with its place. The window library keeps only each button's last state, and
/// so misses a touchpad's tap or a click within a slow frame. This reads along as the screen's messages come in.
/// </summary>
static unsafe class ButtonQueue
{
    const int ButtonPress = 4,
        ButtonRelease = 5;

    // A process has one window.
    static readonly Queue<InputEvent> waiting = [];
    static Vector2 turned;
    static delegate* unmanaged<nint, ButtonMessage*, nint, int> decode;

    [StructLayout(LayoutKind.Sequential)]
    struct ButtonMessage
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
            Button;
    }

    /// <summary>Begins to read along for the window just opened; false on a system where that cannot be done.</summary>
    public static bool Open()
    {
        waiting.Clear();
        nint display = Gl.Display;
        if (display == 0)
            return false;
        // One function decodes both kinds.
        decode = XESetWireToEvent(display, ButtonPress, &ReadAlong);
        _ = XESetWireToEvent(display, ButtonRelease, &ReadAlong);
        return true;
    }

    public static bool TryTake(out InputEvent input) => waiting.TryDequeue(out input);

    /// <summary>The steps of the wheel since the last call. Of these too the library keeps only a frame's last.</summary>
    public static Vector2 TakeWheel()
    {
        var steps = turned;
        turned = Vector2.Zero;
        return steps;
    }

    [UnmanagedCallersOnly]
    static int ReadAlong(nint display, ButtonMessage* message, nint bytes)
    {
        int isDecoded = decode(display, message, bytes);
        MouseButton? button = message->Button switch
        {
            1 => MouseButton.Left,
            2 => MouseButton.Middle,
            3 => MouseButton.Right,
            _ => null,
        };
        var kind = message->Type == ButtonPress ? InputEventKind.MouseDown : InputEventKind.MouseUp;
        if (isDecoded != 0 && button != null)
            waiting.Enqueue(new(kind, (int)button, new Vector2(message->X, message->Y)));
        if (isDecoded != 0 && message->Type == ButtonPress)
            turned += message->Button switch
            {
                4 => Vector2.UnitY,
                5 => -Vector2.UnitY,
                6 => Vector2.UnitX,
                7 => -Vector2.UnitX,
                _ => Vector2.Zero,
            };
        return isDecoded;
    }

    [DllImport("libX11.so.6")]
    static extern delegate* unmanaged<nint, ButtonMessage*, nint, int> XESetWireToEvent(
        nint display,
        int kind,
        delegate* unmanaged<nint, ButtonMessage*, nint, int> decode
    );
}
