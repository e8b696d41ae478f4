using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>Opens, follows and closes missions.</summary>
/// <remarks>Not built yet: it answers as in a new game.</remarks>
public sealed class MissionManager : ManagerSingleton<MissionManager>
{
    public IReadOnlyList<MissionLogic> Opened { get; } = [];

    public bool IsActiveMission(MissionLogic? mission) => mission != null && Opened.Contains(mission);

    public bool IsCompletedMission(MissionLogic? mission) => false;

    /// <summary>A copy of the authored mission, or none.</summary>
    public MissionLogic? GetMissionByName(string? missionName) =>
        string.IsNullOrWhiteSpace(missionName) ? null : (MissionLogic?)Host.Assets.Load<MissionLogic>("Missions/" + missionName)?.Copy();

    public void AddMission(MissionLogic? missionLogic, bool sendNotif) { }

    public void FinishMission(MissionLogic? missionLogic, bool success) { }

    /// <summary>Draws the orders of the new day.</summary>
    public IEnumerator<Wait?> ProcessEndDay()
    {
        yield break;
    }
}
