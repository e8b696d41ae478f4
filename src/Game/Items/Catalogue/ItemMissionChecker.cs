using Clipcaster.Game.Logic;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>Locks an item until the story has come far enough in one of several ways.</summary>
public sealed class ItemMissionChecker : Component
{
    [Authored]
    List<MissionFilterConditionChecker> missionConditions = [];

    public bool IsAvailable() => missionConditions.Count == 0 || missionConditions.Exists(filter => filter.AreAllConditionsValid());
}

/// <summary>Conditions that must hold together.</summary>
public sealed class MissionFilterConditionChecker
{
    [Authored]
    List<MissionConditionChecker> conditions = [];

    public bool AreAllConditionsValid() => conditions.TrueForAll(condition => condition.IsFilterValid());
}

/// <summary>How far one mission must have come.</summary>
public sealed class MissionConditionChecker
{
    /// <summary>If false, the condition never holds.</summary>
    [Authored]
    bool valid = true;

    [Authored]
    MissionLogic mission = null!;

    [Authored]
    EMissionConditionType state;

    public bool IsFilterValid() => valid && CustomConditionMission.Holds(mission, state);
}
