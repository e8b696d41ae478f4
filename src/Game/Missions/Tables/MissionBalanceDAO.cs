using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class MissionBalanceDAO(DAO db) : DAOTable<MissionBalance, string>(db, isReadOnly: true);
