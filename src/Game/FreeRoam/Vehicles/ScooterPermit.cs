using Clipcaster.Game.Items;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The paper in the player's wallet that lets them ride a scooter for a year.</summary>
public static class ScooterPermit
{
    public static readonly ItemID Item = new("item_scooter_permit");

    public static void Expire()
    {
        var (clock, inventory) = (TimeManager.get, DataManager.get.inventory);
        int year = clock.DaysPerWeek * clock.WeeksPerSeason * clock.SeasonsPerYear;
        if (inventory.GetItemInventory(Item, InventorySpace.Wallet) is { } owned && clock.Time.Value - owned.purchase_date > year)
            inventory.RemoveAnyItem(Item, InventorySpace.Wallet, 1);
    }
}
