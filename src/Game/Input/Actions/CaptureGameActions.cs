using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>The recording card game.</summary>
public sealed class CaptureGameActions(InputActionMap map) : ActionMapAccess(map)
{
    public InputAction SwitchCamera { get; } = map["SwitchCamera"];
    public InputAction LookAtCam { get; } = map["LookAtCam"];
    public InputAction Cancel { get; } = map["Cancel"];
    public InputAction ComboButtonSouth { get; } = map["ComboButtonSouth"];
    public InputAction ComboButtonWest { get; } = map["ComboButtonWest"];
    public InputAction ComboButtonNorth { get; } = map["ComboButtonNorth"];
    public InputAction ComboButtonEast { get; } = map["ComboButtonEast"];
    public InputAction ComboArrowDown { get; } = map["ComboArrowDown"];
    public InputAction ComboArrowLeft { get; } = map["ComboArrowLeft"];
    public InputAction ComboArrowUp { get; } = map["ComboArrowUp"];
    public InputAction ComboArrowRight { get; } = map["ComboArrowRight"];
}
