using System.Numerics;

namespace Clipcaster.Engine.Input;

/// <summary>One thing on a device that can be pressed, pushed or moved, such as "leftStick/up" of a gamepad.</summary>
public sealed class InputControl
{
    /// <summary>A button counts as pressed from here on.</summary>
    public const float PressPoint = 0.5f;

    InputAction[] listeners = [];

    internal InputControl(InputDevice device, string path, string label, bool isButton, string usage)
    {
        Device = device;
        Path = path;
        Label = label;
        IsButton = isButton;
        Usage = usage;
    }

    public InputDevice Device { get; }

    /// <summary>Address within the device.</summary>
    public string Path { get; }

    /// <summary>What is written on it, for hints.</summary>
    public string Label { get; internal set; }
    public bool IsButton { get; }

    /// <summary>A meaning that controls of several devices share: "Submit" or "Cancel".</summary>
    public string Usage { get; }

    /// <summary>Sticks lean from -1 to 1 with up positive. Positions are window pixels from the bottom left, so up is positive there too.</summary>
    public Vector2 Vector { get; internal set; }
    public float Amount => Vector.X;
    public bool IsPressed => IsButton && Amount >= PressPoint;
    public bool PressedThisFrame => pressedFrame == Device.System.Frame;

    long pressedFrame = -1;

    internal void Set(Vector2 value)
    {
        if (Vector == value)
            return;
        bool was = IsPressed;
        Vector = value;
        if (IsPressed && !was)
            pressedFrame = Device.System.Frame;
        // A handler may switch action maps. That replaces the array, and this loop goes on over the old one.
        foreach (var action in listeners)
            action.WhenControlChanged(this);
    }

    internal void Listen(InputAction action) => listeners = [.. listeners, action];

    internal void Ignore(InputAction action) => listeners = [.. listeners.Where(other => other != action)];

    public override string ToString() => $"{Device.Layouts[0]}/{Path}";
}
