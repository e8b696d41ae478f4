using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class GoalsBalanceDAO(DAO db) : DAOTable<GoalsBalance, string>(db, isReadOnly: true);
