using Clipcaster.Game.Missions;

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

    /// <summary>The price of the next bag, less the player's discount; null when they have the largest.</summary>
    public float? GetNextBagPrice() => GetBagNextLevel()?.costMoney is { } cost ? cost - Db.Badges.GetBadgeDiscount(BadgeType.Geek) * cost : null;
}
