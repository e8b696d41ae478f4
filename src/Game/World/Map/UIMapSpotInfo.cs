using Clipcaster.Engine.Interface;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.World;

/// <summary>Tells beside a map what a spot is called and what goes on there.</summary>
public sealed class UIMapSpotInfo : Component
{
    /// <summary>So many of a spot's trends fit beside the map; the most popular ones stay.</summary>
    const int mostTrends = 5;

    [Authored]
    Label spotName = null!;

    [Authored]
    Label description = null!;

    /// <summary>Tells that the player is there.</summary>
    [Authored]
    SceneObject? here;

    /// <summary>Names the open missions of the spot.</summary>
    [Authored]
    Label? missions;

    [Authored]
    UICommonTrendingPanel? trends;

    /// <summary>Shows when there is neither mission nor trend.</summary>
    [Authored]
    SceneObject? nothing;

    public void Show(EMapSpot spot)
    {
        var tables = DataManager.get.db;
        spotName.Text = MapSpotPin.NameOf(spot);
        description.Text = LocaleManager.getLiteral($"_about_{spot}");
        here.OrNull()?.SetActive(spot == SceneManager.get.CurrentSpot);
        string[] open =
        [
            .. (MissionManager.get.OrNull()?.Opened ?? [])
                .Where(mission => mission.CurrentSpot == spot)
                .Select(mission => LocaleManager.getLiteral(mission.Name)),
        ];
        if (missions.Exists())
            missions.Text = string.Join('\n', open);
        missions.OrNull()?.Object.SetActive(open.Length > 0);
        if (trends.Exists())
            trends.UpdateTrends(
                [.. tables.TrendData.All(row => row.enabled && row.map_spot == spot).Select(row => row.trend)],
                limit: mostTrends,
                removeGreys: true
            );
        nothing.OrNull()?.SetActive(open.Length == 0 && (trends.OrNull()?.GetNumTrends() ?? 0) == 0);
    }
}
