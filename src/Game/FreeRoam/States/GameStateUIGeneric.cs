using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Shows one screen for as long as it is the current state.</summary>
public class GameStateUIGeneric : GameStateBase
{
    /// <summary>Seconds in which the new screen ignores the player, so that the press which opened it does nothing there.</summary>
    [Authored]
    protected float secondsInputDisabled = 0.1f;

    /// <summary>The screen leaves nothing of the world to see, so the world is not drawn.</summary>
    [Authored]
    bool IsFullScreenUI;

    /// <summary>How fast the clock runs while the screen is open.</summary>
    [Authored]
    ETimeScale _timeScale;

    [Authored]
    Template LaunchScreen = null!;

    /// <summary>The screen's data, filled from the database before it opens.</summary>
    [Authored]
    UIGenericData? Data;

    [Authored]
    int StartupParam;

    [Authored]
    bool EnableCancel = true;

    /// <summary>Cancel leads back to where the player came from.</summary>
    [Authored]
    bool PreviousStateOnCancel;

    /// <summary>The state that Cancel leads to otherwise; empty for free roam.</summary>
    [Authored]
    StateName PlayerStateOnCancel;

    /// <summary>What happens before the screen opens: a gesture of the player's, or somebody coming over.</summary>
    [Authored]
    HappnConfigNPC npcActionBeforeShowUI = new();

    /// <summary>Whether the screen waits until a derived state asks for it.</summary>
    [Authored]
    protected bool holdForLaterUI;

    /// <summary>Whether its badge goes from the phone when it opens, by whatever way. Otherwise the screen ticks its news off one by one.</summary>
    [Authored]
    bool showsAllNews = true;

    string origin = "";
    LayerMask? previousCullingMask;
    FrameTask? hiding;

    /// <summary>What the screen shows, the one copy that everybody writes to and reads from.</summary>
    public T? GetData<T>()
        where T : UIGenericData => ScriptableObjectsPool.AddScriptableObjectToPool(Data) as T;

    public override void OnEnterImpl()
    {
        UIManager.get.HideHUD();
        TimeManager.get.TimeScale = _timeScale;
        if (secondsInputDisabled <= 0)
            InputManager.get.EnableActionMap(InputManager.inputs.UI);
        npcActionBeforeShowUI.Play(
            manager,
            DuringVisit(() =>
            {
                if (!holdForLaterUI)
                    ActuallyShowUI();
                HideMainCamera();
            })
        );
    }

    public override void OnExitImpl()
    {
        npcActionBeforeShowUI.UnlockNPC();
        ShowMainCamera();
        UIManager.get.HideScreen();
        TimeManager.get.TimeScale = ETimeScale.X1;
    }

    /// <summary>Fills the data and opens the screen.</summary>
    protected void ActuallyShowUI()
    {
        if (Data != null)
        {
            Data = ScriptableObjectsPool.AddScriptableObjectToPool(Data);
            Data!.LoadGameData(DataManager.get.db);
        }
        var ui = UIManager.get;
        ui.ShowScreen(LaunchScreen);
        if (!ui.currentScreen.Exists())
            return;
        if (showsAllNews)
            NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.NotificationApp, AppNews.IsFor(Name), removedCallback: false);
        ui.currentScreen.SetStartingParam(StartupParam);
        // Coming back from a screen that was opened here changes nothing about where the player came from.
        if (GameStateManager.get.previousState is { } previous && (previous as GameStateUIGeneric)?.PlayerStateOnCancel != Name)
            origin = previous.Name;
        ui.currentScreen.SetPlayerStateOnClose(EnableCancel, PreviousStateOnCancel ? origin : PlayerStateOnCancel);
        ui.currentScreen.DisableStartInput(secondsInputDisabled);
        OnScreenShown(ui.currentScreen);
    }

    /// <summary>For what a derived state can only do once its screen is there.</summary>
    protected virtual void OnScreenShown(UIScreen screen) { }

    protected void HideMainCamera()
    {
        if (!IsFullScreenUI || Camera.Main is not { } camera)
            return;
        previousCullingMask ??= camera.Layers;
        hiding = After(secondsInputDisabled, () => camera.Layers = LayerMask.Nothing);
    }

    protected void ShowMainCamera()
    {
        hiding?.Stop();
        if (previousCullingMask is { } mask && Camera.Main is { } camera)
            camera.Layers = mask;
        previousCullingMask = null;
    }
}
