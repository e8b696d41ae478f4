using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>Opens, follows and closes missions.</summary>
/// <remarks>Not built yet: time limits, tracking, notifications, orders and challenges.</remarks>
public sealed class MissionManager : ManagerSingleton<MissionManager>
{
    [Authored]
    public MissionEvent? updatedMissionEvent;

    public List<MissionLogic> Opened { get; } = [];

    static DAO Db => DataManager.get.db;

    public bool IsActiveMission(MissionLogic? mission) => GetOpenMissionByName(mission?.Name) != null;

    public bool IsCompletedMission(MissionLogic? mission) => Db.MissionState.First(row => row.mission_name == mission?.Name && row.complete) != null;

    public MissionLogic? GetOpenMissionByName(string? name) => Opened.Find(mission => mission.Name == name);

    /// <summary>A copy of the authored mission, or none.</summary>
    public MissionLogic? GetMissionByName(string? missionName) =>
        string.IsNullOrWhiteSpace(missionName) ? null : (MissionLogic?)Host.Assets.Load<MissionLogic>(missionName)?.Copy();

    /// <param name="ms">The row of a mission that was open when the game was saved.</param>
    public void AddMission(MissionLogic? missionLogic, bool sendNotif, MissionState? ms = null)
    {
        if (missionLogic?.Copy() is not MissionLogic mission)
            return;
        mission.missionState = ms ?? new() { mission_name = mission.Name };
        Db.MissionState.Save(mission.missionState);
        (mission as NPCMissionLogic)?.InitMissionState();
        if (ms != null)
            mission.RestoreProgress();
        Opened.Add(mission);
        mission.StartListeningEvents();
        mission.Run(isNew: ms == null);
    }

    public void FinishMission(MissionLogic? missionLogic, bool success)
    {
        if (GetOpenMissionByName(missionLogic?.Name) is not { missionState: { } row } mission)
            return;
        (row.complete, row.successful, row.progress) = (true, success, 1);
        Opened.Remove(mission);
        mission.StopListeningEvents();
    }

    /// <summary>Draws the orders of the new day.</summary>
    public IEnumerator<Wait?> ProcessEndDay()
    {
        yield break;
    }

    protected override void InitializeImpl(Action? onFinished)
    {
        foreach (var row in Db.MissionState.All(row => !row.complete))
            AddMission(GetMissionByName(row.mission_name), sendNotif: false, row);
        onFinished?.Invoke();
    }

    public bool ExistsMissionWithTrend(Trends.TrendName trend, Channels.ChannelType channelType) => false;
}
