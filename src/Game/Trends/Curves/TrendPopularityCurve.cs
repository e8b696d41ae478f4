using Clipcaster.Game.Items;

namespace Clipcaster.Game.Trends;

/// <summary>
/// The weeks that a trend can have. Once a week it takes the first set-up whose time has come and draws one of its
/// curves; every morning it reads its level from that curve.
/// </summary>
public sealed class TrendPopularityCurve : DataAsset
{
    const int Week = 7;

    [Authored]
    public List<WeekSetup> curves { get; private set; } = [];

    /// <param name="data">The game or console behind the trend: its time frames count from the week of its release.</param>
    public void SetNewVariation(TrendVariation variation, GameDateTime time, ItemData? data)
    {
        var setup = data == null && variation.forced_popularity_curve != "" ? curves.FirstOrDefault() : FindSetup(data == null ? time : AgeOf(data, time));
        variation.current_curve_setup = setup?.WeekSetupId ?? "";
        variation.current_curve_index = setup == null ? 0 : MathHelpers.WeightedRandom([.. setup.curves.Select(curve => curve.weight)]);
        if (setup != null)
            variation.days_offset = data is { unlock: UnlockType.Calendar } ? data.ReleaseDate.DayOfWeek : 0;
    }

    /// <summary>The level of the chosen curve on this day.</summary>
    public float EvaluateTime(GameDateTime time, TrendVariation variation, int days_offset)
    {
        if (Chosen(variation) is not { } curve)
            return 0;
        if (curve.trendingCurve is not { Values: var levels })
        {
            Log.Error("No AnimationCurve has been selected", this);
            return 0;
        }
        if (curve.type == CurveSetupType.RandomizeDay)
            return levels.Length < Week ? 0 : levels[GameHost.Current.Random.Range(0, Week)];
        return levels.ElementAtOrDefault(Math.Min(DayOfCurve(time, days_offset), levels.Length - 1));
    }

    /// <summary>Publishes what the chosen curve has for this day.</summary>
    public void EvaluateDailyPosts(GameDateTime day, TrendVariation variation, int days_offset)
    {
        foreach (var planned in Chosen(variation)?.posts ?? [])
            if ((int)planned.day == DayOfCurve(day, days_offset))
            {
                planned.post.Publish(day, likes: 0, show_gray_trends: true);
                if (planned is { notifyHUD: true, post: { Author: var author, Locale.key: var news } })
                    SocivaPostDBDAO.PublishNotificationHUD(author, news);
            }
    }

    static int DayOfCurve(GameDateTime time, int days_offset) => (time.DayOfWeek - days_offset + Week) % Week;

    /// <summary>What has always been on sale counts as a season old when the game begins; what is won has no age.</summary>
    static GameDateTime? AgeOf(ItemData item, GameDateTime time) =>
        item.unlock switch
        {
            UnlockType.None => new GameDateTime(time.Value + TimeManager.get.DaysPerWeek * TimeManager.get.WeeksPerSeason),
            UnlockType.Calendar => new GameDateTime(time.Value - item.ReleaseDate.Value + item.ReleaseDate.DayOfWeek),
            _ => null,
        };

    WeekSetup? FindSetup(GameDateTime? time) => time is { Value: >= 0 } ? curves.Find(setup => setup.timeFrame.IsActiveIn(time)) : null;

    CurveSetup? Chosen(TrendVariation variation) =>
        variation.current_curve_setup == ""
            ? null
            : curves.Find(setup => setup.WeekSetupId == variation.current_curve_setup)?.curves.ElementAtOrDefault(variation.current_curve_index);
}
