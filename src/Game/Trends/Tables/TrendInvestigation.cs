namespace Clipcaster.Game.Trends;

/// <summary>How far the player has researched a trend.</summary>
public sealed class TrendInvestigation : DAOData<int>
{
    public TrendName trend { get; set; }
    public TrendInvestigationLevel level { get; set; }
    public int current_value { get; set; }
}

public sealed class TrendInvestigationDAO(DAO db) : DAOTable<TrendInvestigation, int>(db, isReadOnly: false);
