/*
 * Branches the flow on a shop's stock: whether one item is listed, and how many of the items on
 * offer have appeared in videos. The second test takes its offer from a catalogue or from the
 * store's displays, filters it through CanBeShown and compares the used count with the filtered
 * total.
 */
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Logic;

/// <summary>Whether a shop's catalogue lists an item now.</summary>
public sealed class ItemInCatalogueCondition : ConditionNode
{
    readonly SentencePort found = new(),
        notfound = new();

    readonly InPort<ItemID> itemA = new();

    [Authored]
    StoreCatalogue? catalogue;

    /// <summary>
    /// A null item gives notfound before the catalogue is touched; FindProblem reports a missing
    /// catalogue, hence the unchecked access.
    /// </summary>
    protected override SentencePort Choose() => itemA.Value is { } item && catalogue!.IsItemInCatalogue(item) ? found : notfound;

    protected override string? FindProblem() => Needs(catalogue != null, "its catalogue");
}

/// <summary>How much of what a shop offers now the player has shown in videos. Only things with a trend count, and no clothes.</summary>
public sealed class ItemsUsedInCatalogueCondition : ConditionNode
{
    readonly SentencePort EveryItem = new(),
        atLeastOneItem = new(),
        zeroItems = new();

    readonly InPort<StoreCatalogue> catalogue = new();
    readonly InPort<StoreSettings> storeSettings = new();

    /// <summary>Asks for what is on display, even if there is a catalogue too.</summary>
    [Authored]
    bool useStoreSettings;

    protected override SentencePort Choose()
    {
        var (list, displays, sex) = (catalogue.Value, storeSettings.Value, Data.clipcaster.sex);
        if (list == null && displays == null)
            return zeroItems;
        var offered =
            list != null && !useStoreSettings ? list.GetAvailableItems(sex, Now).ConvertAll(entry => entry.Item) : displays?.GetAvailableItems(Now, sex) ?? [];
        // An empty offer ends here as EveryItem; further down, a used count of 0 would make it
        // zeroItems.
        if (offered.Count == 0)
            return EveryItem;
        // Items without a data row are dropped along with those that CanBeShown refuses.
        var counted = offered.FindAll(item => RowOf(item) is { } row && CanBeShown(row));
        int used = counted.Count(item => Data.db.ItemUseData.Get(item).num_videos > 0);
        // Zero is tested first, so an offer with nothing countable gives zeroItems. Of 3 counted
        // items, 1 or 2 used give atLeastOneItem and 3 give EveryItem.
        return used == 0 ? zeroItems
            : used < counted.Count ? atLeastOneItem
            : EveryItem;
    }

    /// <summary>
    /// One trend that differs from its default is enough, as the three are compared together.
    /// </summary>
    static bool CanBeShown(ItemData item) =>
        (item.trend_0, item.trend_1, item.trend_2) != default
        && item.type
            is not (
                InventoryItemType.Cloth
                or InventoryItemType.Shoes
                or InventoryItemType.Legs
                or InventoryItemType.Torso
                or InventoryItemType.Hat
                or InventoryItemType.Dress
                or InventoryItemType.Mask
                or InventoryItemType.Glasses
                or InventoryItemType.Unique
                or InventoryItemType.Headphones
            );
}
