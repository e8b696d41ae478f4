using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class TrendDataDAO(DAO db) : DAOTable<TrendData, int>(db, isReadOnly: true);
