using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

/// <summary>The colour that stands for a level of Clipcaster.</summary>
public sealed class TierColor
{
    [Authored]
    public ClipcasterLevel Tier { get; set; }

    [Authored]
    public SKColor Color { get; set; }
}

/// <summary>
/// Owns what the interface consists of: the HUD, the tooltips in the world, the popups and one current screen at most.
/// Game states open and close screens; there is no stack of them.
/// </summary>
public sealed class UIManager : ManagerSingleton<UIManager>
{
    [Authored]
    Template hudTemplate = null!;

    [Authored]
    Template worldTooltipsTemplate = null!;

    /// <summary>Goes onto every screen, since the HUD, which tells refusals otherwise, is hidden under most.</summary>
    [Authored]
    Template screenErrorsTemplate = null!;

    /// <summary>Hears of every change of the focused control.</summary>
    [Authored]
    public UISelectedEvent selectedEvent { get; private set; } = null!;

    /// <summary>The floating joystick that only shows while a graph asks for it.</summary>
    [Authored]
    Template independentVirtualJoystick = null!;

    [Authored]
    public UIManagerPopups popups { get; private set; } = new();

    [Authored]
    public UIManagerMonitorScreens monitorScreens { get; private set; } = new();

    /// <summary>A drag to walk has begun: the HUD's buttons let it pass.</summary>
    [Authored]
    public GenericEvent freezeHUDButtons { get; private set; } = null!;

    [Authored]
    public GenericEvent activateHUDButtons { get; private set; } = null!;

    [Authored]
    List<TierColor> TierColors = [];

    /// <summary>A pale grey for a channel that has no level yet.</summary>
    public SKColor GetTierColor(ClipcasterLevel level) => TierColors.Find(color => color.Tier == level)?.Color ?? new SKColor(206, 211, 225);

    /// <summary>Tooltips that some states keep visible without the HUD.</summary>
    [Authored]
    string hsTooltipsLayer = Layers.StoryTooltips;

    /// <summary>Tooltips that go with the HUD.</summary>
    [Authored]
    string otherTooltipsLayer = Layers.Tooltips;

    SceneObject? instantiatedJoystick;
    UIWorldTooltips? _WorldTooltips;
    UIEventSystem? uiEventSystem;
    bool tooltipsAreWanted;

    /// <summary>Called once when the current screen goes.</summary>
    public Action? onHideScreenCallback;

    public UIHUD? uiHUD { get; private set; }
    public UIScreen? currentScreen { get; private set; }

    /// <summary>What the pointer and the focus of the interface are on.</summary>
    public EventSystem? eventSystem { get; private set; }

    /// <summary>The pool of tooltips in the world, made and switched on when asked for. <see cref="CheckShowTooltips"/> says which of them show.</summary>
    public UIWorldTooltips? WorldTooltips
    {
        get
        {
            if (!_WorldTooltips.Exists())
                _WorldTooltips = worldTooltipsTemplate.Instantiate<UIWorldTooltips>();
            _WorldTooltips?.Object.SetActive(true);
            CheckShowTooltips();
            return _WorldTooltips;
        }
    }

    protected override void InitializeImpl(Action? onFinished)
    {
        var events = new SceneObject("Interface events");
        events.MoveTo(Host.Scenes.Persistent);
        eventSystem = events.Add<EventSystem>();
        uiEventSystem = events.Add<UIEventSystem>();
        uiEventSystem.selectedEvent = selectedEvent;
        onFinished?.Invoke();
    }

    public override void Reinit(Action? onFinished)
    {
        uiHUD.OrNull()?.ShowUnequipItem(Characters.PlayerManager.get.EquippedItem != null);
        onFinished?.Invoke();
    }

