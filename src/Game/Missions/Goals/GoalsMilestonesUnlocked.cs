namespace Clipcaster.Game.Missions;

/// <summary>A milestone that has been reached.</summary>
public sealed class GoalsMilestonesUnlocked : DAOData<int>
{
    public int GoalMilestone_id { get; set; }
}
