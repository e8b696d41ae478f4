using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>When a video's views will come in: a column for each stretch of its run, with the hours that have passed at its end.</summary>
public sealed class UIViewsForecast : Component
{
    const float LowestColumn = 6;

    [Authored]
    SceneObject columns = null!;

    /// <summary>Has a "Column", its "Hour" and its "Views".</summary>
    [Authored]
    Template column = null!;

    [Authored]
    int stretches = 7;

    [Authored]
    float highestColumn = 84;

    public void Show(Video video, float seconds)
    {
        var curves = DataManager.get.videosQueue.curves;
        var gains = Enumerable.Range(0, stretches).Select(i => ViewsAt(TimeOf(i + 1)) - ViewsAt(TimeOf(i))).ToList();
        for (int i = 0; i < stretches; i++)
        {
            var made = column.Instantiate(columns);
            made.Find("Hour")!.Get<Label>()!.Text = Span(TimeOf(i + 1) - video.publish_time);
            made.Find("Views")!.Get<Label>()!.Text = LocaleManager.formatCount(gains[i]);
            var area = made.Find("Column")!.Get<Area>()!;
            float height = Math.Max(LowestColumn, highestColumn * gains[i] / Math.Max(1, gains.Max()));
            Tween
                .Value(area, () => LowestColumn, grown => area.Size = area.Size with { Y = grown }, height, seconds / 2)
                .Eased(Ease.OutCubic)
                .Delayed(seconds / 2 * i / stretches);
        }

        float TimeOf(int stretch) =>
            stretch == stretches ? video.endvideo_time : float.Lerp(video.publish_time, video.endvideo_time, (float)stretch / stretches);

        float ViewsAt(float time) => MathF.Round(video.ExpectedViews * video.GetShareAt(Math.Min(time, video.LastMoment), curves));
    }

    /// <summary>A run as short as the first video's is told in minutes.</summary>
    static string Span(float days) =>
        days * TimeManager.get.HoursPerDay is var hours && hours < 2
            ? LocaleManager.getLiteral("_ui_video_result_minutes", LocaleManager.formatNumber(hours * TimeManager.get.MinPerHour, 0))
            : LocaleManager.getLiteral("_ui_video_result_hours", LocaleManager.formatNumber(hours, 0));
}
