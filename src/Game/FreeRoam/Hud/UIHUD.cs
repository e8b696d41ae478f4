using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.FreeRoam;

/// <summary>
/// What the player sees while they roam freely. Its widgets keep themselves up to date; the HUD itself looks after the
/// row of buttons, each of which does what a key does.
/// </summary>
public sealed class UIHUD : Component, IGameEventListener
{
    /// <summary>How far the tail of a bubble hangs down, beyond the room that it keeps anyway.</summary>
    const float TailLength = 14;

    /// <summary>The row of buttons, which lets a drag pass that makes the player walk.</summary>
    [Authored]
    CanvasGroup buttonRow = null!;

    /// <summary>The button that puts away what the player holds.</summary>
    [Authored]
    SceneObject _buttonUnequipItem = null!;

    [Authored]
    SceneObject _buttonUnequipVehicle = null!;

    [Authored]
    SceneObject leaveSeatButton = null!;

    /// <summary>Hackers are at work in the player's channel.</summary>
    [Authored]
    SceneObject hackingImage = null!;

    [Authored]
    GenericEvent endedHackingEvent = null!;

    /// <summary>Opens the developers' screen; only their channel ever sees it.</summary>
    [Authored]
    SceneObject cheatsButton = null!;

    /// <summary>Appears under a drag that makes the player walk.</summary>
    [Authored]
    Template virtualJoystickMobile = null!;

    /// <summary>Holds the boxes of the missions that the player follows.</summary>
    [Authored]
    Area followedMissions = null!;

    /// <summary>The widgets in the top right corner; the last two show only now and then.</summary>
    [Authored]
    Area clock = null!,
        purse = null!,
        streamWish = null!,
        videoNews = null!;

    [Authored]
    UIHUDTrendsPanel todaysTrends = null!;

    List<UIHUDButton> buttons = [];

    /// <summary>How far the clock, and what stands below it, reach into the window from its top right corner, while they show.</summary>
    public Vector2? ClockCorner =>
        Object.ActiveInHierarchy ? new(clock.Bounds.Left, (videoNews.Object.ActiveInHierarchy ? videoNews : purse).Bounds.Bottom) : null;

    /// <summary>How far the buttons reach into the window from its bottom right corner, while they show.</summary>
    public Vector2? ButtonCorner => buttonRow.Object.ActiveInHierarchy && buttonRow.Get<Area>()!.Bounds is var bounds ? new(bounds.Left, bounds.Top) : null;

    /// <summary>The banner or the present that was shown last; they come one at a time.</summary>
    public Area? NewsCard { get; set; }

    static GameStatePositionAnchor? Sitting => GameStateManager.get.currentState as GameStatePositionAnchor;

    static GameStateIdleBase? Idle => GameStateManager.get.currentState as GameStateIdleBase;

    /// <summary>Adds the corners that the HUD uses, and the card with the latest news.</summary>
    internal void AddTo(TakenRoom room)
    {
        if (!Object.ActiveInHierarchy)
            return;
        var (window, missions) = (Get<Area>()!.Bounds, followedMissions.Bounds);
        room.Add(new SKRect(window.Left, window.Top, missions.Right, missions.Bottom), Worth.Hud);
        room.Add(new SKRect(clock.Bounds.Left, window.Top, window.Right, clock.Bounds.Bottom), Worth.Hud);
        // Beside the narrow purse there is room, such as for the hint at the door of the home.
        room.Add(purse.Bounds, Worth.Hud);
        if (streamWish.Object.ActiveInHierarchy)
            room.Add(streamWish.Bounds, Worth.Hud);
        if (videoNews.Object.ActiveInHierarchy)
            room.Add(videoNews.Bounds, Worth.Hud);
        if (hackingImage.ActiveInHierarchy)
            room.Add(hackingImage.Get<Area>()!.Bounds, Worth.Hud);
        if (ButtonCorner is { } buttons)
            room.Add(new SKRect(buttons.X, buttons.Y - TailLength, window.Right, window.Bottom), Worth.Hud);
        if (todaysTrends.Row is { } trends)
            room.Add(trends, Worth.Hud);
        if (NewsCard is { Object.ActiveInHierarchy: true } news && news.Exists())
            room.Add(news.Bounds, Worth.Hud);
    }

    public void ShowUnequipItem(bool show) => _buttonUnequipItem.SetActive(show);

    /// <summary>Content binds these to the things that change what the player can do.</summary>
    public void OnItemInHandChanged(GameEventData data) => Refresh();

    public void OnSceneUpdated(GameEventData data) => Refresh();

    public void OnVariableModified(GameEventData data) => Refresh();

    public void Unequip() => PlayerManager.get.UnEquipItem();

    public void GetOff() => (Idle as GameStateVehicleBase)?.OnReallyUnequip();

    public void LeaveSeat() => Sitting?.GetUp();

    public void ShowCheats() => Idle?.OnShowCheats();

    public void OnBroadcast(GameEventData data)
    {
        if (data.GetEvent() == endedHackingEvent)
            ShowHacking();
        else
            buttonRow.BlocksPointer = data.GetEvent() != UIManager.get.freezeHUDButtons;
    }

    protected override void WhenCreated()
    {
        buttons = Object.GetAllInChildren<UIHUDButton>(includeInactive: true);
        // The joystick lies behind everything else.
        virtualJoystickMobile.Instantiate(Object).SiblingIndex = 0;
    }

    protected override void WhenEnabled()
    {
        endedHackingEvent.AddListener(this);
        UIManager.get.activateHUDButtons.AddListener(this);
        UIManager.get.freezeHUDButtons.AddListener(this);
        GameStateManager.get.OnGameStateChanged += WhenStateChanged;
        buttonRow.BlocksPointer = true;
        ShowHacking();
        Refresh();
    }

    protected override void WhenDisabled()
    {
        endedHackingEvent.RemoveListener(this);
        UIManager.get.OrNull()?.activateHUDButtons.RemoveListener(this);
        UIManager.get.OrNull()?.freezeHUDButtons.RemoveListener(this);
        if (GameStateManager.get.OrNull() is { } states)
            states.OnGameStateChanged -= WhenStateChanged;
    }

    void WhenStateChanged(GameStateBase state) => Refresh();

    /// <summary>Shows exactly the buttons that would do something now.</summary>
    void Refresh()
    {
        if (DataManager.get.db == null)
            return;
        buttonRow.Object.SetActive(Idle != null || Sitting != null);
        foreach (var button in buttons)
            button.Refresh();
        ShowUnequipItem(PlayerManager.get.EquippedItem != null);
        _buttonUnequipVehicle.SetActive(Idle is GameStateVehicleBase);
        leaveSeatButton.SetActive(Sitting != null);
        cheatsButton.SetActive(GameStateIdleBase.IsDeveloper);
    }

    void ShowHacking() => hackingImage.SetActive(DataManager.get.saveGame is { hacker_effect: not HackerEffect.None });
}
