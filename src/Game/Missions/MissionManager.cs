using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>
/// Opens, follows and closes missions. A mission is a graph below "Missions/"; while it is open a copy of it runs, bound
/// to a <see cref="MissionState"/> row, which is all that a save keeps of it.
/// </summary>
public sealed partial class MissionManager : ManagerSingleton<MissionManager>, IGameEventListener
{
    const int DaysThatARunIsKept = 7;

    /// <summary>Whether the drone has said that three missions are as many as the HUD follows.</summary>
    [Provides]
    static readonly GlobalVars fullTold = new("missions_full_told");

    readonly List<MissionLogic> opened = [];

    /// <summary>Closed missions by their row. Each is made only when somebody asks for it.</summary>
    readonly Dictionary<MissionState, MissionLogic> closed = [];

    /// <summary>Reopened from the save, and waiting for the scene and its people before they run.</summary>
    readonly List<MissionLogic> toResume = [];

    [Authored]
    public MissionEvent newMissionStartedEvent = null!;

    [Authored]
    public MissionEvent updatedMissionEvent = null!;

    [Authored]
    public MissionEvent finishedMissionStartedEvent = null!;

    [Authored]
    TimeEvent _hourEvent = null!;

    /// <summary>The open missions, in the order in which they were opened.</summary>
    public IReadOnlyList<MissionLogic> Opened => opened;

    static DAO Db => DataManager.get.db;
    static float Now => TimeManager.get.Time.Value;

    public override void FinishInit(Action? _onFinished)
    {
        MissionLogic[] resumed = [.. toResume];
        toResume.Clear();
        foreach (var mission in resumed.Where(opened.Contains))
            Host.Guard(() => Start(mission, isNew: false), mission);
        _onFinished?.Invoke();
    }

    public override void EndManager()
    {
        opened.ForEach(mission => mission.StopListeningEvents());
        base.EndManager();
    }

    public void OnBroadcast(GameEventData data)
    {
        if (data.GetEvent() == _hourEvent)
            CheckMissionStatus();
    }

    /// <summary>Opens a copy of the mission, also if one is open already.</summary>
    /// <param name="sendNotif">Tracks it if there is room, and tells the player.</param>
    /// <param name="ms">The row that it has already, as an order does while on offer.</param>
    public void AddMission(MissionLogic? missionLogic, bool sendNotif, MissionState? ms = null)
    {
        if (missionLogic == null)
        {
            Log.Error("missionLogic cannot be null to be added", this);
            return;
        }
        if (GetMissionByName(missionLogic.Name) is not { } mission)
        {
            Log.Error($"{missionLogic.Name} cannot be added because its instance is null", this);
            return;
        }
        var row = ms ?? MissionState.Create(mission);
        row.date_created = Now;
        Open(mission, row);
        // It may well end as it starts, and then its end must be the last thing that the player hears of it.
        if (sendNotif)
            Announce(mission);
        Start(mission, isNew: ms == null);
    }

    public void FinishMission(MissionLogic? missionLogic, bool success)
    {
        if (missionLogic?.missionState is not { } row)
        {
            Log.Error(
                missionLogic == null ? "missionLogic cannot be null to be completed" : $"MissionState cannot be found for MissionLogic {missionLogic.Name}",
                this
            );
            return;
        }
        if (opened.Find(open => open.missionState!.id == row.id) is not { } mission)
        {
            string others = string.Concat(opened.Select(open => "\n" + open.Name));
            Log.Info($"missionLogic {missionLogic.Name} is not opened so it cannot be completed. Opened missions list:{others}", this);
            return;
        }

        // Closed before anything is paid: a payment is an event too, and the graph may be listening for it.
        mission.StopListeningEvents();
        opened.Remove(mission);
        closed[row] = mission;
        (row.complete, row.date_completed, row.progress, row.successful, row.tracking) = (true, Now, 1, success, false);
        if (mission.missionType != MissionType.Achievement && mission.missionType != MissionType.Challenge)
            MarkSeen(row);

        if (mission is ChallengeLogic challenge)
            FinishChallenge(challenge, success);
        else if (mission is OrderLogic && success)
            ApplyRewards(mission);
        // Challenges and orders recur, and must then start afresh.
        if (mission.missionType is MissionType.Challenge or MissionType.Order)
            mission.ForgetVariables();

        // Told first, since whoever hears of the end may open the next mission.
        if (mission.missionType != MissionType.Achievement)
            Tell(mission.missionType == MissionType.Challenge ? NotificationQueueType.VTReward : NotificationQueueType.FinishedQuest, mission);
        finishedMissionStartedEvent.Broadcast(new MissionEventData { mission = mission, success = success });
    }

