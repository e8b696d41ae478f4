using System.Numerics;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>What the player has just done, such as a new look, becomes a trend to photograph beside them, once a day.</summary>
public sealed partial class TrendManager
{
    const float PointDistance = 0.5f;

    readonly List<TrendName> discoveredTrendsToday = [];
    readonly List<TrendName> TrendsPendingToShowOnNextScene = [];

    /// <summary>The last point that was made for several trends.</summary>
    TrendActivePoint? trendActivePoint;

    /// <summary>Broadcast when the player has come upon something with these trends.</summary>
    [Authored]
    TrendListEvent interestObjectDiscoveredEvent = null!;

    readonly TrendListEventData discovery = new();

    /// <param name="moreThanOneTrend">Others will be hung on this point.</param>
    public void ShowTrendActivePoint(TrendName trend, bool showOnNextScene, bool moreThanOneTrend)
    {
        if (!Gates.SocivaApp.IsSet || discoveredTrendsToday.Contains(trend))
            return;
        if (showOnNextScene)
        {
            if (!TrendsPendingToShowOnNextScene.Contains(trend))
                TrendsPendingToShowOnNextScene.Add(trend);
            return;
        }
        if (SpawnerManager.get.Player.OrNull() is not { } player)
            return;
        var (sine, cosine) = MathF.SinCos(GameHost.Current.Random.Range(0, MathF.Tau));
        var point = SpawnerManager
            .get.trendActivePointPrefab.Instantiate(null, player.Position + new Vector3(sine, 0, cosine) * PointDistance, Quaternion.Identity)
            .Get<TrendActivePoint>()!;
        point.ActivateTrend(trend);
        if (moreThanOneTrend)
            trendActivePoint = point;
        discoveredTrendsToday.Add(trend);
    }

    /// <summary>Takes the trend's point, if there is one, from beside the player to the thing that it is about.</summary>
    public void MoveTrendActivePoint(TrendName trend, Vector3 place) =>
        GameHost.Current.Scenes.FindAll<TrendActivePoint>().Find(point => point.currentTrend == trend)?.Object.Position = place;

    /// <summary>A scene begins: all that waited for it shares one point.</summary>
    public void ShowActiveTrends()
    {
        var pending = TrendsPendingToShowOnNextScene;
        foreach (var trend in pending)
            if (trendActivePoint.Exists())
                trendActivePoint.AddExtraActiveTrend(trend);
            else
                ShowTrendActivePoint(trend, showOnNextScene: false, moreThanOneTrend: pending.Count > 1);
        pending.Clear();
    }

    public void SendInteresObjectTrendsDiscovered(List<TrendName> trends)
    {
        discovery.trends = trends;
        interestObjectDiscoveredEvent.Broadcast(discovery);
    }
}
