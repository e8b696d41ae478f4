using System.Numerics;

namespace Clipcaster.Engine.Input;

public sealed class Keyboard : InputDevice
{
    readonly Dictionary<Key, InputControl> keys = [];
    Key lastPressed;

    internal Keyboard(InputSystem system, int id)
        : base(system, id, "Keyboard", "Keyboard")
    {
        foreach (var key in Enum.GetValues<Key>())
            if (key != Key.None)
                keys[key] = Add(PathOf(key), LabelOf(key), usage: key is Key.Enter or Key.NumpadEnter ? "Submit" : key == Key.Escape ? "Cancel" : "");
    }

    public InputControl this[Key key] => keys[key];

    internal override void Receive(InputEvent input)
    {
        var key = (Key)input.Code;
        if (input.Kind == InputEventKind.Text)
        {
            // Keys are places; only the letter that comes with a press tells what is printed there.
            if (lastPressed is >= Key.Apostrophe and <= Key.Backquote && !char.IsControl((char)input.Code) && input.Code != ' ')
                keys[lastPressed].Label = char.ConvertFromUtf32(input.Code).ToUpperInvariant();
            lastPressed = Key.None;
        }
        else if (keys.TryGetValue(key, out var control))
        {
            bool down = input.Kind == InputEventKind.KeyDown;
            lastPressed = down ? key : lastPressed;
            if (!down || System.KeyboardOwner == null)
                control.Set(new Vector2(down ? 1 : 0, 0));
        }
    }

    static string PathOf(Key key) =>
        key switch
        {
            Key.Left or Key.Right or Key.Up or Key.Down => char.ToLowerInvariant(key.ToString()[0]) + key.ToString()[1..] + "Arrow",
            >= Key.Digit0 and <= Key.Digit9 => key.ToString()[5..],
            _ => char.ToLowerInvariant(key.ToString()[0]) + key.ToString()[1..],
        };

    static string LabelOf(Key key) =>
        key switch
        {
            Key.Escape => "Esc",
            Key.Left => "←",
            Key.Right => "→",
            Key.Up => "↑",
            Key.Down => "↓",
            >= Key.Digit0 and <= Key.Digit9 => key.ToString()[5..],
            Key.NumpadEnter => "Enter",
            _ => key.ToString(),
        };
}
