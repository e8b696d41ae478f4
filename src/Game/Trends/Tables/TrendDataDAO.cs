namespace Clipcaster.Game.Trends;

public sealed class TrendDataDAO(DAO db) : DAOTable<TrendData, int>(db, isReadOnly: true)
{
    public TrendData? GetByTrend(TrendName trend) => First(row => row.trend == trend);

    /// <summary>The first of these trends that is of one of the sub types.</summary>
    public TrendName? FirstOfSubType(IEnumerable<TrendName>? trends, params TrendSubType[] subTypes) =>
        trends?.Select(GetByTrend).FirstOrDefault(row => row != null && subTypes.Contains(row.sub_type))?.trend;
}
