using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Videos;

/// <summary>The player's drone: its name, memory, modules and condition, and whether it can film now.</summary>
public sealed partial class DroneDataManager
{
    [Provides]
    static readonly GlobalVars brokenVariable = new("broken_drone");

    [Authored]
    GameEvent DroneBrokenEvent = null!;

    [Authored]
    GameEvent DroneDetachedEvent = null!;

    [Authored]
    GameEvent DroneAttachedEvent = null!;

    [Authored]
    GameEvent DroneRepairedEvent = null!;

    [Authored]
    GameEvent DroneNestedEvent = null!;

    [Authored, Provides]
    MissionLogic _missionRepairDrone = null!;

    /// <summary>How the drone looks now; none while there is none.</summary>
    public Sprite? DroneIcon { get; set; }

    /// <summary>Empty while no game is loaded. A blank name becomes a random one.</summary>
    public string DroneName
    {
        get => Row?.drone_name ?? "";
        set
        {
            string name = string.IsNullOrWhiteSpace(value) ? Db.RandomNameGenerator.GetRandomName(GeneratedNameType.DroneName, 1) : value;
            if (Row is not { } row || row.drone_name == name)
                return;
            row.drone_name = name;
            LocaleManager.SetGameVar("drone", name);
        }
    }

    public ItemState DroneState
    {
        get => Row?.drone_state ?? ItemState.Fine;
        set
        {
            TellMissions(value);
            if (Row is { } row)
                row.drone_state = value;
        }
    }

    /// <summary>Whether a mission is about repairing the drone.</summary>
    public bool IsRepairAMission => MissionManager.get.IsActiveMission(_missionRepairDrone);

    static DAO Db => DataManager.get.db;
    static SaveGame? Row => DataManager.get.saveGame;

    public void RepairDrone()
    {
        if (!brokenVariable.IsSet && DroneState != ItemState.Broken)
            return;
        DroneState = ItemState.Fine;
        DroneRepairedEvent.Broadcast();
        var missions = MissionManager.get;
        if (missions.IsActiveMission(_missionRepairDrone) && !missions.IsCompletedMission(_missionRepairDrone))
            missions.FinishMission(_missionRepairDrone, success: true);
        // A broken drone is not in the scene, so the repaired one is spawned.
        if (SpawnerManager.get.Player.Exists())
            SpawnAndRefreshDrone();
    }

    public void LaunchDetachedEvent() => DroneDetachedEvent.Broadcast();

    public void LaunchAttachedEvent() => DroneAttachedEvent.Broadcast();

    public void LaunchNestedEvent() => DroneNestedEvent.Broadcast();

    public bool IsFeatureUnlocked(DroneFeature feature) => Db.DroneFeatureUnlocked.IsFeatureUnlocked(feature);

    /// <summary>Installs a module and lets its first ability take effect.</summary>
    public void AddFeature(Item? featureItem)
    {
        if (featureItem?.itemType != InventoryItemType.DroneFeature)
        {
            Log.Error($"Item cannot be added as feature = {featureItem?.itemType.ToString() ?? "null"}");
            return;
        }
        var inventory = DataManager.get.inventory;
        if (inventory.GetItemInventory(featureItem.id, InventorySpace.DroneFeature) == null)
            inventory.AddItem(featureItem, 1, InventorySpace.DroneFeature);
        var feature = featureItem.droneFeature;
        if (!IsFeatureUnlocked(feature))
            Db.DroneFeatureUnlocked.Save(new DroneFeatureUnlocked { value = feature });
        if (GetDrone()?.GetDroneItem() is { } skin)
            Dress(skin);

        var scene = SceneManager.get.sceneConfig;
        if (feature.HasFlag(DroneFeature.Memory1))
            DroneUnlockedMemory = MemorySlotsLevels[1];
        else if (feature.HasFlag(DroneFeature.Memory2))
            DroneUnlockedMemory = MemorySlotsLevels[2];
        else if (feature.HasFlag(DroneFeature.StealthMode))
        {
            scene?.CheckDronInitialSceneState();
            if (scene?.IsSceneAreaRestricted() == true)
                GetDrone()?.SetDetachedMode(detached: false, canRecordAnyway: false);
        }
        else if (feature.HasFlag(DroneFeature.AntiFreeze))
            RepairDrone();

        if (featureItem.id.val != "item_dronefeature_streaming")
            return;
        Db.Variable.SetVariable(Gates.StreamingAnywhere, 1);
        NotificationManager.get.Add(new FeatureNews(HighlightData.Streaming, Expiry: -1));
    }

    /// <summary>Makes a drone item the player's drone.</summary>
    public void InstallDrone(Item? droneItem)
    {
        if (droneItem?.itemType != InventoryItemType.Drone)
        {
            Log.Error($"Drone cannot be installed from {droneItem?.Name ?? "null"} with type = {droneItem?.itemType.ToString() ?? "null"}");
            return;
        }
        var rows = Db.Inventory;
        if (Find() == null)
            DataManager.get.inventory.AddItem(droneItem, 1, InventorySpace.DroneHousing);
        if (Find() is not { } installed)
            return;
        installed.LoadItem();
        installed.DroneInstall();

        Inventory? Find() => rows.GetInventoryByItem(InventorySpace.DroneHousing, droneItem.id) ?? rows.GetInventoryByItem(InventorySpace.Drones, droneItem.id);
    }

    /// <summary>Tells missions whether the drone is broken, by a variable.</summary>
    void TellMissions(ItemState state) => Db.Variable.SetVariable(brokenVariable, state == ItemState.Fine ? 0 : 1);
}
