namespace Clipcaster.Game.Videos;

/// <summary>The ratings of a video below each other. Those that do not count for it stay away.</summary>
public sealed class UIVideoRatings : Component
{
    [Authored]
    public UIRatingBar Recording { get; private set; } = null!;

    [Authored]
    public UIRatingBar Editing { get; private set; } = null!;

    [Authored]
    public UIRatingBar Trends { get; private set; } = null!;

    [Authored]
    public UIRatingBar Item { get; private set; } = null!;

    [Authored]
    public UIRatingBar Home { get; private set; } = null!;

    /// <summary>A video whose edit is done.</summary>
    public void Show(Video video)
    {
        Recording.Show(video.RecordingRating);
        Editing.Show(video.EditingRating);
        Trends.Show(video.TrendsRating);
        ShowItem(video);
    }

    /// <summary>A video that goes online now: today's home counts, if that is better than the rest.</summary>
    public void ShowBeforePublishing(Video video)
    {
        Show(video);
        Home.Object.SetActive(video.HomeCounts);
        Home.Show(Video.HomeRating);
    }

    /// <summary>A project: it has no edit yet, and its trends count as they stand today.</summary>
    public void ShowProject(Video project)
    {
        var db = DataManager.get.db;
        int audioStars = project.audio_postproduced ? Math.Min(Math.Max(project.num_audio_stars, 1), project.score_recording) : 0;
        var trends = db.VideoTrend.GetVideoTrendsPopularity(project.LoadTrends(db).Select(row => row.trend));
        Recording.Show(project.RecordingRating, bonus: 2 * audioStars);
        Editing.Object.SetActive(false);
        Trends.Show(project.GetScoreRangeTrends(project.GetTrendScore(trends)));
        ShowItem(project);
    }

    void ShowItem(Video video)
    {
        Item.Object.SetActive(video.score_item >= 0);
        Item.Show(Math.Max(0, video.score_item));
    }
}
