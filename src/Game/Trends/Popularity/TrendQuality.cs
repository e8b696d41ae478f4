namespace Clipcaster.Game.Trends;

/// <summary>Asks for a trend to be as popular as this for some days.</summary>
public sealed class TrendQuality
{
    public enum StartQualityChange
    {
        Now = 0,
        Tomorrow = 1,
    }

    [Authored]
    public TrendName trend;

    /// <summary>The level of popularity, from 0 to 5.</summary>
    [Authored]
    public int qualityLevel;

    [Authored]
    public StartQualityChange startTime;

    /// <summary>How many days it lasts; negative for good.</summary>
    [Authored]
    public int duration = -1;

    /// <summary>A post that appears on the first of these days.</summary>
    [Authored]
    public SocivaPost? post;

    /// <summary>Whether the level falls from day to day.</summary>
    [Authored]
    public bool autoDecrease;

    public void ApplyQuality()
    {
        var db = DataManager.get.db;
        float now = TimeManager.get.Time.Value;
        float start = startTime == StartQualityChange.Now ? MathF.Floor(now) : MathF.Ceiling(now);
        db.TrendData.GetByTrend(trend)?.SetPopularityProgress(qualityLevel, start, duration < 0 ? -1 : start + duration, autoDecrease);
        if (post is not { HasText: true })
            return;
        if (start > now)
            db.SocivaPostDB.PublishEndDay(post, new GameDateTime(start));
        else
            post.Publish(new GameDateTime(start), likes: 0, show_gray_trends: true);
    }
}
