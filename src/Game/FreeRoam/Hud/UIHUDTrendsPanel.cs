using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;
using SkiaSharp;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The trends that the player has come across today: the best few whose names fit, and how many more.</summary>
public sealed class UIHUDTrendsPanel : Component
{
    const int MostShown = 3;

    [Authored]
    UICommonTrendingPanel trendingPanel = null!;

    [Authored]
    SceneObject extraTrendsHidden = null!;

    [Authored]
    Label extraTrendsHiddenText = null!;

    /// <summary>Where the chips lie, while there are any.</summary>
    public SKRect? Row
    {
        get
        {
            if (!Object.ActiveInHierarchy || trendingPanel.GetNumTrends() == 0)
                return null;
            var row = trendingPanel.Get<Area>()!.Bounds;
            return extraTrendsHidden.ActiveSelf ? SKRect.Union(row, extraTrendsHidden.Get<Area>()!.Bounds) : row;
        }
    }

    public void UpdateTrends()
    {
        var trends = DataManager.get.trends.DailyTrends;
        for (int most = MostShown; most > 0; most--)
        {
            trendingPanel.ClearTrends();
            trendingPanel.AddTrends(trends, limit: most);
            int hidden = trends.Count - trendingPanel.GetNumTrends();
            extraTrendsHidden.SetActive(hidden > 0);
            extraTrendsHiddenText.Text = $"+{hidden}";
            if (!Object.GetAllInChildren<Label>().Exists(label => label.IsCut))
                return;
        }
    }

    protected override void WhenEnabled()
    {
        // The HUD is made before a game is loaded, and also in the main menu, where there is none.
        if (DataManager.get.saveGame != null)
            UpdateTrends();
    }
}
