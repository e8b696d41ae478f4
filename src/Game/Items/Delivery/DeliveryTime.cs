namespace Clipcaster.Game.Items;

/// <summary>How long a parcel is on its way: food comes quickest, and nothing later than the next morning.</summary>
public static class DeliveryTime
{
    const float Food = 0.02f;
    const float Longest = 0.08f;

    /// <summary>Game days until an order of this item is at the door.</summary>
    public static float Of(Item item) => item.itemType == InventoryItemType.Food ? Food : MathF.Min(Longest, TimeManager.get.TimeUntilNextDayStarts);
}
