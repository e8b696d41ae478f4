using System.Numerics;
using Clipcaster.Engine.Input;
using Raylib_cs;
using MouseButton = Clipcaster.Engine.Input.MouseButton;

namespace Clipcaster.Engine.Platform;

/// <summary>
/// Collects what the window's devices did. It may listen several times a frame; the game gets everything at the start
/// of its next one.
/// </summary>
sealed class WindowInput(InputFeed feed)
{
    const int pads = 4;

    readonly List<InputEvent> heard = [];
    readonly HashSet<KeyboardKey> held = [];
    readonly HashSet<KeyboardKey> pressed = [];
    readonly bool[] connected = new bool[pads];
    readonly float[,] axes = new float[pads, 6];
    readonly bool[,] buttons = new bool[pads, 18];
    readonly bool[] mouse = new bool[3];
    Vector2 pointer = new(-1);

    /// <summary>Whether the key went down since the last frame.</summary>
    public bool WasPressed(KeyboardKey key) => pressed.Contains(key);

    /// <summary>Hands everything heard to the game.</summary>
    public void Take()
    {
        foreach (var input in heard)
            feed.Add(input);
        heard.Clear();
        pressed.Clear();
    }

    public void Listen()
    {
        HearMouse();
        HearKeys();
        for (int pad = 0; pad < pads; pad++)
            HearPad(pad);
    }

    void HearKeys()
    {
        // The queue keeps presses that are over already; asking for a key's state misses them.
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            var key = (KeyboardKey)code;
            pressed.Add(key);
            Hear(InputEventKind.KeyDown, code);
            if (Raylib.IsKeyDown(key))
                held.Add(key);
            else
                Hear(InputEventKind.KeyUp, code);
        }
        for (int character = Raylib.GetCharPressed(); character != 0; character = Raylib.GetCharPressed())
            Hear(InputEventKind.Text, character);
        if (held.Count > 0)
            held.RemoveWhere(HearRelease);
    }

    bool HearRelease(KeyboardKey key)
    {
        if (Raylib.IsKeyDown(key))
            return false;
        Hear(InputEventKind.KeyUp, (int)key);
        return true;
    }

    void HearMouse()
    {
        var now = Raylib.GetMousePosition();
        if (now != pointer)
        {
            pointer = now;
            Hear(InputEventKind.MouseMove, 0);
        }
        for (int button = 0; button < mouse.Length; button++)
        {
            bool down = Raylib.IsMouseButtonDown((Raylib_cs.MouseButton)button);
            if (down == mouse[button])
                continue;
            mouse[button] = down;
            Hear(down ? InputEventKind.MouseDown : InputEventKind.MouseUp, (int)(MouseButton)button);
        }
        var wheel = Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            heard.Add(new(InputEventKind.Wheel, 0, wheel, wheel.Y));
    }

    void HearPad(int pad)
    {
        bool there = Raylib.IsGamepadAvailable(pad);
        if (there != connected[pad])
        {
            connected[pad] = there;
            if (there)
                feed.GamepadNames[pad] = Name(pad);
            // Another one tells anew where its triggers rest.
            for (int axis = 0; axis < 6; axis++)
                axes[pad, axis] = 0;
            heard.Add(new(there ? InputEventKind.GamepadConnected : InputEventKind.GamepadRemoved, 0, pointer, Device: pad));
        }
        if (!there)
            return;
        for (int button = 1; button < 18; button++)
        {
            bool down = Raylib.IsGamepadButtonDown(pad, (Raylib_cs.GamepadButton)button);
            if (down == buttons[pad, button])
                continue;
            buttons[pad, button] = down;
            heard.Add(new(InputEventKind.GamepadButton, button, pointer, down ? 1 : 0, pad));
        }
        for (int axis = 0; axis < 6; axis++)
        {
            float value = Raylib.GetGamepadAxisMovement(pad, (Raylib_cs.GamepadAxis)axis);
            if (value == axes[pad, axis])
                continue;
            axes[pad, axis] = value;
            heard.Add(new(InputEventKind.GamepadAxis, axis, pointer, value, pad));
        }
    }

    static unsafe string Name(int pad) => System.Runtime.InteropServices.Marshal.PtrToStringUTF8((nint)Raylib.GetGamepadName(pad)) ?? "";

    void Hear(InputEventKind kind, int code) => heard.Add(new(kind, code, pointer));
}
