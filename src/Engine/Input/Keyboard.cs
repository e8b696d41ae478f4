using System.Numerics;

namespace Clipcaster.Engine.Input;

public sealed class Keyboard : InputDevice
{
    readonly Dictionary<Key, InputControl> keys = [];

    /// <summary>Letter keys that are down. Each writes its letter again and again.</summary>
    readonly HashSet<Key> held = [];

    /// <summary>Whether some letter may go on being written.</summary>
    internal bool IsWriting => held.Count > 0;

    internal Keyboard(InputSystem system, int id)
        : base(system, id, "Keyboard", "Keyboard")
    {
        foreach (var key in Enum.GetValues<Key>())
            if (key != Key.None)
                keys[key] = Add(
                    PathOf(key),
                    LabelOf(key),
                    usage: key is Key.Enter or Key.NumpadEnter ? "Submit"
                        : key == Key.Escape ? "Cancel"
                        : ""
                );
    }

    public InputControl this[Key key] => keys[key];

    /// <summary>Whether this control is a key that writes something while a text waits for it.</summary>
    public bool GoesToText(InputControl control)
    {
        if (System.LetterOwner != null)
            foreach (var (key, own) in keys)
                if (own == control)
                    return Writes(key);
        return false;
    }

    /// <summary>Whether something is printed on it.</summary>
    static bool Writes(Key key) => key is >= Key.Apostrophe and <= Key.Backquote;

    internal override void Receive(InputEvent input)
    {
        var key = (Key)input.Code;
        if (input.Kind == InputEventKind.Text || !keys.TryGetValue(key, out var control))
            return;
        bool down = input.Kind == InputEventKind.KeyDown;
        if (Writes(key))
            _ = down ? held.Add(key) : held.Remove(key);
        if (!down || !IsTaken(key))
            control.Set(new Vector2(down ? 1 : 0, 0));
    }

    /// <summary>No text needs the keys from F1 on, so a shortcut can have them.</summary>
    bool IsTaken(Key key) => (System.KeyboardOwner != null && key is < Key.F1 or > Key.F12) || (System.LetterOwner != null && Writes(key));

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
