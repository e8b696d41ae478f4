using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Engine.Interface;

/// <summary>On or off: a switch, a check box, a tab, a row to choose. Its mark or its colours tell which.</summary>
public class Toggle : Selectable, IPointerClick, ISubmit
{
    bool isOn;
    ToggleGroup? group;

    /// <summary>Raised when the value really changes.</summary>
    [Authored]
    public AuthoredEvent<bool> OnChanged { get; set; } = new();

    [Authored]
    public bool IsOn
    {
        get => isOn;
        set => Set(value, tell: true);
    }

    /// <summary>Of the toggles in a group one at most is on.</summary>
    [Authored]
    public ToggleGroup? Group
    {
        get => group;
        set
        {
            group?.Remove(this);
            group = value;
            if (IsActive)
                group?.Add(this);
        }
    }

    /// <summary>An object that is there only while it is on.</summary>
    [Authored]
    public SceneObject? Mark { get; set; }

    protected override bool IsChosen => isOn;

    public void SetSilently(bool on) => Set(on, tell: false);

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left)
            Press();
    }

    public void Submitted() => Press();

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        group.OrNull()?.Add(this);
        Mark.OrNull()?.SetActive(isOn);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        group.OrNull()?.Remove(this);
    }

    protected internal override void StateChanged(bool instant = false)
    {
        base.StateChanged(instant);
        if (IsActive)
            Object.GetInChildren<ToggleMark>()?.Refresh();
    }

    void Press()
    {
        if (IsInteractable)
            IsOn = !isOn;
    }

    void Set(bool on, bool tell)
    {
        if (on == isOn || (!on && IsActive && group.OrNull()?.Keeps(this) == true))
            return;
        isOn = on;
        // Without an object the template is still being read, and there is nobody to tell.
        if (Object == null)
            return;
        if (on && IsActive)
            group.OrNull()?.TurnOthersOff(this, tell);
        Mark.OrNull()?.SetActive(on);
        StateChanged();
        if (tell)
            OnChanged.Invoke(on);
    }
}
