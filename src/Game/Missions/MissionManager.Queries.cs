using Clipcaster.Game.Channels;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Missions;

public sealed partial class MissionManager
{
    public const int MAX_QUEST_TRACKING = 3;

    /// <summary>A new copy of the authored mission, without a row; none if there is no such mission.</summary>
    public MissionLogic? GetMissionByName(string? missionName) => (MissionLogic?)Authored(missionName)?.Copy();

    /// <summary>New copies of all missions of a kind.</summary>
    public List<MissionLogic> GetMissions(MissionType type) => [.. AllAuthored(type).Select(mission => (MissionLogic)mission.Copy())];

    /// <summary>New copies of the missions of a kind that may be offered now, be they open already or not.</summary>
    public List<MissionLogic> GetNoStartedMissions(MissionType type) =>
        GetMissions(type).FindAll(mission => mission is not OrderLogic order || order.FitsChannelAndDay || order.IsGenerationForced());

    public List<MissionLogic> GetOpenedMissions(MissionType type) => opened.FindAll(mission => mission.missionType == type);

    public List<MissionLogic> GetClosedMissions(MissionType type) =>
        ClosedOf(Db.MissionState.All(row => row.complete && Authored(row.mission_name)?.missionType == type));

    /// <summary>The mission of this very row, open or over.</summary>
    public MissionLogic? FindMission(MissionState? row) =>
        row == null ? null
        : row.complete ? ClosedOf(row)
        : opened.Find(mission => mission.missionState == row);

    public MissionLogic? GetOpenMissionByName(string? _mname)
    {
        // In a plain loop, since messages that wait to be shown ask in every frame.
        foreach (var mission in opened)
            if (mission.Name == _mname)
                return mission;
        return null;
    }

    public bool IsActiveMission(string? missionName) => GetOpenMissionByName(missionName) != null;

    public bool IsActiveMission(MissionLogic? mission) => IsActiveMission(mission?.Name);

    /// <summary>Whether it has ever ended. A failed mission has ended too.</summary>
    public bool IsCompletedMission(string? missionName) =>
        Authored(missionName) != null && Db.MissionState.First(row => row.complete && row.mission_name == missionName) != null;

    public bool IsCompletedMission(MissionLogic? missionLogic) => IsCompletedMission(missionLogic?.Name);

    /// <summary>Whether it is open now or has ever ended.</summary>
    public bool WasOpened(MissionLogic? mission) => IsActiveMission(mission) || IsCompletedMission(mission);

    public NPCMissionLogic? GetOpenMissionFromNPC(ClipcasterID clipcaster) =>
        opened.OfType<NPCMissionLogic>().FirstOrDefault(mission => mission.clipcasterGiver == clipcaster);

    /// <summary>What this character has to say for some open mission, to a player who holds this item; the story goes first. It counts as said.</summary>
    public DialogueGraph? IsThereADialogueForMe(ClipcasterID npc, ItemID? item) =>
        opened
            .OfType<NPCMissionLogic>()
            .OrderBy(mission => mission.missionType != MissionType.Main)
            .Select(mission => mission.HasDialogueForMe(npc, item))
            .FirstOrDefault(dialogue => dialogue != null);

    /// <summary>Whom an open mission wants this item brought to.</summary>
    public ClipcasterID ItemRequiredByNPC(ItemID item) =>
        opened.OfType<NPCMissionLogic>().FirstOrDefault(mission => mission.HasRequiredItem(item))?.GetClipcasterWhoRequiresItem(item) ?? ClipcasterID.None;

    public List<MissionLogic> GetMissionsByTrend(TrendName trend) =>
        opened.FindAll(mission => Db.MissionStateParams.First(row => row.mission_id == mission.missionState!.id && row.trend == trend) != null);

    /// <summary>Whether an open order for this channel asks for the trend. The order's name tells its channel.</summary>
    public bool ExistsMissionWithTrend(TrendName trend, ChannelType channelType) =>
        GetMissionsByTrend(trend).Exists(mission => mission.Name.Contains(channelType.ToString(), StringComparison.OrdinalIgnoreCase));

    /// <summary>Whether a mission's step is to film this now.</summary>
    public bool IsToBeFilmed(Screenplay screenplay) => opened.Exists(mission => mission.CurrentStep?.screenplay == screenplay);

    public bool CanMissionBeTrackedAuto(MissionLogic? missionLogic) =>
        CanMissionBeTrackedManually(missionLogic) && missionLogic!.missionType != MissionType.Order;

    public bool CanMissionBeTrackedManually(MissionLogic? missionLogic) =>
        missionLogic is { missionType: not (MissionType.Achievement or MissionType.Challenge) };

    /// <summary>The open missions that the HUD shows.</summary>
    public List<MissionLogic> GetTrackedMissions() => opened.FindAll(mission => mission.missionState!.tracking);

    /// <summary>Tracks a mission or stops doing so. False if nothing changed, as when three are tracked already.</summary>
    public bool SetTrackingMission(MissionLogic? missionLogic, bool activeTracking, Func<MissionLogic, bool>? canMissionBeTracked)
    {
        if (missionLogic == null)
            return false;
        bool allowed = activeTracking && canMissionBeTracked?.Invoke(missionLogic) == true;
        if (allowed && GetTrackedMissions().Count >= MAX_QUEST_TRACKING)
            return false;
        if (missionLogic.missionState is not { } row)
        {
            Log.Info($"No found MissionState for \"{missionLogic.Name}\"", this);
            return false;
        }
        row.tracking = allowed;
        return true;
    }

    MissionLogic? Authored(string? name) => string.IsNullOrWhiteSpace(name) ? null : Host.Assets.Load<MissionLogic>(name);

    IEnumerable<MissionLogic> AllAuthored(MissionType type) => Host.Assets.LoadAll<MissionLogic>("Missions").Where(mission => mission.missionType == type);

    List<MissionLogic> ClosedOf(IEnumerable<MissionState> rows) => [.. rows.Select(ClosedOf).OfType<MissionLogic>()];

    MissionLogic? ClosedOf(MissionState row)
    {
        if (closed.TryGetValue(row, out var mission))
            return mission;
        if ((mission = GetMissionByName(row.mission_name)) == null)
            return null;
        mission.missionState = row;
        (mission as OrderLogic)?.LoadOrder(row.id);
        return closed[row] = mission;
    }
}
