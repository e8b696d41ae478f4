using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.House;

/// <summary>
/// Scores the home, room by room, and turns the points into stars. The rooms exist while the player is at home; their sum stands in the
/// save, where it is read everywhere else. The points for each star are in the table SetupScore, those of furniture in
/// "tables/ItemData/home.tsv".
/// </summary>
public sealed class HomeSetupManager
{
    const int MaxHomePoints = 999999;

    readonly List<Inventory> homeItems = [];
    HouseEditor? home;

    static DAO Db => DataManager.get.db;
    static SaveGame Save => DataManager.get.saveGame;
    static IEnumerable<SetupScore> RanksOfThisHouse => Db.SetupScore.All(rank => rank.house_level == Save.house_level);

    /// <summary>Whether a collection counts as no style, such as the furniture that every home comes with.</summary>
    public static bool IsCollectionNone(ItemCollection collection) => collection is ItemCollection.None or ItemCollection.Basic;

    /// <summary>The points of the parts that a workbench uses; 0 for other furniture.</summary>
    public static int GetWorkbenchPartsHomePoints(Inventory row) =>
        row.type == InventoryItemType.Workbench ? HouseEditor.GetWorkbenchParts(row).Sum(part => Db.ItemData.GetByID(part.id_item)?.home_points ?? 0) : 0;

    /// <summary>What the gauge of a piece shows. A workbench is judged by its parts alone.</summary>
    public static int GetItemHomePoints(Item item) => item.itemType == InventoryItemType.Workbench ? GetWorkbenchPartsHomePoints(item.config) : item.homePoints;

    /// <summary>The fewest and the most points that any furniture brings.</summary>
    public (int Min, int Max) ItemValueBounds { get; private set; }

    public void Init(HouseEditor editor)
    {
        ResetSystem();
        home = editor;
        var scoring = Db.ItemData.All(item => item.sub_type != FurnitureItemType.None && item.home_points != 0);
        ItemValueBounds = (scoring.Min(item => item.home_points), scoring.Max(item => item.home_points));
        homeItems.AddRange(Db.Inventory.GetInventory(InventorySpace.HomeSpace).Where(row => row.parent_id == 0));
        foreach (var row in homeItems)
            row.current_room = editor.GetCurrentRoom(row.x, row.y);
        CalculateHomePoints();
    }

    public void ResetSystem()
    {
        home = null;
        homeItems.Clear();
    }

    /// <summary>The points that count: no more than the size of the home allows.</summary>
    public int GetSetupPoints() => LimitHomePoints(Save.current_home_points);

    public int GetUnclampedHomePoints() => Save.current_home_points;

    public int LimitHomePoints(int points) => Math.Clamp(points, 0, GetHomePointsLimit());

    /// <summary>Below the largest home, points stop at the best rank that the home can have.</summary>
    public int GetHomePointsLimit() =>
        Save.house_level == HouseLevel.HouseD ? MaxHomePoints : RanksOfThisHouse.Select(rank => rank.goal_home_points).DefaultIfEmpty().Max();

    public int GetRankLimit() => RanksOfThisHouse.Select(rank => rank.rank_limit).DefaultIfEmpty().Max();

    /// <summary>The stars that so many points earn.</summary>
    public int GetCurrentRank(int homePoints) => RankOf(homePoints)?.stars ?? 0;

    /// <summary>The stars that count in videos: those of the home, and what the player's badge adds.</summary>
    public int StarsInVideos => Math.Min(GetCurrentRank(GetSetupPoints()) + Db.Badges.GetBadgeValue(BadgeType.Homely, 0), GetMaxRank());

    public int GetMaxRank() => Db.SetupScore.Fill().Max(row => row.stars);

    public int GetCurrentRankGoalPoints(int currentPoints) => RankOf(currentPoints)?.goal_home_points ?? 0;

    /// <summary>0 at the highest rank.</summary>
    public int GetNextRankPoints(int currentPoints) => Db.SetupScore.First(rank => rank.goal_home_points > currentPoints)?.goal_home_points ?? 0;

    /// <summary>Counts a piece that came into the home, in the room of the marker.</summary>
    public void AddItemToHomeSpace(Inventory row)
    {
        if (home == null)
            return;
        row.current_room = home.currentRoom;
        homeItems.Add(row);
        CalculateHomePoints();
    }

    /// <summary>Takes one piece out of the count; others of the same item stay.</summary>
    public void SendHouseItemToStorage(Inventory row)
    {
        if (homeItems.Remove(row))
            CalculateHomePoints();
    }

    public void DailyHomePointsRecalculation() => CalculateHomePoints();

    /// <summary>Adds the rooms up again. Away from home there are none, and the last sum stays.</summary>
    public void CalculateHomePoints()
    {
        if (home != null)
            Save.current_home_points = CalculateScoreWithoutItem(null);
    }

    /// <summary>The sum of the rooms, without limit, while a piece is in the player's hand.</summary>
    public int CalculateScoreWithoutItem(Inventory? lifted) => home?.Rooms.Sum(room => GetSetupRoom(room.room, lifted).Score) ?? GetUnclampedHomePoints();

    /// <summary>A room as it is now.</summary>
    public SetupRoom GetSetupRoom(Room room, Inventory? without = null) =>
        new(homeItems.Where(row => row.current_room == room && row != without), home?.GetRoomArea(room) ?? default);

    /// <summary>Sets the level of the home as a trend from its stars. It never falls below what a milestone has given.</summary>
    public void UpdateTrendHome()
    {
        int promised = Db.GoalsMilestonesUnlocked.GetPromisedLevel(TrendName.Home);
        new TrendQuality { trend = TrendName.Home, qualityLevel = Math.Clamp(StarsInVideos, promised, TrendData.TopLevel) }.ApplyQuality();
    }

    static SetupScore? RankOf(int points) => Db.SetupScore.Last(rank => rank.goal_home_points <= points);
}
