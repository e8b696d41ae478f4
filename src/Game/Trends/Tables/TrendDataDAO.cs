using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class TrendDataDAO(DAO db) : DAOTable<TrendData, int>(db, isReadOnly: true)
{
    public TrendData? GetByTrend(TrendName trend) => First(row => row.trend == trend);
}
