using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>The game's button. A press shows for a moment, in which nothing else can be pressed, before it has its effect.</summary>
public class UIButtonBase : Selectable, IPointerClick, ISubmit
{
    const float HoldTime = 0.4f;
    const float RepeatTime = 0.08f;

    FrameTask? click;
    FrameTask? holding;
    bool paused;
    bool hasRepeated;
    double shownSince;

    [Authored]
    bool _waitForAnimation = true;

    /// <summary>How long a press shows before it has its effect, in seconds.</summary>
    [Authored]
    float timeClickAnimation = 0.5f;

    /// <summary>Whether the button is pressed again and again while the pointer holds it down.</summary>
    [Authored]
    bool repeats;

    /// <summary>Whether it answers a question. It then takes no press in its first moment, so that nobody answers unread.</summary>
    [Authored]
    bool isAnswer;

    [Authored]
    public AuthoredEvent onClick { get; set; } = new();

    /// <summary>Raised when the pointer or the focus comes to the button; where the focus follows the pointer, only by the focus.</summary>
    [Authored]
    public AuthoredEvent onEnter { get; set; } = new();

    [Authored]
    public AuthoredEvent onExit { get; set; } = new();

    /// <summary>Whether nobody can have read yet what it answers.</summary>
    public bool IsUnread => isAnswer && Host.Clock.RealTime - shownSince < UIScreen.Haste;

    public void ChangeNavigation(Navigation navigation) => Navigation = navigation;

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left && !hasRepeated)
            Press();
    }

    public override void PointerPressed(PointerEvent pointer)
    {
        base.PointerPressed(pointer);
        hasRepeated = false;
        if (repeats && pointer.Button == MouseButton.Left)
            holding = Run(Repeat());
    }

    public override void PointerReleased(PointerEvent pointer)
    {
        base.PointerReleased(pointer);
        holding?.Stop();
    }

    public void Submitted()
    {
        // A click that also counts as a submit has pressed it already.
        if (!CanPress || Host.Get<InputSystem>().Mouse[MouseButton.Left].PressedThisFrame)
            return;
        Press();
        // The press may have hidden the button.
        if (Object.ActiveInHierarchy)
            FlashPress();
    }

    public override void PointerEntered(PointerEvent pointer)
    {
        if (InputManager.get is not { ControllerActive: true })
            base.PointerEntered(pointer);
        if (!FocusFollowsPointer)
            onEnter.Invoke();
    }

    public override void PointerLeft(PointerEvent pointer)
    {
        base.PointerLeft(pointer);
        holding?.Stop();
        if (!FocusFollowsPointer)
            onExit.Invoke();
    }

    public override void Selected()
    {
        base.Selected();
        onEnter.Invoke();
    }

    public override void Deselected()
    {
        base.Deselected();
        onExit.Invoke();
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        shownSince = Host.Clock.RealTime;
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Gone in the middle of a press: it has no effect, but everything else can be pressed again.
        click?.Stop();
        Resume();
    }

    bool CanPress => IsActive && IsInteractable && Object.ActiveInHierarchy && !IsUnread;

    void Press()
    {
        if (CanPress && click is not { IsFinished: false })
            click = Run(Click());
    }

    IEnumerator<Wait?> Repeat()
    {
        for (float pause = HoldTime; CanPress; pause = RepeatTime)
        {
            yield return Wait.RealSeconds(pause);
            hasRepeated = true;
            Press();
        }
    }

    IEnumerator<Wait?> Click()
    {
        if (_waitForAnimation)
        {
            paused = true;
            InputManager.get.PauseInputs();
            yield return Yielder.RealSeconds(timeClickAnimation);
            Resume();
        }
        // The button's screen may have closed meanwhile.
        if (this.Exists())
            onClick.Invoke();
    }

    void Resume()
    {
        if (!paused)
            return;
        paused = false;
        // Missing when the whole game closes in the middle of a press.
        InputManager.get.OrNull()?.RestoreInputs();
    }
}
