using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The trends that the player has come across today: the best few, and how many more.</summary>
public sealed class UIHUDTrendsPanel : Component
{
    const int MostShown = 3;

    [Authored]
    UICommonTrendingPanel trendingPanel = null!;

    [Authored]
    SceneObject extraTrendsHidden = null!;

    [Authored]
    Label extraTrendsHiddenText = null!;

    public void UpdateTrends()
    {
        var trends = DataManager.get.trends.DailyTrends;
        trendingPanel.ClearTrends();
        trendingPanel.AddTrends(trends, limit: MostShown);
        int hidden = trends.Count - trendingPanel.GetNumTrends();
        extraTrendsHidden.SetActive(hidden > 0);
        extraTrendsHiddenText.Text = $"+{hidden}";
    }

    protected override void WhenEnabled()
    {
        // The HUD is made before a game is loaded, and also in the main menu, where there is none.
        if (DataManager.get.saveGame != null)
            UpdateTrends();
    }
}
