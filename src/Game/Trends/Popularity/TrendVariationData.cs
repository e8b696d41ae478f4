namespace Clipcaster.Game.Trends;

/// <summary>How long a change of popularity lasts.</summary>
public sealed class TrendVariationData : DAOData<int>
{
    public TrendPopularityVariation variation { get; init; }
    public float duration { get; init; }
}

public sealed class TrendVariationDataDAO(DAO db) : DAOTable<TrendVariationData, int>(db, isReadOnly: true);
