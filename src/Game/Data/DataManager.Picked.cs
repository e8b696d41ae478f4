using Clipcaster.Game.Items;

namespace Clipcaster.Game.Data;

public sealed partial class DataManager
{
    readonly PickedItems pickedItems = new();
    readonly Dictionary<string, int> temporaryValues = [];

    /// <summary>The item that a spot of the scene is known to hold.</summary>
    public ItemID? PickedItemGet(string id) => pickedItems.Get(id);

    public void PickedItemSet(string id, ItemID item) => pickedItems.Set(id, item);

    public void ClearPickedItems() => pickedItems.Clear();

    /// <summary>A number that lives until the next new game.</summary>
    public int GetTemporaryValue(string name) => temporaryValues.GetValueOrDefault(name);

    public void SetTemporaryValue(string name, int value) => temporaryValues[name] = value;

    public void ClearTemporaryValue(string name) => temporaryValues.Remove(name);
}
