namespace Clipcaster.Game.Trends;

/// <summary>Moves the popularity of trends from day to day and offers those of the place.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class TrendManager
{
    /// <summary>Trends of the clips recorded today.</summary>
    public List<TrendName> DailytrendsUsedInVideos { get; } = [];

    public void Init() { }

    /// <summary>What people talk about today, the liveliest first.</summary>
    public List<TrendData> GetActiveTrends(bool streaming) => [];

    /// <summary>Whether one of today's photos shows it.</summary>
    public bool IsUsedTrendToday(TrendName trend) => false;

    public bool HasTrendBeenPublishedToday(TrendName trend) => false;

    public void InitInvestigations(DAO db) { }

    public void UpdateVariations() { }

    public void ResetDailyTrends() { }

    public void ShowActiveTrends() { }

    public void ReloadPendingTrends() { }

    public void ShowTrendActivePoint(TrendName trend, bool showOnNextScene, bool moreThanOneTrend) { }

    public IEnumerator<Wait?> cUpdateVariations()
    {
        yield break;
    }

    public IEnumerator<Wait?> cCheckDailyVariations(int day, bool isFirstTime)
    {
        yield break;
    }
}
