using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>What one piece does for the home: its points, its collection, and the bonuses that it has a part in.</summary>
public sealed class UICommonHouseInfo : Component
{
    [Authored]
    Label itemName = null!;

    [Authored]
    UIHomeFigures figures = null!;

    /// <summary>How the piece compares with all that can be had, in thirds.</summary>
    [Authored]
    Bar homePointsSlider = null!;

    /// <summary>How the points compare with the least and the most that any piece brings, from 0 to 3.</summary>
    public static int GetHomePointsSliderValue(int min, int max, int points) =>
        points < min ? 0
        : points >= 0.66f * (min + max) ? 3
        : points >= 0.33f * (min + max) ? 2
        : 1;

    /// <param name="itemRoom">None for a piece that stands in no room.</param>
    public void ShowItemStats(Item item, Room? itemRoom = null)
    {
        itemName.Text = item.id.Locale;
        var (min, max) = DataManager.get.homeSetupManager.ItemValueBounds;
        homePointsSlider.Value = GetHomePointsSliderValue(min, max, HomeSetupManager.GetItemHomePoints(item)) / 3f;

        List<HomeFigure> lines = [new("_ui_home_points", LocaleManager.formatNumber(item.homePoints))];
        if (HomeSetupManager.GetWorkbenchPartsHomePoints(item.config) is > 0 and var ofParts)
            lines.Add(new("_ui_home_parts", LocaleManager.formatNumber(ofParts)));
        if (!HomeSetupManager.IsCollectionNone(item.collection))
            lines.Add(new("_ui_home_collection", LocaleManager.getLiteral("_ui_collection_" + item.collection.ToString().ToLowerInvariant())));
        if (itemRoom is { } room)
            lines.AddRange(DataManager.get.homeSetupManager.GetSetupRoom(room).GetBonusesOf(item.Data, item.config).Select(HomeFigure.Of));
        figures.Show(lines);
    }
}
