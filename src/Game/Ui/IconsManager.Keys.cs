/*
 * Finds the picture of the key or button that triggers an action on the device in use. An EIcon is
 * first turned into an action by ActionOf; GetControl then picks a control of that action by
 * device, and KeyCaps gives its sprite. Where the action has no control on that device, Stand
 * borrows one from a related action. Null passes through each step, so an icon without an action,
 * or an action without a fitting control, ends as no picture.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

public sealed partial class IconsManager
{
    /// <summary>The key or button that does this on the device in the player's hands.</summary>
    public static InputControl? GetControl(InputAction? inputAction)
    {
        if (inputAction == null)
            return null;
        var controls = inputAction.Controls;
        // A missing InputManager fails this pattern too and so counts as keyboard play. With a
        // controller there is no third choice: null comes back rather than a key the player isn't
        // holding.
        if (InputManager.get is { ControllerActive: true })
            return controls.FirstOrDefault(control => control.Device is Gamepad) ?? Stand(inputAction, device => device is Gamepad);
        return controls.FirstOrDefault(control => control.Device is Keyboard) ?? Stand(inputAction, device => device is Keyboard) ?? controls.FirstOrDefault(control => control.Device is Mouse or Touchscreen);
    }

    public Sprite? GetGamepadIcon(InputAction? inputAction, bool invertButtons = false) => GetControl(inputAction) is { } control ? Host.Get<KeyCaps>().Of(control) : null;

    public Sprite? GetGamepadIcon(EIcon icon, bool invertButtons = false) => GetGamepadIcon(ActionOf(icon));

    /// <summary>Some actions know only touch, or have no button of their own: another one does the same.</summary>
    static InputControl? Stand(InputAction action, Func<InputDevice, bool> isFitting)
    {
        var (ui, walking) = (InputManager.inputs.UI, InputManager.inputs.Walking);
        var other =
            action == ui.TouchTap || action == ui.Click || action == walking.Click ? ui.TapClick
            : action == walking.InteractionEast ? walking.Cancel
            : action == walking.InteractionNorth ? ui.AlternateButton1
            : action == walking.InteractionWest ? ui.AlternateButton2
            : null;
        return other?.Controls.FirstOrDefault(control => isFitting(control.Device));
    }

    static InputAction? ActionOf(EIcon icon)
    {
        var (ui, walking) = (InputManager.inputs.UI, InputManager.inputs.Walking);
        // Icons may share an action: buttonNorth and switchCamera both give AlternateButton1.
        return icon switch
        {
            EIcon.buttonSouth => ui.TapClick,
            EIcon.buttonNorth or EIcon.switchCamera => ui.AlternateButton1,
            EIcon.buttonEast => ui.Cancel,
            EIcon.buttonWest or EIcon.lookAtCamera => ui.AlternateButton2,
            EIcon.start => ui.StartClick,
            EIcon.select => ui.HideMap,
            EIcon.leftTrigger => ui.LeftTrigger,
            EIcon.rightTrigger => ui.RightTrigger,
            EIcon.leftShoulder => ui.LeftShoulder,
            EIcon.rightShoulder => ui.RightShoulder,
            EIcon.dpad => ui.CameraPan,
            EIcon.dpadup => ui.DPAdUp,
            EIcon.dpaddown => ui.DPadDown,
            EIcon.dpadleft => ui.DPadLeft,
            EIcon.dpadright => ui.DpadRight,
            EIcon.leftStick => ui.Move,
            EIcon.rightStick => ui.RightStick,
            EIcon.leftStickPress => walking.ChangeHouseLights,
            EIcon.rightStickPress => ui.RightStickPress,
            EIcon.openInventory => walking.ShowInventory,
            EIcon.openMobile => walking.ShowMobile,
            EIcon.editHouse => walking.HouseEdit,
            EIcon.unequip => walking.Unequip,
            EIcon.paintGraffiti => walking.Interact,
            _ => null,
        };
    }
}