    /// <summary>Orders and challenges recur without end. Of each the last run is kept, and those that the HUD may yet announce.</summary>
    void ForgetOldRuns()
    {
        foreach (var row in Db.MissionState.All(IsOld))
        {
            Db.CurrentChallenges.DeleteData(slot => slot.missionstate_id == row.id);
            Db.MissionStateParams.DeleteData(drawn => drawn.mission_id == row.id);
            Db.MissionState.Delete(row);
            closed.Remove(row);
        }

        bool IsOld(MissionState row) =>
            row.complete
            && Now - row.date_completed > DaysThatARunIsKept
            && Authored(row.mission_name)?.missionType is MissionType.Order or MissionType.Challenge
            && GetChallengeState(row.id) is not { is_closed: false }
            && Db.MissionState.First(other => other.complete && other.mission_name == row.mission_name && other.id > row.id) != null;
    }

    /// <summary>The player has looked at the mission, so it no longer counts on the badge of the log.</summary>
    public void MarkSeen(MissionState row)
    {
        if (row.mission_seen)
            return;
        row.mission_seen = true;
        NotificationManager.get.RemoveOneNotificationOfType(NotificationQueueType.NotificationApp, AppNews.IsFor(MissionStates.Log), removedCallback: false);
    }

    protected override void InitializeImpl(Action? _onFinished)
    {
        var offered = Db.DailyOrders.Fill().Select(offer => offer.missionstate_id).ToHashSet();
        foreach (var row in Db.MissionState.All(row => !row.complete && row.date_created >= 0 && !offered.Contains(row.id)))
            Host.Guard(() => Reopen(row), this);
        toResume.AddRange(opened);
        LoadOrders();
        _onFinished?.Invoke();
    }

    protected override void WhenEnabled() => _hourEvent.AddListener(this);

    protected override void WhenDisabled() => _hourEvent.RemoveListener(this);

    void Reopen(MissionState row)
    {
        if (GetMissionByName(row.mission_name) is not { } mission)
        {
            Log.Error($"Mission {row.mission_name} not found", this);
            return;
        }
        Open(mission, row);
    }

    void Open(MissionLogic mission, MissionState row)
    {
        mission.missionState = row;
        switch (mission)
        {
            case OrderLogic order:
                order.LoadOrder(row.id);
                break;
            case ChallengeLogic challenge:
                CheckIfChallengeCreated(row);
                challenge.FillChallengeTrend();
                break;
            case NPCMissionLogic given:
                given.InitMissionState();
                break;
        }
        // Progress is a share of the goal, which is only known now.
        mission.RestoreProgress();
        if (mission.CompletionTime >= 0 && row.date_expiry <= 0)
            row.date_expiry = MathF.Floor(Now) + TimeLimit(mission.CompletionTime);
        Log.Info($"{mission.Name} mission added", this);
        // Several may open while the clock stands, and a load finds the rows in any order.
        opened.Insert(opened.FindLastIndex(other => IsBefore(other.missionState!, row)) + 1, mission);

        static bool IsBefore(MissionState one, MissionState other) =>
            one.date_created != other.date_created ? one.date_created < other.date_created : one.id < other.id;
    }

    void Start(MissionLogic mission, bool isNew)
    {
        mission.StartListeningEvents();
        mission.Run(isNew);
        newMissionStartedEvent.Broadcast(new MissionEventData { mission = mission });
    }

    void Announce(MissionLogic mission)
    {
        if (!CanMissionBeTrackedManually(mission))
            return;
        if (CanMissionBeTrackedAuto(mission))
            Follow(mission);
        Tell(NotificationQueueType.StartedQuest, mission);
        if (Gates.VidoraApp.IsSet)
            NotificationManager.get.AddAppBadge(MissionStates.Log);
    }

    /// <summary>Shows a mission on the HUD. Errands make way there for the story and for what ends in a few days, unless the player has pinned them.</summary>
    void Follow(MissionLogic mission)
    {
        if (GetTrackedMissions() is { Count: >= MAX_QUEST_TRACKING } tracked)
            SetTrackingMission(tracked.OrderBy(HasTimeLimit).FirstOrDefault(MakesWay), false, null);
        if (!SetTrackingMission(mission, true, CanMissionBeTrackedManually) && !fullTold.IsSet)
        {
            Db.Variable.SetVariable(fullTold, 1);
            NotificationManager.get.AddMessage(ClipcasterID.Drone, "_drone_missions_full");
        }

        bool MakesWay(MissionLogic other) =>
            !other.missionState!.tracked_by_hand
            && other.missionType != MissionType.Main
            && (mission.missionType == MissionType.Main || (HasTimeLimit(mission) && !HasTimeLimit(other)));

        static bool HasTimeLimit(MissionLogic mission) => mission.missionState!.date_expiry > 0;
    }

    static void Tell(NotificationQueueType queue, MissionLogic mission) =>
        NotificationManager.get.Add(new MissionNews(queue, mission.Name, mission.missionState!.id, Now + 1));
}
