using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>
/// Carries what the player does to the interface objects it concerns, and knows which one is selected. By itself it
/// reads the devices; whoever has better sources turns <see cref="ReadsPointer"/> or <see cref="ReadsKeys"/> off and
/// calls its operations.
/// </summary>
public sealed class EventSystem : Component
{
    const float DragDistance = 8;
    static readonly Vector2 nowhere = new(-10000);

    /// <summary>Seconds that the pointer has to lie still to choose something. Until then it may be on its way to the hint about something else.</summary>
    const float TimeToRest = 0.1f;

    /// <summary>Pixels by which even a resting hand moves it. On its way to something else it is far quicker.</summary>
    const float Tremor = 8;

    /// <summary>Seconds between the steps of a held direction; the last goes on.</summary>
    static readonly float[] repeats = [0.3f, 0.2f, 0.1f, 0.05f];

    readonly PointerEvent pointer = new();
    readonly List<SceneObject> entered = [];
    readonly List<SceneObject> entering = [];
    SceneObject? clickTarget;
    SceneObject? pressTarget;
    SceneObject? dragTarget;
    Vector2 pressedAt;

    /// <summary>What the pointer lights up: nothing while the player uses keys.</summary>
    SceneObject? lit;

    /// <summary>Whether the player has moved the pointer since the focus changed, and so is about to choose.</summary>
    bool isPointing;
    Vector2 restingPlace;
    double restingSince;

    /// <summary>Where the entry lies that the pointer is on.</summary>
    Vector2 entryPlace;

    /// <summary>Where the mouse lay when the focus changed, until a hand moves it on. Its mere tremor answers no question.</summary>
    Vector2? untouchedAt;
    MoveDirection? held;
    float repeatIn;
    long heldSince;
    int repeated;

    /// <summary>Whether what is held was meant for something else, such as walking.</summary>
    bool isSpent;

    /// <summary>The one that is down. Others are not heard until it is up again, or they would end its click.</summary>
    MouseButton? pressed;
    int seenPoses = -1;
    TextField? editing;
    long editingSince;

    /// <summary>Whether letters come from a key that was down before a text got the focus, and still writes on.</summary>
    bool isLeftover;
    long leftoverSince;

    /// <summary>The one in use; made on first demand.</summary>
    public static EventSystem Current => GameHost.Current.Get<EventHub>().Current;

    public bool ReadsPointer { get; set; } = true;
    public bool ReadsKeys { get; set; } = true;

    /// <summary>Whether move, submit and cancel reach the selected object.</summary>
    public bool SendNavigationEvents { get; set; } = true;

    /// <summary>Selected by the first key press when nothing is.</summary>
    public SceneObject? FirstSelected { get; set; }

    public SceneObject? Selected { get; private set; }

    /// <summary>The frontmost interface object below the pointer.</summary>
    public SceneObject? Hovered { get; private set; }

    public bool IsPointerOverInterface => Hovered.Exists();
    public Vector2 PointerPosition => pointer.Position;

    /// <summary>The text field that takes all typing now.</summary>
    public TextField? Editing
    {
        get => editing;
        internal set
        {
            editing = value;
            editingSince = Host.Clock.Frame;
            Host.Get<InputSystem>().KeyboardOwner = value;
            ExpectLeftovers();
        }
    }

    /// <summary>
    /// Whether the player steers by keys or gamepad. Then brackets show around the selected control, and the resting pointer lights up
    /// nothing, whatever comes to lie below it.
    /// </summary>
    public bool ShowFocus
    {
        get => Stage.Focus.IsVisible;
        set
        {
            // A held arrow goes on, even if something bumps the mouse.
            value |= held != null && !isSpent;
            if (value && !ShowFocus)
            {
                // Whoever presses a key means what they point at, however briefly: also if the pointer has come there in this very frame.
                CatchUp();
                FocusOnLit();
            }
            Stage.Focus.IsVisible = value;
        }
    }

    /// <summary>Raised after the selection changed.</summary>
    public event Action<SceneObject?>? SelectionChanged;

    InterfaceStage Stage => Host.Get<InterfaceStage>();

    /// <summary>Known also while the pointer is lost.</summary>
    Vector2 MousePlace
    {
        get
        {
            var input = Host.Get<InputSystem>();
            return input.FromBottom(input.Mouse.Position);
        }
    }

    /// <summary>Selects an object, or nothing. The old one hears of it first.</summary>
    public void Select(SceneObject? item)
    {
        item = item.OrNull();
        if (item == Selected)
            return;
        var old = Selected;
        Selected = item;
        (isPointing, untouchedAt) = (false, pointer.Position == nowhere ? MousePlace : pointer.Position);
        AwaitText();
        Stage.Focus.Set(item?.Get<Selectable>());
        if (old.Exists())
            Tell<IDeselect>(old, static (target, _) => target.Deselected());
        // A listener may have selected something else meanwhile.
        if (item != null && Selected == item)
            Tell<ISelect>(item, static (target, _) => target.Selected());
        SelectionChanged?.Invoke(Selected);
    }

