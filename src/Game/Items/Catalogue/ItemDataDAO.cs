using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Items;

public sealed class ItemDataDAO(DAO db) : DAOTable<ItemData, string>(db, isReadOnly: true)
{
    /// <summary>The item that stands for an item trend, or null.</summary>
    public ItemData? GetByTrend(TrendName trend)
    {
        if (db.TrendData.GetByTrend(trend) is not { type: TrendType.Item })
            return null;
        return First(item => item.trend_0 == trend) ?? First(item => item.trend_1 == trend) ?? First(item => item.trend_2 == trend);
    }

    public bool CanGiveIt(string itemID, ClipcasterID clipcaster) => GetByID(itemID)?.CanGiveIt(clipcaster) ?? false;

    public bool CanDeleteIt(string itemID) => GetByID(itemID)?.CanDeleteIt() ?? false;

    /// <summary>Lets brands announce what comes out today and in a week.</summary>
    public IEnumerator<Wait?> CheckReleaseDates()
    {
        yield return Wait.EndOfFrame;
        int today = (int)TimeManager.get.Time.Value;
        int nextWeek = today + TimeManager.get.DaysPerWeek;
        foreach (var item in data.Values)
        {
            if (item.unlock != UnlockType.Calendar || item.tier == 0)
                continue;
            int release = (int)item.ReleaseDate.Value;
            if (release == today || release == nextWeek)
                db.SocivaPostDB.PostPromotion(item, item.brand);
        }
    }

    /// <summary>The first item of a type for which the day lies between so many days before and after its release.</summary>
    public ItemData? GetReleasedAround(InventoryItemType type, int day, int daysBefore, int daysAfter) =>
        First(item => item.type == type && item.ReleaseDate.Value - daysBefore <= day && day <= item.ReleaseDate.Value + daysAfter);
}
