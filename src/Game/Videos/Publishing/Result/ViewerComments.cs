using Clipcaster.Game.Channels;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>What a viewer could say about a video. Most of it is advice in disguise.</summary>
public static class ViewerComments
{
    const string Topic = "_comment_videoquality_";

    /// <summary>Nobody finds fault with a cut of ten.</summary>
    static readonly string[] FaultsOfCuts =
    [
        "bad_matching_",
        "few_effects_",
        "use_more_renderpoints_",
        "more_clips_",
        "start_end_clips_1",
        "start_end_clips_2",
    ];

    /// <summary>For so many days nobody gives the same advice again: once it helps, on the third evening it nags.</summary>
    const int RestDays = 4;

    /// <summary>
    /// One of the fitting comments, or a word on its weakest rating if nothing fits that has not been said lately; none
    /// before the day on which viewers begin to write.
    /// </summary>
    public static string? Draw(Video video)
    {
        if (TimeManager.get.Time.Value < DataManager.get.db.GameBalance.FirstVideoAdviceDate - 1)
            return null;
        var fresh = GetKeys(video).FindAll(subject => !(Wordings.DaysSince("advice", NameOf(subject)) < RestDays));
        string key = NextAbout(fresh is [] ? OnWeakest(video) : Wordings.Next("advice", fresh, NameOf));
        string item = $"{{trend:{BestItemTrend(TrendsOf(video))?.trend ?? TrendName.None}}}";
        return LocaleManager.getLiteral(key, video.ScreenplayTitle, "", item);
    }

    /// <summary>What a viewer writes about one of these. Whatever they say, and wherever, none repeats another's words for long.</summary>
    public static string NextAbout(params IReadOnlyList<string> subjects) => Wordings.Next("viewers", [.. subjects.SelectMany(Wordings.Of)], NameOf);

    /// <summary>A word on the weakest rating.</summary>
    public static string OnWeakest(Video video) => $"{Topic}{Weakest(video)}_";

    static string NameOf(string key) => key.Replace(Topic, "", StringComparison.Ordinal);

    /// <summary>A key that ends in an underscore has several wordings, with numbers.</summary>
    public static List<string> GetKeys(Video video)
    {
        var game = DataManager.get;
        var keys = new List<string>();
        var trends = TrendsOf(video);

        Complain("bad_luck_", game.saveGame.luck <= 25 && video.score <= 4);
        Complain("bad_matching_", !video.all_clips_connected || video.clip_connection_rate < 1);
        // A stream has no cards to think about.
        Complain("bad_time_", video.average_time_left_recording_percent < 0.3f && video.GetScreenplay()?.channelType != ChannelType.streemo);
        Complain("few_cards_", video.situations_not_responded);
        Complain("few_effects_", video.num_effects_used <= 2 && video.ending_render_points > 3);
        Complain("few_renderpoints_", video.starting_render_points < 5 * video.num_clips_final);
        // Nobody says "another one?" of the first.
        bool isRepeat = game.db.Video.Fill().Exists(other => other.id != video.id && other.IsOnline && other.screenplay == video.screenplay);
        foreach (var trend in trends.Where(trend => trend.type == TrendType.Screenplay))
        {
            Complain("screenplay_trending_bad_", isRepeat && trend.GetPopularity() <= 1);
            Say("screenplay_trending_good_", trend.GetPopularity() >= 3);
        }
        int? itemPopularity = BestItemTrend(trends)?.GetPopularity();
        Complain("item_trending_bad_", itemPopularity is 0 or 1);
        Say("item_trending_good_", itemPopularity >= 3);
        Say("likes_", video.dislikes >= 1 && video.likes > 5L * video.dislikes);
        Say("more_clips_", video.lacks_clips);
        Say("screenplay_upgrade_", video.GetScreenplay()?.CurrentLevel?.level > 2);
        Complain("screenplay_completion_", video.score_recording <= 2);
        Complain("use_more_renderpoints_", video.num_effects_used > 2 && video.ending_render_points > 7);
        Say("screenplay_best_", video.score > 7);
        Say("start_end_clips_1", !video.good_start_clip);
        Say("start_end_clips_2", !video.good_end_clip);
        return keys;

        void Say(string subject, bool fits)
        {
            if (fits && !(video.EditingRating == Video.TopRating && FaultsOfCuts.Contains(subject)))
                keys.Add(Topic + subject);
        }

        // Viewers do not complain before the channel has its first level.
        void Complain(string subject, bool fits) => Say(subject, fits && game.vidoraChannel.clipcaster_level != ClipcasterLevel.None);
    }

    /// <summary>The trends that people care for, or all of them if there is no such one.</summary>
    public static List<TrendData> TrendsOf(Video video)
    {
        var db = DataManager.get.db;
        var all = video.LoadTrends(db).Select(row => db.TrendData.GetByTrend(row.trend)).OfType<TrendData>().ToList();
        return all.FindAll(trend => trend.GetPopularity() > 0) is { Count: > 0 } popular ? popular : all;
    }

    /// <summary>
    /// What could be better, or praise if nothing could. Nobody asks for more stars than the level gives, for a better cut than the
    /// clips allow, or for trends before the player has heard of them or where nothing is more in than what the video shows.
    /// </summary>
    static string Weakest(Video video)
    {
        bool isBestCut = video.score_editor >= Video.GetBestCut(video.LoadClips(DataManager.get.db), video.starting_render_points).Score;
        int editing = isBestCut ? Video.TopRating : video.EditingRating,
            recording = video.HasAllStars ? Video.TopRating : video.RecordingRating,
            trends = Gates.SocivaApp.IsSet && !ShowsTheLatest(video) ? video.TrendsRating : Video.TopRating;
        int least = Math.Min(editing, Math.Min(recording, trends));
        return least == Video.TopRating ? "screenplay_best"
            : least == editing ? "plain_editing"
            : least == recording ? "plain_recording"
            : "plain_trends";
    }

    static bool ShowsTheLatest(Video video)
    {
        int best = TrendsOf(video).Select(trend => trend.GetPopularity()).DefaultIfEmpty().Max();
        return best > 0 && DataManager.get.trends.GetActiveTrends().TrueForAll(trend => trend.GetPopularity() <= best);
    }

    static TrendData? BestItemTrend(List<TrendData> trends) => trends.Where(trend => trend.type == TrendType.Item).MaxBy(trend => trend.GetPopularity());
}
