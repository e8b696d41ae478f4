using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>
/// The bench at which the drone's workshop opens. Content binds its hints to these. It opens on FirstDeveloperDay of
/// "tables/GameBalance/player.tsv" at the latest.
/// </summary>
public sealed class DroneStore : Component
{
    public static readonly StateName Workshop = new("GameStateUIDroneStore");

    /// <summary>Modules are sold once one of them has begun, skins once one is done. Without any, both always are.</summary>
    [Authored]
    List<MissionLogic> unlockDronStoresMission = [];

    /// <summary>The variable that opens both if it is 1.</summary>
    [Authored]
    GlobalVars dronStoreActiveVar = new();

    bool IsAtLeastOneMissionActive => unlockDronStoresMission.Exists(mission => MissionManager.get.IsActiveMission(mission));

    bool IsOpen =>
        unlockDronStoresMission.Count == 0
        || unlockDronStoresMission.Exists(mission => MissionManager.get.IsCompletedMission(mission))
        || DataManager.get.db.Variable.GetByID(dronStoreActiveVar)?.value == 1
        || TimeManager.get.Time.Value >= DataManager.get.db.GameBalance.FirstDeveloperDay;

    public static void OpenStore(EDroneStoreSection section)
    {
        GameStateManager.get.GetGameState<GameStateUIGeneric>(Workshop)!.GetData<UIDronStoreData>()!.StoreSection = section;
        GameStateManager.get.ChangeGameState(Workshop);
    }

    public void OpenMemoryStore() => OpenStore(EDroneStoreSection.Memory);

    public void OpenFeatureStore() => OpenIf(IsOpen || IsAtLeastOneMissionActive, EDroneStoreSection.Feature);

    public void OpenHousingStore() => OpenIf(IsOpen, EDroneStoreSection.Housing);

    /// <summary>Free, since a player without a drone cannot earn its price. The repair that a mission is about is left to that mission.</summary>
    public void Repair()
    {
        if (DataManager.get.drone.IsRepairAMission)
            NotificationManager.get.AddError("_ui_dron_error_ask_keeper");
        else
            DataManager.get.drone.RepairDrone();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    static void OpenIf(bool isOpen, EDroneStoreSection section)
    {
        if (isOpen)
            OpenStore(section);
        else
            NotificationManager.get.AddError("_ui_dron_error_not_usable");
    }
}
