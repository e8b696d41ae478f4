using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.House;

/// <summary>One size of home: its rooms, cut open like a doll's house, and what it holds.</summary>
public sealed class UIHomeLevelCard : Component
{
    const int PhotoWidth = 640;
    const int PhotoHeight = 340;

    HouseLevel? shown;

    [Authored]
    Label houseName = null!,
        description = null!;

    [Authored]
    Picture photo = null!;

    [Authored]
    UIHomeFigures figures = null!;

    public string Title => houseName.Text;

    public void Show(HouseRequeriments? house)
    {
        if (house == null)
            return;
        (houseName.Text, description.Text) = (house.name.locale ?? "", house.description.locale ?? "");
        shown = house.level;
        int bestRank = DataManager.get.db.SetupScore.Last(rank => rank.house_level == house.level)?.rank_limit ?? 0;
        figures.Show([
            new("_ui_housing_workbenches", LocaleManager.formatNumber(house.numWorkbenches)),
            new("_ui_home_best_rank", UICommonSetup.NameOf(bestRank)),
        ]);
    }

    /// <summary>Takes some time, since they are built for it.</summary>
    public void ShowRooms()
    {
        if (shown is { } level)
            photo.Sprite = HomePhoto.Take(level, PhotoWidth, PhotoHeight);
    }

    protected override void WhenDestroyed() => photo.Sprite?.Destroy();
}
