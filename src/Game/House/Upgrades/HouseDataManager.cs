using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>The levels of the player's house, and the furniture that comes with a home or a housemate.</summary>
public sealed class HouseDataManager
{
    [Authored]
    GameEvent houseUpgradeRequest = null!;

    [Authored]
    StartupSets startupSetsCenter = new();

    [Authored]
    StartupSets startupSetsPort = new();

    [Authored]
    StartupSets startupSetsCityhall = new();

    [Authored]
    CompanionFurnitures[] companionFurnitures = [];

    /// <summary>The furniture of housemates who have no entry of their own.</summary>
    [Authored]
    CompanionFurnitures defCompanionFurnitures = null!;

    [Authored]
    int priceChangeHomeLocation;

    [Authored]
    HouseRequeriments[] houseRequeriments = [];

    public int PriceHomeLocation => priceChangeHomeLocation;
    public HouseRequeriments[] HouseRequeriments => houseRequeriments;

    /// <summary>The level bought last. The player lives in it from the next day on.</summary>
    public HouseLevel CurrentLevel => DataManager.get.HomeUpgradeFlag;
    public HouseLevel NextLevel => CurrentLevel == HouseLevel.HouseD ? HouseLevel.HouseD : (HouseLevel)((int)CurrentLevel * 2);
    public bool HasNextLevel => CurrentLevel != NextLevel;

    public HouseRequeriments? GetNextReq() => Find(NextLevel);

    public HouseRequeriments? GetLastPurchaseReq() => Find(CurrentLevel);

    /// <summary>The requirements of the level that the player lives in.</summary>
    public HouseRequeriments? GetHomeActiveReq() => Find(DataManager.get.saveGame?.house_level ?? 0);

    public int GetNumWorkbenches() => GetHomeActiveReq()?.numWorkbenches ?? 0;

    /// <summary>Whether the home has room for one more workbench. The storage chest doesn't count, since nothing else opens the home's storage.</summary>
    public bool HasPlaceForWorkbench() =>
        DataManager
            .get.inventory.GetInventoryByType(InventorySpace.HomeSpace, InventoryItemType.Workbench)
            .Count(row => DataManager.get.db.ItemData.GetByID(row.id_item)?.sub_type != FurnitureItemType.WorkbenchChest) < GetNumWorkbenches();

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

    /// <summary>Draws one of the sets of first furniture that the town has.</summary>
    public StartupFurniture[] GetStartupFurniture(Town currentTown)
    {
        StartupSet[] sets = currentTown switch
        {
            Town.Center => startupSetsCenter.startupSets,
            Town.Port => startupSetsPort.startupSets,
            Town.CityHall => startupSetsCityhall.startupSets,
            _ => [],
        };
        return sets.Length == 0 ? [] : GameHost.Current.Random.Pick(sets).pieces;
    }

    public CompanionFurnitures? GetCompanionFurnitures(ClipcasterID clipcasterID) =>
        clipcasterID == ClipcasterID.None ? null : companionFurnitures.FirstOrDefault(entry => entry.companion == clipcasterID) ?? defCompanionFurnitures;

    HouseRequeriments? Find(HouseLevel level) => houseRequeriments.FirstOrDefault(requirement => requirement.level == level);
}
