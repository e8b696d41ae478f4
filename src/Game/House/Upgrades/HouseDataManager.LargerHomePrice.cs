using Clipcaster.Game.Career;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>A larger home: what it costs and when it stands. The prices are in "House/LargerHomes.xml".</summary>
public sealed partial class HouseDataManager
{
    [Authored]
    GameEvent houseUpgradeRequest = null!;

    /// <summary>The level bought last. The player lives in it from the next day on.</summary>
    public HouseLevel CurrentLevel => DataManager.get.HomeUpgradeFlag;
    public HouseLevel NextLevel => CurrentLevel == HouseLevel.HouseD ? HouseLevel.HouseD : (HouseLevel)((int)CurrentLevel * 2);
    public bool HasNextLevel => CurrentLevel != NextLevel;

    public HouseRequeriments? GetNextReq() => Find(NextLevel);

    public HouseRequeriments? GetLastPurchaseReq() => Find(CurrentLevel);

    /// <summary>True from the purchase of a larger home until it stands, the next morning.</summary>
    public bool IsUpgradePending => CurrentLevel != DataManager.get.saveGame.house_level;

    /// <summary>What the next level costs this player; none when there is none to sell.</summary>
    public int? UpgradePrice =>
        HasNextLevel && GetNextReq() != null && GetLastPurchaseReq() is { } last
            ? (int)MathF.Round(last.money * (1 - DataManager.get.db.Badges.GetBadgeValueAsDecimal(BadgeType.Handyman)))
            : null;

    /// <summary>Buys the next level. False without one, or without the money.</summary>
    public bool IncrementHouse()
    {
        if (UpgradePrice is not { } price)
            return false;
        var game = DataManager.get;
        if (game.money.SpendMoney(price))
        {
            game.HomeUpgradeFlag = NextLevel;
            houseUpgradeRequest.Broadcast();
            return true;
        }
        NotificationManager.get.AddError("_error_not_enough_money");
        return false;
    }

    [Authored]
    HouseRequeriments[] houseRequeriments = [];

    public HouseRequeriments[] HouseRequeriments => houseRequeriments;

    /// <summary>The requirements of the level that the player lives in.</summary>
    public HouseRequeriments? GetHomeActiveReq() => Find(DataManager.get.saveGame?.house_level ?? 0);
}
