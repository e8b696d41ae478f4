using Clipcaster.Game.Missions;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Videos;

public class VideoProgressTests
{
    static DataManager Data => DataManager.get;

    static TestGame Start(string? saves = null) => TestGame.Start("Scenes/Home_Basic", saves);

    /// <summary>Whatever came before, the channel and its fans are the same.</summary>
    static Video Publish(int score, int followers)
    {
        (Data.vidoraChannel.followers, Data.subs.SubsEngagement) = (followers, 50);
        return Projects.Published(video => video.score = score);
    }

    static void Finish(IEnumerator<Wait?> steps)
    {
        while (steps.MoveNext()) { }
    }

    [Fact]
    public void The_first_video_runs_an_hour_and_pays_in_full_though_nobody_was_awake_for_it()
    {
        using var game = Start();
        Data.db.MissionState.Save(new MissionState { mission_name = "onboarding_home_publish_justchatting" });
        float money = Data.money.GetMoney();
        var video = Projects.Published(video => video.score = 0);
        Assert.Equal(1 / 24f, video.endvideo_time - video.publish_time, 4);

        Data.videosQueue.UpdateVideos(1);
        Data.videosQueue.UpdateVideos(2);
        Data.videosQueue.PublishVideo(video);

        Assert.Equal(
            (VideoPublishState.Ended, money + video.money_hidden, video.money_hidden),
            (video.state, Data.money.GetMoney(), (int)Data.vidoraChannel.money)
        );
        Assert.InRange(video.followers, Data.db.GameBalance.OnboardingSubsFirstVideoComments, video.views);
        Assert.Empty(Data.videosQueue.videosInProgress);
    }

    [Fact]
    public void A_claimed_video_stops_early_and_one_without_adverts_earns_followers_only()
    {
        using var game = Start();
        float money = Data.money.GetMoney();
        var claimed = Projects.Published(video => video.copyright = true);
        var unpaid = Projects.Published(video => video.not_monetizable = true);

        Data.videosQueue.UpdateVideos(3);

        Assert.InRange(claimed.money, 1, claimed.money_hidden - 1);
        Assert.Equal(money + claimed.money, Data.money.GetMoney());
        Assert.InRange(unpaid.followers, 1, unpaid.views);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(200)]
    [InlineData(5_000)]
    [InlineData(3_000_000)]
    public void A_better_video_keeps_more_of_its_viewers_and_pays_more(int followers)
    {
        using var game = Start();

        var (poor, fair, good) = (Publish(score: 3, followers), Publish(score: 6, followers), Publish(score: 9, followers));

        Assert.InRange(good.new_followers_hidden, 2 * poor.new_followers_hidden, int.MaxValue);
        Assert.InRange(good.money_hidden, 1.5f * poor.money_hidden, int.MaxValue);
        Assert.InRange(fair.new_followers_hidden, poor.new_followers_hidden + 1, good.new_followers_hidden - 1);
        Assert.InRange(fair.money_hidden, poor.money_hidden + 1, good.money_hidden - 1);
        Assert.InRange(poor.KeptViewers, 0.01f, 0.06f);
        Assert.InRange(good.KeptViewers, 0.1f, 0.16f);
    }

    [Fact]
    public void A_video_finds_more_viewers_on_the_days_that_its_screenplay_names()
    {
        using var game = Start();
        var views = new Dictionary<EDayOfWeek, int>();
        for (int day = 0; day < 7; day++)
        {
            TimeManager.get.CheatForceSetTime(day + 0.1f);
            views[(EDayOfWeek)TimeManager.get.Time.DayOfWeek] = Publish(score: 6, followers: 5_000).ExpectedViews;
        }

        Assert.Equal([EDayOfWeek.Monday, EDayOfWeek.Thursday], views.Keys.Where(day => views[day] > views.Values.Min()).Order());
    }

    [Theory]
    [InlineData(9_000, 9_000)]
    [InlineData(10_001, 10_000)]
    [InlineData(100_000, 31_623)]
    public void Compressed_money_is_never_less_than_where_compression_begins(float worth, int paid)
    {
        using var game = TestGame.Empty();
        var balance = new DAO().GameBalance;
        balance.FillTranslator("id\tvalue");
        balance.AddParseData("MoneyCompressionThreshHold\t10000");
        balance.AddParseData("MoneyCompressionFactor\t90");

        Assert.Equal(paid, MathF.Round(VideosQueueManager.CompressMoney(worth, balance)));
    }

    [Fact]
    public void One_update_tells_only_the_next_milestone_of_views()
    {
        using var game = Start();
        var video = Projects.Published();
        video.views_organic = 50_000;

        Data.videosQueue.UpdateVideos(video.publish_time + 0.5f);

        Assert.True(video.views > 10_000);
        Assert.Equal(["0", "1000"], NotificationManager.get.GetNotifications(NotificationQueueType.VideoProgress).Select(news => news.param2));
    }

