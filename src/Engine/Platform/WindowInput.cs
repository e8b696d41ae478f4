using System.Numerics;
using System.Text;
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
    const int Pads = 4;

    /// <summary>More than hands do in a slow frame.</summary>
    const int MostWaiting = 60;

    readonly List<InputEvent> heard = [];
    readonly HashSet<KeyboardKey> held = [];
    readonly HashSet<KeyboardKey> pressed = [];
    readonly bool[] connected = new bool[Pads];
    readonly bool[] plugged = new bool[Pads];
    readonly float[,] axes = new float[Pads, 6];
    readonly bool[,] buttons = new bool[Pads, 18];
    readonly bool[] mouse = new bool[3];
    readonly bool hasButtonQueue = ButtonQueue.Open();
    Vector2 pointer = new(-1);

    /// <summary>Whether the key went down since the last frame. Each press is told once: a resting window asks many times a frame.</summary>
    public bool TakePress(KeyboardKey key) => pressed.Remove(key);

    /// <summary>
    /// Hands what was heard to the game. The end of a press that only now begins waits for the next frame, and with it all
    /// that came later: whoever looks once a frame sees every press, and a second click meets what the first one opened.
    /// An automatic clicker would be obeyed for minutes after, so of too many presses the oldest are forgotten.
    /// </summary>
    public void Take()
    {
        int count = 0;
        while (count < heard.Count)
        {
            int start = StartOf(count);
            if (start < 0)
                count++;
            else if (heard.Count - count > MostWaiting)
            {
                heard.RemoveAt(count--);
                heard.RemoveAt(start);
            }
            else
                break;
        }
        for (int i = 0; i < count; i++)
            feed.Add(heard[i]);
        heard.RemoveRange(0, count);
        pressed.Clear();
    }

    public void Listen()
    {
        HearMouse();
        HearKeys();
        for (int pad = 0; pad < Pads; pad++)
            HearPad(pad);
    }

    /// <summary>Where the press begins that ends here; -1 when it began in an earlier frame, or nothing ends.</summary>
    int StartOf(int index)
    {
        var end = heard[index];
        for (int i = 0; i < index; i++)
            if (heard[i].Code == end.Code && heard[i].Device == end.Device && IsPair(heard[i], end))
                return i;
        return -1;

        static bool IsPair(InputEvent start, InputEvent end) =>
            (start.Kind, end.Kind) switch
            {
                (InputEventKind.KeyDown, InputEventKind.KeyUp) or (InputEventKind.MouseDown, InputEventKind.MouseUp) => true,
                (InputEventKind.GamepadButton, InputEventKind.GamepadButton) => start.Value > end.Value,
                _ => false,
            };
    }

    void HearKeys()
    {
        int letters = 0;
        // The queue keeps presses that are over already; asking for a key's state misses them.
        for (int code = Raylib.GetKeyPressed(); code != 0; code = Raylib.GetKeyPressed())
        {
            var key = (KeyboardKey)code;
            pressed.Add(key);
            // Letters have a queue of their own, but those typed before Enter must come before it.
            if (key is >= KeyboardKey.Space and <= KeyboardKey.Grave)
                letters++;
            else if (key < KeyboardKey.LeftShift)
            {
                HearLetters(letters);
                letters = 0;
            }
            // It was let go and pressed again since the last look.
            if (held.Remove(key))
                Hear(InputEventKind.KeyUp, code);
            Hear(InputEventKind.KeyDown, code);
            if (Raylib.IsKeyDown(key))
                held.Add(key);
            else
                Hear(InputEventKind.KeyUp, code);
        }
        HearLetters(int.MaxValue);
        foreach (var key in held)
            if (!Raylib.IsKeyDown(key) && held.Remove(key))
                Hear(InputEventKind.KeyUp, (int)key);
    }

    void HearLetters(int most)
    {
        for (int i = 0; i < most && Raylib.GetCharPressed() is > 0 and int character; i++)
            Hear(InputEventKind.Text, character);
    }

    void HearMouse()
    {
        while (ButtonQueue.TryTake(out var click))
        {
            HearPointer(click.Position);
            heard.Add(click);
        }
        HearPointer(Raylib.GetMousePosition());
        if (!hasButtonQueue)
            LookAtButtons();
        var wheel = hasButtonQueue ? ButtonQueue.TakeWheel() : Raylib.GetMouseWheelMoveV();
        if (wheel != Vector2.Zero)
            heard.Add(new(InputEventKind.Wheel, 0, wheel, wheel.Y));
    }

    void HearPointer(Vector2 place)
    {
        if (place == pointer)
            return;
        pointer = place;
        Hear(InputEventKind.MouseMove, 0);
    }

    void LookAtButtons()
    {
        for (int button = 0; button < mouse.Length; button++)
        {
            bool down = Raylib.IsMouseButtonDown((Raylib_cs.MouseButton)button);
            if (down == mouse[button])
                continue;
            mouse[button] = down;
            Hear(down ? InputEventKind.MouseDown : InputEventKind.MouseUp, (int)(MouseButton)button);
        }
    }

    void HearPad(int pad)
    {
        // Some keyboards and mice report themselves as joysticks, and never stir. The triggers of a gamepad rest at -1.
        bool isPlugged = Raylib.IsGamepadAvailable(pad);
        bool there = isPlugged && (connected[pad] || Stirs(pad));
        if (isPlugged && !plugged[pad] && !there)
            MakeKnown(Name(pad));
        plugged[pad] = isPlugged;
        if (there != connected[pad])
        {
            connected[pad] = there;
            if (there)
                feed.GamepadNames[pad] = Name(pad);
            // A newly connected gamepad starts with its triggers at rest.
            for (int axis = 0; axis < 6; axis++)
                axes[pad, axis] = 0;
            heard.Add(new(there ? InputEventKind.GamepadConnected : InputEventKind.GamepadRemoved, 0, pointer, Device: pad));
        }
        if (!there)
            return;
        // The system tells every window of a pad, but the player means the one in front.
        bool isMeant = Raylib.IsWindowFocused();
        for (int button = 1; button < 18; button++)
        {
            bool down = isMeant && Raylib.IsGamepadButtonDown(pad, (Raylib_cs.GamepadButton)button);
            if (down == buttons[pad, button])
                continue;
            buttons[pad, button] = down;
            heard.Add(new(InputEventKind.GamepadButton, button, pointer, down ? 1 : 0, pad));
        }
        for (int axis = 0; axis < 6; axis++)
        {
            float value =
                isMeant ? Raylib.GetGamepadAxisMovement(pad, (Raylib_cs.GamepadAxis)axis)
                : axis < (int)Raylib_cs.GamepadAxis.LeftTrigger || axes[pad, axis] == 0 ? 0
                : -1;
            if (value == axes[pad, axis])
                continue;
            axes[pad, axis] = value;
            heard.Add(new(InputEventKind.GamepadAxis, axis, pointer, value, pad));
        }
    }

    /// <summary>What doesn't stir may be a gamepad that the window library lacks. With a line in its table it does so at once.</summary>
    static void MakeKnown(string name)
    {
        try
        {
            _ = Raylib.SetGamepadMappings(PadLayouts.LinesFor(name, File.ReadAllText("/proc/bus/input/devices")));
        }
        catch (Exception problem) when (problem is IOException or UnauthorizedAccessException)
        {
            // A sandbox may hide the list. Keys and mouse remain.
        }
    }

    static bool Stirs(int pad)
    {
        for (int axis = 0; axis < 6; axis++)
            if (Raylib.GetGamepadAxisMovement(pad, (Raylib_cs.GamepadAxis)axis) != 0)
                return true;
        for (int button = 1; button < 18; button++)
            if (Raylib.IsGamepadButtonDown(pad, (Raylib_cs.GamepadButton)button))
                return true;
        return false;
    }

    /// <summary>The library keeps so few bytes for each name. A longer one runs on into the next gamepad's, and ends as that does.</summary>
    static unsafe string Name(int pad)
    {
        const int Room = 64;
        var name = new ReadOnlySpan<byte>(Raylib.GetGamepadName(pad), Room);
        return Encoding.UTF8.GetString(name[..(name.IndexOf((byte)0) is >= 0 and var end ? end : Room)]);
    }

    void Hear(InputEventKind kind, int code) => heard.Add(new(kind, code, pointer));
}
