namespace Clipcaster.Game.World;

/// <summary>Shows the thing that is held for a video, as long as the player owns it.</summary>
public sealed class PositionAnchorEquippedItems : PositionAnchorItems
{
    public override void OnBroadcast(GameEventData data)
    {
        if (itemsCosmetics.Count > 0 && DataManager.get.inventory.GetItemInventory(new ItemID(itemsCosmetics[0].Name), inventorySpace) == null)
            DestroyItems();
    }
}
