using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// Text the player types. The first letter begins the edit, and so do a click and Enter; while it lasts it takes every key. Enter
/// or a click elsewhere ends it, and so does a gamepad, which can't type; Escape ends it with the text as it was before.
/// </summary>
public class TextField : Selectable, IPointerClick, ISubmit, IDrag, IAnimated
{
    const float Blink = 0.53f;
    const float FirstRepeat = 0.45f;
    const float NextRepeat = 0.035f;

    string text = "";
    string before = "";
    int caret;
    int anchor;
    bool shift;
    bool control;
    Key held;
    float repeatIn;
    float blinked;

    /// <summary>After every change, by the player or by code.</summary>
    [Authored]
    public AuthoredEvent<string> OnChanged { get; set; } = new();

    [Authored]
    public AuthoredEvent<string> OnEndEdit { get; set; } = new();

    /// <summary>As <see cref="PlainText"/>: safe to show, to put into other texts and to save.</summary>
    [Authored]
    public string Text
    {
        get => PlainText.Of(text);
        set => Set(value ?? "", tell: true);
    }

    /// <summary>Most characters it takes; 0 for any number.</summary>
    [Authored]
    public int MostCharacters { get; set; }

    /// <summary>Shown while it is empty.</summary>
    [Authored]
    public string Hint { get; set; } = "";

    /// <summary>Whether the whole text is selected when an edit starts.</summary>
    [Authored]
    public bool SelectsAll { get; set; } = true;

    /// <summary>Where Enter and Tab lead; the next text can be typed at once.</summary>
    [Authored]
    public Selectable? Next { get; set; }

    public bool IsEditing { get; private set; }

    /// <summary>Told when Enter has ended the edit, after <see cref="OnEndEdit"/>.</summary>
    public event Action? Entered;

    /// <summary>Whether the last edit was given up with Escape.</summary>
    public bool WasCancelled { get; private set; }

    public int Caret
    {
        get => caret;
        set => MoveCaret(value, keepSelection: false);
    }

    public (int Start, int Length) Selection => (Math.Min(caret, anchor), Math.Abs(caret - anchor));

    /// <summary>The letters that the caret counts.</summary>
    internal string Typed => text;

    internal bool ShowsCaret => IsEditing && blinked % (2 * Blink) < Blink;

    TextFieldText? Line => Object.GetInChildren<TextFieldText>();

    public void SetSilently(string value) => Set(value, tell: false);

    public void StartEdit()
    {
        if (IsEditing || !CanBeSelected)
            return;
        EventSystem.Current.Editing?.EndEdit();
        EventSystem.Current.Editing = this;
        (IsEditing, WasCancelled, before, shift, control, held) = (true, false, text, false, false, Key.None);
        (anchor, caret) = (SelectsAll ? 0 : text.Length, text.Length);
        Select();
        Refresh();
        Host.Get<InterfaceStage>().Animate(this);
    }

    public void EndEdit(bool cancel = false)
    {
        if (!IsEditing)
            return;
        IsEditing = false;
        WasCancelled = cancel;
        if (EventSystem.Current.Editing == this)
            EventSystem.Current.Editing = null;
        if (cancel)
            Text = before;
        anchor = caret;
        Refresh();
        OnEndEdit.Invoke(Text);
    }

    public void PointerClicked(PointerEvent pointer) => StartEdit();

    public override void PointerPressed(PointerEvent pointer)
    {
        base.PointerPressed(pointer);
        if (IsEditing && pointer.Button == MouseButton.Left)
            MoveCaret(CharacterAt(pointer), keepSelection: false);
    }

    public void DragStarted(PointerEvent pointer) => StartEdit();

    public void Dragged(PointerEvent pointer) => MoveCaret(CharacterAt(pointer), keepSelection: true);

    public void DragEnded(PointerEvent pointer) { }

    public void Submitted() => StartEdit();

    public override void Deselected()
    {
        base.Deselected();
        EndEdit();
    }

