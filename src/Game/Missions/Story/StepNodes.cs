using Clipcaster.Game.Logic;

namespace Clipcaster.Game.Missions;

/// <summary>Runs when its mission comes to a step, but not when a saved game is loaded there.</summary>
public sealed class EntryStepNode : EntryNode, IChecked
{
    [Authored]
    public string step = "";

    string? IChecked.FindProblem() => Graph is MissionLogic mission ? mission.FindStepProblem(step) : "Only a mission has steps.";
}

/// <summary>Runs when its mission has ended well.</summary>
public sealed class EntryCompletedNode : EntryNode;

/// <summary>Whether a mission is open and at one of some steps. Without a mission it means the one in which it stands.</summary>
public sealed class AtStepCondition : TrueFalseCondition, IChecked
{
    [Authored]
    MissionLogic? mission;

    [Authored]
    public List<string> step { get; private set; } = [];

    MissionLogic? Meant => mission ?? Graph as MissionLogic;

    protected override bool IsTrue => MissionManager.get.GetOpenMissionByName(Meant?.Name)?.CurrentStep is { } current && step.Contains(current.id);

    string? IChecked.FindProblem() => Needs(Meant != null, "its mission") ?? step.Select(Meant!.FindStepProblem).FirstOrDefault(problem => problem != null);
}

/// <summary>Ends the present step of the mission in which it stands, or whose talk it stands in. After the last one the mission is done.</summary>
public sealed class NextStepAction : ActionNode, IChecked
{
    /// <summary>The mission, for a node outside of one, such as in a scene.</summary>
    [Authored]
    MissionLogic? mission;

    /// <summary>The step to go on with, if not the one below. Going back needs a mission that canDecrease.</summary>
    [Authored]
    string? to;

    [Provides]
    MovedMission Moved => new((mission ?? Graph).Name);

    public override void ExecuteAction()
    {
        if (MissionManager.get.Opened.FirstOrDefault(open => open.Name == mission?.Name || open == Graph || open.CurrentStep?.talk == Graph) is { } meant)
            meant.SetProgress(to == null ? meant.value + 1 : meant.FindStep(to));
    }

    string? IChecked.FindProblem() => to == null ? null : (Graph as MissionLogic)?.FindStepProblem(to);
}
