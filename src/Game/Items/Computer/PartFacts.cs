using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Items;

/// <summary>What the content says about a part of the computer. Lives are in days.</summary>
/// <param name="Reliability">The chance that it goes on working when its time has come.</param>
readonly record struct PartFacts(int RenderPoints, int ShortestLife, int LongestLife, float Reliability)
{
    /// <summary>The facts of an item; null if it isn't a part of the computer.</summary>
    public static PartFacts? Of(string itemID)
    {
        if (DataManager.get.db.ItemData.GetByID(itemID) is not { type: RAM or CPU or HDD or GPU or USB or ComputerComponent })
            return null;
        if (Inventory.LoadItemPrefab(itemID) is not { } item)
            return null;
        var part = item.Get<ItemActionComputerComponent>();
        PartFacts? facts = part == null ? null : new(part.RenderPoints, (int)part.LifeTime.X, (int)part.LifeTime.Y, part.Reliability);
        Inventory.ReleaseItemPrefab(item);
        return facts;
    }

    public int DrawLife() => GameHost.Current.Random.Range(ShortestLife, LongestLife);
}
