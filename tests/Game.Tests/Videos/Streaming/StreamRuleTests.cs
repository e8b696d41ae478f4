using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Input;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Videos;

public class StreamRuleTests
{
    static DataManager Data => DataManager.get;
    static StreamingManager Streams => Data.streaming;

    [Fact]
    public void Viewers_come_with_right_answers_and_the_combo_rises_in_three_steps()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        (Data.vidoraChannel.followers, Data.saveGame.subs_engagement) = (10_000, 50);
        Assert.Equal(136, StreamAudience.InitialViewers([]));

        var audience = new StreamAudience(1000, ChannelMode.None);
        var multipliers = new List<int>();
        for (int answer = 0; answer < 10; answer++)
        {
            audience.CorrectAnswer();
            multipliers.Add(audience.GetComboBufferMultiplier());
            Assert.True(answer > 0 || audience.currentViewers == 1022);
        }
        Assert.Equal([1, 1, 1, 1, 2, 2, 2, 3, 3, 3], multipliers);

        int peak = audience.currentViewers;
        audience.WrongAnswer();
        Assert.Equal((peak - peak * 12 / 100, peak), (audience.currentViewers, audience.maxViewers));
        Assert.Equal((1, 10_000), (new StreamAudience(1, default).GetGainedSubs(), new StreamAudience(500_000, default).GetGainedSubs()));
    }

    [Fact]
    public void The_size_of_a_channel_still_shows_after_a_long_faultless_stream_and_the_largest_meets_no_ceiling()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        int[] peaks = [.. new[] { 1_000, 100_000, 5_000_000 }.Select(PeakOf)];
        Assert.InRange(peaks[0], 200, 3_000);
        Assert.InRange(peaks[1], 10 * peaks[0], 100_000);
        Assert.InRange(peaks[2], 5 * peaks[1], Streams.MaxViewers - 1);

        static int PeakOf(int followers)
        {
            Data.vidoraChannel.followers = followers;
            var audience = new StreamAudience(StreamAudience.InitialViewers([]), ChannelMode.None);
            for (int answer = 0; answer < 80; answer++)
                audience.CorrectAnswer();
            return audience.maxViewers;
        }
    }

    [Fact]
    public void An_extra_life_forgives_one_miss()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.CurrentBadges.Save(new CurrentBadges { badge_type = BadgeType.ExtraLife });
        var audience = new StreamAudience(1000, ChannelMode.None);
        audience.CommmentNotAnswered();
        Assert.Equal((1000, 0), (audience.currentViewers, audience.TotalComments));
        audience.CommmentNotAnswered();
        Assert.Equal((850, 1), (audience.currentViewers, audience.TotalComments));
    }

    [Fact]
    public void The_chat_keeps_to_its_subject_and_every_comment_has_its_words()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var audience = new StreamAudience(10, ChannelMode.Gaming);
        var modes = Enumerable.Range(0, 200).Select(_ => audience.GetNextChatLog()!.screenplay).Distinct().Order();
        Assert.Equal([ChannelMode.None, ChannelMode.Gaming], modes);
        Assert.All(ChatLines(), key => Assert.Null(LocaleKey.Parse(key).FindProblem()));
    }

    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void Every_line_of_the_chat_fits_into_its_box(string language)
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: language);
        var screen = game.Assets.Load<Template>("StreamScreen")!.Instantiate();
        var box = game.Assets.Load<Template>("StreamComment")!.Instantiate<UIStreamingChatText>(screen)!;
        var words = box.Object.Find("Words")!.Get<Label>()!;
        var cut = new List<string>();
        foreach (string line in ChatLines())
        {
            box.SetComment(line);
            game.Frames(1);
            if (words.IsCut)
                cut.Add(words.Text);
        }
        Assert.True(cut.Count == 0, string.Join('\n', cut));
    }

    [Theory]
    [InlineData(0, 4)]
    [InlineData(1, 4)]
    [InlineData(8, 2)]
    public void Lines_are_composed_with_however_few_patterns_and_lanes(int patterns, int lanes)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var goals = Screenplay.Load("LiveChat")!.levels[0].emojisAmount.Take(lanes).Select(goal => new EmojiScoreState(goal)).ToList();
        goals[0].AddEmoji(goals[0].Emoji, 100);
        var composer = new StreamComposer(goals, [.. InputsPattern.TranscribePatterns().Take(patterns)]);
        var comment = new ChatComment(new StreamingChatLog { type = ChatLogType.Good }, 1);
        var asking = Enumerable.Range(0, 300).Select(_ => composer.Compose(comment)).Where(line => line.Asks != null).ToList();

        Assert.InRange(asking.Count, 190, 250);
        Assert.Equal(patterns > 0, asking.Exists(line => line.IsOfPattern));
        Assert.All(asking, line => Assert.InRange(line.Lane, line.IsOfPattern ? 0 : 1, lanes - 1));
        Assert.All(asking, line => Assert.Equal(line.IsOfPattern ? InputsPattern.Directions[line.Lane] : InputManager.inputs.UI.TouchCircle, line.Asks));
    }

    [Fact]
    public void The_wish_for_a_stream_grows_for_a_week_with_two_warnings_and_then_costs_engagement()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable(Gates.LiveApp, 0);
        (Data.saveGame.streaming_request, Data.vidoraChannel.followers) = (0, 1000);
        Streams.IncreaseStreamingRequest();
        Assert.Equal(0, Data.saveGame.streaming_request);

        Data.db.Variable.SetVariable(Gates.LiveApp, 1);
        int engagement = Data.subs.SubsEngagement;
        TimeManager.get.TimeLeap(1.01f / 24);
        Assert.Equal(100f / 139, Data.saveGame.streaming_request, 0.01f);
        for (int hour = 1; hour < 138; hour++)
            Streams.IncreaseStreamingRequest();
        Assert.True(game.Scenes.FindObject("StreamWish")!.Find("Urgent")!.ActiveInHierarchy);
        Assert.Equal(["hot", "superhot"], Data.db.Notification.All(row => row.text.Contains("streamrequest")).Select(row => row.text.Split('_')[^2]));

        Streams.IncreaseStreamingRequest();
        Streams.IncreaseStreamingRequest();
        Assert.InRange(Data.saveGame.streaming_request, 0, 1);
        Assert.True(Data.subs.SubsEngagement < engagement);
    }

    [Fact]
    public void Ten_rivals_share_the_audience_and_change_after_an_hour()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Streams.CheckStreamersUpdate();
        var first = Streams.streamers.ToList();
        Assert.Equal(10, first.Select(rival => rival.channel_id).Except([Data.vidoraChannel.id]).Count());
        Assert.InRange(first.Sum(Streams.GetStreamerAudience), Streams.GetTotalAudience() - 10, Streams.GetTotalAudience());
        Streams.CheckStreamersUpdate();
        Assert.Equal(first, Streams.streamers);

        // Whoever stops makes room for somebody who is not live yet.
        for (int halfHour = 0; halfHour < 200; halfHour++)
        {
            Streams.UpdateStreamersWhileStreaming();
            Assert.Equal(10, Streams.streamers.DistinctBy(rival => rival.channel_id).Count());
        }

        TimeManager.get.TimeLeap(1.1f / 24);
        Streams.CheckStreamersUpdate();
        Assert.Empty(first.Intersect(Streams.streamers));
        Streams.streamers.ForEach(rival => rival.score = 0);
        Assert.Equal(0, Streams.GetStreamerAudience(Streams.streamers[0]));
    }

    [Fact]
    public void A_wish_without_time_to_fill_takes_an_hour()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        (Streams.timeToFillRequestA, Streams.timeToFillRequestB) = (0, 0);
        // Below empty, or the hour's step would be wiped out as the wish runs full.
        Data.saveGame.streaming_request = -50;
        Streams.IncreaseStreamingRequest();
        Assert.Equal(50, Data.saveGame.streaming_request);
    }

    [Fact]
    public void A_rival_of_a_level_without_a_row_scores_by_its_trends_alone()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Channel.Fill().ForEach(channel => channel.clipcaster_level = (ClipcasterLevel)999);
        Streams.CheckStreamersUpdate();
        Assert.NotEmpty(Streams.streamers);
        Assert.All(Streams.streamers, rival => Assert.InRange(rival.score, 2, 2 + 2 * Data.db.TrendRating.Fill().Max(row => row.value)));
    }

    [Theory]
    [InlineData(-2, 2)]
    [InlineData(8, 9)]
    [InlineData(10, 10)]
    public void A_goal_raises_a_clip_twice_but_never_lowers_it(int score, int expected)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var clip = new VideoClip { score = score };
        StreamRewards.RaiseClips(new Streaming { numCompletedEmoji = 1 }, [clip], maxClipPoints: 9);
        Assert.Equal(expected, clip.score);
    }

    static List<string> ChatLines() =>
        [.. Data.db.StreamingChatLog.Fill().SelectMany(row => Enumerable.Range(1, row.variantes).Select(variant => row.key + variant))];
}
