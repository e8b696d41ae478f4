/*
 * Keeps a row for each completed collection. The collection isn't the row's key, so Unlock asks
 * Has first and adds no duplicate.
 */
namespace Clipcaster.Game.Items;

public sealed class CollectionsInventoryDAO(DAO db) : DAOTable<CollectionsInventory, int>(db, isReadOnly: false)
{
    public bool Has(ItemCollection collection) => First(row => row.collection == collection) != null;

    public void Unlock(ItemCollection collection)
    {
        if (collection != ItemCollection.None && !Has(collection))
            Save(new CollectionsInventory { collection = collection });
    }
}
