using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

/// <summary>A milestone that has been reached.</summary>
public sealed class GoalsMilestonesUnlocked : DAOData<int>
{
    public int GoalMilestone_id { get; set; }
}
