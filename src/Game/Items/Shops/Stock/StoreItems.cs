namespace Clipcaster.Game.Items;

/// <summary>An item that a store offers on a day.</summary>
public sealed class StoreItems : DAOData<int>
{
    public string store_name { get; set; } = "";
    public int day { get; set; }
    public string item_id { get; set; } = "";
    public bool bought { get; set; }
}

public sealed class StoreItemsDAO(DAO db) : DAOTable<StoreItems, int>(db, isReadOnly: false);