    public void MovePointer(Vector2 pixel)
    {
        pointer.Delta = pointer.Position == nowhere ? Vector2.Zero : pixel - pointer.Position;
        pointer.Position = pixel;
        if (untouchedAt is { } place && Vector2.Distance(pixel, place) > Tremor)
            untouchedAt = null;
        if (!isPointing || Vector2.Distance(pixel, restingPlace) > Tremor)
            BeginRest();
        Hover();
        if (dragTarget == null)
            return;
        if (!pointer.IsDragging)
        {
            if (Vector2.Distance(pixel, pressedAt) < DragDistance * Stage.Scale)
                return;
            StartDrag();
        }
        if (dragTarget.Exists())
            Tell<IDrag>(dragTarget, static (target, pointer) => target.Dragged(pointer));
    }

    /// <summary>Lets go of all that the pointer holds, and points at nothing until it moves again.</summary>
    public void LosePointer()
    {
        // Set without a move event, or a dragged thing would follow the pointer out of the window.
        (pointer.Position, pointer.Delta) = (nowhere, Vector2.Zero);
        if (pressed is { } button)
            ReleasePointer(button);
    }

    public void PressPointer(MouseButton button = MouseButton.Left)
    {
        if (pressed != null)
            return;
        pressed = button;
        Hover();
        pointer.Button = button;
        pointer.Pressed = Hovered;
        var hit = Hovered.OrNull();
        var focus = FocusAt(hit);
        bool keepsFocus = focus == null && FindTarget<ISelect>(hit) != null;
        // An edit ends all the same.
        if (button == MouseButton.Left && focus?.Object != Selected && (!keepsFocus || Editing.Exists()))
        {
            // After a press beside all controls, keys go on where they were.
            if (focus == null)
                FirstSelected = Selected;
            Select(focus is { IsInteractable: true } ? focus.Object : null);
        }
        pressTarget = FindTarget<IPointerDown>(hit);
        clickTarget = FindTarget<IPointerClick>(hit);
        if (pressTarget != null)
            Tell<IPointerDown>(pressTarget, static (target, pointer) => target.PointerPressed(pointer));
        if (button != MouseButton.Left)
            return;
        dragTarget = FindTarget<IDrag>(hit);
        pressedAt = pointer.Position;
    }

    public void ReleasePointer(MouseButton button = MouseButton.Left)
    {
        if (button != pressed)
            return;
        // A dragged list may glide on.
        (pressed, restingSince) = (null, Host.Clock.RealTime);
        Hover();
        pointer.Button = button;
        var clicked = clickTarget;
        Release();
        if (clicked.Exists() && !pointer.IsDragging && FindTarget<IPointerClick>(Hovered.OrNull()) == clicked)
            Tell<IPointerClick>(clicked, static (target, pointer) => target.PointerClicked(pointer));
        if (button != MouseButton.Left)
            return;
        if (pointer.IsDragging && dragTarget.Exists())
            Tell<IDrag>(dragTarget, static (target, pointer) => target.DragEnded(pointer));
        pointer.IsDragging = false;
        dragTarget = null;
    }

    public void Scroll(float steps)
    {
        BeginRest();
        untouchedAt = null;
        Hover();
        pointer.Scroll = steps;
        if (FindTarget<IScroll>(Hovered.OrNull()) is { } target)
            Tell<IScroll>(target, static (target, pointer) => target.Scrolled(pointer));
    }

    /// <summary>Takes the direction that is held now, each frame or at each change; null when let go. Holding repeats it.</summary>
    public void Hold(MoveDirection? direction)
    {
        if (direction == held)
            return;
        (held, heldSince, repeatIn, repeated) = (direction, Host.Clock.Frame, repeats[0], 1);
        isSpent &= held != null;
        if (direction is { } step && !isSpent)
            Move(step);
    }

    /// <summary>What is held now does nothing more until all of it is let go: of two arrows, one is released first.</summary>
    public void SpendHeld() => isSpent = held != null;

    public void Move(MoveDirection direction)
    {
        if (!CanNavigate())
            return;
        GoOnFromLit();
        if (SelectFirst())
            return;
        Tell<IMove>(Selected!, (target, _) => target.Moved(direction));
    }

    public void Submit()
    {
        if (!CanNavigate())
            return;
        GoOnFromLit();
        if (!SelectFirst())
            Tell<ISubmit>(Selected!, static (target, _) => target.Submitted());
    }

