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

    /// <summary>Seconds that the drone bears bad weather.</summary>
    [Authored]
    public float TimeResistBadWeatherSeconds = 3;

    /// <summary>The hours in which there is enough light to film outside.</summary>
    [Authored]
    CalendarEvent DayNightCalendar = null!;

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

    /// <summary>Memory slots without a module, then with each of the two memory modules.</summary>
    [Authored]
    List<int> MemorySlotsLevels = [4, 6, 8];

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

    /// <summary>The slots of the drone's memory. Their number never shrinks.</summary>
    public int DroneUnlockedMemory
    {
        get
        {
            if (Row is not { } row)
                return 0;
            if (row.drone_slots < 1)
                row.drone_slots = MemorySlotsLevels[0];
            return row.drone_slots;
        }
        set
        {
            if (Row is { } row)
                row.drone_slots = Math.Max(row.drone_slots, value);
        }
    }

    /// <summary>Recorded videos that wait to be edited.</summary>
    public int DroneUsedMemory => Db.Video.All(video => !video.is_deleted && video.state == VideoPublishState.Project).Count;
    public int DroneFreeMemory => Math.Max(DroneUnlockedMemory - DroneUsedMemory, 0);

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

    public void BreakDrone()
    {
        if (brokenVariable.IsSet && DroneState != ItemState.Fine)
            return;
        DroneState = ItemState.Broken;
        if (Row?.weather is Weather.Rain or Weather.AcidRain or Weather.ElectricStorm)
            MissionManager.get.AddMission(_missionRepairDrone, sendNotif: true);
        DroneBrokenEvent.Broadcast();
    }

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

    /// <summary>Whether it lacks the module for this weather.</summary>
    public bool IsHarmedBy(Weather weather) =>
        weather switch
        {
            Weather.Rain or Weather.AcidRain or Weather.ElectricStorm => !IsFeatureUnlocked(DroneFeature.Waterproof),
            Weather.Snow => !IsFeatureUnlocked(DroneFeature.AntiFreeze),
            _ => false,
        };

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
        NotificationManager.get.AddNotification(
            new Ui.Notification
            {
                notification_queue = NotificationQueueType.FeatureUnlocked,
                expiry_date = -1,
                text = HighlightData.Streaming,
            },
            addedCallback: true
        );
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

    public bool CanRecordWithoutLight()
    {
        if (IsFeatureUnlocked(DroneFeature.NightVision))
            return true;
        if (SceneManager.get.sceneConfig is not { } scene)
            return true;
        return scene.sceneStyle == SceneStyle.Outdoor
            ? DayNightCalendar.data is not CalendarEventData light || light.IsActiveIn(TimeManager.get.Time)
            : !scene.isDark;
    }

    /// <summary>Whether the drone can film here and now; the player may be told why not.</summary>
    public bool CanRecord(bool showNotificationError)
    {
        var drone = GetDrone();
        string? problem =
            drone == null || DroneState == ItemState.Broken ? "_error_no_dron_to_record"
            : drone is { IsDetached: true, canRecordDetached: false } ? "_drone_dialogue_forbbiden_zone"
            : !CanRecordWithoutLight() ? "_error_dron_no_light"
            : null;
        if (problem != null && showNotificationError)
            NotificationManager.get.AddError(problem);
        return problem == null;
    }

    /// <summary>Whether it can film here and has room for another project. Tells the player why not.</summary>
    /// <param name="ignoreFeatures">Only the room counts.</param>
    public bool CanBeginProject(bool ignoreFeatures = false)
    {
        if (!ignoreFeatures && !CanRecord(showNotificationError: true))
            return false;
        if (DroneFreeMemory < 1)
            NotificationManager.get.AddError("_error_message_drone_full");
        return DroneFreeMemory >= 1;
    }

    /// <summary>Tells missions whether the drone is broken, by a variable.</summary>
    void TellMissions(ItemState state) => Db.Variable.SetVariable(brokenVariable, state == ItemState.Fine ? 0 : 1);
}
