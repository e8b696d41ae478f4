using System.Numerics;

namespace Clipcaster.Engine.Input;

public sealed class Gamepad : InputDevice
{
    static readonly string[] paths =
    [
        "",
        "dpad/up",
        "dpad/right",
        "dpad/down",
        "dpad/left",
        "buttonNorth",
        "buttonEast",
        "buttonSouth",
        "buttonWest",
        "leftShoulder",
        "leftTrigger",
        "rightShoulder",
        "rightTrigger",
        "select",
        "system",
        "start",
        "leftStickPress",
        "rightStickPress",
    ];

    readonly InputControl[] buttons;
    bool triggersLean;
    readonly Stick left,
        right,
        cross;

    internal Gamepad(InputSystem system, int id, string name, int slot)
        : base(system, id, name == "" ? "Gamepad" : name, Kinds(name))
    {
        Slot = slot;
        string[] labels = LabelsOf(Layouts[0], name);
        cross = new Stick(Add("dpad", button: false));
        buttons =
        [
            .. paths.Select(
                (path, i) =>
                    Add(
                        path,
                        labels[i],
                        usage: i == (int)GamepadButton.South ? "Submit"
                            : i == (int)GamepadButton.East ? "Cancel"
                            : ""
                    )
            ),
        ];
        cross.Take(buttons[1], buttons[3], buttons[4], buttons[2]);
        left = MakeStick("leftStick");
        right = MakeStick("rightStick");
    }

    /// <summary>Which of the window's gamepads it is.</summary>
    public int Slot { get; }

    public InputControl this[GamepadButton button] => buttons[(int)button];

    /// <summary>Gamepads that are not plugged in, to ask which controls there can be.</summary>
    internal static IEnumerable<Gamepad> OneOfEachMake(InputSystem system) =>
        ((string[])["", "dualshock", "nintendo"]).Select(name => new Gamepad(system, 0, name, -1));

    internal override void Receive(InputEvent input)
    {
        if (input.Kind == InputEventKind.GamepadButton)
        {
            if (input.Code <= 0 || input.Code >= buttons.Length)
                return;
            // Triggers that report how far they are pulled ignore their button events, or one pull would count twice.
            if (triggersLean && (GamepadButton)input.Code is (GamepadButton.LeftTrigger or GamepadButton.RightTrigger))
                return;
            buttons[input.Code].Set(new Vector2(input.Value, 0));
            if (input.Code <= (int)GamepadButton.Left)
                cross.Follow();
            return;
        }
        triggersLean |= (GamepadAxis)input.Code is GamepadAxis.LeftTrigger or GamepadAxis.RightTrigger;
        switch ((GamepadAxis)input.Code)
        {
            case GamepadAxis.LeftX:
                left.Lean(left.Vector with { X = input.Value });
                break;
            case GamepadAxis.LeftY:
                left.Lean(left.Vector with { Y = -input.Value });
                break;
            case GamepadAxis.RightX:
                right.Lean(right.Vector with { X = input.Value });
                break;
            case GamepadAxis.RightY:
                right.Lean(right.Vector with { Y = -input.Value });
                break;
            case GamepadAxis.LeftTrigger:
                this[GamepadButton.LeftTrigger].Set(new Vector2((input.Value + 1) / 2, 0));
                break;
            case GamepadAxis.RightTrigger:
                this[GamepadButton.RightTrigger].Set(new Vector2((input.Value + 1) / 2, 0));
                break;
        }
    }

    Stick MakeStick(string path)
    {
        var stick = new Stick(Add(path, button: false));
        stick.Take(Add(path + "/up", "↑"), Add(path + "/down", "↓"), Add(path + "/left", "←"), Add(path + "/right", "→"));
        return stick;
    }

    /// <summary>What this make prints on its buttons, in the order of <see cref="GamepadButton"/>.</summary>
    static string[] LabelsOf(string kind, string name)
    {
        string[] printed = kind switch
        {
            "PS4DualShockGamepad" =>
            [
                "△",
                "○",
                "✕",
                "□",
                "L1",
                "L2",
                "R1",
                "R2",
                IsAny(name, "dualshock", "ps4") ? "Share" : "Create",
                "PS",
                "Options",
                "L3",
                "R3",
            ],
            "SwitchProControllerHID" => ["X", "A", "B", "Y", "L", "ZL", "R", "ZR", "−", "Home", "+", "LS", "RS"],
            _ => ["Y", "B", "A", "X", "LB", "LT", "RB", "RT", "View", "Guide", "Menu", "LS", "RS"],
        };
        return ["", "↑", "→", "↓", "←", .. printed];
    }

    static bool IsAny(string name, params ReadOnlySpan<string> words)
    {
        foreach (string word in words)
            if (name.Contains(word, StringComparison.OrdinalIgnoreCase))
                return true;
        return false;
    }

    static string[] Kinds(string name)
    {
        bool Is(params string[] words) => IsAny(name, words);
        // Two makes call a pad just "Pro Controller" or "Wireless Controller". Others use these words after a name of their own.
        return Is("xbox", "microsoft") ? ["XInputController", "Gamepad"]
            : Is("nintendo", "switch", "joy-con") || name == "Pro Controller" ? ["SwitchProControllerHID", "NPad", "Gamepad"]
            : Is("dualshock", "dualsense", "sony", "playstation", "ps4", "ps5") || name == "Wireless Controller"
                ? ["PS4DualShockGamepad", "DualShockGamepad", "Gamepad"]
            : ["XInputController", "Gamepad"];
    }

    /// <summary>A lean in two directions that can also be read as four buttons.</summary>
    sealed class Stick(InputControl whole)
    {
        InputControl[] sides = [];

        public Vector2 Vector => whole.Vector;

        public void Take(params InputControl[] upDownLeftRight) => sides = upDownLeftRight;

        public void Lean(Vector2 value)
        {
            whole.Set(value);
            sides[0].Set(new Vector2(MathF.Max(value.Y, 0), 0));
            sides[1].Set(new Vector2(MathF.Max(-value.Y, 0), 0));
            sides[2].Set(new Vector2(MathF.Max(-value.X, 0), 0));
            sides[3].Set(new Vector2(MathF.Max(value.X, 0), 0));
        }

        /// <summary>Takes the lean from the buttons.</summary>
        public void Follow() => whole.Set(new Vector2(sides[3].Amount - sides[2].Amount, sides[0].Amount - sides[1].Amount));
    }
}
