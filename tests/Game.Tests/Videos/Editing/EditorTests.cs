using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class EditorTests
{
    static DataManager Data => DataManager.get;

    static UIEditorVideo Editor => (UIEditorVideo)UIManager.get.currentScreen!;

    /// <summary>The scores of the clips on the timeline, by which the tests tell them apart.</summary>
    static string Timeline => string.Join(' ', Editor.VideoData.UsedClips.Select(ClipEffects.RecordedScore));

    /// <summary>On the second day, when the effects have come.</summary>
    static TestGame Start()
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(1.1f);
        return game;
    }

    static Video Open(TestGame game, Video video)
    {
        GameStateVideoEditor.Open(video);
        game.WaitForScreen<UIEditorVideo>();
        return video;
    }

    static void Click(TestGame game, params string[] controls) => game.ClickAll(0.3f, controls);

    static void Leave(TestGame game)
    {
        Click(game, "Back", "Yes");
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
    }

    static string Text(string label) => Editor.Object.Find(label)!.GetInChildren<Label>()!.Text;

    [Theory]
    [InlineData("000 4 100, 100 6 000", 2 * (16 + 24), 7 / 3f)]
    [InlineData("000 4 101, 011 5 110, 110 3 000", 2 * (16 + 15 + 15), 9 / 4f)]
    [InlineData("000 4 111, 000 5 110, 110 3 000", 12 + 10 + 15, 8 / 4f)]
    public void A_clip_scores_for_each_pin_that_meets_and_an_unbroken_row_doubles(string row, int score, float rate)
    {
        using var game = Start();
        var clips = Projects.Add(row.Split(", ")).videoClips;

        Assert.Equal(score, Video.GetVideoScore(clips, Video.IsConnected(clips)));
        Assert.Equal(rate, Video.GetVideoConnectionRate(clips), 3);
    }

    [Fact]
    public void The_pointer_places_moves_and_removes_clips()
    {
        using var game = Start();
        (game.Device.Width, game.Device.Height) = (2560, 1080);
        Open(game, Projects.Add());
        var stage = game.Get<InterfaceStage>();

        Click(game, "Recorded1", "Recorded2", "Recorded4");
        Assert.Contains("clips 1 and 2", AdviceAfter(() => Drag("Recorded3", "Slot3")));
        Assert.Equal("4 5 6 3", Timeline);
        Assert.Contains("effects", AdviceAfter(() => Drag("Placed3", "Slot2")));
        Assert.Equal("4 6 5 3", Timeline);

        // A click only picks it.
        Click(game, "Placed1");
        Assert.Equal("4 6 5 3", Timeline);
        Drag("Placed1", "Slot4");
        Assert.Equal("6 5 3 4", Timeline);
        Drag("Placed1", "Preview");
        game.Click("Placed1", MouseButton.Right);
        game.Play(0.4f);
        game.Point("Placed2");
        game.Play(0.2f);
        Click(game, "RemoveClip");
        Assert.Equal("3", Timeline);

        // One that a key has lifted goes where the click is, and is still the chosen one there.
        Click(game, "Recorded1");
        game.Point("Placed1");
        game.Play(0.2f);
        game.Press(Key.Enter);
        Click(game, "Placed2");
        game.Play(0.5f);
        Assert.Equal(("4 3", "Placed2"), (Timeline, EventSystem.Current.Selected?.Name));

        void Drag(string card, string to)
        {
            game.Drag(card, stage.Find(to).Centre - stage.Find(card).Centre);
            game.Play(0.4f);
        }

        string AdviceAfter(Action move)
        {
            move();
            return Text("Advice");
        }
    }

    [Fact]
    public void Once_a_week_an_edit_that_one_move_would_improve_is_asked_about_before_it_goes_out()
    {
        using var game = Start();
        Open(game, Projects.Add());
        Click(game, "Recorded1");
        Click(game, "Finish");
        Assert.IsType<UIPublishVideo>(UIManager.get.currentScreen);

        GameStateManager.get.ChangeGameState("GameStateIdle");
        TimeManager.get.CheatForceSetTime(8.1f);
        Open(game, Projects.Add());
        Click(game, "Recorded1", "Finish", "One more cut");
        Assert.IsType<UIEditorVideo>(UIManager.get.currentScreen);
        Click(game, "Finish");
        Assert.IsType<UIPublishVideo>(UIManager.get.currentScreen);
    }

    [Fact]
    public void The_advice_names_a_clip_that_breaks_the_row_and_does_not_ask_for_it_back()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Open(game, Projects.Add("000 7 001", "001 7 010", "010 7 001", "100 7 000"));

        Click(game, "Recorded1", "Recorded2", "Recorded3", "Recorded4");
        Assert.StartsWith("Without clip 4", Text("Advice"));
        game.Click("Placed4", MouseButton.Right);
        game.Play(0.4f);
        Assert.StartsWith("No move would add", Text("Advice"));
    }

    [Theory]
    [InlineData(VideoClipState.Corrupt, 0, "Even a broken clip has pins")]
    [InlineData(VideoClipState.Copyright, 4, "No move would add a point")]
    public void A_greeting_that_is_broken_or_costs_the_pay_is_not_asked_for_as_the_greeting(VideoClipState state, int score, string advice)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add();
        (video.videoClips[0].score, video.videoClips[0].state) = (score, state);
        Open(game, video);

        Click(game, "Recorded3", "Recorded2", "Recorded4");
        Assert.StartsWith(advice, Text("Advice"));
    }

    [Fact]
    public void Effects_go_before_a_new_cut_that_is_hardly_better()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12, day: 9);
        DataManager.get.db.Variable.SetVariable(GameStateVideoEditor.EffectsKnown, 1);
        var video = Projects.Add("000 5 100", "011 7 010", "110 7 010", "000 4 100", "101 6 000");
        Open(game, video);
        Click(game, "Recorded1", "Recorded3", "Recorded2");
        Assert.Equal((88, 2), Video.GetBestCut(video.videoClips, 100));
        Assert.StartsWith("Spare render points buy effects", Text("Advice"));
    }

    [Fact]
    public void Where_no_single_move_helps_the_advice_still_knows_of_a_better_cut()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add("000 5 100", "011 7 010", "110 7 010", "000 4 100", "101 8 000");
        Open(game, video);

        Click(game, "Recorded1", "Recorded3", "Recorded2");
        Assert.Contains("better cut: 104 points with 2", Text("Advice"));
        Assert.Equal((104, 2), Video.GetBestCut(video.videoClips, 100));
        // On the way there, nothing asks for a clip back, but the last step is named.
        game.Click("Placed3", MouseButton.Right);
        game.Play(0.4f);
        Assert.Contains("better cut: 104 points with 2", Text("Advice"));
        Click(game, "Recorded5");
        Assert.StartsWith("Without clip 2", Text("Advice"));
        game.Click("Placed3", MouseButton.Right);
        game.Play(0.4f);
        Click(game, "Recorded2");

        // No better cut earns nothing, and none is better than full marks.
        video.videoClips[4].state = VideoClipState.NotMonetization;
        ShowAgain();
        Assert.DoesNotContain("better cut", Text("Advice"));
        video.videoClips[4].state = VideoClipState.None;
        video.score_editor_max = 1;
        ShowAgain();
        Assert.StartsWith("Ten out of ten", Text("Advice"));

        void ShowAgain()
        {
            game.Click("Placed3", MouseButton.Right);
            game.Play(0.4f);
            Click(game, "Recorded2");
        }
    }

    [Fact]
    public void Leaving_a_clip_out_is_advised_where_no_other_order_scores_as_much()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Open(game, Projects.Add("000 5 111", "100 8 001", "100 7 010", "001 5 011", "111 7 000"));

        Click(game, "Recorded1", "Recorded2", "Recorded3", "Recorded4", "Recorded5");
        Assert.StartsWith("Without clip 3", Text("Advice"));
    }

    [Fact]
    public void Leaving_a_clip_out_is_advised_before_adding_one_that_gains_less()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Open(game, Projects.Add("000 7 011", "000 7 001", "100 7 000", "011 4 001", "111 8 000"));

        Click(game, "Recorded1", "Recorded3", "Recorded4", "Recorded5");
        Assert.StartsWith("Without clip 2", Text("Advice"));
    }

    [Fact]
    public void Leaving_a_broken_clip_out_is_advised_before_adding_another_that_gains_less()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add("000 5 111", "010 0 110", "100 0 010", "111 7 000");
        video.videoClips[1].state = video.videoClips[2].state = VideoClipState.Corrupt;
        Open(game, video);

        Click(game, "Recorded1", "Recorded3", "Recorded4");
        Assert.StartsWith("Without clip 2", Text("Advice"));
    }

    [Fact]
    public void No_effect_is_advised_for_a_gap_that_none_would_close()
    {
        using var game = Start();
        var video = Projects.Add("000 0 110", "001 4 100", "010 7 000");
        video.videoClips[0].state = VideoClipState.Corrupt;
        Open(game, video);

        // A greeting takes no lead-in, and has no pins on its left for a lead-out to meet.
        Click(game, "Recorded2", "Recorded1", "Recorded3");
        Assert.StartsWith("Without clip 1", Text("Advice"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Keys_or_a_pad_alone_cut_and_publish_a_video(bool withPad)
    {
        using var game = Start();
        var video = Open(game, Projects.Add());
        var (confirm, back, left, remove, effects, finish) = (
            (Key.Enter, GamepadButton.South),
            (Key.Escape, GamepadButton.East),
            (Key.Left, GamepadButton.Left),
            (Key.X, GamepadButton.West),
            (Key.E, GamepadButton.RightShoulder),
            (Key.Y, GamepadButton.North)
        );

        Press(confirm, confirm, confirm, confirm);
        Assert.Equal("4 5 6 3", Timeline);
        // Going back sets a lifted clip down and does not ask to leave.
        Press(left, confirm, left, back);
        Assert.Equal(("4 6 5 3", false), (Timeline, UIManager.get.popups.IsAsking));
        Press(effects, confirm, back);
        Assert.Equal(VideoEffect.Postpro, video.videoClips[2].effect);
        Press(remove);
        Assert.Equal(("4 5 3", 0, 6), (Timeline, (int)video.videoClips[2].effect, video.videoClips[2].score));
        Press(back, back);
        Assert.False(UIManager.get.popups.IsAsking);

        Press(finish, confirm, finish);
        game.WaitForScreen<UIVideoResult>();
        game.Play(3);
        Press(confirm);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        Assert.Equal((VideoPublishState.Published, 3), (video.state, video.num_clips_final));

        void Press(params (Key Key, GamepadButton Button)[] presses)
        {
            foreach (var press in presses)
            {
                if (withPad)
                    game.Press(press.Button);
                else
                    game.Press(press.Key);
                game.Play(0.4f);
            }
        }
    }

    [Fact]
    public void An_eighth_clip_is_refused()
    {
        using var game = Start();
        var video = Open(game, Projects.Add([.. Enumerable.Repeat("010 5 010", 8)]));

        Assert.Equal(7, video.videoClips.Count(Editor.AddClip));
        Assert.Contains("Seven clips", Editor.Object.Find("Banner")!.Get<Caption>()!.Object.Find("Text")!.Get<Label>()!.Text);
    }

    [Fact]
    public void An_effect_that_is_only_tried_leaves_no_trace_even_when_the_night_closes_the_editor()
    {
        using var game = Start();
        var clip = Open(game, Projects.Edited()).videoClips[0];
        int points = Editor.VideoData.RemainingRenderPoints;
        VideoEffectUtility.PurchaseEffect(VideoEffect.Wipe);
        game.Point("Placed1");
        Click(game, "OpenEffects");

        game.Point("Wipe");
        Assert.StartsWith("The greeting, worth 8 a pin", Text("About"));
        game.Point("Postpro");
        Assert.Equal((7, points - VideoEffectUtility.GetEffectCost(VideoEffect.Postpro)), (clip.score, Editor.VideoData.RemainingRenderPoints));
        game.Play(0.5f);
        game.KeepPicture("effects");
        game.Point("InBumper");
        Assert.Equal((4, points), (clip.score, Editor.VideoData.RemainingRenderPoints));

        game.Point("Postpro");
        TimeManager.get.MoveToEndDay();
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateDayEnds);
        game.Frames(2);
        Assert.Equal((4, 0), (clip.score, (int)clip.effect));

        game.PlayUntil(() => UIManager.get.currentScreen is UIDailySummary);
        game.ReadSummary();
        game.PlayUntilLoaded();
        Open(game, Data.db.Video.GetByID(clip.video_id)!);
        Assert.Equal("4 6 5 3", Timeline);
    }

    [Fact]
    public void A_repair_is_bought_once_survives_the_next_visit_and_takes_its_grading_along_when_it_goes()
    {
        using var game = Start();
        var video = Projects.Edited();
        var clip = video.videoClips[0];
        (clip.state, clip.score, Data.vidoraChannel.clipcaster_level) = (VideoClipState.Corrupt, 0, ClipcasterLevel.BlueDiamond);
        Data.money.SetMoney(1000);
        Open(game, video);

        game.Point("Placed1");
        Click(game, "OpenEffects", "Buy: Repair clip", "Repair clip", "Postpro", "Back");
        var (score, points) = (clip.score, Editor.VideoData.RemainingRenderPoints);
        Assert.Equal(
            (VideoEffect.Corrupt | VideoEffect.Postpro, 1000f - VideoEffectUtility.GetEffectPurchaseCost(VideoEffect.Corrupt)),
            (clip.effect, Data.money.GetMoney())
        );

        Leave(game);
        Open(game, video);
        Assert.Equal((score, points), (clip.score, Editor.VideoData.RemainingRenderPoints));
        game.Point("Placed1");
        Click(game, "OpenEffects", "Repair clip");
        Assert.Equal((VideoClipState.Corrupt, 0, 0), (clip.state, clip.score, (int)clip.effect));
    }

    [Fact]
    public void An_effect_that_takes_more_render_points_than_are_left_is_not_sold()
    {
        using var game = Start();
        var video = Projects.Edited();
        video.videoClips[0].state = VideoClipState.Corrupt;
        Data.money.SetMoney(1000);
        Open(game, video);
        foreach (var clip in Editor.VideoData.UsedClips.Skip(1))
        foreach (var effect in (VideoEffect[])[VideoEffect.InBumper, VideoEffect.OutBumper])
            if (Editor.VideoData.RemainingRenderPoints >= VideoEffectUtility.GetEffectCost(effect))
                ClipEffects.Apply(clip, effect);
        Assert.InRange(Editor.VideoData.RemainingRenderPoints, 0, VideoEffectUtility.GetEffectCost(VideoEffect.Corrupt) - 1);

        game.Point("Placed1");
        Click(game, "OpenEffects", "Buy: Repair clip");

        Assert.Equal(1000, Data.money.GetMoney());
    }

    [Fact]
    public void An_edit_from_a_better_computer_cannot_be_published_until_it_fits()
    {
        using var game = Start();
        var video = Projects.Add([.. Enumerable.Repeat("010 5 010", 7)]);
        foreach (var (index, clip) in video.videoClips.Index())
        {
            clip.UseInEdition(true, index);
            foreach (var effect in ClipEffects.All.Take(4))
                ClipEffects.Apply(clip, effect);
        }
        Open(game, video);
        int total = Editor.VideoData.TotalRenderPoints;
        Assert.Equal($"-{total}/{total}", Text("Desk/Budget/Points"));

        while (Editor.VideoData.UsedClips.Sum(ClipEffects.TotalCost) > total)
        {
            Click(game, "Finish");
            Editor.RemoveClip(Editor.VideoData.UsedClips[0]);
        }
        Click(game, "Finish");
        Assert.IsType<UIPublishVideo>(UIManager.get.currentScreen);
    }

    [Fact]
    public void Only_a_visit_that_changes_something_costs_energy_and_the_tired_are_turned_away()
    {
        using var game = Start();
        var video = Projects.Add();
        game.OpenScreen<UIDron>("GameStateUIDroneMemorySelection");
        Assert.True(game.Shows("Edit (10 energy)"));
        Open(game, video);
        float energy = Data.energy.CurrentEnergy;
        Leave(game);
        Assert.Equal(energy, Data.energy.CurrentEnergy, 0.5f);

        Data.energy.ModifyEnergy(12 - Data.energy.CurrentEnergy);
        Open(game, video);
        Click(game, "Recorded1", "Finish");
        Assert.Equal(2, Data.energy.CurrentEnergy, 0.5f);
        // Back from publishing, nobody is asked for energy, or pays again.
        Click(game, "Back");
        Assert.Equal("4", Timeline);
        Click(game, "Recorded2", "Finish", "Back");
        Leave(game);
        Assert.Equal(2, Data.energy.CurrentEnergy, 0.5f);

        GameStateVideoEditor.Open(video);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        Assert.Contains(NotificationManager.get.GetNotifications(NotificationQueueType.GameError), error => error.text == "_error_message_not_enough_energy");
    }

    [Fact]
    public void A_clip_that_is_taken_out_after_a_look_at_publishing_takes_its_trend_along()
    {
        using var game = Start();
        var video = Projects.Add();
        video.videoClips[1].trendName = TrendName.Cats;
        Open(game, video);
        Click(game, "Recorded1", "Recorded2", "Finish");
        Assert.Contains(video.LoadTrends(Data.db), row => row.trend == TrendName.Cats);

        Click(game, "Back");
        Editor.RemoveClip(video.videoClips[1]);
        Click(game, "Finish");

        Assert.Equal([TrendName.JustChatting], video.LoadTrends(Data.db).Select(row => row.trend));
    }

    [Fact]
    public void Two_clips_of_one_trend_give_the_video_that_trend_once()
    {
        using var game = Start();
        var video = Projects.Add();
        video.videoClips[1].trendName = video.videoClips[2].trendName = TrendName.Cats;

        WorkbenchEditVideoProgress.ApplyToVideo(video);

        Assert.Equal([TrendName.JustChatting, TrendName.Cats], video.LoadTrends(Data.db).Select(row => row.trend));
    }
}
