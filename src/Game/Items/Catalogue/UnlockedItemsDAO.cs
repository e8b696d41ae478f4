namespace Clipcaster.Game.Items;

public sealed class UnlockedItemsDAO(DAO db) : DAOTable<UnlockedItems, int>(db, isReadOnly: false)
{
    public UnlockedItems? GetByItem_Id(string itemID) => First(row => row.item_id == itemID);

    public bool IsUnlocked(string itemID) => GetByItem_Id(itemID) != null;

    /// <summary>Puts the item on sale for the rest of the game.</summary>
    public void Unlock(string itemID)
    {
        if (!IsUnlocked(itemID))
            Save(new UnlockedItems { item_id = itemID });
    }
}
