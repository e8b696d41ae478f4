namespace Clipcaster.Game.Trends;

/// <summary>Research needed for a level of knowledge of a trend.</summary>
public sealed class TrendInvestigationLevels : DAOData<TrendInvestigationLevel>
{
    public int value { get; init; }
    public int bonus_orders { get; init; }
}

public sealed class TrendInvestigationLevelsDAO(DAO db) : DAOTable<TrendInvestigationLevels, TrendInvestigationLevel>(db, isReadOnly: true);
