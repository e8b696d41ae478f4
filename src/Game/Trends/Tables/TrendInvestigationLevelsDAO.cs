using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class TrendInvestigationLevelsDAO(DAO db) : DAOTable<TrendInvestigationLevels, TrendInvestigationLevel>(db, isReadOnly: true);
