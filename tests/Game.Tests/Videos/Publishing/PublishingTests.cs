using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Videos;

public class PublishingTests
{
    static DataManager Data => DataManager.get;

    static void Press(TestGame game, string control) => game.ClickAll(0.3f, control);

    static Video OpenPublishing(TestGame game)
    {
        var video = Projects.Edited();
        UIPublishVideo.Open(video, video.videoClips, MonitorScreenID.PC);
        game.WaitForScreen<UIPublishVideo>();
        Press(game, "Thumbnail1");
        return video;
    }

    static TextField Title => UIManager.get.currentScreen!.Object.GetInChildren<TextField>()!;

    [Fact]
    public void A_project_is_cut_published_watched_and_paid_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add();
        var (money, followers) = (Data.money.GetMoney(), Data.vidoraChannel.followers);

        Assert.True(game.StandAt(game.Scenes.Find<ItemActionWorkbenchPC>()!.Get<InteractiveSpot>()!));
        game.Click("Edit a video");
        game.WaitForScreen<UIDron>();
        game.KeepPicture("projects");
        game.Click("Project1");
        game.WaitForScreen<UIEditorVideo>();
        foreach (string clip in new[] { "Recorded1", "Recorded3", "Recorded2", "Recorded4" })
            Press(game, clip);
        game.KeepPicture("editor");
        game.Click("Finish");
        game.WaitForScreen<UIPublishVideo>();
        game.KeepPicture("publish-thumbnail");
        Press(game, "Thumbnail1");
        game.KeepPicture("publish-title");
        string offered = Title.Text;
        game.Click("Publish");
        game.WaitForScreen<UIVideoResult>();
        // Who has seen it often enough need not wait.
        game.Click("Skip");
        game.Play(0.3f);
        Assert.True(game.Shows("Continue"));
        game.Play(2);
        Assert.EndsWith("% of viewers stay", UIManager.get.currentScreen!.Object.Find("Followers")!.Find("Text")!.Get<Label>()!.Text);
        game.KeepPicture("result");
        Press(game, "Continue");
        game.Play(1);
        game.KeepPicture("video-news");

        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        var player = PlayerManager.get.Player!;
        var toSeat = game.Scenes.Find<ItemActionWorkbenchPC>()!.Object.Position - player.Position;
        Assert.True(Vector3.Dot(player.Forward, Vector3.Normalize(toSeat with { Y = 0 })) > 0.9f, "They look at the seat");
        Assert.Equal((VideoPublishState.Published, offered, true), (video.state, video.title, video.all_clips_connected));
        Assert.Equal(video.videoClips[2].GetTextureId(0), video.miniature_id);
        Assert.True(Data.trends.HasTrendBeenPublishedToday(TrendName.JustChatting));

        TimeManager.get.TimeLeap(0.25f);
        game.Play(3);
        Assert.InRange(video.views, 1, video.ExpectedViews - 1);
        Assert.Equal((money, followers + video.followers), (Data.money.GetMoney(), Data.vidoraChannel.followers));

