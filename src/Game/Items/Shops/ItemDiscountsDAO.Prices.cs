using Clipcaster.Game.Career;

namespace Clipcaster.Game.Items;

/// <summary>
/// The price cuts of the moment. Every price shown or paid is computed here. What a badge takes off is in the table Badges. What the
/// shopkeeper's friends save, StoreCatalogue.PricesAndStock.cs has taken off before.
/// </summary>
public sealed class ItemDiscountsDAO(DAO db) : DAOTable<ItemDiscounts, int>(db, isReadOnly: false)
{
    /// <summary>A price that exceeds whole coins by no more than this is not rounded up: the computation was not exact.</summary>
    const float RoundingError = 0.01f;

    /// <param name="discount">In percent.</param>
    /// <param name="expireDate">The last day on which it holds.</param>
    public void CreateSpecificItemDiscount(ItemID itemId, float discount, int expireDate) =>
        Save(
            new ItemDiscounts
            {
                item_id = itemId.LocaleKey,
                discount = discount,
                end_date = expireDate,
            }
        );

    /// <inheritdoc cref="CreateSpecificItemDiscount"/>
    public void CreateItemTypeDiscount(InventoryItemType type, float discount, int expireDate) =>
        Save(
            new ItemDiscounts
            {
                item_type = type,
                discount = discount,
                end_date = expireDate,
            }
        );

    public void DeleteExpiredDiscounts()
    {
        if (Count == 0)
            return;
        int today = (int)MathF.Floor(TimeManager.get.Time.Value);
        if (First(row => row.end_date < today) != null)
            DeleteData(row => row.end_date < today);
    }

    /// <summary>The biggest cut on an item, in percent: on the item itself or on all of its type.</summary>
    public float GetItemDiscount(string itemId, InventoryItemType type)
    {
        DeleteExpiredDiscounts();
        float biggest = 0;
        foreach (var row in data.Values)
            // A cut on one item has no type, and a cut on a type names no item.
            if (row.item_type != InventoryItemType.None ? row.item_type == type : IsFor(row.item_id, itemId))
                biggest = Math.Max(biggest, row.discount);
        return biggest;
    }

    /// <summary>
    /// Shops count in whole coins, and up: cheap ingredients would otherwise cost less than the dish brings.
    /// However the cuts pile up, a thing never costs less than selling it brings.
    /// </summary>
    public int CalculateItemDiscount(float itemPrice, Item item)
    {
        float price = CalculateItemDiscount(itemPrice, item.id.ToString(), item.itemType, item.badgeBonus);
        return Math.Max((int)MathF.Ceiling(price - RoundingError), InventoryManager.GetSellPrice(item.price));
    }

    /// <summary>The price to pay: less the biggest cut, rounded down, then less what the item's badge gives.</summary>
    public float CalculateItemDiscount(float itemPrice, string itemId, InventoryItemType type, BadgeType badgeType)
    {
        // In double precision, since 30 % of 1000 would be 299 otherwise.
        double cut = Math.Floor((double)GetItemDiscount(itemId, type) * itemPrice / 100);
        return (float)(itemPrice - cut) * (1 - db.Badges.GetBadgeDiscount(badgeType));
    }

    /// <summary>What a shop asks for an item now.</summary>
    public int GetShopPrice(Item item) => CalculateItemDiscount(item.price, item);

    // The column holds the key of the item's name: its id after an underscore.
    static bool IsFor(string key, string itemId) => key.Length == itemId.Length + 1 && key.EndsWith(itemId, StringComparison.Ordinal);
}
