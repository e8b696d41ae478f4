namespace Clipcaster.Game.Items;

public sealed class ItemSetsUnlockedDAO(DAO db) : DAOTable<ItemSetsUnlocked, string>(db, isReadOnly: false)
{
    /// <summary>Unlocks a set for the rest of the game; a key that names none changes nothing.</summary>
    public void Unlock(string setID)
    {
        if (db.ItemSets.GetByID(setID) != null && GetByID(setID) == null)
            Save(new ItemSetsUnlocked { id = setID });
    }
}
