using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Logic;

/// <summary>Opens a mission, even one that is open or done: a <see cref="MissionCondition"/> tells.</summary>
public sealed class CreateMissionAction : ActionNode
{
    [Authored, Provides]
    MissionLogic mission = null!;

    public override void ExecuteAction() => MissionManager.get.AddMission(mission, sendNotif: true);
}

/// <summary>Changes the count of an open mission, or ends it. Without a mission: the one whose graph this step belongs to.</summary>
public sealed class SetMissionProgressAction : ActionNode
{
    readonly InPort<MissionLogic> mission = new();
    readonly InPort<int> progress = new();

    [Authored]
    bool complete;

    [Authored]
    bool success = true;

    [Provides]
    MovedMission Moved => new((mission.Own ?? Graph).Name);

    public override void ExecuteAction()
    {
        // Several runs of one order may be open, and each means itself.
        var missions = MissionManager.get;
        if ((mission.IsWritten ? missions.GetOpenMissionByName(mission.Value?.Name) : missions.Opened.FirstOrDefault(open => open == Graph)) is not { } open)
            return;
        if (!complete)
            open.SetProgress(progress.Value);
        else if (success)
            open.Complete();
        else
            open.CompleteMissionWithoutSuccess();
    }

    protected override string? FindProblem() => Needs(mission.IsWritten || Graph is MissionLogic, "its mission");
}

public sealed class SetAchievementProgressAction : SentenceNode
{
    readonly SentencePort achivementCompleted = new(),
        notCompleted = new();

    readonly InPort<int> progress = new();

    [Authored, Provides]
    GameAchievement achievement;

    [Authored]
    bool instantComplete;

    /// <summary>Adds to the progress so far instead of replacing it.</summary>
    [Authored]
    bool increaseProgress;

    public override void Execute()
    {
        var achievements = AchievementsManager.Get;
        if (instantComplete)
            achievements.SetAchievementProgress(achievement, Data.db.Achievements.GetByID(achievement)?.Events ?? 1);
        bool isComplete =
            instantComplete
            || (
                increaseProgress
                    ? achievements.UpdateAchievementProgress(achievement, progress.Value)
                    : achievements.SetAchievementProgress(achievement, progress.Value)
            );
        ExecutePort(isComplete ? achivementCompleted : notCompleted);
    }
}

public sealed class SetPresenceNode : ActionNode
{
    readonly InPort<PresenceID> presence = new();

    public override void ExecuteAction() => PresenceManager.Get.ActivatePresence(presence.Value);
}
