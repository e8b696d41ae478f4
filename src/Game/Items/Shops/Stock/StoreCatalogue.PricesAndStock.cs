using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Npcs;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>
/// The price list of a counter or of an online shop. Stock follows the player's purchases, and discounts last a week. How many
/// there are and how much is taken off, "Items/WhatShopsSell.xml" says.
/// </summary>
public sealed class StoreCatalogue : DataAsset, IChecked
{
    [Authored]
    public LocaleKey title { get; private set; } = new();

    [Authored]
    public LocaleKey subtitle { get; private set; } = new();

    /// <summary>Who stands behind the counter, and writes when an order is on its way.</summary>
    [Authored]
    public ClipcasterID manager { get; private set; }

    [Authored]
    public MaterialIconKind titleIcon { get; private set; } = MaterialIconKind.Store;

    [Authored]
    public SKColor backgroundColor { get; private set; } = Theme.Teal;

    /// <summary>What stands for the shop in the app.</summary>
    [Authored]
    public ItemID productIcon { get; private set; } = new();

    [Authored]
    List<CatalogueItemData> _catalogues = [];

    static DAO Db => DataManager.get.db;

    IEnumerable<FilterData> AllFilters => _catalogues.SelectMany(group => group.Filters);

    /// <summary>The catalogue rows of what it offers to the player at a time.</summary>
    public static List<ItemData> LoadItemDatasOfCtalogue(StoreCatalogue catalogue, GameDateTime gdt) =>
        catalogue.GetAvailableItems(DataManager.get.clipcaster.sex, gdt).ConvertAll(entry => Db.ItemData.GetByID(entry.Item.ToString())!);

    /// <summary>The offer at a time, as a list that is the caller's to keep.</summary>
    public List<CatalogueItem> GetAvailableItems(ESex sex, GameDateTime gdt)
    {
        var weekly = new GameRandom(gdt.WeekOfYear);
        var offer = new List<CatalogueItem>();
        foreach (var group in _catalogues)
        foreach (var filter in group.Filters)
        foreach (var id in filter.Filter.GetListValid(gdt))
        {
            if (Db.ItemData.GetByID(id.ToString()) is not { } item || !item.Fits(sex))
                continue;
            // Both discounts are always drawn, so that making a friend does not shift the draws of other prices.
            int random = weekly.Inclusive((int)filter.RandomDiscount.X, (int)filter.RandomDiscount.Y);
            int relation = weekly.Inclusive((int)filter.RelationDiscount.X, (int)filter.RelationDiscount.Y);
            float share = filter.ShareLeft(random, IsFavoured(group, filter) ? relation : 0);
            offer.Add(new CatalogueItem(id, GetItemStock(filter, id, gdt), share * item.price));
        }
        return offer;
    }

    public bool IsItemInCatalogue(ItemID item) => AllFilters.Any(filter => filter.Filter.GetListValid(TimeManager.get.Time).Contains(item));

    /// <summary>Whether it may offer this item one day.</summary>
    public bool Lists(ItemData item) => AllFilters.Any(filter => filter.Filter.TakesIn(item));

    public static void SetPurchasedItem(Item item, int amount) => Db.PurchasedItems.Note(item.id, amount);

    /// <summary>On its best day, to its best friend with the best badges, nothing may cost less than selling it brings.</summary>
    public string? FindProblem()
    {
        var tables = KnownNames.Current.Tables;
        float resale = tables.GameBalance.ItemSellPercentPrice * 0.01f * Math.Max(1, Best(BadgeType.ReSell));
        var discounting = tables.ItemData.Fill().Select(item => item.badge_type).Where(badge => badge != BadgeType.None).Distinct();
        float cheapest =
            AllFilters.Select(filter => filter.ShareLeft(filter.RandomDiscount.Y, filter.RelationDiscount.Y)).DefaultIfEmpty(1).Min()
            * (1 - discounting.Select(Best).DefaultIfEmpty().Max() * 0.01f);
        return cheapest >= resale
            ? null
            : FormattableString.Invariant(
                $"{Name} may sell at {cheapest * 100:0} % of the price what resells at {resale * 100:0} %. Lower a discount, or ItemSellPercentPrice."
            );

        int Best(BadgeType type) => tables.Badges.All(badge => badge.badge_type == type).Select(badge => badge.value).DefaultIfEmpty().Max();
    }

    static bool IsFavoured(CatalogueItemData group, FilterData filter) =>
        Db.Clipcaster.GetByID(group.StoreManager) is { } keeper && (filter.Relationship == 0 || (filter.Relationship & keeper.relation_level) != 0);

    static int GetItemStock(FilterData filter, ItemID id, GameDateTime time) =>
        filter.Stock switch
        {
            EStoreItemStock.Limited => Math.Max(0, filter.DailyStock - Db.PurchasedItems.GetBoughtOnDay(id.ToString(), time)),
            EStoreItemStock.Unique => Db.PurchasedItems.First(row => row.item_id == id.ToString()) == null ? 1 : 0,
            _ => CatalogueItem.Unlimited,
        };
}
