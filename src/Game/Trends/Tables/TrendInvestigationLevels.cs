using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

/// <summary>Research needed for a level of knowledge of a trend.</summary>
public sealed class TrendInvestigationLevels : DAOData<TrendInvestigationLevel>
{
    public int value { get; init; }
    public int bonus_orders { get; init; }
}
