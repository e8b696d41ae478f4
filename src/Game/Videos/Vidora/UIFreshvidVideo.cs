using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>A published video with its figures.</summary>
public sealed class UIFreshvidVideo : Component
{
    [Authored]
    Label title = null!,
        money = null!,
        followers = null!,
        views = null!;

    [Authored]
    Label? likes,
        dislikes,
        time,
        finalScore;

    [Authored]
    UIVideoThumbnail icon = null!;

    [Authored]
    UIFreshvidVideoInfo? infoPanel;

    (int Views, int Followers, float Money) lastNight;

    public Video Video { get; private set; } = null!;

    /// <summary>Whether its ratings lie over its figures.</summary>
    public bool ShowsInfo
    {
        get => infoPanel is { Object.ActiveSelf: true };
        set
        {
            infoPanel?.Object.SetActive(value);
            if (value)
                infoPanel?.Init(Video);
        }
    }

    /// <param name="withDate">Tells when it was published, in place of how it is doing.</param>
    public void InitFreshvid(Video video, bool withDate)
    {
        Video = video;
        title.Text = video.title;
        icon.Show(video);
        time?.Text = withDate ? new GameDateTime(video.publish_time).GetDateSeasonYearString() : video.Standing;
        // The thumbs come in with the views.
        float watched = video.ExpectedViews > 0 ? (float)video.views / video.ExpectedViews : 1;
        likes?.Text = Short(video.likes * watched);
        dislikes?.Text = Short(video.dislikes * watched);
        finalScore?.Text = LocaleManager.formatNumber(video.score);
        ShowFigures(1);
    }

    /// <summary>Shows last night's figures.</summary>
    public void InitDailySummary(Video video)
    {
        InitFreshvid(video, withDate: false);
        lastNight = (video.lastDay_views, video.lastDay_followers, video.lastDay_money);
        ShowFigures(0);
    }

    /// <summary>Counts from last night's figures up to today's, then calls back.</summary>
    public void CountUp(float seconds, Action onAccumAnimEnds) => Tween.Value(this, () => 0f, ShowFigures, 1, seconds).WhenDone(onAccumAnimEnds);

    static string Short(float number) => LocaleManager.formatCount(number);

    void ShowFigures(float shareOfToday)
    {
        views.Text = Short(float.Lerp(lastNight.Views, Video.views, shareOfToday));
        followers.Text = Short(float.Lerp(lastNight.Followers, Video.followers, shareOfToday));
        money.Text = Short(float.Lerp(lastNight.Money, Video.money, shareOfToday));
    }
}
