using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class TrendInvestigationDAO(DAO db) : DAOTable<TrendInvestigation, int>(db, isReadOnly: false);
