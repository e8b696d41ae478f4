using System.Numerics;

namespace Clipcaster.Engine.Input;

public enum MouseButton
{
    Left,
    Right,
    Middle,
}

public enum InputEventKind
{
    KeyDown,
    KeyUp,

    /// <summary>A typed character; key repeat and dead keys included.</summary>
    Text,
    MouseMove,
    MouseDown,
    MouseUp,
    Wheel,
    GamepadConnected,
    GamepadRemoved,

    /// <summary>Code is the button, Value 1 or 0.</summary>
    GamepadButton,

    /// <summary>Code is the axis, Value from -1 to 1.</summary>
    GamepadAxis,
}

/// <param name="Code">Key, mouse button, character, or gamepad button or axis.</param>
/// <param name="Position">Pointer in window pixels from the top left; for the wheel its steps.</param>
public readonly record struct InputEvent(InputEventKind Kind, int Code, Vector2 Position, float Value = 0, int Device = 0);

/// <summary>
/// What the player's devices did since the last frame, in order. The window fills it; tests and films do so in its
/// place. A press and its release within one frame are both here, so no short press is lost.
/// </summary>
public sealed class InputFeed
{
    readonly List<InputEvent> events = [];

    /// <summary>Everything that happened for the frame being played.</summary>
    public IReadOnlyList<InputEvent> Events => events;

    public Vector2 Pointer { get; private set; }

    internal Dictionary<int, string> GamepadNames { get; } = [];

    public void Add(InputEvent input)
    {
        if (input.Kind is InputEventKind.MouseMove or InputEventKind.MouseDown or InputEventKind.MouseUp)
            Pointer = input.Position;
        events.Add(input);
    }

    public void KeyDown(Key key) => Add(new(InputEventKind.KeyDown, (int)key, Pointer));

    public void KeyUp(Key key) => Add(new(InputEventKind.KeyUp, (int)key, Pointer));

    public void Type(string text)
    {
        foreach (var rune in text.EnumerateRunes())
            Add(new(InputEventKind.Text, rune.Value, Pointer));
    }

    public void MoveMouse(Vector2 position) => Add(new(InputEventKind.MouseMove, 0, position));

    public void MouseDown(MouseButton button = MouseButton.Left) => Add(new(InputEventKind.MouseDown, (int)button, Pointer));

    public void MouseUp(MouseButton button = MouseButton.Left) => Add(new(InputEventKind.MouseUp, (int)button, Pointer));

    public void Wheel(float steps) => Add(new(InputEventKind.Wheel, 0, new Vector2(0, steps), steps));

    /// <param name="name">What the device calls itself; decides which symbols its buttons show.</param>
    public void ConnectGamepad(string name = "", int device = 0)
    {
        GamepadNames[device] = name;
        Add(new(InputEventKind.GamepadConnected, 0, Pointer, Device: device));
    }

    public void RemoveGamepad(int device = 0) => Add(new(InputEventKind.GamepadRemoved, 0, Pointer, Device: device));

    public void ButtonDown(GamepadButton button, int device = 0) => Add(new(InputEventKind.GamepadButton, (int)button, Pointer, 1, device));

    public void ButtonUp(GamepadButton button, int device = 0) => Add(new(InputEventKind.GamepadButton, (int)button, Pointer, 0, device));

    public void MoveAxis(GamepadAxis axis, float value, int device = 0) => Add(new(InputEventKind.GamepadAxis, (int)axis, Pointer, value, device));

    internal void EndFrame() => events.Clear();
}
