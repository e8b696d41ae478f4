using Clipcaster.Game.Items;

namespace Clipcaster.Game.World;

/// <summary>Shows what lies in one of the player's stores, the first things first.</summary>
public sealed class PositionAnchorStoredItems : PositionAnchorItems
{
    public override void OnBroadcast(GameEventData data) => LoadStoredItems();

    public void LoadStoredItems()
    {
        DestroyItems();
        foreach (var row in DataManager.get.inventory.GetInventory(inventorySpace).OrderBy(row => row.position).Take(Places))
            LoadItem(row);
    }

    /// <summary>Lets this thing and the one shown first change places.</summary>
    public void ChangeFirstItem(Item item)
    {
        if (itemsCosmetics.Count == 0 || itemsCosmetics[0].Name == item.id.ToString())
            return;
        var rows = DataManager.get.db.Inventory;
        if (
            rows.GetInventoryByItem(inventorySpace, item.id) is not { } chosen
            || rows.GetInventoryByItem(inventorySpace, new ItemID(itemsCosmetics[0].Name)) is not { } first
        )
            return;
        (chosen.position, first.position) = (first.position, chosen.position);
        LoadStoredItems();
    }

    protected override void WhenStarted()
    {
        base.WhenStarted();
        LoadStoredItems();
    }
}
