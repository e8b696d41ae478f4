using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class GoalsMilestonesDAO(DAO db) : DAOTable<GoalsMilestones, int>(db, isReadOnly: true);
