namespace Clipcaster.Game.Trends;

/// <summary>What changes overnight: the level of every trend, the screenplay of the day and the visitor of the day.</summary>
public sealed partial class TrendManager
{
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
}
