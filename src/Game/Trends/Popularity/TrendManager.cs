using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Trends;

/// <summary>
/// What is in today, and what the player has made of it. A photo captures a trend for the day's videos; a trend counts
/// once a day in a photo and once in a published video.
/// </summary>
public sealed partial class TrendManager
{
    readonly List<TrendName> photoUsedTrendsToday = [];

    /// <summary>Broadcast when the player captures a trend: one that people talk about, or one that nobody does.</summary>
    [Authored]
    TrendEvent dailyTrendCaptureEvent = null!,
        dailyGrayTrendCaptureEvent = null!;

    /// <summary>Trends that were captured today and not used in a video yet.</summary>
    public List<TrendName> DailyTrends { get; } = [];

    /// <summary>Trends of what was recorded or streamed today, each as often as it was.</summary>
    public List<TrendName> DailytrendsUsedInVideos { get; } = [];

    public List<TrendName> DailyPublishedTrends { get; } = [];

    static DAO Db => DataManager.get.db;

    /// <summary>What people talk about today, the liveliest first.</summary>
    public List<TrendData> GetActiveTrends() =>
        [
            .. Db
                .TrendData.All(row => row.enabled && row.trend != TrendName.Home && (row.GetPopularity() > 0 || row.HasCombo()))
                .OrderByDescending(row => (row.HasCombo(), row.GetPopularity()))
                .ThenBy(row => row.GetTrendLiteral(), StringComparer.Ordinal),
        ];

    /// <summary>Captures trends for today's videos; none twice, and none that a photo has shown today, unless a job wants it.</summary>
    public void AddDailyTrend(params TrendName[] trends)
    {
        foreach (var trend in trends.Where(trend => !DailyTrends.Contains(trend) && (!IsUsedTrendToday(trend) || IsWanted(trend))))
        {
            DailyTrends.Add(trend);
            (TrendData.GetPopularity(trend) < 1 ? dailyGrayTrendCaptureEvent : dailyTrendCaptureEvent).Broadcast(new TrendEventData(trend));
        }
    }

    /// <summary>Notes that a recording or stream has used these trends, so that they are no longer captured ones.</summary>
    public void UsedDailyTrends(IReadOnlyCollection<TrendName> usedTrends)
    {
        DailytrendsUsedInVideos.AddRange(usedTrends);
        DailyTrends.RemoveAll(usedTrends.Contains);
    }

    public void PublishTrends(IEnumerable<TrendName> usedTrends) => DailyPublishedTrends.AddRange(usedTrends);

    public bool HasTrendBeenUsedToday(TrendName trend) => DailytrendsUsedInVideos.Contains(trend);

    public bool HasTrendBeenPublishedToday(TrendName trend) => DailyPublishedTrends.Contains(trend);

    /// <summary>A photo of it has been posted. The visitor of the day leaves once they are in one.</summary>
    public void AddPhotoUsedTrendToday(TrendName trend)
    {
        if (!IsUsedTrendToday(trend))
            photoUsedTrendsToday.Add(trend);
        if (trend == todayRandomNPCTrend)
            ForgetVisitor();
    }

    /// <summary>Whether a job asks for it, and it is neither captured nor filmed for that yet.</summary>
    public bool IsWanted(TrendName trend) =>
        !DailyTrends.Contains(trend) && MissionManager.get.Opened.OfType<VideoRequestLogic>().Any(job => job.IsToBeShot && job.trendsRequired.Contains(trend));

    /// <summary>Whether one of today's photos shows it.</summary>
    public bool IsUsedTrendToday(TrendName trend) => photoUsedTrendsToday.Contains(trend);

    /// <summary>A recording was thrown away: its trend can be used again, and is captured again if a photo of today shows it.</summary>
    public void EraseUsedTrendToday(TrendName trend)
    {
        DailytrendsUsedInVideos.Remove(trend);
        if (!photoUsedTrendsToday.Remove(trend) || Db.TrendData.GetByTrend(trend) is not { capturable: true })
            return;
        AddDailyTrend(trend);
        // The next recording may be thrown away, too, and what the photo shows may be gone by then.
        photoUsedTrendsToday.Add(trend);
    }

    /// <summary>Gives every genre that the save does not know yet its row of research.</summary>
    public void InitInvestigations(DAO db)
    {
        foreach (var genre in db.TrendData.All(row => row.sub_type == TrendSubType.GameGenre))
            if (db.TrendInvestigation.GetByTrend(genre.trend) == null)
                db.TrendInvestigation.Save(new TrendInvestigation { trend = genre.trend, level = TrendInvestigationLevel.Unkown });
    }
}
