using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.House;

/// <summary>One rank, with the points and the home that it takes.</summary>
public sealed class UIHousingHUDSetupPanelBox : Component
{
    [Authored]
    SceneObject currentrankGO = null!,
        blockedGO = null!;

    [Authored]
    Label rankText = null!,
        requerimentText = null!;

    [Authored]
    List<SceneObject> stars = [];

    /// <param name="goal">None for the lowest rank, which takes nothing.</param>
    public void InitBox(int rank, bool isCurrent, SetupScore? goal)
    {
        bool isBlocked = goal?.house_level > DataManager.get.saveGame.house_level;
        currentrankGO.SetActive(isCurrent);
        blockedGO.SetActive(isBlocked && !isCurrent);
        rankText.Text = UICommonSetup.NameOf(rank);
        for (int i = 0; i < stars.Count; i++)
            stars[i].SetActive(i < rank);
        string points = LocaleManager.formatNumber(goal?.goal_home_points ?? 0);
        requerimentText.Text = isBlocked
            ? LocaleManager.getLiteral(
                "_ui_home_points_house_upgrade",
                points,
                DataManager.get.house.HouseRequeriments.FirstOrDefault(house => house.level == goal!.house_level)?.name.locale ?? ""
            )
            : LocaleManager.getLiteral("_ui_home_points_from", points);
    }
}
