using Clipcaster.Engine.Tasks;
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends;

/// <summary>Moves the popularity of trends from day to day and offers those of the place.</summary>
public sealed class TrendManager
{
    public void Init() { }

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
