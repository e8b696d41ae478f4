using Clipcaster.Game.Career;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>A larger bag. What each size costs stands in "Items/BagAndComputerSlots.xml".</summary>
public sealed partial class InventoryManager
{
    public bool UpgradeBagLevel()
    {
        if (GetNextBagPrice() is not { } price || !Money.SpendMoney(price))
            return false;
        Save.bag_level++;
        return true;
    }

    /// <summary>Refuses something for want of room. The first time, the drone knows where there are larger bags.</summary>
    public void SayBagIsFull(string reason = "_error_inventory_full")
    {
        NotificationManager.get.AddError(reason);
        if (GetNextBagPrice() != null)
            DroneRemarks.Notice(new LocaleKey { key = "_noticed_full_bag" });
    }

    /// <summary>The price of the next bag, less the player's discount; null when they have the largest.</summary>
    public float? GetNextBagPrice() => GetBagNextLevel()?.costMoney is { } cost ? cost - Db.Badges.GetBadgeDiscount(BadgeType.Geek) * cost : null;
}
