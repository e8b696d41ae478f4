using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.House;

/// <summary>One size of home: its rooms as a little house, and what it holds.</summary>
public sealed class UIHomeLevelCard : Component
{
    [Authored]
    Label houseName = null!,
        description = null!;

    /// <summary>In the order in which a home gets them.</summary>
    [Authored]
    List<SceneObject> rooms = [];

    [Authored]
    UIHomeFigures figures = null!;

    public string Title => houseName.Text;

    public void Show(HouseRequeriments? house)
    {
        if (house == null)
            return;
        (houseName.Text, description.Text) = (house.name.locale ?? "", house.description.locale ?? "");
        for (int i = 0; i < rooms.Count; i++)
            rooms[i].SetActive(new RoomArea { room = (Room)i }.IsValid(house.level));
        int bestRank = DataManager.get.db.SetupScore.Last(rank => rank.house_level == house.level)?.rank_limit ?? 0;
        figures.Show([
            new("_ui_housing_workbenches", LocaleManager.formatNumber(house.numWorkbenches)),
            new("_ui_home_best_rank", UICommonSetup.NameOf(bestRank)),
        ]);
    }
}
