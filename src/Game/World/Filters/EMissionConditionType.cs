/*
 * Names the mission states that CustomConditionMission.Holds can test for.
 */
namespace Clipcaster.Game.World;

public enum EMissionConditionType
{
    Completed = 0,
    Started = 1,
    CompletedRequired = 2,
    NotStarted = 3,
}