        for (int night = 0; night < 2; night++)
        {
            game.GoToBed();
            game.Play(2);
            game.KeepPicture($"summary{night}");
            game.ReadSummary();
            game.PlayUntilLoaded();
        }
        video = Data.db.Video.GetByID(video.id)!;
        Assert.True(video.money_hidden > 0);
        Assert.Equal(money + video.money_hidden, Data.money.GetMoney());
        Assert.Equal(
            (video.ExpectedViews, followers + video.new_followers_hidden, 1),
            (Data.vidoraChannel.views, Data.vidoraChannel.followers, Data.vidoraChannel.num_videos)
        );
    }

    [Fact]
    public void Whoever_makes_a_second_video_is_told_which_trends_the_first_has_used_up()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        Data.db.TrendData.GetByTrend(TrendName.JustChatting)!.GetVariation().current_quality = 3;
        foreach (bool isSecond in new[] { false, true })
        {
            OpenPublishing(game);
            Assert.Equal(isSecond, game.Shows(LocaleManager.getLiteral("_ui_trends_spent")));
            game.KeepPicture("publish-spent");
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            game.Use(LocaleManager.getLiteral("_ui_shortcuts_record_video"));
            game.WaitForState(RecordingStates.Prepare);
            game.Play(1);
            Assert.Equal(isSecond, game.Shows(LocaleManager.getLiteral("_ui_trends_spent")));
            game.KeepPicture("prepare-spent");
            game.GetBackToWalking();
            game.OpenScreen<UIMobile>(FreeRoamStates.Phone);
            game.Play(1);
            Assert.Equal(isSecond, game.Shows(LocaleManager.getLiteral("_ui_trends_spent")));
            game.KeepPicture("phone-spent");
            game.GetBackToWalking();
            Projects.Published();
        }
    }

    [Fact]
    public void The_figures_of_a_large_channel_fit_into_the_evenings_summary()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.vidoraChannel.followers = 5_000_000;
        Projects.Published();
        game.GoToBed();
        game.Play(8);
        Assert.Empty(UIManager.get.currentScreen!.Object.GetAllInChildren<Label>().Where(label => label.IsCut).Select(label => label.Text));
    }

    [Fact]
    public void A_take_goes_from_the_cards_to_the_channel_and_the_player_walks_on()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = game.RecordVideo("JustChatting");
        game.Play(2);
        Assert.True(game.StandAt(game.Scenes.Find<ItemActionWorkbenchPC>()!.Get<InteractiveSpot>()!));
        game.Press(Key.Digit2);
        game.WaitForScreen<UIDron>();

        // The project, three clips, Finish, the thumbnail, Publish.
        foreach (var key in new[] { Key.Enter, Key.Enter, Key.Enter, Key.Enter, Key.Y, Key.Enter, Key.Y })
        {
            game.Press(key);
            game.Play(0.5f);
        }
        Assert.Equal((VideoPublishState.Published, 3), (video.state, video.num_clips_final));
        Assert.IsType<UIVideoReaction>(UIManager.get.monitorScreens.currentScreen);
        game.Play(5);
        Press(game, "Continue");

        var before = PlayerManager.get.Player!.Position;
        game.Input.KeyDown(Key.S);
        game.Play(1);
        Assert.True(Vector3.Distance(before, PlayerManager.get.Player.Position) > 0.5f);
    }

    [Theory]
    [InlineData(1, "video_result_bad")]
    [InlineData(2, "video_result_normal")]
    [InlineData(4, "video_result_good")]
    public void The_score_comes_with_the_sound_of_its_verdict(int score, string sound)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        OpenPublishing(game).score = score;
        game.Press(Key.Y);
        Assert.Equal([sound], game.ListenFor(6).Where(heard => heard.StartsWith("video_result", StringComparison.Ordinal)));
    }

    [Fact]
    public void A_blank_title_is_refused_and_any_other_is_shown_as_typed()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = OpenPublishing(game);

        Retype("   ");
        game.Press(Key.F2);
        Assert.Equal(VideoPublishState.Project, video.state);

        // A letter would be one of the title.
        Retype(" <b>yes {0}");
        game.Press(Key.F2);
        var result = game.WaitForScreen<UIVideoResult>();
        Assert.Equal(" <b>yes {0}", PlainText.AsTyped(result.Object.Find("VideoTitle")!.Get<Label>()!.Text));

        game.Play(3);
        foreach (string renamed in new[] { "Better", " " })
        {
            Press(game, "Rename");
            Retype(renamed);
            Press(game, "KeepTitle");
            Assert.Equal("Better", video.title);
        }
        Assert.Same(result, UIManager.get.currentScreen);

        void Retype(string text)
        {
            Title.StartEdit();
            game.TypeIn(text);
            game.Play(0.2f);
        }
    }

    [Fact]
    public void Takes_and_cut_count_double_a_fine_home_helps_the_videos_that_show_it_and_a_bare_one_spoils_none()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable("setup_home_active_in_videos", 1);
        var video = OpenPublishing(game);
        // Beside a trend that hardly counts.
        Assert.Equal((4, 8), (Score(stars: 5, cut: 0), Score(stars: 5)));
        int outdoors = Score();
        Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Home });
        Data.saveGame.current_home_points = 0;
        Assert.Equal(outdoors, Score());
        (Data.saveGame.house_level, Data.saveGame.current_home_points) = (HouseLevel.HouseD, 1_000_000);
        Assert.True(Score() > outdoors);

        int Score(int stars = 3, int cut = 1000)
        {
            video.score_recording = stars;
            video.UpdateVideoToUploading(cut, video.videoClips, 1, allConnected: true);
            return video.score;
        }
    }

    [Fact]
    public void The_result_counts_the_trends_for_which_it_has_no_room()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = OpenPublishing(game);
        foreach (var place in Data.db.TrendData.All(trend => trend.type == TrendType.Location).Take(6))
            Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = place.trend });
        Press(game, "Publish");
        var result = game.WaitForScreen<UIVideoResult>();
        game.Play(6);

        var tags = result.Object.GetInChildren<UICommonTrendingPanel>()!;
        int shown = tags.Object.GetAllInChildren<UICommonTrendingPanelTrend>().Count;
        Assert.InRange(shown, 1, 6);
        Assert.Equal($"+{7 - shown}", tags.Object.Find("More")!.Get<Label>()!.Text);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Clickbait_counts_only_while_the_title_is_its_phrase(bool isEdited)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.CurrentBadges.Save(new CurrentBadges { badge_type = BadgeType.Bait });
        Projects.Published();
        int plain = Data.subs.SubsEngagement;
        Data.subs.SubsEngagement = 50;
        Data.trends.ResetDailyTrends();
        var video = OpenPublishing(game);

        Press(game, "Bait2");
        game.KeepPicture("publish-clickbait");
        if (isEdited)
            Title.Text += "?";
        Press(game, "Publish");

        Assert.Equal(isEdited ? 0 : video.GetClickbaitEffectsAvailable(3, "")[1].id, video.clickbait_id);
        Assert.Equal(isEdited, Data.subs.SubsEngagement == plain);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void The_warning_names_all_that_the_clips_will_cost(bool isClaimed, bool isUnpaid)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Edited();
        (video.copyright, video.not_monetizable) = (isClaimed, isUnpaid);

        UIPublishVideo.Open(video, video.videoClips, MonitorScreenID.PC);
        game.WaitForScreen<UIPublishVideo>();

        string warning = UIManager.get.currentScreen!.Object.Find("Warning")!.GetInChildren<Label>()!.Text;
        Assert.Equal((isClaimed, isUnpaid), (warning.Contains("taken down"), warning.Contains("no money")));
    }

    [Fact]
    public void The_arrow_keys_go_from_the_dice_to_the_title_beside_them()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        OpenPublishing(game);
        Press(game, "Dice");

        game.Press(Key.Left);

        Assert.Same(Title.Object, EventSystem.Current.Selected);
    }

    [Fact]
    public void Without_a_result_to_show_the_video_keeps_its_title_and_the_player_is_free()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = OpenPublishing(game);
        Title.Text = "Gulls at dawn";
        PublishingStates.DataOf<UIVideoResultData>(PublishingStates.Result).Video = null;

        Press(game, "Publish");

        Assert.Equal((VideoPublishState.Published, "Gulls at dawn"), (video.state, video.title));
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        Assert.Contains("No UIVideoResultData", Assert.Single(game.TakeErrors()));
    }

    [Fact]
    public void A_phrase_that_the_game_no_longer_has_is_no_clickbait()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        int baits = Data.subs.LeftDailyActions(EngagementAction.VideoClickbait);

        var video = Projects.Published(video => video.clickbait_id = 999);

        Assert.True(video.ExpectedViews > 0);
        Assert.Equal(baits, Data.subs.LeftDailyActions(EngagementAction.VideoClickbait));
    }

    [Fact]
    public void No_offered_title_has_a_hole_where_a_trend_would_stand_nor_what_hackers_make_of_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add();
        var plain = new VideoTitles(video).Draw(19);
        Data.hackerEffects.currentHackerEffect = HackerEffect.HackedTrends;
        Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Fountain });
        Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Quay });
        var hacked = new VideoTitles(video).Draw(19);

        Assert.Equal((19, 19), (plain.Distinct().Count(), hacked.Distinct().Count()));
        Assert.All(plain.Concat(hacked), title => Assert.DoesNotMatch(@"^[ _]| $|  |\{| \?|H4CK3D", title));
    }

    [Fact]
    public void A_newcomer_says_no_goodbye_and_the_weather_is_up_to_nothing_at_night()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add();
        Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Sunshine });
        Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Fountain });
        var offered = Enumerable.Range(0, 40).SelectMany(_ => new VideoTitles(video).Draw(4)).ToHashSet();
        Assert.All(offered, title => Assert.DoesNotMatch("Goodbye|You asked|can't stop|What #Sunshine|or #Sunshine", title));
        Assert.Contains(offered, title => title.StartsWith("What ", StringComparison.Ordinal));
    }

    [Fact]
    public void Viewers_spare_a_newcomer_and_tell_others_what_went_wrong()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Published(video => (video.all_clips_connected, video.good_start_clip) = (false, false));

        Assert.Contains("_comment_videoquality_start_end_clips_1", ViewerComments.GetKeys(video));
        Assert.DoesNotContain("_comment_videoquality_start_end_clips_2", ViewerComments.GetKeys(video));
        Assert.DoesNotContain("_comment_videoquality_bad_matching_", ViewerComments.GetKeys(video));

        Data.vidoraChannel.clipcaster_level = ClipcasterLevel.Bronze;
        Assert.Contains("_comment_videoquality_bad_matching_", ViewerComments.GetKeys(video));
        // Ten out of ten leave nothing to say about the cut.
        (video.score_editor, video.score_editor_max) = (100, 100);
        Assert.DoesNotContain(ViewerComments.GetKeys(video), key => key.Contains("matching") || key.Contains("start_end"));
    }

    [Fact]
    public void Nobody_misses_a_goodbye_that_the_computer_could_not_render()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add("000 5 100", "100 5 010", "010 5 000");
        var edit = new UIVideoEditorData { Video = video };
        edit.LoadGameData(Data.db);
        edit.Arrange(video.videoClips[..2]);
        edit.FinishEdit(allConnected: true);
        Assert.False(video.good_end_clip);
        video.videoClips[..2].ForEach(clip => clip.effect = VideoEffect.Postpro | VideoEffect.InBumper | VideoEffect.OutBumper | VideoEffect.Wipe);
        edit.FinishEdit(allConnected: true);
        Assert.InRange(edit.RemainingRenderPoints, -100, 4);
        Assert.True(video.good_end_clip);
    }

    [Theory]
    [InlineData(0, "start_end_clips_1")]
    [InlineData(1, "more_clips_")]
    [InlineData(2, "start_end_clips_2")]
    public void Viewers_do_not_miss_a_clip_that_would_cost_the_video_its_pay(int leftOut, string comment)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var video = Projects.Add("000 5 100", "100 5 100", "100 5 000");
        var clip = video.videoClips[leftOut];
        Assert.Contains("_comment_videoquality_" + comment, CommentsWithoutIt());
        clip.state = VideoClipState.Copyright;
        Assert.Empty(CommentsWithoutIt());

        List<string> CommentsWithoutIt()
        {
            var edit = new UIVideoEditorData { Video = video };
            edit.LoadGameData(Data.db);
            edit.Arrange([.. video.videoClips.Where(other => other != clip)]);
            edit.FinishEdit(allConnected: true);
            return ViewerComments.GetKeys(video);
        }
    }

    [Fact]
    public void Viewers_give_the_same_advice_only_once_in_a_few_days()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.vidoraChannel.clipcaster_level = ClipcasterLevel.Bronze;
        var video = Projects.Edited();
        (video.score_recording, video.num_effects_used, video.ending_render_points) = (4, 0, 20);
        int Advised() => Enumerable.Range(0, 5).Count(_ => IsAboutEffects(ViewerComments.Draw(video)));

        Assert.Equal(1, Advised());
        TimeManager.get.Time.Value += 4;
        Assert.Equal(1, Advised());

        static bool IsAboutEffects(string? comment) =>
            Wordings.Of("_comment_videoquality_few_effects_").Exists(key => LocaleManager.getLiteral(key) == comment);
    }

    [Theory]
    [InlineData(1, 100, 30, "plain_recording")]
    [InlineData(4, 10, 30, "plain_editing")]
    [InlineData(4, 100, 1, "plain_trends")]
    [InlineData(2, 100, 1, "plain_recording", true)]
    [InlineData(4, 100, 1, "screenplay_best", true)]
    [InlineData(4, 100, 1, "screenplay_best", false, true)]
    public void Where_no_comment_fits_a_viewer_points_at_the_weakest_rating_that_the_player_knows(
        int stars,
        int edit,
        float trends,
        string subject,
        bool isNewcomer = false,
        bool showsTheLatest = false
    )
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable(Gates.SocivaApp, isNewcomer ? 0 : 1);
        Video[] videos = [Projects.Edited(), Projects.Edited()];
        foreach (var video in videos)
            (video.score_recording, video.score_editor, video.score_trending) = (stars, edit, trends);
        if (showsTheLatest)
        {
            Data.db.TrendData.GetByTrend(TrendName.Fountain)!.GetVariation().current_quality = 5;
            Array.ForEach(videos, video => Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = TrendName.Fountain }));
        }

        // The next video hears it in other words.
        string key = "_comment_videoquality_" + subject;
        string?[] said = [.. videos.Select(ViewerComments.Draw)];
        Assert.Distinct(said);
        Assert.All(
            said,
            comment => Assert.Contains(comment, Wordings.Of(key + "_").Select(wording => LocaleManager.getLiteral(wording, videos[0].ScreenplayTitle)))
        );
    }

    [Theory]
    [InlineData(1, ClipcasterLevel.None, 0)]
    [InlineData(2, ClipcasterLevel.None, 1)]
    [InlineData(3, ClipcasterLevel.None, 2)]
    [InlineData(3, ClipcasterLevel.Ruby, 0)]
    [InlineData(7, ClipcasterLevel.Ruby, 2)]
    public void A_larger_channel_needs_more_to_be_glad(int score, ClipcasterLevel level, int mood) =>
        Assert.Equal(mood, GameStateVideoEditionResult.GetMood(score, level));
}
