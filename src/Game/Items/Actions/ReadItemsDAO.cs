namespace Clipcaster.Game.Items;

public sealed class ReadItemsDAO(DAO db) : DAOTable<ReadItems, int>(db, isReadOnly: false)
{
    public bool IsRead(ItemID item) => First(row => row.itemId == item.LocaleKey) != null;

    public void MarkAsRead(ItemID item)
    {
        if (!IsRead(item))
            Save(new ReadItems { itemId = item.LocaleKey });
    }
}
