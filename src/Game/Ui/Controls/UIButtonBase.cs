using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Scenes;
using Clipcaster.Engine.Tasks;
using Clipcaster.Game.Core;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui.Controls;

/// <summary>
/// The game's button. It lets the player see the press for a moment, with all input paused, before it acts.
/// </summary>
public class UIButtonBase : Selectable, IPointerClick, ISubmit
{
    public sealed class ButtonClickedEvent : AuthoredEvent;

    const string WaitKey = "UIButtonBase";

    [Authored]
    bool _waitForAnimation = true;

    /// <summary>Seconds between the press and what it does.</summary>
    [Authored]
    public float timeClickAnimation = 0.5f;

    bool isWaiting;

    [Authored]
    public ButtonClickedEvent onClick { get; set; } = new();

    /// <summary>The pointer or the selection came to it.</summary>
    [Authored]
    public ButtonClickedEvent onEnter { get; set; } = new();

    [Authored]
    public ButtonClickedEvent onExit { get; set; } = new();

    public void ChangeNavigation(Navigation navigation) => Navigation = navigation;

    public override void PointerEntered(PointerEvent pointer)
    {
        if (IsKeyboardMode)
            base.PointerEntered(pointer);
        onEnter.Invoke();
    }

    public override void PointerLeft(PointerEvent pointer)
    {
        if (IsKeyboardMode)
            base.PointerLeft(pointer);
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

    public void PointerClicked(PointerEvent pointer)
    {
        if (pointer.Button == MouseButton.Left)
            Press();
    }

    public void Submitted()
    {
        // A click that submits as well has pressed it already.
        if (!IsActive || !IsInteractable || Host.Get<InputSystem>().Mouse[MouseButton.Left].PressedThisFrame)
            return;
        Press();
        if (this.Exists() && IsActive)
            FlashPress();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        // Its task ends with it, and nobody else would give the input back.
        if (isWaiting)
            Release();
    }

    static bool IsKeyboardMode => InputManager.get.OrNull() is { ControllerActive: false };

    void Press()
    {
        if (IsActive && IsInteractable && !isWaiting)
            Run(Click());
    }

    IEnumerator<Wait?> Click()
    {
        if (_waitForAnimation)
        {
            isWaiting = true;
            InputManager.get.OrNull()?.PauseInputs();
            yield return Yielder.Seconds(timeClickAnimation, WaitKey);
            Release();
        }
        onClick.Invoke();
    }

    void Release()
    {
        isWaiting = false;
        InputManager.get.OrNull()?.RestoreInputs();
    }
}
