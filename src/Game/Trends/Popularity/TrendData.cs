using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Trends;

/// <summary>A trend and how its popularity moves.</summary>
public sealed partial class TrendData : DAOData<int>
{
    public TrendName trend { get; init; }
    public bool enabled { get; init; }
    public TrendType type { get; init; }
    public TrendSubType sub_type { get; init; }
    public string literal { get; init; } = "";
    public int multiaction_count { get; init; }
    public TrendVariationType variation_type { get; init; }
    public TrendPopularity random_min_quality { get; init; }
    public TrendPopularity random_max_quality { get; init; }
    public int random_max_duration { get; init; }
    public int random_chance_every { get; init; }

    [Names(typeof(AssetName<TrendPopularityCurve>))]
    public string popularity_curve { get; init; } = "";
    public ClipcasterID character { get; init; }
    public bool capturable { get; init; }
    public ClipcasterID glimmopost_author { get; init; }
    public string glimmopost_message { get; init; } = "";
    public ClipcasterID order_preferred_assigner { get; init; }
    public EMapSpot map_spot { get; init; }
    public TrendName location_trend_1 { get; init; }
    public TrendName location_trend_2 { get; init; }
}
