using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

/// <summary>How long a change of popularity lasts.</summary>
public sealed class TrendVariationData : DAOData<int>
{
    public TrendPopularityVariation variation { get; init; }
    public float duration { get; init; }
}
