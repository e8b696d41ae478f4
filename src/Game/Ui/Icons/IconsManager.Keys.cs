using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

public sealed partial class IconsManager
{
    /// <summary>The key of its text for each label, since a key cap asks whenever it is drawn.</summary>
    sealed class KeyTexts : Dictionary<string, string>;

    protected override void InitializeImpl(Action? onFinished)
    {
        Host.Get<KeyCaps>().NameOf = NameOf;
        base.InitializeImpl(onFinished);
    }

    /// <summary>The key or button that does this on the device in the player's hands.</summary>
    public static InputControl? GetControl(InputAction? inputAction)
    {
        if (inputAction == null)
            return null;
        bool gamepad = InputManager.get is { ControllerActive: true };
        Predicate<InputDevice> isInHand = gamepad ? static device => device == InputSystem.Current.Gamepad : static device => device is Keyboard;
        return First(inputAction, isInHand) ?? First(GetNamesake(inputAction), isInHand) ?? First(inputAction, static device => device is Mouse or Touchscreen);

        static InputControl? First(InputAction? action, Predicate<InputDevice> fits)
        {
            InputControl? taken = null;
            var controls = action?.Controls;
            for (int i = 0; i < controls?.Count; i++)
                if (fits(controls[i].Device))
                {
                    if (controls[i].Device is not Keyboard keyboard || !keyboard.GoesToText(controls[i]))
                        return controls[i];
                    taken ??= controls[i];
                }
            return taken;
        }
    }

    /// <summary>Where one plays in the world, Space is the key, as on every hint there.</summary>
    static InputAction? GetNamesake(InputAction? action) => action == InputManager.inputs.UI.TouchTap ? InputManager.inputs.UI.TapClick : GetStandIn(action);

    /// <summary>What keys and buttons do in place of an action that only a finger or the pointer can do.</summary>
    public static InputAction? GetStandIn(InputAction? action)
    {
        var (ui, walking) = (InputManager.inputs.UI, InputManager.inputs.Walking);
        return action == ui.TouchTap || action == ui.Click ? ui.ButtonsSubmit
            : action == walking.Click ? walking.Interact
            : null;
    }

    public Sprite? GetGamepadIcon(InputAction? inputAction) => GetControl(inputAction) is { } control ? Host.Get<KeyCaps>().Of(control) : null;

    public Sprite? GetGamepadIcon(EIcon icon) => GetGamepadIcon(ActionOf(icon));

    /// <summary>That key or button in words, for the middle of a sentence; of keys for all directions the letters, such as WASD.</summary>
    public static string NameOf(InputActionKey action) =>
        GetControl(InputManager.GetInputAction(action)) is not { } control ? ""
        : control.Device is Keyboard && LettersOf(action) is { } letters ? $"<b>{letters}</b>"
        : KeyCaps.SignOf(control.Label) is { } sign ? $"<icon={sign}>"
        : $"<b>{NameOf(control.Path.StartsWith("dpad/", StringComparison.Ordinal) ? control.Path.Replace('/', '_') : control.Label)}</b>";

    static string? LettersOf(InputActionKey action) =>
        InputManager.GetInputAction(action)?.Bindings.OfType<FourButtons>().LastOrDefault()?.Paths.ToArray() is [var up, var down, var left, var right]
            ? string.Concat(new[] { up, left, down, right }.Select(path => InputSystem.Current.Resolve(path)[0].Label))
            : null;

    static string NameOf(string label)
    {
        if (!GameHost.Current.Get<KeyTexts>().TryGetValue(label, out string? key))
            GameHost.Current.Get<KeyTexts>()[label] = key = "_key_" + label;
        string name = LocaleManager.getLiteral(key);
        return name == key ? label : name;
    }

    static InputAction? ActionOf(EIcon icon)
    {
        var (ui, walking) = (InputManager.inputs.UI, InputManager.inputs.Walking);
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
