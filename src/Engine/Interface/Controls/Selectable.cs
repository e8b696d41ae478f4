using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Interface;

public enum ControlState
{
    Normal,
    Hover,
    Pressed,

    /// <summary>Chosen by keys, gamepad or a click.</summary>
    Selected,
    Disabled,
}

/// <summary>
/// Something the player can point at, step to and press. It dresses the panel on its object, and the text and icons
/// below, in the colours of its state.
/// </summary>
public class Selectable : AreaPart, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, ISelect, IDeselect, IMove, IAnimated
{
    ControlLook look;
    bool interactable = true;
    bool hovered;
    bool pressed;
    bool selected;
    ControlState? forced;
    SKColor from;
    SKColor to;
    SKColor now;
    SKColor rim;
    bool shadow;
    float time;
    float duration;
    float flash;
    bool dressed;

    [Authored]
    public ControlLook Look
    {
        get => look;
        set
        {
            look = value;
            StateChanged(instant: true);
        }
    }

    [Authored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            StateChanged();
        }
    }

    [Authored]
    public Navigation Navigation { get; set; } = new();

    /// <summary>The panel it dresses; the one on its own object if not said.</summary>
    [Authored]
    public Panel? Target { get; set; }

    /// <summary>Whether the brackets show around it; off for what marks its focus in another way.</summary>
    [Authored]
    public bool ShowsFocus { get; set; } = true;

    /// <summary>Whether a click moves the focus here; off for what serves the control in focus.</summary>
    [Authored]
    public bool TakesFocus { get; set; } = true;

    /// <summary>Whether a pointer that rests here brings the focus, for lists whose hints are about the entry in focus.</summary>
    [Authored]
    public bool FocusFollowsPointer { get; set; }

    /// <summary>Whether a mark of its own shows that it is chosen, also to the mouse. Keys then go on from there, whatever the pointer lights up.</summary>
    [Authored]
    public bool MarksChoice { get; set; }

    /// <summary>How far the picture goes down while pressed.</summary>
    [Authored]
    public float PressDepth { get; set; } = 2;

    /// <summary>Whether it reacts: itself, and every group above it.</summary>
    public bool IsInteractable
    {
        get
        {
            if (!interactable)
                return false;
            for (var item = Object; item != null; item = item.Parent)
                if (item.Get<CanvasGroup>() is { Enabled: true, Interactable: false })
                    return false;
            return true;
        }
    }

    /// <summary>See <see cref="ShowState"/>.</summary>
    [Authored]
    public ControlState? ShownState
    {
        get => forced;
        set
        {
            forced = value;
            StateChanged();
        }
    }

    public bool IsHovered => hovered;
    public bool IsSelected => selected;

    /// <summary>Whether the player already looks here as the focus comes, so that nothing has to point it out.</summary>
    public bool HasFocusByPointer => FocusFollowsPointer && hovered;

    /// <summary>The state it shows.</summary>
    public ControlState State =>
        forced
        ?? (
            !IsInteractable ? ControlState.Disabled
            : pressed ? ControlState.Pressed
            : hovered ? ControlState.Hover
            : selected ? ControlState.Selected
            : ControlState.Normal
        );

    /// <summary>Whether it wears the colours of something chosen or switched on.</summary>
    protected virtual bool IsChosen => false;

    public void Select() => EventSystem.Current.Select(Object);

    /// <summary>Shows a state whatever the control's own is, until it is taken back with null.</summary>
    public void ShowState(ControlState? state) => ShownState = state;

    /// <summary>The control that keys or gamepad reach from here; null to stay.</summary>
    public virtual Selectable? FindNext(MoveDirection direction)
    {
        var navigation = Navigation;
        if (navigation.Mode != NavigationMode.Explicit)
            return navigation.Allows(direction) ? Neighbours.Find(this, direction, navigation.Wrap) : null;
        // A neighbour that is off passes the step on to its own.
        var next = navigation.Neighbour(direction);
        for (int i = 0; i < 32 && next.Exists() && !next.CanBeSelected; i++)
            next = next.Navigation.Neighbour(direction);
        return next.Exists() && next.CanBeSelected ? next : null;
    }

    public virtual void PointerEntered(PointerEvent pointer)
    {
        hovered = true;
        StateChanged();
    }

    public virtual void PointerLeft(PointerEvent pointer)
    {
        hovered = false;
        StateChanged();
    }

    public virtual void PointerPressed(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left)
            return;
        pressed = true;
        StateChanged();
    }

    public virtual void PointerReleased(PointerEvent pointer)
    {
        if (pointer.Button != MouseButton.Left)
            return;
        pressed = false;
        StateChanged();
    }

    public virtual void Selected()
    {
        selected = true;
        StateChanged();
    }

    public virtual void Deselected()
    {
        selected = false;
        StateChanged();
    }

    public virtual void Moved(MoveDirection direction)
    {
        if (FindNext(direction) is { } next)
            next.Select();
    }

    internal bool CanBeSelected => IsActive && IsInteractable;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        Host.Get<InterfaceStage>().Selectables.Add(this);
        StateChanged(instant: true);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        Host.Get<InterfaceStage>().Selectables.Remove(this);
        (hovered, pressed) = (false, false);
        if (flash > 0)
            (forced, flash) = (null, 0);
        if (selected)
            EventSystem.Current.Forget(Object);
        selected = false;
    }

    /// <summary>Puts on what the present state asks for, gliding there unless told otherwise.</summary>
    protected internal virtual void StateChanged(bool instant = false)
    {
        if (look == ControlLook.None || Object == null || !IsActive)
            return;
        var colours = Theme.Of(look);
        var state = State;
        bool chosen = IsChosen;
        var fill = state switch
        {
            ControlState.Disabled => colours.Disabled,
            ControlState.Pressed => chosen ? colours.Chosen : colours.Pressed,
            ControlState.Hover when !chosen => colours.Hover,
            _ => chosen ? colours.Chosen : colours.Normal,
        };
        rim = state == ControlState.Disabled ? default : colours.Rim;
        shadow = colours.HasShadow && state is not (ControlState.Disabled or ControlState.Pressed);
        if (look != ControlLook.Tinted)
            Area.SetGround(
                state == ControlState.Disabled ? colours.DisabledGround
                : chosen ? colours.ChosenGround ?? colours.Ground
                : colours.Ground
            );
        Area.Shift(new Vector2(0, state == ControlState.Pressed ? PressDepth : 0));
        if (fill != to || !dressed)
        {
            (from, to, time) = (now, fill, 0);
            duration =
                instant || !dressed ? 0
                : state == ControlState.Pressed ? Theme.PressTime
                : Theme.HoverTime;
            dressed = true;
            if (duration > 0)
                Host.Get<InterfaceStage>().Animate(this);
        }
        Dress();
    }

    /// <summary>Shows a press by keys as visibly as one by hand.</summary>
    protected void FlashPress()
    {
        flash = Theme.PressTime + Theme.HoverTime;
        ShowState(ControlState.Pressed);
        Host.Get<InterfaceStage>().Animate(this);
    }

    bool IAnimated.Animate(float seconds) => AnimateColours(seconds);

    private protected bool AnimateColours(float seconds)
    {
        time += seconds;
        if (flash > 0 && (flash -= seconds) <= 0)
            ShowState(null);
        Dress();
        return time < duration || flash > 0;
    }

    void Dress()
    {
        now = time >= duration ? to : Mix(from, to, time / duration);
        var panel = Target.OrNull() ?? Get<Panel>();
        if (look == ControlLook.Tinted)
            panel?.Tint(now);
        else
            panel?.Wear(now, rim, shadow);
    }

    /// <summary>Mixes as the eye expects: a see-through colour adds nothing of its own.</summary>
    internal static SKColor Mix(SKColor a, SKColor b, float share)
    {
        if (a.Alpha == 0)
            a = b.WithAlpha(0);
        if (b.Alpha == 0)
            b = a.WithAlpha(0);
        return ColourMath.Mix(a, b, share);
    }
}
