using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>The items that a screen has looked at, each loaded once and held until the screen closes.</summary>
sealed class BrowsedItems
{
    readonly List<Item> loaded = [];

    public Item? Get(string id)
    {
        if (loaded.Find(known => known.Exists() && known.id.GetPrefID() == id) is { } known)
            return known;
        var item = Inventory.LoadItemPrefab(id);
        if (item != null)
            loaded.Add(item);
        return item;
    }

    public void Release()
    {
        foreach (var item in loaded.Where(item => item.Exists()))
            Inventory.ReleaseItemPrefab(item);
        loaded.Clear();
    }
}
