using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>Pays a stream and shows what it has brought. With clips enough it can be kept as a project.</summary>
public sealed class UIStreamingResult : UIScreen
{
    const int MostTrends = 5;

    /// <summary>Seconds in which the level's bar would run from empty to full.</summary>
    const float FillTime = 3;

    [Authored]
    Label TotalMoney = null!,
        totalSubs = null!,
        MaxViewers = null!,
        FinalRanking = null!,
        energySpent = null!,
        moodChange = null!;

    /// <summary>Says how the rewards came about.</summary>
    [Authored]
    Label summary = null!;

    /// <summary>Tells of the followers who had asked for the stream.</summary>
    [Authored]
    Label wish = null!;

    [Authored]
    Template clipPrefab = null!;

    [Authored]
    SceneObject clipsContent = null!,
        tooShort = null!;

    [Authored]
    UICommonTrendingPanel trendPanel = null!;

    [Authored]
    Label m_screenplay = null!;

    [Authored]
    Picture m_screenplayIcon = null!;

    [Authored]
    Bar m_sliderScreenplaylevel = null!;

    /// <summary>On the button that saves, or only goes on.</summary>
    [Authored]
    Caption mainButton = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    int minClipsToSave = 3,
        maxClipPoints = 9;

    [Authored]
    GameEvent onSaveProjectEvent = null!;

    [Authored]
    VideoStatusChangedEvent onSaveProjectEventFull = null!;

    VideoCreationData videoData = null!;
    Streaming stream = null!;

    static StreamingVideoCreator Creator => DataManager.get.streaming.videoCreator;
    static GameStateStreamingResultScreen State => GameStateManager.get.GetGameState<GameStateStreamingResultScreen>(StreamingStates.Result)!;

    bool HasEnoughClips => videoData.clips.Count >= minClipsToSave;

    /// <summary>Called by the main button.</summary>
    public void Accept()
    {
        if (Creator.data == null)
            return;
        if (HasEnoughClips)
            Save();
        Leave();
    }

    protected override void WhenStarted()
    {
        (videoData, stream) = (Creator.data!, DataManager.get.streaming.streamingInfo!);
        m_screenplayIcon.Sprite = videoData.screenplaySelected!.icon;
        ShowFigures(StreamRewards.Pay(stream, videoData.screenplaySelectedLevel!));
        trendPanel.AddTrends(stream.trends, limit: MostTrends);
        clipsContent.SetActive(HasEnoughClips);
        tooShort.SetActive(!HasEnoughClips);
        if (HasEnoughClips)
            ShowClips();
        mainButton.Text = HasEnoughClips ? "_ui_shortcuts_save_project_and_continue" : "_ui_shortcuts_continue";
        SetFirstSelected(mainButton.Object, forceSelection_keyboard: true);
        Performer.Play(PlayerManager.get.CharacterBase!, stream.numCompletedEmoji > 0 ? videoData.poses.pPoseGoodScore : videoData.poses.pPoseBadScore);
        Run(ShowProgress(videoData.screenplaySelected, videoData.screenplaySelectedLevel!));
    }

    static void Leave()
    {
        var data = State.GetData<UIStreamingResultData>()!;
        bool hasToEndDay = data.DayEnded;
        data.DayEnded = false;
        Creator.NullifyData();
        GameStateManager.get.ChangeGameState(hasToEndDay ? FreeRoamStates.DayEnds : FreeRoamStates.Idle);
    }

    void ShowFigures(StreamRewards rewards)
    {
        TotalMoney.Text = LocaleManager.formatMoney(rewards.Money);
        totalSubs.Text = LocaleManager.formatNumber(rewards.Followers);
        // Whoever falls asleep on the air never learns them.
        MaxViewers.Text = stream.maxViewers > 0 ? LocaleManager.formatNumber(stream.maxViewers) : "-";
        FinalRanking.Text = stream.finalRanking > 0 ? LocaleManager.formatNumber(stream.finalRanking) : "-";
        energySpent.Text = LocaleManager.formatNumber(EnergyDataManager.Lost(stream.energyBefore, DataManager.get.energy.CurrentEnergy));
        int change = DataManager.get.subs.SubsEngagement - stream.moodBefore;
        moodChange.Text = (change > 0 ? "+" : "") + LocaleManager.formatNumber(change);
        ShowWish();
        summary.Text = LocaleManager.getLiteral(
            State.GetData<UIStreamingResultData>()!.DayEnded ? "_ui_streaming_result_night"
                : stream.numCompletedEmoji == 0 ? "_ui_streaming_result_nothing"
                : "_ui_streaming_result_goals",
            LocaleManager.formatNumber(stream.numCompletedEmoji),
            LocaleManager.formatNumber(videoData.screenplaySelectedLevel!.emojisAmount.Count),
            LocaleManager.formatNumber(stream.streamingScore * 100, 0)
        );
    }

    /// <summary>Any stream that the night doesn't cut short ends the wish, but only one that fills all goals contents them.</summary>
    void ShowWish()
    {
        wish.Object.SetActive(stream.waitingFollowers > 0 && !State.GetData<UIStreamingResultData>()!.DayEnded);
        wish.Text = LocaleManager.getLiteral(
            stream.numCompletedEmoji < videoData.screenplaySelectedLevel!.emojisAmount.Count ? "_ui_streaming_result_grumble" : "_ui_streaming_result_granted",
            LocaleManager.formatNumber(stream.waitingFollowers)
        );
    }

    void ShowClips()
    {
        StreamRewards.RaiseClips(stream, videoData.clips, maxClipPoints);
        videoData.CloseEnds();
        foreach (var clip in videoData.clips)
            clipPrefab.Instantiate<UICommonClip>(clipsContent)!.SetClip(clip);
        shortcuts.ShowShortcut(
            InputManager.inputs.UI.AlternateButton2,
            "_ui_shortcuts_discard_project_and_continue",
            () => UIManager.get.popups.Confirm("_ui_popup_delete_project_confirmation", Leave, losesSomething: true)
        );
    }

    void Save()
    {
        State.isSaved = true;
        Creator.Save();
        DataManager.get.trends.UsedDailyTrends(stream.trends);
        onSaveProjectEvent.Broadcast();
        onSaveProjectEventFull.Broadcast(new VideoStatusChangedEventData(videoData.video));
    }

    /// <summary>Runs the bar to where the screenplay stands now, through the end of a level if the stream has finished one.</summary>
    IEnumerator<Wait?> ShowProgress(Screenplay screenplay, ScreenplayLevel level)
    {
        int score = DataManager.get.db.ScreenplayDiscovery.GetByID(screenplay.Name)?.accum_score ?? 0;
        float shown = videoData.currentDiscoveryValue;
        while (true)
        {
            m_screenplay.Text = $"{screenplay.screenplayName.locale} · {UIScreenplayInfoPanel.NameOf(level)}";
            var next = screenplay.GetNextScreenplayLevel(level);
            m_sliderScreenplaylevel.Object.SetActive(next != null);
            if (next == null)
                yield break;
            for (float end = Math.Min(score, next.numRequiredScore); ; shown += next.numRequiredScore / FillTime * Host.Clock.Delta)
            {
                m_sliderScreenplaylevel.Value = Math.Min(shown, end) / next.numRequiredScore;
                if (shown >= end)
                    break;
                yield return null;
            }
            if (score < next.numRequiredScore)
                yield break;
            SoundManager.get.PlaySound("vod_goal_reached");
            (level, shown) = (next, 0);
        }
    }
}
