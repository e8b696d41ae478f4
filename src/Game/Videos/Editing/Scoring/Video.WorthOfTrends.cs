using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>
/// What a video gains from being about what people talk of. What each grade of popularity is worth is in the table TrendRating, and
/// what that makes of a rating in VideoTrendsBalance. How many views it brings, VideosQueueManager.ViewsFollowersPay.cs decides.
/// </summary>
public sealed partial class Video
{
    /// <summary>The highest rating; all run from 0 to this.</summary>
    public const int TopRating = 10;

    /// <summary>The trends that only the clips of the last finished edit have brought.</summary>
    readonly List<VideoTrend> clipTrends = [];

    public int TrendsRating => GetScoreRangeTrends(score_trending);

    /// <summary>The video's screenplay; null before one is chosen, or if the game no longer has it.</summary>
    public Screenplay? GetScreenplay() => screenplay == "" ? null : Screenplay.Load(screenplay);

    /// <summary>Gives it the trends of an edit's clips, each once.</summary>
    public void AddClipsTrends(List<VideoClip> clips)
    {
        var db = DataManager.get.db;
        var known = LoadTrends(db).Select(row => row.trend).Append(TrendName.None);
        foreach (var trend in clips.Select(clip => clip.trendName).Except(known))
        {
            var row = new VideoTrend
            {
                id_video = id,
                trend = trend,
                score = Math.Max(0, db.TrendData.GetByTrend(trend)?.GetPopularity(show_combo: false) ?? 0),
            };
            db.VideoTrend.Save(row);
            clipTrends.Add(row);
        }
    }

    /// <summary>The edit is open again, and a clip that leaves it must take its trend along.</summary>
    public void RemoveClipsTrends()
    {
        DataManager.get.db.VideoTrend.DeleteData(clipTrends.Contains);
        clipTrends.Clear();
    }

    /// <summary>The rating that these trends bring. One that was already published today brings nothing.</summary>
    public float GetTrendScore(IEnumerable<(TrendName Trend, TrendPopularity Popularity)> trends)
    {
        var game = DataManager.get;
        float sum = trends
            .Where(entry => !game.trends.HasTrendBeenPublishedToday(entry.Trend))
            .Sum(entry => game.ScreenplayTrees.AddBonusTrend(game.db.TrendRating.GetScore(entry.Popularity), entry.Trend, GetScreenplay()));
        return Math.Min(sum, game.db.VideoTrendsBalance.Fill().Max(grade => grade.threshold)) + 1;
    }

    public int GetScoreRangeTrends(float trendScore) =>
        Math.Min(DataManager.get.db.VideoTrendsBalance.All(grade => grade.threshold <= trendScore).MaxBy(grade => grade.threshold)?.id ?? 0, TopRating);
}
