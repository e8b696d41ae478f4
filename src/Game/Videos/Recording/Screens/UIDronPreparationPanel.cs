using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The screenplays on offer. Pose, framing, trends and the energy bar follow the one in focus.</summary>
public sealed class UIDronPreparationPanel : Component
{
    const int MostTrends = 5;

    [Authored]
    LocaleTextReplacer question = null!;

    [Authored]
    SceneObject m_anchorPanel = null!;

    [Authored]
    Template m_preparationButton = null!;

    [Authored]
    UICommonEnergy energy = null!;

    [Authored]
    UICommonTrendingPanel m_trendingPanel = null!;

    [Authored]
    Label otherTrends = null!;

    /// <summary>Says that there is no trend in the picture.</summary>
    [Authored]
    SceneObject noTrends = null!;

    [Authored]
    UIItemInfoPanel itemInfo = null!;

    [Authored]
    Slider zoomSlider = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    [Authored]
    ScreenplayEvent screenplaySelectedEvent = null!;

    VideoCreationData videoData = null!;
    Screenplay? prevFocusScreenplay;
    Screenplay? inFocus;
    bool isFramed;

    public static bool IsStreaming => GameStateManager.get.currentState is GameStatePrepareStream;

    public void InitPanel(UICaptureVideo parentScreen, VideoCreationData take, List<Screenplay> screenplays, Action? onCancel)
    {
        videoData = take;
        question.SetLocale(IsStreaming ? "_ui_streaming_choose_screenplay" : "_ui_vod_choose_screenplay");
        var items = take.selectionData.GetSelectedItems();
        int numItemUses = items.Sum(row => DataManager.get.db.ItemUseData.Get(row.id_item).num_videos);
        bool isFirst = true;
        // What a mission asks for comes first, and what can't be chosen yet last.
        var order = screenplays.OrderByDescending(IsScreenplayAvailable).ThenByDescending(MissionManager.get.IsToBeFilmed);
        Run(FrameBudget.Spread(order, AddCard, FrameBudget.OnScreen));
        ShowTrends(null);

        itemInfo.Hide();
        if (items is [var first, ..] && Inventory.LoadItemPrefab(first.id_item) is { } item)
            itemInfo.SetItem(item);
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton2, "_ui_camera_change", () => CameraManager.get?.ToggleSwitchCam());
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", onCancel);

        void AddCard(Screenplay screenplay)
        {
            var card = m_preparationButton.Instantiate<UIScreenplayInfoPanel>(m_anchorPanel)!;
            card.Init(screenplay, IsScreenplayAvailable(screenplay), OnClick, OnSelect, numItemUses, take.ignoreScreenplayRequeriments);
            if (isFirst)
                parentScreen.SetFirstSelected(card.Object, forceSelection_keyboard: true);
            isFirst = false;
        }
    }

    public bool IsScreenplayAvailable(Screenplay screenplay) =>
        screenplay == videoData.unlockTmpScreenplay || DataManager.get.db.ScreenplayDiscovery.IsDiscovered(screenplay.Name);

    /// <summary>For the slider, on which right is close.</summary>
    public void UpdateZoom() => CameraManager.get?.SetZoomLevel(1 - zoomSlider.Value);

    protected override void WhenStarted() => Run(WatchTrends());

    protected override void EachFrame()
    {
        if (CameraManager.get is not { } cameras)
            return;
        zoomSlider.SetSilently(1 - cameras.GetZoomLevel());
        // The drone's camera takes over a moment after this panel opens.
        if (!isFramed && prevFocusScreenplay != null)
            isFramed = cameras.Reframe(prevFocusScreenplay.cameraAngle, prevFocusScreenplay.cameraZoom, prevFocusScreenplay.cameraDistance);
    }

    void OnSelect(Screenplay screenplay)
    {
        bool isAvailable = IsScreenplayAvailable(screenplay);
        energy.ShowConsumeEnergy(isAvailable ? UIScreenplayInfoPanel.EnergyShownFor(screenplay) : 0);
        ShowTrends(inFocus = isAvailable ? screenplay : null);
        if (!isAvailable || screenplay == prevFocusScreenplay)
            return;
        (prevFocusScreenplay, isFramed) = (screenplay, false);
        screenplay.HandProps(PlayerManager.get.CharacterBase!);
        Performer.Play(PlayerManager.get.CharacterBase!, screenplay.pose);
    }

    /// <summary>The player may turn the camera to something else.</summary>
    IEnumerator<Wait?> WatchTrends()
    {
        const float SecondsBetweenLooks = 0.5f;
        while (true)
        {
            yield return Wait.Seconds(SecondsBetweenLooks);
            ShowTrends(inFocus);
        }
    }

    /// <summary>Lists what a video of this screenplay would carry.</summary>
    void ShowTrends(Screenplay? screenplay)
    {
        var trends = DataManager.get.trends;
        List<TrendName> shown =
        [
            .. videoData.selectionData.GetSelectedTrends(),
            .. videoData.TrendsInPicture(),
            .. trends.GetSceneTrends(PlayerManager.get.PlayerGO!.Position, screenplay),
        ];
        if (screenplay != null)
            shown.Add(screenplay.trend);
        m_trendingPanel.ShowBest([.. shown.Where(trend => trend != TrendName.None).Distinct()], MostTrends, otherTrends);
        noTrends.SetActive(m_trendingPanel.GetNumTrends() == 0);
    }

    void OnClick(Screenplay screenplay, bool hasEnergy)
    {
        if (hasEnergy)
            screenplaySelectedEvent.Broadcast(new ScreenplayEventData { screenplay = screenplay });
        else
        {
            NotificationManager.get.AddError("_error_message_not_enough_energy");
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        }
    }
}
