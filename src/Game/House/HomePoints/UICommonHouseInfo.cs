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

    /// <param name="itemRoom">None for a piece that stands in no room.</param>
    public void ShowItemStats(Item item, Room? itemRoom = null)
    {
        itemName.Text = item.id.Locale;
        List<HomeFigure> lines = [new("_ui_home_points", LocaleManager.formatNumber(HomeSetupManager.GetItemHomePoints(item)))];
        if (!HomeSetupManager.IsCollectionNone(item.collection))
            lines.Add(new("_ui_home_collection", LocaleManager.getLiteral("_ui_collection_" + item.collection.ToString().ToLowerInvariant())));
        if (itemRoom is { } room)
            lines.AddRange(DataManager.get.homeSetupManager.GetSetupRoom(room).GetBonusesOf(item.Data, item.config).Select(HomeFigure.Of));
        figures.Show(lines);
    }
}
