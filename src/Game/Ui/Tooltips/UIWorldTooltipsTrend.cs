using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Ui;

/// <summary>The trend that can be filmed here.</summary>
public sealed class UIWorldTooltipsTrend : UIWorldTooltipsBase, IGameEventListener
{
    [Authored]
    UICommonTrendingPanelTrend trend = null!;

    /// <summary>Broadcast when a hacker attack ends that had made the trends unreadable.</summary>
    [Authored]
    GenericEvent endedHackingEvent = null!;

    TrendName currentTrend;

    public void SetTooltipTrend(SceneObject? reference, TrendName trendName, bool autoHide)
    {
        SetTooltip(reference);
        currentTrend = trendName;
        RefreshTrend();
        HideLater(autoHide);
    }

    public void RefreshTrend() => trend.SetTrend(currentTrend, true, -1, true);

    public void OnBroadcast(GameEventData data) => RefreshTrend();

    protected override void WhenEnabled() => endedHackingEvent.AddListener(this);

    protected override void WhenDisabled() => endedHackingEvent.RemoveListener(this);
}