    [Fact]
    public void News_of_one_video_that_has_piled_up_is_one_card()
    {
        using var game = Start();
        var video = Projects.Published();
        video.views_organic = 50_000;
        foreach (float days in new[] { 0.5f, 0.6f, 5 })
            Data.videosQueue.UpdateVideos(video.publish_time + days);
        Assert.True(NotificationManager.get.GetNotifications(NotificationQueueType.VideoProgress).Count() >= 3);

        game.Play(7);

        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.VideoProgress));
    }

    [Fact]
    public void A_reload_in_any_state_loses_nothing_and_pays_nothing_twice()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-test").FullName;
        int orphan;
        float money;
        int followers;
        using (var game = Start(saves))
        {
            (money, followers) = (Data.money.GetMoney(), Data.vidoraChannel.followers);
            var (ended, running) = (Projects.Published(), Projects.Published());
            (ended.endvideo_time, running.endvideo_time) = (0.2f, 1);
            var atLostBench = Projects.Add();
            atLostBench.StartEditing(VideoPublishState.EditingAudio, workbench: 99_999);
            orphan = atLostBench.id;
            Data.videosQueue.UpdateVideos(0.3f);
            (money, followers) = (money + ended.money_hidden + running.money_hidden, followers + ended.new_followers_hidden + running.new_followers_hidden);
            Assert.True(SavedGame.Save());
        }

        using (var game = Start(saves))
        {
            // The clock of the save lies before the last update.
            Data.videosQueue.UpdateVideos(0.1f);
            Data.videosQueue.UpdateVideos(2);
            Assert.Equal((money, followers), (Data.money.GetMoney(), Data.vidoraChannel.followers));
            Assert.Equal((VideoPublishState.Project, -1), (Data.db.Video.GetByID(orphan)!.state, Data.db.Video.GetByID(orphan)!.id_edit_work));
        }
        Directory.Delete(saves, recursive: true);
    }

    [Fact]
    public void The_nights_keep_a_projects_pictures_and_a_shown_thumbnail_and_no_other()
    {
        using var game = Start();
        var (project, video) = (Projects.Add(), Projects.Published());
        var kept = project.videoClips.Select(clip => clip.GetTextureId(0)).ToList();

        Assert.Equal(kept.Append(video.miniature_id).Order(), PicturesAfterNight(day: 1));
        Assert.Equal(kept.Order(), PicturesAfterNight(day: 3));
        Assert.Equal((true, video.ExpectedViews), (Data.db.Video.GetByID(video.id)!.is_deleted, video.views));

        IEnumerable<string> PicturesAfterNight(int day)
        {
            TimeManager.get.CheatForceSetTime(day);
            Data.videosQueue.UpdateVideos(day);
            Finish(Data.db.Video.RemovePublishedVideoClips());
            Finish(Data.db.Video.RemoveEndedVideos());
            Finish(Data.db.Video.RemoveObsoleteVideoClips());
            Assert.True(SavedGame.Save());
            return Directory
                .GetFiles(game.Folders.Saves, "VideoClip_*", SearchOption.AllDirectories)
                .Select(file => Path.GetFileNameWithoutExtension(file))
                .Order();
        }
    }

    [Fact]
    public void The_history_keeps_the_latest_videos_without_their_clips()
    {
        using var game = Start();
        var videos = Enumerable.Range(0, VideoDAO.HistoryLength + 2).Select(_ => Projects.Published()).ToList();
        (videos[0].publish_time, videos[5].publish_time) = (-1, -1);
        int rating = videos[^1].EditingRating;
        TimeManager.get.CheatForceSetTime(3);
        Data.videosQueue.UpdateVideos(3);
        var project = Projects.Add();

        Finish(Data.db.Video.RemoveEndedVideos());

        Assert.Equal([videos[0], videos[5]], videos.Except(Data.db.Video.Fill()));
        Assert.Equal(project.videoClips, Data.db.VideoClip.Fill());
        Assert.Equal(rating, videos[^1].EditingRating);
        Assert.True(rating > 0);
    }

    /// <summary>Two videos a day whose scores rise from 5 to 8, and six a week of score 4.</summary>
    [Theory]
    [InlineData(true, 7, 620)]
    [InlineData(true, 28, 27_000)]
    [InlineData(false, 28, 1_800)]
    [InlineData(false, 56, 8_000)]
    public void A_channel_grows_at_the_pace_of_the_story(bool isKeen, int days, int followers)
    {
        using var game = Start();
        for (int day = 0; day < days; day++)
        {
            TimeManager.get.CheatForceSetTime(day);
            int videos =
                isKeen ? 2
                : day % 7 < 6 ? 1
                : 0;
            for (int made = 0; made < videos; made++)
                Data.videosQueue.PublishVideo(
                    new Video
                    {
                        screenplay = "JustChatting",
                        score = isKeen ? Math.Min(8, 5 + day / 7) : 4,
                        score_recording = 3,
                        score_trending = 10,
                        score_editor = 1,
                    }
                );
            Data.videosQueue.UpdateVideos(day + 1);
            Data.subs.ProcessEndDay();
        }

        Assert.InRange(Data.vidoraChannel.followers, followers / 2, followers * 2);
    }
}
