using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>
/// A live stream. This state keeps its time: the countdown, the beat of the chat, energy, clips and the end. The
/// <see cref="UIStreaming"/> keeps the lines and judges the answers, and the <see cref="StreamAudience"/> reacts to them.
/// </summary>
public sealed partial class GameStateChannelStream : GameStateBase
{
    const int CountdownStart = 4;
    const float MusicFade = 3;

    readonly CreateVideoItem createVideoItem = new();

    [Authored]
    VideoCreationData videoData = null!;

    /// <summary>How fast the clock runs from the first answer on.</summary>
    [Authored]
    ETimeScale _timeScale = ETimeScale.X1;

    [Authored]
    Template streamingHUDPrefab = null!;

    UIStreaming uiStreaming = null!;
    ClearForeground? foreground;
    Phase phase;

    enum Phase
    {
        Waiting,
        Countdown,
        Live,
        Goodbye,
    }

    public StreamAudience Audience { get; private set; } = null!;
    public int CountdownRemain { get; private set; }
    public bool CountdownActive => phase == Phase.Countdown;

    /// <summary>Whether the stream is on: lines come, and answers count. Behind a question everything stands still.</summary>
    public bool IsLive => phase == Phase.Live && !UIManager.get.popups.IsAsking;

    static StreamingManager Streams => DataManager.get.streaming;
    static CharacterBase Player => PlayerManager.get.CharacterBase!;

    public override void OnEnterImpl()
    {
        phase = Phase.Waiting;
        if (!videoData.ignoreDroneFeatures && !DataManager.get.drone.CanRecord(showNotificationError: true))
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        var screenplay = videoData.screenplaySelected!;
        videoData.TakeInScene();
        videoData.currentDiscoveryValue = DataManager.get.db.ScreenplayDiscovery.GetByID(screenplay.Name)?.accum_score ?? 0;
        Audience = new StreamAudience(StreamAudience.InitialViewers(videoData.trends, screenplay), screenplay.channelMode);
        Streams.streamingInfo = new Streaming
        {
            waitingFollowers = Streams.GetSubsRequestingStreaming(),
            energyBefore = DataManager.get.energy.CurrentEnergy,
            moodBefore = DataManager.get.subs.SubsEngagement,
        };
        Streams.CheckStreamersUpdate();

        TimeManager.get.TimeScale = ETimeScale.X0;
        SoundManager.get.StopMusic(MusicFade);
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        DataManager.get.drone.GetDrone()?.MoveOutScreen();
        createVideoItem.OnCreateVideoItem(videoData.selectedItems);
        TakePoses(screenplay);
        foreground = ClearForeground.Before(Player, videoData.targetCharacterBase);
        RegisterListener(Streams.dayEndsEvent, _ => ForceStreamingEndToSleep());

        UIManager.get.HideHUD();
        UIManager.get.ShowScreen(streamingHUDPrefab);
        uiStreaming = (UIStreaming)UIManager.get.currentScreen!;
        uiStreaming.Setup(this, videoData);
        Streams.OnStartStreamingEvent.Broadcast();
    }

    public override void OnUpdateImpl()
    {
        if (UIManager.get.popups.IsAsking)
            lastCommentTime = -FindingBack;
        if (!IsLive)
            return;
        float seconds = GameHost.Current.Clock.Delta;
        UpdateViewers(seconds);
        UpdateComments(seconds);
        if (!TimeManager.get.TimeIsPaused)
        {
            UpdateClips();
            WarnBeforeNight();
            UpdateEnergy(seconds);
        }
    }

    public override void OnExitImpl()
    {
        RemoveListener(Streams.dayEndsEvent);
        foreground.OrNull()?.Enabled = false;
        UIManager.get.popups.HidePopup(PopupType.UIConfirm);
        UIManager.get.HideScreen();
        Streams.videoCreator.DestroyCaptureCamera();
        createVideoItem.OnDestroyVideoItem();
        cameraMark.OrNull()?.Destroy();
        sideMark.OrNull()?.Destroy();
        SoundManager.get.ChangeMusicScene();
        TimeManager.get.TimeScale = ETimeScale.X1;
    }

    public void StartCountdown() => Run(CountDown());

    public string GetCoundownPhrase() =>
        LocaleManager.getLiteral(CountdownRemain * 2 >= CountdownStart ? "_ui_streaming_are_you_ready" : "_ui_streaming_on_live");

    /// <summary>Asks whether the player really wants to stop.</summary>
    public void ShowAlertPopup()
    {
        if (!IsLive)
            return;
        UIManager.get.popups.Ask(
            uiStreaming.CompletedGoals > 0 ? "_ui_streaming_are_u_sure" : "_ui_streaming_pays_nothing",
            "_ui_shortcuts_accept",
            "_ui_shortcuts_cancel",
            () => EndStreaming(allcomplete: false),
            static () => { },
            losesSomething: true
        );
    }

    IEnumerator<Wait?> CountDown()
    {
        phase = Phase.Countdown;
        ResetTimeToAnswer();
        ResetEnergyAndClips();
        // The first lines rise meanwhile, so that the first answer is not long in coming.
        for (CountdownRemain = CountdownStart; CountdownRemain >= 0; CountdownRemain--)
        {
            SoundManager.get.PlaySound("vod_tick", pitch: CountdownRemain > 0 ? 1 : 1.5f);
            Streams.OnDisplayNewStreamingCommentEvent.Broadcast();
            yield return Wait.Seconds(1);
        }
        phase = Phase.Live;
        SoundManager.get.PlaySound("record_start");
        SoundManager.get.PlayNamedSong("streaming");
    }
}
