using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Trends;

/// <summary>The viewfinder of photo mode: the trends in the picture, and what the player can do for it.</summary>
public sealed partial class UIPhoto : UIScreen, IPointerDown, IPointerClick
{
    const int MostTrends = 10;

    /// <summary>How far a click may move, in the interface's own pixels.</summary>
    const float StillHand = 8;
    const float SecondsBetweenLooks = 0.3f;

    int currentPose;
    bool pose_active;
    bool dance_active;
    Vector2 pressedAt;

    /// <summary>Whether the player may pose, dance and take the picture.</summary>
    bool inControl;

    /// <summary>All that lies over the picture, and that the player can hide.</summary>
    [Authored]
    SceneObject hudControls = null!;

    /// <summary>Says how to walk, to who can.</summary>
    [Authored]
    SceneObject walkHelp = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!,
        shutter = null!;

    [Authored]
    UICommonTrendingPanel trendingPanel = null!;

    [Authored]
    Slider zoomSlider = null!;

    /// <summary>The poses, which the player steps through in a circle.</summary>
    [Authored]
    public DialogueEmotion[] Poses { get; private set; } = [];

    /// <summary>Raised with each new pose; null when it ends.</summary>
    public event Action<DialogueEmotion?>? OnPosing;

    /// <summary>Raised with each new dance; null when it ends.</summary>
    public event Action<Dances?>? OnDancing;

    public event Action<List<TrendName>>? OnTrendsUpdated;

    static PlayerManager Player => PlayerManager.get;
    static UIActions Keys => InputManager.inputs.UI;
    static bool CanPose => Player.CharacterBase is { isAnchored: false };
    static bool CanDance => CanPose && DataManager.get.db.DancesUnlocked.Count > 0;
    static bool IsChoosingDance => UIManager.get.popups.IsPopupActive(PopupType.UIRadialMenu);

    /// <summary>What works without its hint while the controls are hidden.</summary>
    (InputAction Action, Action<InputContext> Handler)[] Blind =>
        field ??= [
            Unseen(Keys.TapClick, CapturePhoto),
            Unseen(Keys.AlternateButton1, CapturePhoto),
            Unseen(Keys.ChangePose, NextPose),
            Unseen(Keys.SelectDance, ChooseDance),
            Unseen(Keys.RightStickPress, HideControls),
        ];

    /// <summary>Puts the camera into the player's hands.</summary>
    public void ShowUIInfo()
    {
        inControl = true;
        ShowControls(true);
    }

    public void UpdateTrends()
    {
        trendingPanel.UpdateTrends(TrendsInPicture(), limit: MostTrends);
        // Who is just beside the picture joins in as well, and stays when the camera comes closer.
        OnTrendsUpdated?.Invoke(TrendsAround());
    }

    /// <summary>For the slider: closer to the right.</summary>
    public void UpdateZoom(float closeness) => CameraManager.get?.SetZoomLevel(Math.Clamp(1 - closeness, 0, 1));

    /// <summary>Leaves nothing but the picture, or brings the controls back.</summary>
    public void HideControls()
    {
        if (!inControl)
            return;
        InputManager.get.SpendPress();
        ShowControls(!hudControls.ActiveSelf);
    }

    public void PointerPressed(PointerEvent pointer) => pressedAt = pointer.Position;

    /// <summary>Hidden controls leave no button for the mouse, so a click anywhere brings them back; a drag turns the camera.</summary>
    public void PointerClicked(PointerEvent pointer)
    {
        if (!hudControls.ActiveSelf && Vector2.Distance(pointer.Position, pressedAt) < StillHand * Host.Get<InterfaceStage>().Scale)
            HideControls();
    }

    protected override void WhenStarted() => Run(WatchTrends());

    protected override void EachFrame()
    {
        if (CameraManager.get is { } cameras)
            zoomSlider.SetSilently(1 - cameras.GetZoomLevel());
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        foreach (var (action, handler) in Blind)
            InputManager.get.RegisterInputAction(action, handler);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        foreach (var (action, handler) in Blind)
            InputManager.get.OrNull()?.RemoveInputAction(action, handler);
        UIManager.get.OrNull()?.popups.HidePopup(PopupType.UIRadialMenu);
    }

    protected override void OnCancel(InputContext context)
    {
        if (context.IsPressed)
            Back();
    }

