using Clipcaster.Engine.Input;

namespace Clipcaster.Game.Input;

/// <summary>What the player can do in screens, and in states played through the interface.</summary>
public sealed class UIActions(InputActionMap map) : ActionMapAccess(map)
{
    public InputAction Navigate { get; } = map["Navigate"];
    public InputAction Orbit { get; } = map["Orbit"];
    public InputAction Submit { get; } = map["Submit"];
    public InputAction Cancel { get; } = map["Cancel"];
    public InputAction Point { get; } = map["Point"];
    public InputAction Click { get; } = map["Click"];
    public InputAction ScrollWheel { get; } = map["ScrollWheel"];
    public InputAction RightClick { get; } = map["RightClick"];
    public InputAction RightShoulder { get; } = map["RightShoulder"];
    public InputAction LeftShoulder { get; } = map["LeftShoulder"];
    public InputAction LeftTrigger { get; } = map["LeftTrigger"];
    public InputAction RightTrigger { get; } = map["RightTrigger"];
    public InputAction AlternateButton1 { get; } = map["AlternateButton1"];
    public InputAction AlternateButton2 { get; } = map["AlternateButton2"];
    public InputAction RightStick { get; } = map["RightStick"];
    public InputAction StartClick { get; } = map["StartClick"];
    public InputAction TapClick { get; } = map["TapClick"];
    public InputAction CancelClick { get; } = map["CancelClick"];
    public InputAction Sort { get; } = map["Sort"];
    public InputAction RightStickPress { get; } = map["RightStickPress"];
    public InputAction CameraPan { get; } = map["CameraPan"];
    public InputAction DPadLeft { get; } = map["DPadLeft"];
    public InputAction DpadRight { get; } = map["DpadRight"];
    public InputAction DPAdUp { get; } = map["DPAdUp"];
    public InputAction DPadDown { get; } = map["DPadDown"];
    public InputAction Move { get; } = map["Move"];
    public InputAction NavigateAsButton { get; } = map["NavigateAsButton"];
    public InputAction HideMap { get; } = map["HideMap"];
    public InputAction SelectDance { get; } = map["SelectDance"];
    public InputAction ChangePose { get; } = map["ChangePose"];
    public InputAction PhotoOrbit { get; } = map["PhotoOrbit"];
    public InputAction PhotoPan { get; } = map["PhotoPan"];
    public InputAction LookAtCamera { get; } = map["LookAtCamera"];
    public InputAction ButtonsSubmit { get; } = map["ButtonsSubmit"];
    public InputAction TouchStart { get; } = map["TouchStart"];
    public InputAction TouchDelta { get; } = map["TouchDelta"];
    public InputAction CameraRotationTouch { get; } = map["CameraRotationTouch"];
    public InputAction CameraPanTouch { get; } = map["CameraPanTouch"];
    public InputAction TouchTap { get; } = map["TouchTap"];
    public InputAction TouchOrbitDelta { get; } = map["TouchOrbitDelta"];
    public InputAction TouchCircle { get; } = map["TouchCircle"];
    public InputAction ChangeHouseLights { get; } = map["ChangeHouseLights"];
}
