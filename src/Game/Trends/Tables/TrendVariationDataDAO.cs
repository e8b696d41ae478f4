using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class TrendVariationDataDAO(DAO db) : DAOTable<TrendVariationData, int>(db, isReadOnly: true);
