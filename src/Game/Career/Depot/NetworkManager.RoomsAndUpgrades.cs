using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>
/// The Depot, home of the player's network of creators. This file has its rooms and upgrades; others have its crew and its brands. What
/// they cost and how long they are built is in the tables NetworkRoom and NetworkUpgradeLevel.
/// </summary>
public sealed partial class NetworkManager
{
    /// <summary>Broadcast when a room or an upgrade has been ordered.</summary>
    [Authored]
    GenericEvent workOrderedEvent = null!;

    public static IEnumerable<NetworkUpgradeId> AllUpgrades => Enum.GetValues<NetworkUpgradeId>().Where(id => id != NetworkUpgradeId.None);

    public int NetworkRoomLevel => Rooms.NetworkRoomLevel;
    public float RequiredNetworkRoomMoney => Rooms.NextRoom?.currency ?? 0;
    public int RequiredNetworkRoomFame => Rooms.NextRoom?.fame_level ?? 0;

    /// <summary>What must be done in the present room before the next can be ordered.</summary>
    public MissionLogic? RequiredNetworkRoomMission =>
        GetMaxNetworkRoom()?.mission_name is { Length: > 0 } name ? MissionManager.get.GetMissionByName(name) : null;

    static DAO Db => DataManager.get.db;
    static NetworkRoomUnlockedDAO Rooms => Db.NetworkRoomUnlocked;
    static NetworkUpgradeUnlockedDAO Upgrades => Db.NetworkUpgradeUnlocked;
    static float Now => TimeManager.get.Time.Value;

    public static string GetLocaleUpgrade(NetworkUpgradeId id) => $"_network_upgrade_{id.ToString().ToLowerInvariant()}_name";

    public static string GetLocaleUpgradeDescription(NetworkUpgradeId id) => $"_network_upgrade_{id.ToString().ToLowerInvariant()}_description";

    public NetworkRoom? GetMaxNetworkRoom() => Rooms.GetMaxNetworkRoom();

    public bool IsGoingToBeBuilt() => Rooms.IsGoingToBeBuilt();

    public bool IsBuilding() => Rooms.IsBuilding();

    public bool IsBuildingCompleted() => Rooms.IsBuildingCompleted();

    public bool CanUpgradeNetworkLevel() => Rooms.NextRoom != null;

    public bool IsAvailableNextNetworkLevel(bool includeMission) =>
        CanUpgradeNetworkLevel()
        && IsBuildingCompleted()
        && DataManager.get.money.CanSpendMoney(RequiredNetworkRoomMoney)
        && RequiredNetworkRoomFame <= DataManager.get.progress.FameLevel
        && (!includeMission || RequiredNetworkRoomMission is not { } mission || MissionManager.get.IsCompletedMission(mission));

    /// <summary>Orders the next room without charging for it.</summary>
    public bool UpgradeNetworkLevel() => Announce(Rooms.UpgradeNetwork());

    /// <summary>Charges only for a room that can be ordered.</summary>
    public bool BuyNextNetworkLevel() => IsAvailableNextNetworkLevel(includeMission: false) && Invest(RequiredNetworkRoomMoney) && UpgradeNetworkLevel();

    /// <summary>Pays, and counts the money towards the goals of the Depot.</summary>
    public bool Invest(float price)
    {
        if (!DataManager.get.money.SpendMoney(price))
            return false;
        Db.GoalsMilestonesUnlocked.NetworkWorth += price;
        return true;
    }

    public int GetNetworkUpgradeLevel(NetworkUpgradeId id) => Upgrades.GetMaxUpgradeLevel(id, completed: true);

    public bool HasNetworkUpgrade(NetworkUpgradeId id, int level) => GetNetworkUpgradeLevel(id) >= Math.Max(1, level);

    public bool IsAddingUpgrade(NetworkUpgradeId id) => Upgrades.IsBuilding(id);

    public bool CanBeUpgraded(NetworkUpgradeId id) => Upgrades.CanBeUpgraded(id);

    public bool AddUpgradeToBuild(NetworkUpgradeId id) => Announce(Upgrades.AddUpgradeToBuild(id));

    public List<NetworkUpgradeId> GetAvailableUpgrades() => [.. AllUpgrades.Where(CanBeUpgraded)];

    /// <summary>Called at night, when the clock already shows the new day.</summary>
    public void ProcessEndDay()
    {
        int dealersYesterday = BrandDealersToMeet;
        Db.Variable.SetVariable(DepotVariables.ClosedForWorks, IsBuilding() ? 1 : 0);
        CheckNotificationsByStartDay();
        FillSofas();
        if (BrandDealersToMeet > dealersYesterday)
            Notify("_network_notification_available_brand_dealer");
    }

    void CheckNotificationsByStartDay()
    {
        if (IsBuildingCompleted() && DepotVariables.UnderConstruction.IsSet)
        {
            Notify("_network_notification_completed_level");
            Db.Variable.SetVariable(DepotVariables.UnderConstruction, 0);
            Db.Variable.SetVariable(DepotVariables.ConstructionComplete, 1);
        }
        bool takesOrders = DepotVariables.Open.IsSet && !IsBuilding();
        int levels = takesOrders && IsAvailableNextNetworkLevel(includeMission: true) ? 1 : 0;
        int upgrades = takesOrders ? GetAvailableUpgrades().Count : 0;
        // Only what could not be ordered yesterday is announced.
        if (levels > Db.Variable.GetVariable(DepotVariables.LevelOffered))
            Notify("_network_notification_available_next_level");
        if (upgrades > Db.Variable.GetVariable(DepotVariables.UpgradesOffered))
            Notify(upgrades == 1 ? "_network_notification_available_upgrade" : "_network_notification_available_upgrades");
        Db.Variable.SetVariable(DepotVariables.LevelOffered, levels);
        Db.Variable.SetVariable(DepotVariables.UpgradesOffered, upgrades);
    }

    bool Announce(bool isOrdered)
    {
        if (isOrdered)
            workOrderedEvent.Broadcast();
        return isOrdered;
    }

    /// <summary>Xavier does not repeat what the player has yet to read.</summary>
    static void Notify(string key)
    {
        var wordings = Wordings.Of(key);
        if (
            !NotificationManager.get.ContainsNotification(NotificationQueueType.NotificationHUD, twin => wordings.Contains(twin.text) && twin.expiry_date > Now)
        )
            NotificationManager.get.AddMessage(ClipcasterID.Xavier, Wordings.Next(key));
    }
}
