using Clipcaster.Game.Npcs;

namespace Clipcaster.Game.Trends;

/// <summary>
/// How a trend's level moves from one day to the next. How often, how high and how long is in the trend's row in "tables/TrendData", or
/// in its curve in "Trends".
/// </summary>
public sealed partial class TrendData
{
    const string KEY_FOLDER_TRENDS = "Trends/";
    const float OneHour = 1f / 24;

    /// <summary>How often each level is drawn.</summary>
    static ReadOnlySpan<int> Weights => [0, 35, 28, 20, 15, 6];

    TrendPopularityCurve? curve;

    static float Now => TimeManager.get.Time.Value;
    static GameDateTime Today => new(MathF.Floor(Now));
    static GameRandom Random => GameHost.Current.Random;

    /// <summary>A level between these two; the higher, the rarer.</summary>
    public static int GetRandomQuality(int min, int max)
    {
        (min, max) = (Math.Clamp(min, 0, TopLevel), Math.Clamp(max, 0, TopLevel));
        return min + MathHelpers.WeightedRandom(Weights[min..(Math.Max(min, max) + 1)].ToArray());
    }

    /// <summary>Moves the trend on to the day that has just begun.</summary>
    /// <param name="isFirstTime">No burst can be running yet.</param>
    public void UpdateDailyCurve(int day, bool isFirstTime)
    {
        if (!IsTalkedAboutOn(day))
            return;
        var state = GetVariation();
        UpdateForcedLevel(state);
        state.increased_quality = 0;
        switch (variation_type)
        {
            case TrendVariationType.Random when !isFirstTime && state.start_day <= Now && Now <= state.last_day:
                return;
            case TrendVariationType.Random:
                EndOrBeginBurst(state);
                break;
            case TrendVariationType.Calendar when state.current_curve_setup == "":
                state.current_quality = 0;
                return;
            case TrendVariationType.Calendar:
                FollowCurve(state);
                break;
            default:
                state.current_quality = 0;
                break;
        }
        state.combo_trend = TrendName.None;
    }

    /// <summary>Lets a trend that follows a curve choose the next week's, if today is the day for it.</summary>
    /// <param name="reloadCurve">It has been given another curve, and chooses from that at once.</param>
    public void UpdateVariation(bool reloadCurve)
    {
        var state = GetVariation();
        // While a game loads there is no clock yet.
        if (variation_type == TrendVariationType.Calendar && TimeManager.get.Exists())
            SetRandomCurve(state, reloadCurve);
    }

    /// <summary>Holds the trend at a level from one day until the last hour before another.</summary>
    /// <param name="end">Negative for good.</param>
    public void SetPopularityProgress(int quality, float start, float end, bool auto_decrease)
    {
        var state = GetVariation();
        state.forced_quality = quality;
        state.forced_start_day = start;
        state.forced_last_day = end < 0 ? -1 : end - OneHour;
        state.auto_decrease = auto_decrease;
    }

    /// <summary>The trend's own curve, or the one that a friendship has put in its place.</summary>
    public TrendPopularityCurve? LoadCurve()
    {
        string name = GetVariation().forced_popularity_curve is { Length: > 0 } forced ? forced : popularity_curve;
        return curve ??= name == "" ? null : GameHost.Current.Assets.Load<TrendPopularityCurve>(KEY_FOLDER_TRENDS + name);
    }

    /// <summary>Lets its author tell the town that it has caught on, and where.</summary>
    public void PostGlimmoPost()
    {
        if (glimmopost_message != "" && glimmopost_author != ClipcasterID.None)
            Db.SocivaPostDB.PostSelfie(Wordings.Next(glimmopost_message), [Mention(trend)], glimmopost_author, [trend, .. Places], show_gray_trends: true);
    }

    /// <summary>Stands for a trend's tag in a text, in the language and colour of the moment it is read.</summary>
    public static string Mention(TrendName trend) => $"{{trend:{trend}}}";

    /// <summary>The places that posts about it name, too.</summary>
    public IEnumerable<TrendName> Places => new[] { location_trend_1, location_trend_2 }.Where(place => place != TrendName.None);

    /// <summary>A beginner meets the kinds of trends one after another, and none that is out of their reach.</summary>
    bool IsTalkedAboutOn(int day) =>
        (type, sub_type) switch
        {
            (TrendType.Meme, _) => day > 6 && Db.ReactionUnlocked.IsReactionTrendUnlocked(trend),
            (TrendType.Event, TrendSubType.USB) when day <= 9 => false,
            (TrendType.Action, _) when day <= 4 => false,
            (_, TrendSubType.StoryNPC or TrendSubType.Talent) => IsAboutSomebodyMet,
            (_, TrendSubType.RetroVideoGame) => day > 11,
            _ => true,
        };

    bool IsAboutSomebodyMet => Db.Clipcaster.GetByID(character) is { isStoryNPC: true, relation_level: not SocialRelationLevel.Unknown };

    static void UpdateForcedLevel(TrendVariation state)
    {
        if (state.forced_quality < 0)
            return;
        if (state.auto_decrease)
            state.forced_quality =
                state.forced_last_day < 0
                    ? state.forced_quality - 1
                    : (int)MathF.Ceiling(MathHelpers.SetRange(Now, state.forced_start_day, state.forced_last_day, state.forced_quality, 0));
        if (state.forced_quality < 0 || (state.forced_last_day > 0 && state.forced_last_day <= Now))
            (state.forced_quality, state.forced_start_day, state.forced_last_day) = (-1, -1, -1);
    }

    void EndOrBeginBurst(TrendVariation state)
    {
        if (state.current_quality > 0)
            (state.current_quality, state.start_day, state.last_day) = (0, 0, 0);
        else if (Random.Range(0, random_chance_every) == 0)
        {
            // The named grades of popularity count from 1, levels from 0.
            state.current_quality = GetRandomQuality((int)random_min_quality, (int)random_max_quality) - 1;
            state.start_day = Now;
            state.last_day = Now + Random.Range(1, random_max_duration + 1);
            PostGlimmoPost();
        }
    }

    void FollowCurve(TrendVariation state)
    {
        int before = state.current_quality;
        state.current_quality = 0;
        if (LoadCurve() is not { } followed)
            return;
        followed.EvaluateDailyPosts(Today, state, state.days_offset);
        state.current_quality = (int)MathF.Round(followed.EvaluateTime(TimeManager.get.Time, state, state.days_offset));
        // Nobody could film the rain of a dry day.
        if (state.current_quality > 0 && type == TrendType.Weather && !DataManager.get.trends.IsForecast(trend))
            state.current_quality = 0;
        if (before == 0 && state.current_quality >= 1)
            PostGlimmoPost();
    }

    void SetRandomCurve(TrendVariation state, bool reloadCurve)
    {
        if (reloadCurve)
            curve = null;
        if (LoadCurve() is not { } choices)
            return;
        var item = sub_type is TrendSubType.VideoGame or TrendSubType.Console or TrendSubType.RetroVideoGame ? GetItemData() : null;
        // A released game's weekly curve starts on the weekday of its release.
        int firstDay = item is { unlock: Items.UnlockType.Calendar } ? item.ReleaseDate.DayOfWeek : (int)EDayOfWeek.Monday;
        if (reloadCurve || Today.DayOfWeek == firstDay)
            choices.SetNewVariation(state, Today, item);
    }
}
