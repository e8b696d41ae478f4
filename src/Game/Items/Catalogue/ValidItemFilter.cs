using Clipcaster.Game.Career;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

/// <summary>One rule of a <see cref="ValidItemsFilter"/>.</summary>
public abstract class ValidItemFilter
{
    /// <summary>Whether it takes in what it matches; otherwise it leaves that out.</summary>
    [Authored]
    public bool valid { get; init; } = true;

    protected static ItemDataDAO Catalogue => DataManager.get.db.ItemData;

    /// <summary>Whether it matches the item. A cooked dish counts as the food that it was made like.</summary>
    public abstract bool IsValid(ItemID itemID);

    /// <summary>Whether it matches this row of the catalogue.</summary>
    public abstract bool Matches(ItemData item);

    /// <summary>All items of the catalogue that the rule matches.</summary>
    public abstract List<ItemData> GetListValid();
}

/// <summary>Matches one item.</summary>
public sealed class ValidItemIDFilter : ValidItemFilter
{
    [Authored]
    public ItemID itemID { get; init; } = new();

    public override bool IsValid(ItemID other) => other.GetPrefID() == itemID.ToString();

    public override bool Matches(ItemData item) => item.id == itemID.ToString();

    public override List<ItemData> GetListValid() => Catalogue.GetByID(itemID.ToString()) is { } item ? [item] : [];
}

/// <summary>Matches items by what they are. Fields that are not set match every item.</summary>
public sealed class ValidItemTypeFilter : ValidItemFilter
{
    [Authored]
    public InventoryItemType type { get; init; }

    [Authored]
    public FurnitureItemType furniture { get; init; }

    [Authored]
    public BrandID brand { get; init; }

    [Authored]
    public TrendName trend { get; init; }

    [Authored]
    public ItemTier tier { get; init; } = ItemTier.Poor | ItemTier.Common | ItemTier.Special | ItemTier.Epic | ItemTier.Legendary;

    /// <summary>Also matches within a longer tag.</summary>
    [Authored]
    public FilterTag filterTag { get; init; } = new();

    /// <summary>An item that is missing from the catalogue matches.</summary>
    public override bool IsValid(ItemID itemID) => Catalogue.GetByID(itemID.GetPrefID()) is not { } item || Matches(item);

    public override List<ItemData> GetListValid() => Catalogue.All(Matches);

    public override bool Matches(ItemData item) =>
        (type == InventoryItemType.None || type == item.type)
        && (furniture == FurnitureItemType.None || furniture == item.sub_type)
        && (brand == BrandID.None || brand == item.brand)
        && (trend == TrendName.None || trend == item.trend_0 || trend == item.trend_1 || trend == item.trend_2)
        && (tier == 0 || tier.HasFlag(item.tier))
        && item.filter_tags.Contains(filterTag.ToString(), StringComparison.Ordinal);
}
