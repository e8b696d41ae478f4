using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Npcs;

/// <summary>Gives the spawner of a happening the guest who visits this place today, and opens the mission of the visit.</summary>
public sealed class CityTalentHappn : Component
{
    /// <summary>Its object is authored as inactive, so that it waits for its guest.</summary>
    [Authored]
    NPCSpawner talentSpawner = null!;

    [Authored]
    MissionLogic? mission;

    protected override void WhenStarted()
    {
        if (HappnCityTalentsManager.Today is not { } visit || visit.scene != SceneManager.get.currentScene)
            return;
        talentSpawner.TalentId = visit.talent_id;
        talentSpawner.Object.SetActive(true);
        if (mission != null && !MissionManager.get.IsActiveMission(mission) && !WasDoneToday(mission))
            MissionManager.get.AddMission(MissionManager.get.GetMissionByName(mission.Name), sendNotif: true);
    }

    static bool WasDoneToday(MissionLogic mission) =>
        DataManager.get.db.MissionState.GetLatest(mission.Name) is { complete: true } last && (int)last.date_completed == (int)TimeManager.get.Time.Value;
}
