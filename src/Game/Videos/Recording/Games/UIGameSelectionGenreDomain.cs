/*
 * Shows the player's research into one trend as a name, a level and a bar, and highlights it for
 * matching items. Show must come first, as it stores the trend that SetSelected compares;
 * UIGameSelection then calls SetSelected whenever a game gets the focus.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>How well the player knows one genre. It lights up while the game in focus is of that genre.</summary>
public sealed class UIGameSelectionGenreDomain : Component
{
    const float Dimmed = 0.72f;
    /// <summary>
    /// The progress that fills the bar: 2.5 gives half.
    /// </summary>
    const float Mastered = 5;

    [Authored]
    Label text = null!;

    [Authored]
    Label levelName = null!;

    [Authored]
    Bar bar = null!;

    [Authored]
    Graphic popularityImg = null!;

    [Authored]
    CanvasGroup selected = null!;

    TrendName trend;

    public void Show(TrendInvestigation research)
    {
        trend = research.trend;
        var data = DataManager.get.db.TrendData.GetByTrend(trend);
        text.Text = "#" + data?.GetTrendLiteral();
        // The lowest level leaves the name empty.
        levelName.Text = research.level > TrendInvestigationLevel.Unkown ? LocaleManager.getLiteral("_trend_investigation_level_" + research.level) : "";
        bar.Value = research.Progress / Mastered;
        popularityImg.Colour = TrendColours.Of(data?.GetPopularity() ?? 0);
        // Starts dimmed, until a game gets the focus.
        SetSelected(null);
    }

    public void SetSelected(ItemData? item)
    {
        // A match in one of the item's three trends is enough; no item matches nothing.
        bool matches = item != null && (item.trend_0 == trend || item.trend_1 == trend || item.trend_2 == trend);
        selected.Alpha = matches ? 1 : Dimmed;
        popularityImg.Object.SetActive(matches);
    }
}
