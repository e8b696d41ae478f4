/*
 * Runs one recording take as a coroutine. Entering the state sets up the items, camera,
 * performers, game and panel, and then starts Play, which relies on all of them. For each event
 * Play deals a hand, waits for a card or the end of the countdown, has the answer acted out and
 * lets Film take its clip meanwhile. After the last event the results go into the video, the score
 * is performed, Pay charges time and energy, and the results state follows.
 */
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The take itself: the audience asks, a card answers, the player acts it out and the drone makes a clip of it.</summary>
public sealed class GameStateCaptureVideoPoses : GameStateCaptureVideoBase
{
    /// <summary>Seconds from an answer to the next event, and from there to its cards.</summary>
    const float Beat = 1;

    /// <summary>Seconds into a gesture at which it looks best.</summary>
    const float PictureDelay = 0.6f;

    /// <summary>
    /// Waited twice: first after the last answer, which leaves room for the 0.6 seconds and few
    /// frames of a last shot, then while the score pose shows.
    /// </summary>
    const float ClosingTime = 2;

    readonly CreateVideoItem createVideoItem = new();

    /// <summary>Carries a <see cref="ClipCamera"/>.</summary>
    [Authored]
    Template captureCamPrefab = null!;

    /// <summary>Carries a <see cref="ReactVideoBackgroundSpawner"/>, which shows how the take has gone.</summary>
    [Authored]
    Template backgroundPrefab = null!;

    [Authored]
    bool showEquipedItems = true;

    UIVODGame panel = null!;
    ClipCamera captureCam = null!;

    /// <summary>Holds what only stands in the world during the take.</summary>
    SceneObject stage = null!;
    Performer player = null!;
    Performer? target;

    /// <summary>The very first video takes none, so that the first day is long enough for what follows.</summary>
    public static bool TakesTime => Gates.HomeExit.IsSet;

    /// <summary>
    /// Null outside a take, since it is set on entry and cleared on exit; readers must check it.
    /// </summary>
    public VODGame? VODGame { get; private set; }

    RecordingPoses Poses => videoData.poses;

    public override void OnEnterImpl()
    {
        // Goes first, as it also stops the game clock; the take's cost in time is then charged in
        // one leap by Pay.
        base.OnEnterImpl();
        var screenplay = videoData.screenplaySelected!;
        DataManager.get.videosQueue.videoStartRecording.Broadcast();
        videoData.TakeInScene();
        if (showEquipedItems)
            createVideoItem.OnCreateVideoItem(videoData.selectedItems);
        stage = new SceneObject("Take");
        captureCam = captureCamPrefab.Instantiate<ClipCamera>(stage)!;
        TakePoses(screenplay);

        VODGame = new VODGame(screenplay, videoData.screenplaySelectedLevel!);
        panel = ShowUIDron(CapturePhaseMode.PoseMinigame).m_vodGamePanel;
        panel.Setup(VODGame, videoData.trends, OnCancel);
        SoundManager.get.PlayNamedSong("vod");
        // Started last, because Play uses the panel, the performers and the camera made above.
        Run(Play(VODGame));
    }

    public override void OnExitImpl()
    {
        base.OnExitImpl();
        SoundManager.get.ChangeMusicScene();
        // Does nothing if no items were shown, since its anchor is then null.
        createVideoItem.OnDestroyVideoItem();
        stage.OrNull()?.Destroy();
        VODGame = null;
    }

    /// <summary>Holds the take while the player decides. Giving up loses its clips and costs nothing.</summary>
    protected override void OnCancel() =>
        UIManager.get.popups.Ask("_ui_vod_paused", "_ui_vod_give_up", "_ui_vod_go_on", base.OnCancel, () => { }, losesSomething: true);

    /// <summary>
    /// Play yields this before it deals a hand and before it pays, so neither happens while the
    /// question about giving up is open.
    /// </summary>
    static Wait WhilePaused() => Wait.Until(() => !UIManager.get.popups.IsAsking);

    void TakePoses(Screenplay screenplay)
    {
        Player.DisableWalking(disableNavMesh: true);
        screenplay.HandProps(Player);
        player = new Performer(Player, this);
        player.Hold(screenplay.pose.animation != "" ? screenplay.pose : Poses.pPosePlaying);
        // A character without an idle animator for this place gets no performer, so a null target
        // later stands for both cases.
        target = videoData.targetCharacterBase.OrNull() is { } other && Poses.pPoseTargetIdle.animator != null ? new Performer(other, this) : null;
        if (target != null)
            player.Act(Poses.pPostPlayerStartTarget);
    }

