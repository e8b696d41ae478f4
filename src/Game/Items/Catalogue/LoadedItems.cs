namespace Clipcaster.Game.Items;

/// <summary>
/// One hidden copy of every item that somebody reads or shows, with its picture, model and actions. Each load is matched
/// by one release; changing the scene releases what is left.
/// </summary>
public sealed class LoadedItems
{
    readonly Dictionary<string, Entry> byId = [];
    SceneObject? shelf;

    sealed class Entry(Item item)
    {
        public readonly Item Item = item;
        public int Users;
    }

    /// <summary>The item of this id, dishes included; null when the catalogue or the content lacks it.</summary>
    public Item? Load(string id)
    {
        if (string.IsNullOrWhiteSpace(id))
        {
            Log.Error("LoadItemPrefab :: ItemID cannot be null to be loaded");
            return null;
        }
        if (Find(id) is { } known)
            return known;

        string catalogueId = ItemDynamicDataDAO.IsDynamicItem(id) ? ItemDynamicDataDAO.GetPrefID(id) : id;
        if (Inventory.LoadItemData(new ItemID(catalogueId)) is not { } data)
        {
            Log.Error($"No loaded ItemData for \"{id}\"");
            return null;
        }
        if (string.IsNullOrWhiteSpace(data.asset_key))
        {
            Log.Error($"No addressable asset key for {catalogueId}");
            return null;
        }
        if (Make(id, data.asset_key) is not { } item)
            return null;
        item.id = new ItemID(catalogueId);
        if (catalogueId != id)
            DataManager.get.db.ItemDynamicData.SetToDynamicItem(item, id);
        return item;
    }

    public void Release(Item item)
    {
        foreach (var (id, entry) in byId)
        {
            if (entry.Item != item)
                continue;
            if (--entry.Users < 1)
            {
                byId.Remove(id);
                entry.Item.OrNull()?.Object.Destroy();
            }
            return;
        }
    }

    public void ReleaseAll()
    {
        foreach (var entry in byId.Values)
            entry.Item.OrNull()?.Object.Destroy();
        byId.Clear();
    }

    Item? Find(string id)
    {
        if (!byId.TryGetValue(id, out var entry) || !entry.Item.Exists())
            return null;
        entry.Users++;
        return entry.Item;
    }

    Item? Make(string id, string address)
    {
        if (GameHost.Current.Assets.Load<Template>(address) is not { } template)
        {
            Log.Warning(address + " is not valid");
            return null;
        }
        if (!shelf.Exists())
        {
            shelf = new SceneObject("Loaded items");
            shelf.MoveTo(GameHost.Current.Scenes.Persistent);
            shelf.SetActive(false);
        }
        var made = template.Instantiate(shelf);
        if (made.Get<Item>() is not { } item)
        {
            Log.Error($"{template.Key} is no item");
            made.Destroy();
            return null;
        }
        item.Template = template;
        byId[id] = new Entry(item) { Users = 1 };
        return item;
    }
}
