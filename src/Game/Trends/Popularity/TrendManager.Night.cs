using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>What changes overnight: the level of every trend, the screenplay of the day and the visitor of the day.</summary>
public sealed partial class TrendManager
{
    static ReadOnlySpan<SceneType> Streets => [SceneType.Street_CityCenter, SceneType.Street_CityHall, SceneType.Street_CityPort];

    /// <summary>The trends of the visitors who may come to town for a day.</summary>
    [Authored, Provides]
    List<TrendName> randomNPCTrends = [];

    [Authored]
    TimeFrame randomNPCTimeFrame = new();

    /// <summary>One day in so many has a visitor; no Sunday does.</summary>
    [Authored]
    int randomNPCFrequency = 3;

    /// <summary>Messages of people who have seen the visitor: {0} is their trend, {1} the station.</summary>
    [Authored]
    List<LocaleKey> randomNPCGlimmoMessage = [];

    public TrendName todayRandomNPCTrend => DataManager.get.saveGame?.todayRandomNPCTrend ?? TrendName.None;
    public SceneType todayRandomNPCScene => DataManager.get.saveGame?.todayRandomNPCScene ?? SceneType.None;

    /// <summary>The trend of the day's visitor, in their street only.</summary>
    public TrendName GetTodayRandomNPCTrend() => SceneManager.get.currentScene == todayRandomNPCScene ? todayRandomNPCTrend : TrendName.None;

    /// <summary>Whether the day that is beginning has the weather that this trend is about.</summary>
    public bool IsForecast(TrendName trend) => weatherTrends.GetValueOrDefault(WeatherManager.get.Forecast) == trend;

    /// <summary>Lets the trends whose week begins today choose its curve.</summary>
    public void UpdateVariations() => Db.TrendData.Fill().ForEach(row => row.UpdateVariation(reloadCurve: false));

    /// <inheritdoc cref="UpdateVariations"/>
    public IEnumerator<Wait?> cUpdateVariations() => FrameBudget.Spread(Db.TrendData.Fill(), row => row.UpdateVariation(reloadCurve: false));

    /// <summary>Moves every trend on to this day, lifts one of the player's screenplays and marks on the map where things are in.</summary>
    public IEnumerator<Wait?> cCheckDailyVariations(int day, bool isFirstTime)
    {
        var game = DataManager.get;
        yield return game.Run(FrameBudget.Spread(Db.TrendData.Fill(), row => row.UpdateDailyCurve(day, isFirstTime)));
        var active = GetActiveTrends();
        if (Db.ScreenplayDiscovery.GetNotSoRandomDiscoveredScreenplay(active.Select(row => row.trend)) is { } screenplay)
            screenplay.GetScreenplayLevel()?.ApplyLevel(screenplay.trend);
        yield return game.Run(FrameBudget.Spread(active, row => game.worldMap.AddMapSpot(row.map_spot, sendNotification: true)));
    }

    /// <summary>A new day, on which every trend counts again.</summary>
    public void ResetDailyTrends()
    {
        DailyTrends.Clear();
        DailytrendsUsedInVideos.Clear();
        DailyPublishedTrends.Clear();
        photoUsedTrendsToday.Clear();
        discoveredTrendsToday.Clear();
        ForgetVisitor();
        if (IsDayOfVisitor())
            InviteVisitor();
    }

    static void ForgetVisitor()
    {
        if (DataManager.get.saveGame is { } save)
            (save.todayRandomNPCTrend, save.todayRandomNPCScene) = (TrendName.None, SceneType.None);
    }

    bool IsDayOfVisitor() =>
        randomNPCTrends.Count > 0
        && randomNPCGlimmoMessage.Count > 0
        && TimeManager.get.OrNull()?.Time is { DayOfWeek: not (int)EDayOfWeek.Sunday } now
        && randomNPCTimeFrame.IsActiveIn(now)
        && GameHost.Current.Random.Range(0, randomNPCFrequency) == 0;

    void InviteVisitor()
    {
        var random = GameHost.Current.Random;
        var save = DataManager.get.saveGame;
        var trend = save.todayRandomNPCTrend = random.Pick(randomNPCTrends);
        save.todayRandomNPCScene = Streets[random.Range(0, Streets.Length)];
        if (Db.TrendData.GetByTrend(trend) == null)
            return;
        new TrendQuality
        {
            trend = trend,
            qualityLevel = TrendData.GetRandomQuality(1, TrendData.TopLevel),
            duration = 1,
        }.ApplyQuality();
        string station = Db.Scene.GetByID(save.todayRandomNPCScene)?.town switch
        {
            Town.CityHall => "_ui_common_hall_station",
            Town.Port => "_ui_common_port_station",
            Town.Center => "_ui_common_center_station",
            _ => "",
        };
        Db.SocivaPostDB.PostSelfie(
            random.Pick(randomNPCGlimmoMessage).key,
            [TrendData.Mention(trend), station],
            ClipcasterID.Random,
            [trend],
            show_gray_trends: false
        );
    }
}