    public void Cancel()
    {
        if (SendNavigationEvents && FindTarget<ICancel>(Selected.OrNull()) is { } target)
            Tell<ICancel>(target, static (target, _) => target.Cancelled());
    }

    /// <summary>Called for a destroyed or hidden object, which cannot stay selected.</summary>
    internal void Forget(SceneObject item)
    {
        if (Selected != item)
            return;
        Selected = null;
        AwaitText();
        Stage.Focus.Set(null);
        SelectionChanged?.Invoke(null);
    }

    protected override void WhenEnabled() => Host.Get<EventHub>().Add(this);

    protected override void WhenDisabled()
    {
        Host.Get<EventHub>().Remove(this);
        Host.Get<InputSystem>().LetterOwner = null;
    }

    /// <summary>Handles this frame's events.</summary>
    internal void Process()
    {
        var events = Host.Input.Events;
        for (int i = 0; i < events.Count; i++)
        {
            var input = events[i];
            isLeftover &= input.Kind switch
            {
                InputEventKind.KeyDown => leftoverSince == Host.Clock.Frame,
                InputEventKind.KeyUp => Host.Get<InputSystem>().Keyboard.IsWriting,
                _ => true,
            };
            if (isLeftover && input.Kind == InputEventKind.Text)
                continue;
            // The key that started an edit is not part of it.
            if (Editing.Exists() && editingSince != Host.Clock.Frame && Editing.Take(input))
                continue;
            // But a letter is, and all that were typed after it, and so is the key that takes letters back.
            if (StartsText(input) && !Editing.Exists() && Selected.OrNull()?.Get<TextField>() is { } field)
            {
                field.StartEdit();
                (editingSince, isLeftover) = (-1, false);
                Editing?.Take(input);
                continue;
            }
            if (ReadsPointer)
                ReadPointer(input);
            if (ReadsKeys)
                ReadKey(input);
        }
        // Controls that moved below a resting pointer are entered or left as well, and all are left for keys.
        if (seenPoses != Stage.Poses || (ShowFocus && lit != null))
            Hover();
        // On a list that glides on, after a turn of the wheel or a drag, the pointer has yet to come to rest.
        if (isPointing && EntryAt(lit)?.Area.Centre is { } place && Vector2.Distance(place, entryPlace) > 1)
            (entryPlace, restingSince) = (place, Host.Clock.RealTime);
        if (Host.Clock.RealTime - restingSince >= TimeToRest)
            FocusOnLit();
        // The time of a frame lies before its events, so it does not count as holding what was pressed in it.
        if (held is not { } direction || isSpent || heldSince == Host.Clock.Frame || (repeatIn -= Host.Clock.RealDelta) > 0)
            return;
        repeatIn = MathF.Max(0, repeatIn + repeats[Math.Min(repeated++, repeats.Length - 1)]);
        Move(direction);
    }

    static bool StartsText(in InputEvent input) =>
        input.Kind == InputEventKind.Text ? input.Code > ' ' : input.Kind == InputEventKind.KeyDown && input.Code == (int)Key.Backspace;

