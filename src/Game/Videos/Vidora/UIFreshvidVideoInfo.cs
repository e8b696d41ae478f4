using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Why a video did as it did: its ratings, and its trends as popular as they were on its day.</summary>
public sealed class UIFreshvidVideoInfo : Component
{
    [Authored]
    UIVideoRatings ratings = null!;

    [Authored]
    UICommonTrendingPanel m_trendPanel = null!;

    [Authored]
    int mostTrends = 6;

    public void Init(Video video)
    {
        ratings.Show(video);
        foreach (var row in video.LoadTrends(DataManager.get.db).OrderByDescending(row => row.score).Take(mostTrends))
            m_trendPanel.AddTrend(row.trend, forced_popularity: Math.Max(0, row.score), showtrendAsWasted: false);
    }
}
