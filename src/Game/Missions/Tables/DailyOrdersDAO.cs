using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class DailyOrdersDAO(DAO db) : DAOTable<DailyOrders, int>(db, isReadOnly: false);
