namespace Clipcaster.Game.Items;

public sealed class ItemUseDataDAO(DAO db) : DAOTable<ItemUseData, string>(db, isReadOnly: false)
{
    /// <summary>The count of an item, which starts with the first question about it.</summary>
    public ItemUseData Get(string itemID)
    {
        if (GetByID(itemID) is { } known)
            return known;
        var row = new ItemUseData { id = itemID };
        Save(row);
        return row;
    }

    public ItemUseData Get(ItemID itemID) => Get(itemID.ToString());
}
