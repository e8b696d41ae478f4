using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

/// <summary>How far the player has researched a trend.</summary>
public sealed class TrendInvestigation : DAOData<int>
{
    public TrendName trend { get; set; }
    public TrendInvestigationLevel level { get; set; }
    public int current_value { get; set; }
}