    /// <summary>
    /// A new hand comes two beats after the last answer: one before the event and one before its
    /// cards. A pending effect adds a third.
    /// </summary>
    IEnumerator<Wait?> Play(VODGame game)
    {
        while (game.LoadNextReactionEvent())
        {
            yield return Wait.Seconds(Beat);
            panel.StartReactEvent();
            player.Then(game.reactionEvent.playerPose);
            target?.Hold(Poses.pPoseTargetThink);
            yield return Wait.Seconds(Beat);
            yield return WhilePaused();
            game.DealHand();

            yield return Wait.Until(() => panel.PlayedCard != null || panel.IsTimeUp);
            // The card is tested first, so one played in the same frame as the timeout still
            // counts.
            var answer = panel.PlayedCard is { } card ? game.OnReactionSelected(card, panel.GetTimeLeft()) : game.OnCountdownEnds();
            panel.EndReactEvent();
            // The drone explains beside the first hand; the later ones are wider.
            UITalkingPopup.CutShort();
            ActOut(answer);
            // An answer that stays in the round makes no clip. Film is not awaited, so the picture
            // is taken while the loop goes on.
            if (!answer.StaysInRound)
                Run(Film(answer));
            if (game.PendingEffect != null)
                yield return Wait.Seconds(Beat);
        }

        // Written before the score is performed, because PlayResultScore reads score_recording.
        WriteResults(game);
        yield return Wait.Seconds(ClosingTime);
        panel.StopRecording();
        PlayResultScore(videoData.video.score_recording);
        yield return Wait.Seconds(ClosingTime);
        yield return WhilePaused();
        Pay(game.level);
        // Checked again, since paying moves the clock and a listener may have changed the state.
        if (GameStateManager.get.currentState == this)
            GameStateManager.get.ChangeGameState(RecordingStates.Results);
    }

    /// <summary>
    /// The background follows from the pose that the stars select; a pose that is neither the great
    /// nor the good one gets the bad background.
    /// </summary>
    void PlayResultScore(int stars)
    {
        var pose = Poses.ForStars(stars);
        player.Act(pose);
        var background = backgroundPrefab.Instantiate(stage, Player.Object.Position, Player.Object.Rotation).Get<ReactVideoBackgroundSpawner>()!;
        if (pose == Poses.pPoseGreatScore)
            background.ShowSuperFXBackground();
        else if (pose == Poses.pPoseGoodScore)
            background.ShowGoodFXBackground();
        else
            background.ShowBadFXBackground();
    }

    /// <summary>
    /// No card means that time ran out and gives the bad pose. A card that scored nothing gives the
    /// miss, unless it has an effect, in which case it is acted out like a scoring one.
    /// </summary>
    void ActOut(CardAnswer answer)
    {
        if (answer.Card is not { } card)
            player.Act(Poses.pPoseBadScore);
        else if (answer.Score <= 0 && card.effect == null)
            player.Act(Poses.pPoseMiss);
        else
        {
            player.Act(target != null && card.targetPos.animation != "" ? card.targetPos : card.playerPose);
            // Judged by the clip's score, not by the answer's score that decided on the miss
            // above.
            if (answer.ClipScore >= UIVideoClipGeneration.GoodScore)
                player.Then(Poses.pPoseHit);
        }
        target?.Hold(answer.Event.reactionType == ReactionType.End ? Poses.pPoseTargetBye : Poses.pPoseTargetIdle);
    }

    IEnumerator<Wait?> Film(CardAnswer answer)
    {
        var type = answer.Event.reactionType;
        // The clip is made before the wait and gets its picture only when Shoot has read the film.
        var clip = videoData.CaptureClip(
            answer.ClipScore,
            answer.Event.eventFlag,
            answer.Pins,
            answer.Card?.TrendName ?? TrendName.None,
            type == ReactionType.Start,
            type == ReactionType.End
        );
        if (DataManager.get.DEBUG)
            Log.Info($"BALANCE card {answer.Card}, event {answer.Event}, score {answer.Score}, matches {answer.Matches.Count}, pins {answer.Pins}");
        yield return Wait.Seconds(PictureDelay);
        // Half the screenplay's camera distance is added to the picture's height: a distance of 1
        // shows half a metre more.
        yield return Run(
            captureCam.Shoot(clip, Player, target != null ? videoData.targetCharacterBase : null, videoData.screenplaySelected!.cameraDistance / 2)
        );
        panel.ShowClip(clip, answer.Matches);
    }

    void WriteResults(VODGame game)
    {
        var video = videoData.video;
        videoData.EScoreStates = game.emojisScore.EmojisNeededState;
        video.score = game.parametersScore.ScriptScore.CurrentScore;
        video.score_recording = (int)DataManager.get.WorkbenchTrees.GetMinStarsBonus(game.GoalsReached, game.screenplay);
        video.situations_not_responded = game.MissedAnEvent;
        video.num_clips = videoData.clips.Count;
        // The mean per clip: 2.4 left over 4 clips gives 0.6. Without clips it is 0 rather than a
        // division by zero.
        video.average_time_left_recording_percent = video.num_clips > 0 ? game.totalTimeLeft / video.num_clips : 0;
    }

    static void Pay(ScreenplayLevel level)
    {
        // Game time counts in days, so a cost of 6 hours in a day of 24 leaps 0.25. Energy is
        // charged even when no time is.
        if (TakesTime)
            TimeManager.get.TimeLeap((float)level.timeCostHr / TimeManager.get.HoursPerDay);
        DataManager.get.energy.ModifyEnergy(-level.GetEnergyCost());
    }
}
