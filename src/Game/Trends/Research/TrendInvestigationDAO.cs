namespace Clipcaster.Game.Trends;

public sealed class TrendInvestigationDAO(DAO db) : DAOTable<TrendInvestigation, int>(db, isReadOnly: false)
{
    /// <summary>None for a trend that is no genre.</summary>
    public TrendInvestigation? GetByTrend(TrendName trend) => First(row => row.trend == trend);
}
