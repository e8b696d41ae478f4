using Clipcaster.Game.Logic;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>
/// Which challenges are open, and which comes in place of another. Their number is MaxNumOfChallenges in
/// "tables/GameBalance/missions.tsv".
/// </summary>
public sealed partial class MissionManager
{
    [Provides]
    static readonly GlobalVars challengesInitialized = new("ChallengesInitialized");

    /// <summary>The challenges that take up a slot: open ones, and failed ones that the player has not thrown away yet.</summary>
    static List<CurrentChallenges> Slots => Db.CurrentChallenges.All(row => !row.is_closed);

    /// <summary>New copies of the challenges that take up no slot and suit the player's channel.</summary>
    public List<MissionLogic> GetAvailableChallenges()
    {
        var taken = Slots;
        return GetNoStartedMissions(MissionType.Challenge)
            .FindAll(mission => mission is ChallengeLogic { FitsChannel: true } && !taken.Exists(row => row.mission_name == mission.Name));
    }

    /// <summary>Fills the free slots, as far as there are challenges for them.</summary>
    public void GenerateInitialChallenges()
    {
        while (Slots.Count < Db.GameBalance.MaxNumOfChallenges && GetNewChallenge(null) != null) { }
        Db.Variable.SetVariable(challengesInitialized, 1);
    }

    /// <summary>Opens a challenge other than the named one, in the lowest free slot; none if there is no other.</summary>
    public MissionLogic? GetNewChallenge(string? ChallengeToChangeFrom)
    {
        var candidates = GetAvailableChallenges().FindAll(challenge => challenge.Name != ChallengeToChangeFrom);
        if (candidates.Count == 0)
            return null;
        var drawn = Wordings.Next("challenges", candidates, challenge => challenge.Name);
        AddMission(drawn, sendNotif: true);
        return GetOpenMissionByName(drawn.Name);
    }

    public CurrentChallenges? GetChallengeState(int missionStateId) => Db.CurrentChallenges.First(row => row.missionstate_id == missionStateId);

    /// <summary>The challenges that take up a slot, in the order of the slots.</summary>
    public List<ChallengeLogic> GetActiveChallenges() =>
        [
            .. Slots
                .OrderBy(slot => slot.screen_index)
                .Select(slot => Db.MissionState.GetByID(slot.missionstate_id))
                .OfType<MissionState>()
                .Select(row => row.complete ? ClosedOf(row) : opened.Find(mission => mission.missionState == row))
                .OfType<ChallengeLogic>(),
        ];

    /// <summary>Throws a challenge away, which costs and pays nothing, and answers the one that takes its slot.</summary>
    public MissionLogic? DiscardChallenge(MissionLogic challenge)
    {
        Close(challenge);
        return GetNewChallenge(challenge.Name);
    }

    /// <summary>Throws all away and draws new ones.</summary>
    public void ResetChallenges()
    {
        GetActiveChallenges().ForEach(Close);
        GenerateInitialChallenges();
    }

    public void CheckIfChallengeCreated(MissionState ms)
    {
        if (GetChallengeState(ms.id) != null)
            return;
        var taken = Slots;
        int free = Enumerable.Range(0, taken.Count + 1).First(slot => !taken.Exists(row => row.screen_index == slot));
        Db.CurrentChallenges.Save(
            new CurrentChallenges
            {
                mission_name = ms.mission_name,
                missionstate_id = ms.id,
                screen_index = free,
            }
        );
    }

    void Close(MissionLogic challenge)
    {
        GetChallengeState(challenge.missionState!.id)?.is_closed = true;
        if (!challenge.missionState.complete)
            FinishMission(challenge, success: false);
    }

    void FinishChallenge(ChallengeLogic challenge, bool success)
    {
        if (GetChallengeState(challenge.missionState!.id) is not { } slot)
            return;
        slot.is_completed = true;
        if (!success)
            return;
        slot.is_collected = slot.is_closed = true;
        DataManager.get.vexoTicketsManager.AddVexoTickets(challenge.GetVexoTicketsReward());
        GetNewChallenge(challenge.Name);
        NotificationManager.get.AddAppBadge(MissionStates.Challenges);
    }
}
