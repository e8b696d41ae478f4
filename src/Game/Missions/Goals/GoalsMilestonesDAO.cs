namespace Clipcaster.Game.Missions;

public sealed class GoalsMilestonesDAO(DAO db) : DAOTable<GoalsMilestones, int>(db, isReadOnly: true)
{
    /// <summary>The highest milestone of this kind that the value has reached, or none.</summary>
    public GoalsMilestones? GetGoalMilestone(int value, GoalMilestone kind) =>
        All(milestone => milestone.GoalMilestone == kind && milestone.goal <= value).MaxBy(milestone => milestone.goal);
}
