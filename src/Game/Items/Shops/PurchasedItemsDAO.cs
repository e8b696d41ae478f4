namespace Clipcaster.Game.Items;

public sealed class PurchasedItemsDAO(DAO db) : DAOTable<PurchasedItems, int>(db, isReadOnly: false)
{
    public void Note(ItemID item, int amount) =>
        Save(
            new PurchasedItems
            {
                item_id = item.ToString(),
                amount = amount,
                purchase_date = TimeManager.get.Time.Value,
            }
        );

    /// <summary>How many of an item were bought on the day of this time. A whole number still counts for the day before.</summary>
    public int GetBoughtOnDay(string itemID, GameDateTime time)
    {
        float day = MathF.Ceiling(time.Value);
        int amount = 0;
        foreach (var row in data.Values)
            if (row.item_id == itemID && MathF.Ceiling(row.purchase_date) == day)
                amount += row.amount;
        return amount;
    }
}
