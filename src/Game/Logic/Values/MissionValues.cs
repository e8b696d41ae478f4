using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Logic;

/// <summary>The mission in which it stands.</summary>
public sealed class CurrentMissionNode : BaseVariableNode
{
    [Output]
    MissionLogic? thisMission => Graph as MissionLogic;
}

/// <summary>How far an open mission has counted; without a mission, the one in which it stands.</summary>
public sealed class MissionProgressValueNode : BaseVariableNode
{
    [Authored]
    MissionLogic? mission;

    [Output]
    int progressValue => MissionManager.get.GetOpenMissionByName((mission ?? Graph as MissionLogic)?.Name)?.value ?? 0;
}

/// <summary>A local variable of another mission, while that is open.</summary>
public sealed class GetOpenMissionVarNode : BaseVariableNode, IChecked
{
    [Authored]
    MissionLogic? mission;

    [Authored]
    string varName = "";

    [Output]
    float? value => MissionManager.get.GetOpenMissionByName(mission?.Name)?.localVariables.TryGetValue(varName, out float number) == true ? number : null;

    string? IChecked.FindProblem() => Needs(mission != null, "its mission") ?? mission!.FindVariableProblem(varName);
}
