using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class TrendVariationDAO(DAO db) : DAOTable<TrendVariation, int>(db, isReadOnly: false);
