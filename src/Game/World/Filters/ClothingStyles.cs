/*
 * Turns style flags into trends and reads what the player is wearing from the database, so that a
 * condition can compare the two through HasTrend.
 */
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.World;

/// <summary>What conditions on the player's clothes share. A style is a trend that a garment carries.</summary>
static class ClothingStyles
{
    public static List<TrendName> Of(bool formal, bool casual, bool sport, bool underwear, bool swimsuit, bool cosplay)
    {
        (bool IsAsked, TrendName Trend)[] styles =
        [
            (formal, TrendName.formal),
            (casual, TrendName.casual),
            (sport, TrendName.sport),
            (underwear, TrendName.underwear),
            (swimsuit, TrendName.swimsuit),
            (cosplay, TrendName.cosplay),
        ];
        // With no flag set the list is empty, and a check that a garment has all styles then
        // passes.
        return [.. styles.Where(style => style.IsAsked).Select(style => style.Trend)];
    }

    public static IEnumerable<ItemData> Worn()
    {
        var db = DataManager.get.db;
        return db
            .Inventory.GetInventory(InventorySpace.CurrentDressing)
            .Where(row => row.equiped)
            .Select(row => db.ItemData.GetByID(row.id_item))
            .OfType<ItemData>();
    }

    public static bool IsNewToday()
    {
        // Time counts in days, so the floor is where the current day began: at 12.6 a purchase at
        // 12.1 is new, one at 11.9 is not.
        float morning = MathF.Floor(TimeManager.get.Time.Value);
        return DataManager
            .get.db.Inventory.GetInventory(InventorySpace.CurrentDressing)
            .Any(row => row is { equiped: true, is_item_bought: true } && row.purchase_date >= morning);
    }

    public static bool HasTrend(this ItemData item, TrendName trend) => item.trend_0 == trend || item.trend_1 == trend || item.trend_2 == trend;
}