    void ReadPointer(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputEventKind.MouseMove:
                MovePointer(input.Position);
                break;
            case InputEventKind.MouseDown:
                MovePointer(input.Position);
                PressPointer((MouseButton)input.Code);
                break;
            case InputEventKind.MouseUp:
                MovePointer(input.Position);
                ReleasePointer((MouseButton)input.Code);
                break;
            case InputEventKind.Wheel:
                Scroll(input.Value);
                break;
        }
    }

    void ReadKey(in InputEvent input)
    {
        var key = (Key)input.Code;
        MoveDirection? direction = key switch
        {
            Key.Left => MoveDirection.Left,
            Key.Right => MoveDirection.Right,
            Key.Up => MoveDirection.Up,
            Key.Down => MoveDirection.Down,
            _ => null,
        };
        if (input.Kind == InputEventKind.KeyUp && direction != null && direction == held)
            Hold(null);
        if (input.Kind != InputEventKind.KeyDown)
            return;
        if (direction != null)
            Hold(direction);
        else if (key is Key.Enter or Key.Space)
            Submit();
        else if (key == Key.Escape)
            Cancel();
    }

    /// <summary>Letters belong to the text field in focus, whether or not it is being edited already.</summary>
    void AwaitText()
    {
        Host.Get<InputSystem>().LetterOwner = Selected?.Get<TextField>();
        ExpectLeftovers();
    }

    void ExpectLeftovers() => (isLeftover, leftoverSince) = (Host.Get<InputSystem>().Keyboard.IsWriting, Host.Clock.Frame);

    bool CanNavigate() => SendNavigationEvents && !Editing.Exists();

    /// <summary>The first key press only shows where the player is.</summary>
    bool SelectFirst()
    {
        if (Selected.Exists() && Selected.ActiveInHierarchy)
            return false;
        // With a popup in front, the first control of the popup is selected, not that of the screen behind.
        var front = Neighbours.First(Stage);
        bool isInFront = FirstSelected is { ActiveInHierarchy: true } first && first.Exists() && first.Get<Area>()?.Canvas == front?.Area.Canvas;
        Select(isInFront ? FirstSelected : front?.Object);
        return true;
    }

    void Hover()
    {
        seenPoses = Stage.Poses;
        Hovered = pointer.Hovered = Stage.Hit(pointer.Position)?.Object;
        var hit = ShowFocus ? null : Hovered;
        if (hit == lit && (hit == null || hit.Exists()))
            return;
        lit = hit;
        entering.Clear();
        for (var item = hit; item != null; item = item.Parent)
            entering.Add(item);
        for (int i = entered.Count - 1; i >= 0; i--)
            // A listener may have changed the list meanwhile.
            if (i < entered.Count && !entering.Contains(entered[i]))
            {
                var left = entered[i];
                entered.RemoveAt(i);
                if (left.Exists())
                    Tell<IPointerExit>(left, static (target, pointer) => target.PointerLeft(pointer));
            }
        foreach (var item in entering.ToArray())
            if (!entered.Contains(item))
            {
                entered.Add(item);
                Tell<IPointerEnter>(item, static (target, pointer) => target.PointerEntered(pointer));
            }
    }

    /// <summary>Actions hear a key before the interface has heard how the mouse moved in the same frame.</summary>
    void CatchUp()
    {
        // But not ahead of a release, or a click would become a drag.
        if (ReadsPointer && pressed == null && Host.Get<InputSystem>().Mouse.Delta != Vector2.Zero)
            MovePointer(MousePlace);
    }

    void BeginRest() => (isPointing, restingPlace, restingSince) = (true, pointer.Position, Host.Clock.RealTime);

    void FocusOnLit()
    {
        // A press or an edit goes on with what it began with.
        if (!isPointing || pressed != null || Editing.Exists() || EntryAt(lit) is not { } entry)
            return;
        entry.Select();
        isPointing = false;
    }

    /// <summary>Whoever points at an answer and then presses a key doesn't mean the other answer, which has the focus unseen.</summary>
    void GoOnFromLit()
    {
        if (isPointing && untouchedAt == null && FocusAt(lit) is { MarksChoice: false, CanBeSelected: true } control)
            control.Select();
    }

    /// <summary>What gets the focus by a press here; none for what leaves the focus where it is.</summary>
    static Selectable? FocusAt(SceneObject? item)
    {
        var control = FindTarget<ISelect>(item.OrNull())?.Get<Selectable>();
        // What the arrows cannot reach would not let them go, either. So it is the control that this is part of, if any.
        while (control is { TakesFocus: true, Navigation.Mode: NavigationMode.None })
            control = FindTarget<ISelect>(control.Object.Parent)?.Get<Selectable>();
        return control is { TakesFocus: true } ? control : null;
    }

    /// <summary>Also from a button on the entry, such as its bin.</summary>
    static Selectable? EntryAt(SceneObject? item)
    {
        for (item = item.OrNull(); item != null; item = item.Parent)
            if (item.Get<Selectable>() is { FocusFollowsPointer: true, IsActive: true } entry)
                return entry;
        return null;
    }

    void StartDrag()
    {
        pointer.IsDragging = true;
        // Once a drag begins, the pressed control is released without a click.
        if (pressTarget != dragTarget)
            Release();
        if (dragTarget.Exists())
            Tell<IDrag>(dragTarget, static (target, pointer) => target.DragStarted(pointer));
    }

    void Release()
    {
        if (pressTarget.Exists())
            Tell<IPointerUp>(pressTarget, static (target, pointer) => target.PointerReleased(pointer));
        pressTarget = clickTarget = null;
    }

    static SceneObject? FindTarget<T>(SceneObject? from)
        where T : class
    {
        for (var item = from; item != null; item = item.Parent)
            foreach (var component in item.Components)
                if (component is T && component.IsActive)
                    return item;
        return null;
    }

    /// <summary>Every component of the object that listens hears it, whatever the others do.</summary>
    void Tell<T>(SceneObject item, Action<T, PointerEvent> call)
        where T : class
    {
        for (int i = 0; i < item.Components.Count; i++)
        {
            var component = item.Components[i];
            if (component is not T target || component.IsDestroyed || !component.IsActive)
                continue;
            try
            {
                call(target, pointer);
            }
            catch (Exception exception)
            {
                Log.Exception(exception, component);
            }
        }
    }
}
