using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>An item of the catalogue: what it is, what it costs, when stores have it.</summary>
public sealed partial class ItemData : DAOData<string>
{
    public InventoryItemType type { get; init; }
    public FurnitureItemType sub_type { get; init; }

    [NotNegative]
    public int price { get; init; }

    /// <summary>The body that a garment fits: 1 male, 2 female, 3 both.</summary>
    public int sex { get; init; }
    public ClipcasterLevel required_level { get; init; }
    public TrendName trend_0 { get; init; }
    public TrendName trend_1 { get; init; }
    public TrendName trend_2 { get; init; }
    public ItemTier tier { get; init; }
    public BrandID brand { get; init; }
    public UnlockType unlock { get; init; }

    /// <summary>The release date counts days and years from 0.</summary>
    public int release_day { get; init; }
    public ESeasonOfYear release_season { get; init; }
    public int release_year { get; init; }
    public ETimeFrameStyle timeframe_style { get; init; }

    /// <summary>The availability window counts days and years from 1, weeks from 0.</summary>
    public int start_day { get; init; }
    public ESeasonOfYear start_season { get; init; }
    public int start_year { get; init; }
    public int end_day { get; init; }
    public ESeasonOfYear end_season { get; init; }
    public int end_year { get; init; }

    [Names(typeof(EDayOfWeek))]
    public string days { get; init; } = "";

    [Names(typeof(int))]
    public string weeks { get; init; } = "";
    public ESeasonOfYear seasons { get; init; }

    [Names(typeof(int))]
    public string years { get; init; } = "";

    /// <summary>Who may get it as a gift: a <see cref="ReceiverType"/>, or a list of characters.</summary>
    [Names(typeof(ReceiverType), typeof(ClipcasterID))]
    public string receiver { get; init; } = "";
    public int sorting_order { get; init; }
    public string asset_key { get; init; } = "";
    public bool valid_for_randoms { get; init; }
    public bool available_at_startup { get; init; }

    /// <summary>A tag that names an item set keeps the item out of stores until the set is unlocked.</summary>
    [Names(typeof(FilterTag))]
    public string filter_tags { get; init; } = "";

    [NotNegative]
    public int vexo_tickets_price { get; init; }
    public bool using_specified_hour { get; init; }
    public bool using_specified_day { get; init; }
    public bool using_specified_week { get; init; }
    public bool using_specified_season { get; init; }
    public bool using_specified_year { get; init; }
    public BadgeType badge_type { get; init; }
    public int home_points { get; init; }
    public ItemCollection collection { get; init; }

    /// <summary>Footprint on the house grid.</summary>
    public int width { get; init; }
    public int height { get; init; }
    public bool is_wall_item { get; init; }
    public bool is_decoration { get; init; }
    public string id_item_required { get; init; } = "";
}
