using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Logic;

/// <summary>Tells what the catalogue knows of an item.</summary>
public abstract class ExposeCatalogueNode : OperatorNode
{
    protected abstract ItemData? Row { get; }

    protected virtual ItemID? Identifier => Row is { } row ? new ItemID(row.id) : null;

    protected virtual List<TrendName>? Trends =>
        Row is { } row ? [.. new[] { row.trend_0, row.trend_1, row.trend_2 }.Where(trend => trend != TrendName.None)] : null;

    [Output]
    ItemID? id => Identifier;

    [Output]
    string? itemName => Identifier?.Locale;

    [Output]
    InventoryItemType? type => Row?.type;

    [Output]
    BrandID? brand => Row?.brand;

    [Output]
    int? price => Row?.price;

    [Output]
    UnlockType? unlockType => Row?.unlock;

    [Output]
    List<TrendName>? trends => Trends;

    /// <summary>The first of its trends that is a video game.</summary>
    [Output]
    TrendName? trendGame => Data.db.TrendData.FirstOfSubType(Trends, TrendSubType.VideoGame, TrendSubType.RetroVideoGame);
}

/// <summary>Works on the row that inventory events carry.</summary>
public sealed class ExposeItemDataParamsNode : ExposeCatalogueNode
{
    readonly InPort<ItemData> item = new();

    protected override ItemData? Row => item.Value;
}

/// <summary>Works on an item, such as a gift; if none is linked, on an item's id.</summary>
public sealed class ExposeItemParamsNode : ExposeCatalogueNode
{
    readonly InPort<Item> item = new();
    readonly InPort<ItemID> itemID = new();

    protected override ItemData? Row => item.Value?.Data ?? RowOf(itemID.Value);

    protected override ItemID? Identifier => Row == null ? null : item.Value?.id ?? itemID.Value;

    protected override List<TrendName>? Trends => item.Value?.Trends ?? base.Trends;
}