    /// <summary>Handles a device's event while editing; true when nobody else may have it.</summary>
    internal bool Take(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputEventKind.Text:
                if (!control)
                    Insert(char.ConvertFromUtf32(input.Code));
                return true;
            case InputEventKind.KeyDown:
                (held, repeatIn) = ((Key)input.Code, FirstRepeat);
                Press(held);
                return true;
            case InputEventKind.KeyUp:
                var key = (Key)input.Code;
                if (key == held)
                    held = Key.None;
                shift &= key is not (Key.LeftShift or Key.RightShift);
                control &= key is not (Key.LeftControl or Key.RightControl);
                return true;
            case InputEventKind.GamepadButton or InputEventKind.GamepadAxis:
                // It can't type, so the edit must not keep it from everything else. But a worn stick may tremble meanwhile.
                if (Host.Get<InputSystem>().LastUsed is Gamepad)
                    EndEdit();
                return true;
            default:
                return false;
        }
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Refresh();
    }

    protected internal override void StateChanged(bool instant = false)
    {
        base.StateChanged(instant);
        ShowRim();
    }

    protected override void WhenDisabled()
    {
        EndEdit();
        base.WhenDisabled();
    }

    bool IAnimated.Animate(float seconds)
    {
        bool more = AnimateColours(seconds);
        if (!IsEditing)
            return more;
        bool shown = ShowsCaret;
        blinked += seconds;
        if (shown != ShowsCaret)
            Line?.Redraw();
        if (held != Key.None && Repeats(held) && (repeatIn -= seconds) <= 0)
        {
            repeatIn = NextRepeat;
            Press(held);
        }
        return true;
    }

    static bool Repeats(Key key) => key is Key.Left or Key.Right or Key.Up or Key.Down or Key.Backspace or Key.Delete;

    /// <summary>Goes to the neighbour as from any other control; a text there can be typed at once.</summary>
    void Leave(MoveDirection direction)
    {
        var events = EventSystem.Current;
        EndEdit();
        // A listener may have sent the focus elsewhere already.
        if (events.Selected != Object)
            return;
        events.Move(direction);
        if (events.Selected?.Get<TextField>() is { } field && field != this)
            field.StartEdit();
    }

    void Press(Key key)
    {
        var (start, length) = Selection;
        switch (key)
        {
            case Key.LeftShift or Key.RightShift:
                shift = true;
                break;
            case Key.LeftControl or Key.RightControl:
                control = true;
                break;
            case Key.Escape:
                EndEdit(cancel: true);
                break;
            case Key.Enter or Key.NumpadEnter or Key.Tab:
                EndEdit();
                if (key != Key.Tab)
                    Entered?.Invoke();
                if (Next.OrNull() is TextField field)
                    field.StartEdit();
                else
                    Next.OrNull()?.Select();
                break;
            case Key.Left:
                MoveCaret(
                    length > 0 && !shift ? start
                        : control ? WordBefore(caret)
                        : Before(caret),
                    shift
                );
                break;
            case Key.Right:
                MoveCaret(
                    length > 0 && !shift ? start + length
                        : control ? WordAfter(caret)
                        : After(caret),
                    shift
                );
                break;
            case Key.Up or Key.Down:
                Leave(key == Key.Up ? MoveDirection.Up : MoveDirection.Down);
                break;
            case Key.Home:
                MoveCaret(0, shift);
                break;
            case Key.End:
                MoveCaret(text.Length, shift);
                break;
            case Key.Backspace:
                Replace(
                    length > 0 ? start
                        : control ? WordBefore(caret)
                        : Before(caret),
                    length > 0 ? start + length : caret,
                    ""
                );
                break;
            case Key.Delete:
                Replace(
                    start,
                    length > 0 ? start + length
                        : control ? WordAfter(caret)
                        : After(caret),
                    ""
                );
                break;
            case > Key.Space and <= Key.Backquote when control:
                PressShortcut(Host.Get<InputSystem>().Keyboard[key].Label);
                break;
        }
    }

    /// <summary>Control goes with the letter on a key, wherever that lies on the player's keyboard.</summary>
    void PressShortcut(string letter)
    {
        var (start, length) = Selection;
        switch (letter)
        {
            case "A":
                (anchor, caret) = (0, text.Length);
                Refresh();
                break;
            case "C" or "X" when length > 0:
                Host.Device.Clipboard.Text = text.Substring(start, length);
                if (letter == "X")
                    Insert("");
                break;
            case "V":
                Insert(Host.Device.Clipboard.Text);
                break;
        }
    }

    /// <summary>Leaves out letters that the game could only show as blanks, such as Chinese ones.</summary>
    void Insert(string added)
    {
        var (start, length) = Selection;
        var font = Host.Get<InterfaceStage>().Fonts.Get(FontWeight.Regular, Theme.ReadableSize);
        added = string.Concat(Clean(added).EnumerateRunes().Where(letter => font.ContainsGlyph(letter.Value)));
        Replace(start, start + length, Fitting(added, beside: text.Length - length));
    }

    void Replace(int start, int end, string added)
    {
        if (start == end && added == "")
            return;
        string changed = string.Concat(text.AsSpan(0, start), added, text.AsSpan(end));
        caret = anchor = start + added.Length;
        Change(changed, tell: true);
    }

    void Set(string value, bool tell)
    {
        value = Fitting(Clean(value), beside: 0);
        if (value == text)
            return;
        caret = anchor = value.Length;
        Change(value, tell);
    }

    void Change(string value, bool tell)
    {
        text = value;
        if (Object == null)
            return;
        Refresh();
        if (tell && IsAwake)
            OnChanged.Invoke(Text);
    }

    /// <summary>Control characters would break whatever stores one text per line or column.</summary>
    static string Clean(string value)
    {
        value = PlainText.AsTyped(value);
        return value.Any(char.IsControl) ? string.Concat(value.Where(letter => !char.IsControl(letter))) : value;
    }

    /// <summary>As much of it as there is room for beside so many characters, and never half of a pair.</summary>
    string Fitting(string value, int beside)
    {
        int room = Math.Max(0, MostCharacters - beside);
        return MostCharacters == 0 || value.Length <= room ? value
            : room > 0 && char.IsHighSurrogate(value[room - 1]) ? value[..(room - 1)]
            : value[..room];
    }

    void MoveCaret(int to, bool keepSelection)
    {
        caret = Math.Clamp(to, 0, text.Length);
        if (!keepSelection)
            anchor = caret;
        Refresh();
    }

    int Before(int at) => at > 1 && char.IsLowSurrogate(text[at - 1]) ? at - 2 : Math.Max(0, at - 1);

    int After(int at) => at + 1 < text.Length && char.IsHighSurrogate(text[at]) ? at + 2 : Math.Min(text.Length, at + 1);

    int WordBefore(int at)
    {
        while (at > 0 && text[at - 1] == ' ')
            at--;
        while (at > 0 && text[at - 1] != ' ')
            at--;
        return at;
    }

    int WordAfter(int at)
    {
        while (at < text.Length && text[at] != ' ')
            at++;
        while (at < text.Length && text[at] == ' ')
            at++;
        return at;
    }

    int CharacterAt(PointerEvent pointer)
    {
        if (Line is not { } line || line.Area.Canvas is not { } canvas || !Matrix3x2.Invert(line.Area.Matrix, out var inverse))
            return caret;
        int at = line.CharacterAt(Vector2.Transform(pointer.Position / canvas.Scale, inverse));
        return at > 0 && at < text.Length && char.IsLowSurrogate(text[at]) ? at + 1 : at;
    }

    void ShowRim()
    {
        if (Get<Panel>() is { } panel)
            (panel.Rim, panel.RimWidth) = IsEditing ? (Theme.Ink, 2) : (IsHovered ? Theme.Faded : Theme.Line, 1.5f);
    }

    void Refresh()
    {
        blinked = 0;
        ShowRim();
        Line?.Refresh();
        Area.Redraw();
    }
}
