using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Ui;

/// <summary>
/// A full screen of the interface. It hears the actions of the UI map while it is enabled, and cancelling changes the
/// game state, which closes it.
/// </summary>
public class UIScreen : Component
{
    /// <summary>Seconds in which a hurried player presses once more, before they can have read anything new.</summary>
    public const float Haste = 0.3f;

    /// <summary>Seconds, and pixels of the window, within which two clicks are one double click.</summary>
    const float DoubleClick = 0.4f,
        DoubleClickReach = 8;

    SceneObject? toSelect;
    bool selectsAtOnce;
    FrameTask? _routineSelected;
    FrameTask? registering;
    bool _enabledOnCancel;
    string prevPlayerStateName = "";
    double shownSince;
    Vector2 pointerWhenShown;

    /// <summary>Whether the screen hears the player. It doesn't for a moment after it has opened.</summary>
    public bool isStartInputEnabled { get; private set; } = true;

    /// <summary>Whether nobody can have read yet what the screen offers. Arrows and Cancel are heard all the same.</summary>
    protected bool IsUnread => Host.Clock.RealTime - shownSince < Haste;

    /// <summary>Whether a click now belongs to the double click that opened the screen, and so means nothing that lies there.</summary>
    public bool IsDoubleClicked =>
        Host.Clock.RealTime - shownSince < DoubleClick && Vector2.Distance(EventSystem.Current.PointerPosition, pointerWhenShown) < DoubleClickReach;

    /// <summary>Raised each time the screen begins to hear the player.</summary>
    public event Action? onInputEnabled;

    /// <summary>Switches cancelling off for a while.</summary>
    public bool IsActiveCancelCallback { get; set; } = true;

    /// <summary>Tells a monitor screen what it is about.</summary>
    public virtual void SetExtraID(int extraID) { }

    /// <summary>Focuses a control; for a player who last used the pointer only the first arrow key does.</summary>
    public virtual void SetFirstSelected(SceneObject? goFirstSelected) => SetFirstSelected(goFirstSelected, forceSelection_keyboard: false);

    /// <summary>The mode to open in, for screens that have several.</summary>
    public virtual void SetStartingParam(int param) { }

    /// <param name="playerStateName">State to go to on cancel; "back" for where the player came from.</param>
    public virtual void SetPlayerStateOnClose(bool enablePlayerStateOnClose, string playerStateName) =>
        (_enabledOnCancel, prevPlayerStateName) = (enablePlayerStateOnClose, playerStateName);

    /// <summary>Focuses a control, with <paramref name="forceSelection_keyboard"/> whatever the device.</summary>
    public void SetFirstSelected(SceneObject? goFirstSelected, bool forceSelection_keyboard)
    {
        toSelect = goFirstSelected;
        selectsAtOnce = forceSelection_keyboard || InputManager.get is not { ControllerActive: false } || UIManager.get.eventSystem is { ShowFocus: true };
        if (!isStartInputEnabled)
            return;
        _routineSelected?.Stop();
        if (!Object.ActiveInHierarchy)
        {
            Log.Error($"SetFirstSelected :: {Name} is inactive, so it cannot start a task", this);
            return;
        }
        _routineSelected = Run(Select(goFirstSelected, selectsAtOnce));
    }

    public void EnableScreenInteractive(bool enable)
    {
        if (Get<CanvasGroup>() is { } group)
            group.Interactable = enable;
    }

    /// <summary>Ignores the player for so many seconds, so that the press that opened the screen does not act in it.</summary>
    public void DisableStartInput(float time)
    {
        if (time <= 0)
            return;
        isStartInputEnabled = false;
        InputManager.inputs.UI.Disable();
        EnableScreenInteractive(false);
        CallLater(time, EnableStartInput);
    }

    public void EnableStartInput()
    {
        isStartInputEnabled = true;
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        InputManager.inputs.UI.Enable();
        EnableScreenInteractive(true);
        if (toSelect.Exists())
            SetFirstSelected(toSelect, selectsAtOnce);
        onInputEnabled?.Invoke();
        OnStartingInputEnabled();
    }

    protected virtual void OnStartingInputEnabled() { }

    protected virtual void OnCancel(InputContext context)
    {
        if (context.IsPressed)
            OnDoCancelAction();
    }

    protected virtual void OnSubmit(InputContext context) { }

    protected virtual void OnNavigate(InputContext context) { }

    protected virtual void OnLeftShoulder(InputContext context) { }

    protected virtual void OnRightShoulder(InputContext context) { }

    protected virtual void OnLeftTrigger(InputContext context) { }

    protected virtual void OnRightTrigger(InputContext context) { }

    /// <summary>Goes back to the state the screen was opened from, which closes it.</summary>
    protected void OnDoCancelAction()
    {
        if (!_enabledOnCancel || !IsActiveCancelCallback)
            return;
        var states = GameStateManager.get;
        string target = prevPlayerStateName;
        if (target == "back")
            target = states.previousState?.Name == FreeRoamStates.Phone ? FreeRoamStates.Phone : FreeRoamStates.Idle;
        else if (target == FreeRoamStates.Phone && !Gates.VidoraApp.IsSet)
            target = FreeRoamStates.Idle;
        states.ChangeGameState(string.IsNullOrEmpty(target) ? FreeRoamStates.Idle : target);
    }

    protected void RegisterInputsActions()
    {
        registering?.Stop();
        registering = Run(Register());
    }

    protected void RemoveInputActions()
    {
        registering?.Stop();
        if (InputManager.get.OrNull() is { } manager)
            foreach (var (action, handler) in Handlers())
                manager.RemoveInputAction(action, handler);
    }

    protected override void WhenEnabled()
    {
        shownSince = Host.Clock.RealTime;
        pointerWhenShown = EventSystem.Current.PointerPosition;
        RegisterInputsActions();
    }

    protected override void WhenDisabled()
    {
        RemoveInputActions();
        // A screen that closes during its opening delay would leave the UI map off for the next one.
        if (!isStartInputEnabled && InputManager.get is { } manager && manager.ActiveMap == InputManager.inputs.UI.Get())
            InputManager.inputs.UI.Enable();
    }

    protected override void WhenDestroyed() => RemoveInputActions();

    (InputAction, Action<InputContext>)[] Handlers()
    {
        var ui = InputManager.inputs.UI;
        return
        [
            (ui.Cancel, OnCancel),
            (ui.Submit, OnSubmit),
            (ui.Navigate, OnNavigate),
            (ui.LeftShoulder, OnLeftShoulder),
            (ui.RightShoulder, OnRightShoulder),
            (ui.LeftTrigger, OnLeftTrigger),
            (ui.RightTrigger, OnRightTrigger),
        ];
    }

    /// <summary>By the next frame the screen before this one has taken its handlers back.</summary>
    IEnumerator<Wait?> Register()
    {
        yield return null;
        if (InputManager.get.OrNull() is { } manager)
            foreach (var (action, handler) in Handlers())
                manager.RegisterInputAction(action, handler);
    }

    IEnumerator<Wait?> Select(SceneObject? target, bool atOnce)
    {
        toSelect = null;
        if (UIManager.get.eventSystem is not { } events)
            yield break;
        events.FirstSelected = null;
        // A message that came up meanwhile keeps the focus until it is read.
        do yield return null;
        while (UIManager.get.popups.IsAsking);
        events.Select(null);
        events.FirstSelected = target;
        yield return null;
        if (atOnce)
            events.Select(target);
        _routineSelected = null;
    }
}
