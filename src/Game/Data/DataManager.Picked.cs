using Clipcaster.Game.Items;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    readonly PickedItems pickedItems = new();

    /// <summary>The item that a spot of the scene is known to hold.</summary>
    public ItemID? PickedItemGet(string id) => pickedItems.Get(id);

    public void PickedItemSet(string id, ItemID item) => pickedItems.Set(id, item);

    /// <summary>Whether the player has picked up some of these today, and knows of none that is left.</summary>
    public bool HasTakenAll(string item) => pickedItems.HasTakenAll(item);

    public void ClearPickedItems() => pickedItems.Clear();
}