    /// <summary>Ends the pose or the dance; only without either it leaves.</summary>
    void Back()
    {
        InputManager.get.SpendPress();
        if (photo_taken)
            return;
        if (pose_active || dance_active)
        {
            StandStill();
            return;
        }
        // Free roam gets the player up; a seat's own timer would do it a second time.
        Player.CharacterBase!.currentPositionAnchor.OrNull()?.CancelExitTimeCoroutine();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    (InputAction, Action<InputContext>) Unseen(InputAction action, Action command)
    {
        return (action, Press);

        void Press(InputContext _)
        {
            if (inControl && !hudControls.ActiveSelf && !IsChoosingDance)
                command();
        }
    }

    void ShowControls(bool visible)
    {
        hudControls.SetActive(visible);
        if (!visible)
            return;
        walkHelp.SetActive(CanPose);
        shutter.ShowShortcut(Keys.AlternateButton1, "_ui_shortcuts_capture_photo", CapturePhoto);
        if (CanPose)
            shortcuts.ShowShortcut(Keys.ChangePose, "_ui_shortcuts_change_pose", NextPose);
        if (CanDance)
            shortcuts.ShowShortcut(Keys.SelectDance, "_ui_shortcuts_dance", ChooseDance);
        shortcuts.ShowShortcut(Keys.LookAtCamera, "_ui_camera_look_at", () => CameraManager.get?.ToggleLookAtCam());
        shortcuts.ShowShortcut(Keys.RightStickPress, "_ui_photo_hide", HideControls);
        shortcuts.ShowShortcut(Keys.AlternateButton2, "_ui_camera_change", () => CameraManager.get?.ToggleSwitchCam());
        shortcuts.ShowShortcut(Keys.Cancel, "_ui_shortcuts_back", Back);
    }

    IEnumerator<Wait?> WatchTrends()
    {
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            if (!photo_taken)
                UpdateTrends();
        }
    }

    /// <summary>People count if at least half of them is in it, and the camera doesn't look through them at the player.</summary>
    List<TrendName> TrendsInPicture()
    {
        var unseen = TrendingPerson
            .All()
            .Where(person =>
                CameraManager.get?.LeavesOut(person.Body.Position + Vector3.UnitY, breadth: 0) == true
                || (person.Body.Get<CharacterBase>()!.animator.OrNull()?.Skeleton is { } body && Camera.Main?.SeesThroughBody(body) == true)
            );
        return [.. TrendsAround().Except(unseen.Select(person => person.Trend))];
    }

    List<TrendName> TrendsAround()
    {
        var trends = DataManager.get.trends.GetSceneTrends(Player.Player!.Position, screenplay: null);
        if (dance_active && !IsChoosingDance)
            trends.Add(TrendName.Dancing);
        if (GameStateVehicleBase.lastVehicle is { IsMounted: true } ride)
            trends.Add(ride.trend);
        return trends;
    }

    void NextPose()
    {
        if (!CanPose || Poses.Length == 0)
            return;
        EndDance();
        EmptyHands();
        var pose = Poses[currentPose];
        currentPose = (currentPose + 1) % Poses.Length;
        pose_active = true;
        Player.CharacterBase!.PlayEmotion(pose, emotionDuration: 0, delayEmotion: 0, callback: null);
        OnPosing?.Invoke(pose);
    }

    void ChooseDance()
    {
        if (!CanDance)
            return;
        EndPose();
        EmptyHands();
        dance_active = true;
        Player.CharacterBase!.DisableWalking(disableNavMesh: true);
        ShowControls(false);
        (UIManager.get.popups.ShowPopup(PopupType.UIRadialMenu) as UIDancingMenuPopup)?.ShowMenu(dance =>
        {
            InputManager.get.SpendPress();
            ShowControls(true);
            if (dance == null)
                EndDance();
            else
                OnDancing?.Invoke(dance);
            UpdateTrends();
        });
    }

    void StandStill()
    {
        EndPose();
        EndDance();
        UpdateTrends();
    }

    void EndPose()
    {
        if (!pose_active)
            return;
        pose_active = false;
        Player.CharacterBase!.CancelEmotion(resumeMovement: true);
        OnPosing?.Invoke(null);
    }

    void EndDance()
    {
        if (!dance_active)
            return;
        dance_active = false;
        Player.CharacterBase!.StopDance();
        if (IsChoosingDance)
        {
            UIManager.get.popups.HidePopup(PopupType.UIRadialMenu);
            ShowControls(true);
        }
        OnDancing?.Invoke(null);
    }

    void EmptyHands()
    {
        Player.UnEquipItem();
        UpdateTrends();
    }
}
