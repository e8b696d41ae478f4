using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Interface;
using Material.Icons;

namespace Clipcaster.Game.House;

/// <summary>The rank of the home: its letter and stars, the points, and the way to the next.</summary>
public sealed class UICommonSetup : Component
{
    const string RankLetters = "EDCBAS";

    int? shownRank;

    [Authored]
    List<Icon> stars = [];

    /// <summary>The half star that only the highest rank shows.</summary>
    [Authored]
    SceneObject beyondTop = null!;

    [Authored]
    Label rankText = null!,
        points = null!,
        needReformText = null!;

    [Authored]
    Bar progress = null!;

    public static string NameOf(int rank) => LocaleManager.getLiteral("_ui_setup_rank", RankLetters[rank].ToString());

    /// <param name="setupPoints">Before the limit of the house.</param>
    public void UpdateRank(int setupPoints)
    {
        var home = DataManager.get.homeSetupManager;
        int counted = home.LimitHomePoints(setupPoints);
        int rank = home.GetCurrentRank(counted);
        var (goal, next) = (home.GetCurrentRankGoalPoints(counted), home.GetNextRankPoints(counted));
        bool isHalfway = counted >= goal + (next - goal) / 2;
        for (int i = 0; i < stars.Count; i++)
        {
            stars[i].Glyph =
                i < rank ? MaterialIconKind.Star
                : i >= home.GetRankLimit() ? MaterialIconKind.Lock
                : i == rank && isHalfway ? MaterialIconKind.StarHalfFull
                : MaterialIconKind.StarOutline;
            (stars[i].Colour, stars[i].Fit) = i < home.GetRankLimit() ? (Theme.Sun, 1) : (Theme.Cream.WithAlpha(80), 0.6f);
        }
        beyondTop.SetActive(next == 0);
        if (rank > shownRank)
            stars[rank - 1].Object.PunchScale(0.5f, new Vector3(0.6f));
        shownRank = rank;

        var house = DataManager.get.house;
        bool isAtLimit = rank >= home.GetRankLimit() && DataManager.get.saveGame.house_level != HouseLevel.HouseD;
        bool hasGoal = next > 0 && !isAtLimit;
        rankText.Text = NameOf(rank);
        points.Text = LocaleManager.formatNumber(Math.Max(0, setupPoints)) + (hasGoal ? " / " + LocaleManager.formatNumber(next) : "");
        progress.Value = hasGoal ? (float)(counted - goal) / (next - goal) : 1;
        needReformText.Object.SetActive(isAtLimit);
        needReformText.Text = house.IsUpgradePending
            ? LocaleManager.getLiteral("_ui_home_upgrade_pending")
            : LocaleManager.getLiteral("_ui_shortcuts_upgrade_house_required", house.GetNextReq()?.name.locale ?? "");
    }
}
