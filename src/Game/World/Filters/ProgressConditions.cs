/*
 * Asks how far the player has come: followers, rank and level of the channel, known screenplays,
 * missions and their variables. The answers come from the channel, the database and the missions
 * that MissionManager holds open; none depends on the context. Holds is static, so a mission's
 * state can be tested without a condition object.
 */
using Clipcaster.Game.Channels;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.World;

public sealed class CustomConditionSubscribers : CustomCondition
{
    [Authored]
    int subscribersRequired;

    public override bool IsValid(object[] context) => DataManager.get.vidoraChannel.followers >= subscribersRequired;
}

/// <summary>Whether the player's channel has this place in the ranking.</summary>
public sealed class CustomConditionRank : CustomCondition
{
    [Authored]
    int rank;

    public override bool IsValid(object[] context) => DataManager.get.db.Channel.GetRankingPos(ClipcasterID.you) == rank;
}

public sealed class CustomConditionClipcasterLevel : CustomCondition
{
    [Authored]
    ClipcasterLevel levelRequired;

    [Authored]
    bool includedHigherLvls;

    /// <summary>
    /// Levels compare by their enum numbers, so a higher one passes only with includedHigherLvls.
    /// </summary>
    public override bool IsValid(object[] context) =>
        DataManager.get.vidoraChannel.clipcaster_level is var level && (level == levelRequired || (includedHigherLvls && level > levelRequired));
}

/// <summary>Whether the player knows a screenplay.</summary>
public sealed class CustomConditionScreenplay : CustomCondition
{
    [Authored]
    public Screenplay? screenplay { get; private set; }

    /// <summary>
    /// Discoveries are looked up by the screenplay's name, so a renamed screenplay no longer
    /// matches its old row.
    /// </summary>
    public override bool IsValid(object[] context) => screenplay != null && DataManager.get.db.ScreenplayDiscovery.GetByID(screenplay.Name) != null;
}

public sealed class CustomConditionMission : CustomCondition
{
    [Authored]
    MissionLogic mission = null!;

    [Authored]
    EMissionConditionType state = EMissionConditionType.Started;

    public override bool IsValid(object[] context) => Holds(mission, state);

    /// <summary>A mission that was played twice counts by its last time.</summary>
    public static bool Holds(MissionLogic? mission, EMissionConditionType state)
    {
        // Without a mission even NotStarted is false, whereas a mission without a row makes
        // NotStarted true and the other states false.
        if (mission == null)
            return false;
        if (DataManager.get.db.MissionState.GetLatest(mission.Name) is not { } row)
            return state == EMissionConditionType.NotStarted;
        // A row exists from here on, so NotStarted ends in the default, false. CompletedRequired
        // does not read row.complete: the mission must be open now, be an NPCMissionLogic and have
        // all its required characters viewed.
        return state switch
        {
            EMissionConditionType.Completed => row.complete,
            EMissionConditionType.Started => !row.complete,
            EMissionConditionType.CompletedRequired => MissionManager.get.GetOpenMissionByName(mission.Name) is NPCMissionLogic open
                && open.ViewedAllRequiredNPCExtraCharacters(),
            _ => false,
        };
    }
}

/// <summary>Whether a local variable of an open mission has exactly a value.</summary>
public sealed class CustomConditionOpenMissionVar : CustomCondition, IChecked
{
    [Authored]
    MissionLogic? mission;

    [Authored]
    string varName = "";

    [Authored]
    float value;

    /// <summary>
    /// A variable that the open mission does not hold fails, even when the value asked for is 0.
    /// </summary>
    public override bool IsValid(object[] context) =>
        MissionManager.get.GetOpenMissionByName(mission?.Name) is { } open && open.localVariables.TryGetValue(varName, out float held) && held == value;

    /// <summary>
    /// Null stands for no problem found, and is also the answer when no mission is set.
    /// </summary>
    public string? FindProblem() => mission?.FindVariableProblem(varName);
}
