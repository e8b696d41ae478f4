namespace Clipcaster.Game.Input;

public enum JoystickType
{
    None = 0,
    Rotation = 1,
    Translation = 2,
}
