using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Input;

/// <summary>
/// Through this every screen, state and component hears the player. One action map is active at a time; handlers are
/// registered here, so that an alert can silence all others and a change of device reaches whoever shows hints.
/// </summary>
public sealed partial class InputManager : ManagerSingleton<InputManager>
{
    sealed class State
    {
        public Inputs? Inputs;
    }

    /// <summary>Raised when the player takes up another kind of device.</summary>
    [Authored]
    public GenericEvent? currentDeviceChanged;

    [Authored]
    GameEvent? deviceLostEvent;

    [Authored]
    GameEvent? deviceRegainedEvent;

    /// <summary>How far a finger moves for full speed, as a part of the window's width.</summary>
    [Authored]
    float percentageOfScreenForMaxMovementRange = 0.1f;

    /// <summary>The speed for each distance that a stick is pushed.</summary>
    [Authored]
    Curve joystickMovementCurve = Curve.Parse("0 0, 1 1");

    [Authored]
    public float maxSpeedPercentageInIndoorScenes { get; private set; } = 0.8f;

    /// <summary>The popups that wait for the player's answer.</summary>
    readonly HashSet<UIPopup> askers = [];

    readonly List<InputActionMap> pausedMaps = [];
    InputActionMap? activeMap;
    InputActionMap? requestedMap;

    /// <summary>The map that is wanted again once nobody asks.</summary>
    InputActionMap? coveredMap;
    FrameTask? pendingSwitch;

    /// <summary>The set that the whole game shares.</summary>
    public static Inputs inputs => GameHost.Current.Get<State>().Inputs!;

    /// <summary>Whether the player holds a gamepad; keyboard, mouse and touch otherwise.</summary>
    public bool ControllerActive { get; private set; }
    public InputActionMap? ActiveMap => activeMap;

    protected override void InitializeImpl(Action? _onFinished)
    {
        Host.Get<State>().Inputs ??= new Inputs();
        var system = Host.Get<InputSystem>();
        system.DeviceChanged += WhenDeviceChanged;
        system.DeviceUsed += WhenDeviceUsed;
        CheckEnableController();
        _onFinished?.Invoke();
    }

    public override void OnUpdate(float deltaTime) => FollowFirstFinger();

    public override void EndManager()
    {
        base.EndManager();
        askers.Clear();
        var system = Host.Get<InputSystem>();
        system.DeviceChanged -= WhenDeviceChanged;
        system.DeviceUsed -= WhenDeviceUsed;
        ForgetHandlers();
        inputs.Disable();
    }

    /// <summary>
    /// Makes this the one active map at the end of the frame; the last request of a frame counts. While a popup has the keys, it waits until
    /// the player has answered.
    /// </summary>
    public void EnableActionMap(InputActionMap? map)
    {
        if (askers.Count > 0)
            coveredMap = map ?? coveredMap;
        else
            SwitchTo(map);
    }

    /// <summary>Has keys and gamepad answer a popup. Over free roam they would walk on and never reach its buttons.</summary>
    public void GiveKeysTo(UIPopup popup)
    {
        if (askers.Count == 0)
        {
            coveredMap = pendingSwitch == null ? activeMap : requestedMap ?? activeMap;
            SwitchTo(inputs.UI);
        }
        askers.Add(popup);
    }

    public void TakeKeysFrom(UIPopup popup)
    {
        if (askers.Remove(popup) && askers.Count == 0)
            SwitchTo(coveredMap);
    }

    /// <summary>Turns every map off until <see cref="RestoreInputs"/>, for the length of an animation.</summary>
    public void PauseInputs()
    {
        UIManager.get.SetNavigationEvents(false);
        DisableAllActionMaps();
    }

    public void RestoreInputs()
    {
        UIManager.get.SetNavigationEvents(true);
        foreach (var map in pausedMaps)
            map.Enable();
    }

    public void DisableAllActionMaps()
    {
        var enabled = inputs.asset.Maps.FindAll(map => map.Enabled);
        // Already paused: keep the maps that the first pause remembered.
        if (enabled.Count == 0)
            return;
        pausedMaps.Clear();
        pausedMaps.AddRange(enabled);
        enabled.ForEach(map => map.Disable());
    }

    /// <summary>The action that a key names, or none.</summary>
    public static InputAction? GetInputAction(InputActionKey? actionKey) =>
        actionKey == null || GameHost.Current.Get<State>().Inputs is not { } set
            ? null
            : set.asset.Actions.FirstOrDefault(action => action.Map.Name == actionKey.Map && action.Name == actionKey.Action);

    void SwitchTo(InputActionMap? map)
    {
        pendingSwitch?.Stop();
        pendingSwitch = null;
        if (map != null && map == activeMap)
            return;
        requestedMap = map;
        pendingSwitch = Run(SwitchLater(map));
    }

    IEnumerator<Wait?> SwitchLater(InputActionMap? map)
    {
        yield return Wait.EndOfFrame;
        pendingSwitch = null;
        foreach (var known in inputs.asset.Maps)
            if (map != null && known.Name == map.Name)
                activeMap = known;
            else
                known.Disable();
        activeMap?.Enable();
        if (activeMap != null)
        {
            // During a pause, resuming must enable this map rather than those that were on when it began.
            pausedMaps.Clear();
            pausedMaps.Add(activeMap);
        }
        UIManager.get.RefreshEventSystemInputs();
    }
}
