using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Items;

/// <summary>What a shop may put on display, and which of that is out today. What it may be is in "Items/WhatShopsSell.xml".</summary>
public sealed class StoreSettings : DataAsset
{
    [Authored]
    public ValidItemsFilter validItemsFilter { get; private set; } = new();

    /// <summary>What people talk about most comes first.</summary>
    [Authored]
    bool SyncWithTrends;

    /// <summary>How many of the day's items are sold out before the player comes.</summary>
    [Authored]
    int NumSkipFirst;

    /// <summary>Which of the items last answered are sold, in their order.</summary>
    public bool[] boughtItem { get; private set; } = [];

    static DAO Db => DataManager.get.db;

    /// <summary>The stock of the day that fits the player, in the order of display. The first question of a day draws it.</summary>
    public List<ItemID> GetAvailableItems(GameDateTime time, ESex sex)
    {
        var rows = Rows(time);
        if (rows.Count == 0)
            rows = Draw(time);
        var items = rows.Select(row => Db.ItemData.GetByID(row.item_id)).OfType<ItemData>().Where(item => item.Fits(sex)).ToList();
        if (SyncWithTrends)
            items = [.. ByPopularity(items, (int)time.Value).Skip(NumSkipFirst)];
        // A shop has more than fits on its tables, and some of it only for known channels.
        items = [.. items.OrderBy(item => item.FollowersNeeded > 0)];
        boughtItem = [.. items.Select(item => rows.Exists(row => row.item_id == item.id && row.bought))];
        return items.ConvertAll(item => item.ItemID);
    }

    /// <summary>Notes that the player has bought it here today.</summary>
    public void PurchaseItem(ItemID itemId)
    {
        if (Db.StoreItems.First(row => row.store_name == Name && row.item_id == itemId.ToString()) is not { } stocked)
            return;
        stocked.bought = true;
        Db.PurchasedItems.Note(itemId, 1);
    }

    /// <summary>The game's own rows alone say what is out: this asset outlives the game, and the next one may be on the same day.</summary>
    List<StoreItems> Rows(GameDateTime time) => [.. Db.StoreItems.All(row => row.store_name == Name && row.day == (int)time.Value).OrderBy(row => row.id)];

    List<StoreItems> Draw(GameDateTime time)
    {
        Db.StoreItems.DeleteData(row => row.store_name == Name);
        var items = validItemsFilter.GetListValid(time).Distinct().ToList();
        // By the day's number, since whoever begins the day again is to find the same tables.
        items.Shuffle(new GameRandom((int)time.Value));
        foreach (var item in items)
            Db.StoreItems.Save(
                new StoreItems
                {
                    store_name = Name,
                    day = (int)time.Value,
                    item_id = item.ToString(),
                }
            );
        return Rows(time);
    }

    static List<ItemData> ByPopularity(List<ItemData> items, int day)
    {
        items = [.. items.OrderByDescending(item => item.GetPopularity(day)).ThenBy(item => item.id, StringComparer.Ordinal)];
        if (items is [var first, ..] && first.GetPopularity(day) == 0)
            items.Shuffle(new GameRandom(day));
        return items;
    }
}