    public override void FinishInit(Action? onFinished)
    {
        if (!uiHUD.Exists())
        {
            uiHUD = hudTemplate.Instantiate<UIHUD>();
            uiHUD!.Object.MoveTo(Host.Scenes.Persistent);
            // Whatever can be used in the world shows its hints there and expects it to exist.
            popups.ShowPopup(PopupType.UIShortcutButtons);
            popups.HidePopup(PopupType.UIShortcutButtons);
        }
        if (!instantiatedJoystick.Exists())
        {
            instantiatedJoystick = independentVirtualJoystick.Instantiate();
            instantiatedJoystick.SetActive(false);
            instantiatedJoystick.MoveTo(Host.Scenes.Persistent);
        }
        onFinished?.Invoke();
    }

    public override void OnUpdate(float deltaTime) => CheckShowTooltips();

    public override void EndManager()
    {
        HideScreen();
        HideHUD();
        uiHUD.OrNull()?.Object.Destroy();
        instantiatedJoystick.OrNull()?.Destroy();
        popups.RemoveAllPopups();
        base.EndManager();
    }

    /// <summary>Lets everything go with the current scene, since another root will make its own.</summary>
    public void MarkAsDestroyable()
    {
        foreach (var item in new[] { eventSystem.OrNull()?.Object, uiHUD.OrNull()?.Object, instantiatedJoystick.OrNull() })
            item?.MoveTo(Host.Scenes.Active);
        popups.RemoveAllPopups();
    }

    /// <summary>Replaces the current screen. Without a template nothing changes.</summary>
    public void ShowScreen(Template? ui, Action? onHideScreenCallback = null)
    {
        if (ui == null)
            return;
        HideScreen();
        this.onHideScreenCallback = onHideScreenCallback;
        currentScreen = ui.Instantiate<UIScreen>();
        if (currentScreen.Exists())
            screenErrorsTemplate.Instantiate(currentScreen.Object);
    }

    public void HideScreen()
    {
        if (!currentScreen.Exists())
            return;
        currentScreen.Object.Destroy();
        currentScreen = null;
        popups.HideAllPopups();
        // Cleared before the call, since the callback may open a screen that stores its own.
        var callback = onHideScreenCallback;
        onHideScreenCallback = null;
        callback?.Invoke();
    }

    public void ShowHUD()
    {
        uiHUD.OrNull()?.Object.SetActive(true);
        ShowWorldTooltips();
    }

    public void HideHUD()
    {
        uiHUD.OrNull()?.Object.SetActive(false);
        HideWorldTooltips();
    }

    /// <summary>Shows all tooltips, with or without the HUD.</summary>
    public void ShowWorldTooltips()
    {
        tooltipsAreWanted = true;
        _ = WorldTooltips;
    }

    public void HideWorldTooltips()
    {
        tooltipsAreWanted = false;
        _WorldTooltips.OrNull()?.Object.SetActive(false);
        popups.HideAllPopups();
    }

    /// <summary>Without the HUD no tooltip shows, but those of the story in a state that asks for them.</summary>
    public void CheckShowTooltips()
    {
        bool withHUD = tooltipsAreWanted || !uiHUD.Exists() || uiHUD.Object.ActiveInHierarchy;
        var stage = Host.Get<InterfaceStage>();
        stage.ShowLayer(otherTooltipsLayer, withHUD);
        stage.ShowLayer(hsTooltipsLayer, withHUD || GameStateManager.get.currentState?.showTooltipsWhenNoHUD == true);
    }

    public void EnableMouse()
    {
        Host.Device.CursorVisible = true;
        InputManager.get.SetKeyboard(true);
        uiEventSystem.OrNull()?.EnableMouse();
    }

    public void DisableMouse()
    {
        Host.Device.CursorVisible = false;
        InputManager.get.SetKeyboard(false);
        uiEventSystem.OrNull()?.DisableMouse();
    }

    public void RefreshEventSystemInputs() => uiEventSystem.OrNull()?.RefreshInputs();

    /// <summary>Whether keys and gamepad move the focus; off during animations.</summary>
    public void SetNavigationEvents(bool send)
    {
        if (eventSystem.Exists())
            eventSystem.SendNavigationEvents = send;
    }

    public void ToggleIndependentVirtualJoystick(bool active) => instantiatedJoystick.OrNull()?.SetActive(active);
}
