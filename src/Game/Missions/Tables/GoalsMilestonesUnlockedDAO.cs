using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class GoalsMilestonesUnlockedDAO(DAO db) : DAOTable<GoalsMilestonesUnlocked, int>(db, isReadOnly: false);
