/*
 * Keeps one chip per trend in a dictionary, which decides what is added, replaced or removed. The
 * adding methods all go through AddTrend, and the removing ones through RemoveTrend, so dictionary
 * and chips change together. UpdateTrends removes what is no longer wanted before it adds the
 * rest, leaving chips that stay untouched.
 */
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Ui;

/// <summary>Trends to choose from, each once.</summary>
public sealed class UICommonTrendingButtonsPanel : Component
{
    readonly Dictionary<TrendName, UICommonTrendingPanelButtonTrend> _trends = [];

    [Authored]
    SceneObject? m_anchor;

    [Authored]
    Template? m_trendBox;

    public List<TrendName> GetTrends() => [.. _trends.Keys];

    /// <summary>The chip of a trend; null while it shows none.</summary>
    public UICommonTrendingPanelButtonTrend? GetButton(TrendName trend) => _trends.GetValueOrDefault(trend).OrNull();

    public int AddTrend(TrendName trend, bool show_combo)
    {
        if (GetButton(trend) is { } known)
            return known.TrendPopularity;
        // Without a template or a chip made from it, nothing is recorded, so a later call tries
        // again.
        if (m_trendBox?.Instantiate<UICommonTrendingPanelButtonTrend>(m_anchor.OrNull() ?? Object) is not { } chip)
            return 0;
        _trends[trend] = chip;
        return chip.SetTrend(trend, show_combo, -1, false);
    }

    public void AddTrends(List<TrendName> trends)
    {
        foreach (var trend in trends)
            AddTrend(trend, true);
    }

    public void AddActiveTrens()
    {
        foreach (var row in DataManager.get.trends.GetActiveTrends())
            AddTrend(row.trend, true);
        m_anchor.OrNull()?.Get<HorizontalWrapLayoutGroup>()?.Recalc();
    }

    /// <summary>Shows these trends and no others.</summary>
    public void UpdateTrends(List<TrendName> activeTrends)
    {
        // Copied to an array first, because RemoveTrend changes the dictionary that the query
        // reads.
        foreach (var trend in _trends.Keys.Except(activeTrends).ToArray())
            RemoveTrend(trend);
        AddTrends(activeTrends);
    }

    public void RemoveTrend(TrendName trend)
    {
        if (_trends.Remove(trend, out var chip))
            chip.OrNull()?.Object.Destroy();
    }

    public void ClearTrends()
    {
        // GetTrends returns a new list, so entries can be removed during the loop.
        foreach (var trend in GetTrends())
            RemoveTrend(trend);
    }
}
