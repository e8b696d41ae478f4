namespace Clipcaster.Game.Trends;

public sealed class TrendDataDAO(DAO db) : DAOTable<TrendData, int>(db, isReadOnly: true)
{
    public TrendData? GetByTrend(TrendName trend) => First(row => row.trend == trend);
}
