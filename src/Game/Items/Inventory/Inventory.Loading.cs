namespace Clipcaster.Game.Items;

public sealed partial class Inventory
{
    /// <summary>The scene item of this row, while it is loaded.</summary>
    [NotAColumn]
    public Item? item
    {
        get => field.OrNull();
        private set;
    }

    static LoadedItems Loaded => GameHost.Current.Get<LoadedItems>();

    /// <summary>The row's scene item, loaded now if need be; null when that fails.</summary>
    public Item? LoadItem(Action<Item?>? onLoaded = null)
    {
        if (item?.id.ToString() != id_item)
        {
            UnloadItem();
            item = LoadItemPrefab(id_item);
        }
        onLoaded?.Invoke(item);
        return item;
    }

    public void UnloadItem()
    {
        if (item != null)
            Loaded.Release(item);
        item = null;
    }

    /// <summary>Makes this the drone that flies with the player.</summary>
    public void DroneInstall()
    {
        var game = DataManager.get;
        if (space != InventorySpace.Drones)
        {
            position = game.db.Inventory.GetSpaceFirstEmptySlotPosition(InventorySpace.Drones, int.MaxValue);
            space = InventorySpace.Drones;
        }
        game.inventory.EquipExclusive(this);
        game.inventory.MovedSlot(this);
        // On the first day the drone has not been met yet.
        if (TimeManager.get.Time.Value >= 1)
            game.drone.SpawnAndRefreshDrone();
        QuorelController.Instance.OrNull()?.CallLater(0.2f, () => game.inventory.SendUsedItemEvent(item));
    }

    /// <summary>The catalogue row of an item, or of the item that a dish was made from.</summary>
    public static ItemData? LoadItemData(ItemID? itemID)
    {
        if (itemID is not null && DataManager.get.db.ItemData.GetByID(itemID.GetPrefID()) is { } data)
            return data;
        string name = itemID is null ? "parameter-null" : itemID.val ?? "id-null";
        Log.Error($"ItemData '{name}' not found, please update ItemIDs/ItemDatas");
        return null;
    }

    /// <summary>
    /// The scene item of an id, with which prices, pictures and models come; null when there is none. It is shared and
    /// hidden: <see cref="Item.Instantiate"/> puts one into the scene.
    /// </summary>
    public static Item? LoadItemPrefab(string itemID) => Loaded.Load(itemID);

    public static Item? LoadItemPrefab(ItemID itemID) => LoadItemPrefab(itemID.ToString());

    /// <summary>Releases an item that <see cref="LoadItemPrefab(string)"/> has returned.</summary>
    public static void ReleaseItemPrefab(Item item) => Loaded.Release(item);

    public static void UnloadAllLoadedAssets() => Loaded.ReleaseAll();

    /// <summary>The item that an address names: its last part without the ending.</summary>
    public static string? GetIDFromPath(string? path)
    {
        if (string.IsNullOrWhiteSpace(path))
            return null;
        int slash = path.LastIndexOf('/');
        if (slash < 0)
            return path;
        string file = path[(slash + 1)..];
        int dot = file.IndexOf('.');
        return dot < 0 ? file : file[..dot];
    }
}
