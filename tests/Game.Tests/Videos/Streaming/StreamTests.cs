using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class StreamTests
{
    static readonly string[] lanes = ["LaneLeft", "LaneUp", "LaneDown", "LaneRight"];

    static DataManager Data => DataManager.get;
    static StreamAudience Audience => TestGame.Stream!.Audience;

    [Fact]
    public void A_stream_without_a_miss_fills_its_goals_pays_and_is_kept_as_a_project()
    {
        using var game = StartAtHome();
        Data.vidoraChannel.AddFollowers(2000);
        Data.saveGame.streaming_request = 99.9f;
        var order = game.OpenMission(
            "test_stream",
            "",
            """
            <EntryEventNode eventTriggered="StreamEnded">
              <TrendInATrendListCondition requiredTrend="LiveChat">
                <trends><ExposeStreamingParamsNode Streaming="@entry.Streaming" out="Trends" /></trends>
                <SetMissionProgressAction complete="true" />
              </TrendInATrendListCondition>
            </EntryEventNode>
            """
        );
        var (money, followers, energy) = (Data.money.GetMoney(), Data.vidoraChannel.followers, Data.energy.CurrentEnergy);

        var screen = game.BeginStream();
        double began = game.Clock.Time;
        Assert.True(TimeManager.get.TimeIsPaused);
        var views = new HashSet<CameraType>();
        game.AnswerLines(screen, 30, Answer);
        game.KeepPicture("stream");
        // The wish that it grants cannot burst meanwhile.
        game.Assets.Load<TimeEvent>("HourChanged")!.Broadcast();
        Assert.Equal(99.9f, Data.saveGame.streaming_request);
        game.AnswerLines(screen, answer: Answer);
        Assert.Equal(3, views.Count);
        Assert.InRange(game.Clock.Time - began, 60, 130);
        var result = game.WaitForStreamResult();
        game.KeepPicture("stream-result");
        // Three for any stream and five for a good one.
        Assert.Equal("+8", result.Object.Find("Mood")!.Find("Value")!.Get<Label>()!.Text);
        Assert.Contains(" 602", result.Object.Find("Wish")!.Get<Label>()!.Text);

        var stream = Data.streaming.streamingInfo!;
        Assert.Equal((4, 1f), (stream.numCompletedEmoji, stream.streamingScore));
        Assert.InRange(stream.finalRanking, 1, 6);
        Assert.InRange(stream.donations, 30, 1000);
        Assert.Equal(money + 2 * stream.donations, Data.money.GetMoney());
        Assert.Equal(followers + 3 * stream.gainedSubs, Data.vidoraChannel.followers);
        Assert.InRange(energy - Data.energy.CurrentEnergy, 6, 15);
        // What has gone from the figure on the HUD, which leaves out fractions.
        Assert.Equal($"{(int)energy - (int)Data.energy.CurrentEnergy}", result.Object.Find("Energy")!.Find("Value")!.Get<Label>()!.Text);
        Assert.Equal(0, Data.saveGame.streaming_request);

        game.Press(Key.Enter);
        AssertRoaming(game);
        var project = Assert.Single(Data.db.Video.Fill());
        project.LoadClips(Data.db);
        Assert.Equal((VideoPublishState.Project, 6, false), (project.state, project.videoClips.Count, stream.isCanceled));
        Data.vidoraChannel.clipcaster_level = ClipcasterLevel.Bronze;
        Assert.DoesNotContain("_comment_videoquality_bad_time_", ViewerComments.GetKeys(project));
        Assert.True(project.videoClips[0].is_enter && project.videoClips[^1].is_exit);
        Assert.InRange(project.score_recording, 3, 5);
        Assert.True(MissionManager.get.IsCompletedMission(order));
        Assert.Empty(game.Scenes.FindAll<ClipCamera>());
        Assert.Equal(1, Data.db.Variable.GetVariable("ACH_STREAMING_LOW"));

        // The camera changes, and each view shows the player's face.
        void Answer(ChatComment line)
        {
            views.Add(CameraManager.get!.currentCamera);
            var player = PlayerManager.get.Player!;
            Assert.InRange(Vector3.Dot(Camera.Main!.Object.Position - player.Position, player.Forward), 1, 10);
            game.AnswerByKey(line);
        }
    }

    [Theory]
    [InlineData("pad")]
    [InlineData("clicks")]
    [InlineData("strokes")]
    public void Every_kind_of_line_can_be_answered_with_each_device(string device)
    {
        using var game = StartAtHome();
        var screen = game.BeginStream();
        var seen = new HashSet<InputAction>();
        for (int lines = 0; seen.Count < 5 && lines < 50; lines++)
            game.AnswerLines(screen, 1, Answer);
        Assert.Equal((5, 1f), (seen.Count, Audience.Score));

        void Answer(ChatComment line)
        {
            seen.Add(line.Asks!);
            bool isCircle = line.Asks == InputManager.inputs.UI.TouchCircle;
            if (device == "pad")
                game.Press(isCircle ? GamepadButton.North : new[] { GamepadButton.Left, GamepadButton.Up, GamepadButton.Down, GamepadButton.Right }[line.Lane]);
            else if (device == "clicks")
                game.Click(lanes[line.Lane]);
            else if (isCircle)
                Stroke([.. Enumerable.Range(0, 9).Select(step => 60 * new Vector2(MathF.Cos(step * MathF.PI / 4), MathF.Sin(step * MathF.PI / 4)))]);
            else
                Stroke(Vector2.Zero, 80 * new[] { -Vector2.UnitX, -Vector2.UnitY, Vector2.UnitY, Vector2.UnitX }[line.Lane]);
        }

        void Stroke(params Vector2[] points)
        {
            var middle = new Vector2(600, 380);
            game.Input.MoveMouse(middle + points[0]);
            game.Input.MouseDown(MouseButton.Left);
            foreach (var point in points)
            {
                game.Input.MoveMouse(middle + point);
                game.Step(0.01f);
            }
            game.Input.MouseUp(MouseButton.Left);
            game.Step(0.01f);
        }
    }

    [Fact]
    public void Taking_up_another_device_during_the_tutorial_and_the_countdown_stops_nothing()
    {
        using var game = StartAtHome();
        GameStateManager.get.ChangeGameState("GameStateStremableComputer");
        game.WaitForState(StreamingStates.Prepare);
        game.Play(0.4f);
        game.Click("LiveChat");
        var screen = game.WaitForScreen<UIStreaming>();
        game.Play(1);
        game.Press(GamepadButton.Up);
        game.Play(0.3f);
        game.Press(GamepadButton.South);
        game.Play(2);
        game.Press(Key.Left);
        game.PlayUntil(() => screen.Asking != null, what: "The first line");
        Assert.False(screen.Object.Find("Banner")!.ActiveSelf);
        game.Press(Key.Escape);
        Assert.True(UIManager.get.popups.IsAsking);
    }

    [Fact]
    public void A_wrong_answer_and_a_missed_line_cost_the_combo_and_some_of_the_lane()
    {
        using var game = StartAtHome();
        var screen = game.BeginStream();
        foreach (var miss in (Action<ChatComment>[])[_ => game.Press(Key.Space), line => game.PlayUntil(() => line.IsResponded)])
        {
            game.AnswerLines(screen, 14);
            Assert.Equal(3, Audience.GetComboBufferMultiplier());
            game.AnswerLines(
                screen,
                1,
                line =>
                {
                    var goal = screen.Goals[line.Lane];
                    goal.AddEmoji(goal.Emoji, 20 - goal.CurrentAmount);
                    miss(line);
                    Assert.Equal((19, 1), (goal.CurrentAmount, Audience.GetComboBufferMultiplier()));
                }
            );
        }
        Assert.Equal(28f / 30, Audience.Score);
    }

    [Fact]
    public void Everything_stands_behind_the_question_and_leaving_pays_nothing()
    {
        using var game = StartAtHome();
        float money = Data.money.GetMoney();
        var screen = game.BeginStream();
        var line = screen.Asking;
        game.Press(Key.Escape);
        game.Play(4);
        game.Press(Key.Escape);
        Assert.Same(line, screen.Asking);
        Assert.True(TestGame.Stream!.IsLive && TimeManager.get.TimeIsPaused);

        game.AnswerLines(screen, 3);
        game.Press(Key.Escape);
        game.Play(0.5f);
        game.Click("Accept");
        game.Play(0.5f);
        // Neither of them may end it again during the goodbye.
        game.Press(Key.Escape);
        TimeManager.get.GetTimeEvent(TimeManager.ETimeEvent.DayEnds)!.Broadcast();
        game.WaitForStreamResult();
        game.Click(LocaleManager.getLiteral("_ui_shortcuts_continue"));
        AssertRoaming(game);
        Assert.Equal((money, 0, true), (Data.money.GetMoney(), Data.db.Video.Count, Data.streaming.streamingInfo!.isCanceled));
        Assert.Equal(1, Data.db.ScreenplayDiscovery.GetByID("LiveChat")!.num_videos_total);
    }

    [Fact]
    public void Without_energy_the_stream_ends()
    {
        using var game = StartAtHome();
        var screen = game.BeginStream();
        Data.energy.ModifyEnergy(1 - Data.energy.CurrentEnergy);
        game.AnswerLines(screen, 12);
        game.WaitForStreamResult();
        game.Press(Key.Enter);
        AssertRoaming(game);
    }

    [Fact]
    public void Whoever_has_filled_a_goal_can_be_paid_before_they_fall_asleep()
    {
        using var game = StartAtHome();
        float money = Data.money.GetMoney();
        var screen = game.BeginStream();
        while (screen.CompletedGoals == 0)
            game.AnswerLines(screen, 1);
        TimeManager.get.CheatForceSetTime(19.4f / 24);
        game.PlayUntil(() => UIManager.get.popups.IsAsking, what: "The question");
        Assert.True(game.Shows("3:30am"));
        game.Play(0.5f);
        game.Click("Yes");
        game.WaitForStreamResult();
        Assert.True(Data.money.GetMoney() > money);
    }

    [Fact]
    public void The_night_cuts_a_stream_short_and_follows_its_result()
    {
        using var game = StartAtHome();
        var screen = game.BeginStream();
        var stick = Data.db.ItemData.First(item => item.type == InventoryItemType.USB && item.unlock != UnlockType.Mission)!.id;
        game.Give(stick, InventorySpace.WorkbenchComputer);
        TimeManager.get.CheatForceSetTime(19.9f / 24);
        game.AnswerLines(screen, 12);
        game.WaitForStreamResult();
        Assert.Equal((0, 1), (Data.streaming.streamingInfo!.finalRanking, game.Count(stick, InventorySpace.WorkbenchComputer)));
        game.Press(Key.Enter);
        game.WaitForState(FreeRoamStates.DayEnds);
        game.ReadSummary();
        game.PlayUntilLoaded();
        AssertRoaming(game);
    }

    [Fact]
    public void The_module_lets_the_player_stream_in_the_street_and_marks_its_button()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, hour: 12, day: 3);
        game.Press(Key.E);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);

        Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_streaming"));
        game.Play(0.5f);
        Assert.True(game.Scenes.FindObject("StreamButton")!.Find("New")!.ActiveInHierarchy);
        game.Press(Key.E);
        var screen = game.ChooseStream("Vod_Screenplay_19");
        game.AnswerLines(screen, 22);
        game.KeepPicture("stream-outdoors");
        // The scene that a story may put before the result must hand the keys back.
        Data.db.Variable.SetVariable("stream_ends_in_scene", 1);
        TestGame.Stream!.EndStreaming(false);
        game.WaitForState(StreamingStates.ClosingScene);
        game.WaitForStreamResult();
        Assert.Contains(TrendName.Port, Data.streaming.streamingInfo!.trends);
        game.Press(Key.Enter);
        AssertRoaming(game);
    }

    [Fact]
    public void The_chat_waits_while_the_window_asks_whether_to_close()
    {
        using var game = StartAtHome();
        game.AnswerLines(game.BeginStream(), 8);
        int streak = Audience.comboStreak;
        Assert.False(ClosingQuestion.MayClose());
        game.Play(10);
        game.Click("Stay");
        game.Play(0.5f);
        Assert.Equal(streak, Audience.comboStreak);
    }

    [Fact]
    public void A_gaming_stream_that_is_kept_counts_its_game_once()
    {
        using var game = StartAtHome();
        ScreenOpeners.StockGames();
        Screenplay.Load("LiveGaming")!.Discover();
        GameStateManager.get.ChangeGameState("GameStateStremableGaming");
        game.WaitForScreen<UIGameSelection>();
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.AnswerLines(game.ChooseStream("LiveGaming"), 28);
        TestGame.Stream!.EndStreaming(false);
        game.WaitForStreamResult();
        game.Press(Key.Enter);
        AssertRoaming(game);
        Assert.Equal("item_videogame_madducks_01", Assert.Single(Data.db.VideoItem.Fill()).id_item);
        Assert.Equal(1, Data.db.ItemUseData.Get("item_videogame_madducks_01").num_videos);
    }

    [Fact]
    public void A_spot_streams_where_drones_may_not_with_a_guest_and_forgets_both_afterwards()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 3);
        var take = game.Assets.Load<VideoCreationData>("VideoBeingMade")!;
        Data.drone.GetDrone()!.SetDetachedMode(true, canRecordAnyway: false);
        (take.ignoreDroneFeatures, take.targetCharacterBase) = (true, TestGame.Person(ClipcasterID.Runa).CharBase);
        GameStateManager.get.ChangeGameState(StreamingStates.Outdoors);
        var screen = game.ChooseStream("Vod_Screenplay_19");
        game.AnswerLines(screen, 10);
        game.AnswerLines(screen, 1, _ => game.Press(Key.Space));
        TestGame.Stream!.EndStreaming(false);
        game.WaitForStreamResult();
        game.Press(Key.Enter);
        AssertRoaming(game);
        Assert.Equal((false, null), (take.ignoreDroneFeatures, take.targetCharacterBase));

        GameStateManager.get.ChangeGameState(StreamingStates.Outdoors);
        AssertRoaming(game);
    }

    [Theory]
    [InlineData(300)]
    [InlineData(100_000)]
    public void A_stream_in_which_nobody_answers_makes_a_poor_video(int followers)
    {
        using var game = StartAtHome();
        Data.vidoraChannel.followers = followers;
        game.AnswerLines(game.BeginStream(), 32, line => game.PlayUntil(() => line.IsResponded));
        TestGame.Stream!.EndStreaming(false);
        game.WaitForStreamResult();
        game.Press(Key.Enter);
        AssertRoaming(game);
        Assert.InRange(Assert.Single(Data.db.Video.Fill()).score_recording, 0, followers < 1000 ? 1 : 3);
    }

    [Fact]
    public void Every_stream_begins_at_the_slow_pace()
    {
        using var game = StartAtHome();
        for (int stream = 0; stream < 2; stream++)
        {
            var screen = game.BeginStream();
            var (first, began) = (screen.Asking!, game.Clock.Time);
            game.PlayUntil(() => first.IsResponded);
            Assert.InRange(game.Clock.Time - began, 1.3, 1.5);
            game.AnswerLines(screen, 20);
            TestGame.Stream!.EndStreaming(false);
            game.WaitForStreamResult();
            game.Press(Key.Enter);
            AssertRoaming(game);
        }
    }

    [Fact]
    public void A_stream_that_is_refused_at_the_last_moment_leaves_nothing_behind()
    {
        using var game = StartAtHome();
        GameStateManager.get.ChangeGameState("GameStateStremableComputer");
        game.WaitForState(StreamingStates.Prepare);
        game.Play(0.4f);
        Data.drone.BreakDrone();
        game.Click("LiveChat");
        AssertRoaming(game);
        Assert.Empty(game.Scenes.FindAll<ClipCamera>());
    }

    [Fact]
    public void Without_rivals_the_app_opens_and_the_player_is_first()
    {
        using var game = StartAtHome();
        Data.db.Channel.DeleteData(channel => channel.owner != ClipcasterID.you);
        game.OpenScreen<UIStreamingApp>(StreamingStates.App);
        Assert.Empty(game.Scenes.FindAll<UIStreamingAppBox>());
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        AssertRoaming(game);
        Assert.Equal(1, game.BeginStream().Ranking);
    }

    [Fact]
    public void An_order_for_a_stream_wants_its_trend_and_one_full_goal()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, hour: 12, day: 3);
        Data.vidoraChannel.followers = 5000;
        Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_streaming"));
        Data.db.TrendData.GetByTrend(TrendName.Quay)!.GetVariation()!.forced_quality = 3;
        Data.db.TrendData.GetByTrend(TrendName.Fountain)!.GetVariation()!.forced_quality = 3;
        var order = Enumerable
            .Range(0, 200)
            .SelectMany(_ => game.DrawOrders())
            .First(offer => offer.Name == "order_streemo" && offer.trendsRequired.Contains(TrendName.Quay));
        Assert.True(MissionManager.get.AcceptOrder(order));
        foreach (int goals in (int[])[0, 1])
        {
            game.StandAt(game.Scenes.FindObject("SpotQuay")!.GetInChildren<InteractiveSpot>()!);
            game.Press(Key.Digit3);
            var screen = game.ChooseStream("Vod_Screenplay_19");
            while (screen.CompletedGoals < goals)
                game.AnswerLines(screen, 1);
            TestGame.Stream!.EndStreaming(false);
            game.WaitForStreamResult();
            game.Press(Key.Enter);
            AssertRoaming(game);
            Assert.Equal(goals == 0, MissionManager.get.IsActiveMission(order));
        }
    }

    static TestGame StartAtHome()
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable(Gates.WorkTires, 1);
        return game;
    }

    static void AssertRoaming(TestGame game)
    {
        game.WaitForState(FreeRoamStates.Idle);
        game.PlayUntil(() => InputManager.inputs.Walking.Move.Enabled, what: "The keys for walking");
        Assert.Equal((ETimeScale.X1, CameraType.FollowCam), (TimeManager.get.TimeScale, CameraManager.get!.currentCamera));
        Assert.False(UIManager.get.popups.IsAsking);
        Assert.True(game.Scenes.FindObject("PauseButton")?.ActiveInHierarchy);
    }
}
