/*
 * Asks what the player owns, holds or wears, and whether an item is released near a day. Each
 * condition reads the managers or the database anew at every call, and only the release check
 * looks at the context, for its time.
 */
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.World;

public sealed class CustomConditionItem : CustomCondition
{
    [Authored]
    ItemID item = new();

    [Authored]
    List<InventorySpace> spaces = [];

    [Authored]
    bool checkEverySpace;

    public override bool IsValid(object[] context)
    {
        var inventory = DataManager.get.inventory;
        // An empty id fails before any lookup. The list of spaces matters only while
        // checkEverySpace is off, and an empty list then fails.
        return item.ToString() != "" && (checkEverySpace ? inventory.HasItemInAnySpace(item) : spaces.Exists(space => inventory.HasItem(item, space)));
    }
}

/// <summary>Whether the player holds one of some items in their hands.</summary>
public sealed class CustomConditionEquippedItem : CustomCondition
{
    [Authored]
    ValidItemsFilter itemsFilter = new();

    public override bool IsValid(object[] context) => PlayerManager.get.EquippedItem is { } held && itemsFilter.IsValid(held.id);
}

/// <summary>Whether every garment that the player wears has all of the styles. Hats and the like do not count.</summary>
public sealed class CustomConditionDressingStyle : CustomCondition
{
    const string NoDress = "item_dress_none";

    [Authored]
    bool requiredFormal,
        requiredCasual,
        requiredSport,
        requiredUnderwear,
        requiredSwimsuit,
        requiredCosplay;

    public override bool IsValid(object[] context)
    {
        var styles = ClothingStyles.Of(requiredFormal, requiredCasual, requiredSport, requiredUnderwear, requiredSwimsuit, requiredCosplay);
        // Each garment needs all the styles asked for: formal and casual together want both on
        // every piece. With no garment on, or no style asked, it holds.
        return ClothingStyles.Worn().Where(IsGarment).All(garment => styles.TrueForAll(garment.HasTrend));
    }

    /// <summary>
    /// The NoDress entry is left out because it would otherwise have to carry the styles too.
    /// </summary>
    static bool IsGarment(ItemData item) =>
        item is { type: InventoryItemType.Shoes or InventoryItemType.Legs or InventoryItemType.Torso or InventoryItemType.Dress, id: not NoDress };
}

/// <summary>Whether some item of a type is released around the day.</summary>
public sealed class CustomConditionReleaseItemType : CustomCondition
{
    [Authored]
    InventoryItemType itemType;

    [Authored]
    int prevDaysValidToRelease,
        nextDaysValidToRelease;

    public override bool IsValid(object[] context)
    {
        var time = context.OfType<GameDateTime>().FirstOrDefault() ?? TimeManager.get.Time;
        // The floor gives the whole day, such as 12 for a time of 12.6.
        return DataManager.get.db.ItemData.GetReleasedAround(itemType, (int)Math.Floor(time.realTimeValue), prevDaysValidToRelease, nextDaysValidToRelease)
            != null;
    }
}
