namespace Clipcaster.Engine.Input;

/// <summary>Buttons of a gamepad by their place. The numbers are those the window reports.</summary>
public enum GamepadButton
{
    None,
    Up,
    Right,
    Down,
    Left,
    North,
    East,
    South,
    West,
    LeftShoulder,
    LeftTrigger,
    RightShoulder,
    RightTrigger,
    Select,
    System,
    Start,
    LeftStick,
    RightStick,
}

/// <summary>Axes as the window reports them: down and right are positive, a trigger at rest is -1.</summary>
public enum GamepadAxis
{
    LeftX,
    LeftY,
    RightX,
    RightY,
    LeftTrigger,
    RightTrigger,
}
