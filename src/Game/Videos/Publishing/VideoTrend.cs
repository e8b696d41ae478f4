using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Videos;

/// <summary>A trend a video has caught.</summary>
public sealed class VideoTrend : DAOData<int>
{
    public int id_video { get; set; }
    public TrendName trend { get; set; }
    public int score { get; set; }
}

public sealed class VideoTrendDAO(DAO db) : DAOTable<VideoTrend, int>(db, isReadOnly: false)
{
    /// <summary>Each trend with the popularity that it has today.</summary>
    public List<(TrendName Trend, TrendPopularity Popularity)> GetVideoTrendsPopularity(IEnumerable<TrendName> trends) =>
        [.. trends.Select(trend => (trend, TrendRatingDAO.GradeOf(db.TrendData.GetByTrend(trend)?.GetPopularity() ?? -1)))];
}
