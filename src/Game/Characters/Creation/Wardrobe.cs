using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>What the player has to wear.</summary>
static class Wardrobe
{
    public static IEnumerable<Inventory> Rows => DataManager.get.inventory.GetInventory(InventorySpace.CurrentDressing);

    public static Inventory? RowOf(ItemID item) => DataManager.get.inventory.GetItemInventory(item, InventorySpace.CurrentDressing);

    public static bool Has(ItemID item) => IsNothing(item) || RowOf(item) != null;

    /// <summary>The items that stand for wearing nothing of a kind.</summary>
    public static bool IsNothing(ItemID item) => item.ToString() is { } id && (id.Contains("none") || id.Contains("nude"));

    /// <summary>Tattoos wait for the story.</summary>
    public static bool IsLocked(Item item) => item.itemType is TattooHead or TattooTorso or TattooLegs && !Gates.Tattoos.IsSet;

    /// <summary>What covers the place of a tattoo; nothing for all else.</summary>
    public static InventoryItemType[] Covering(InventoryItemType type) =>
        type switch
        {
            TattooLegs => [Legs, Dress],
            TattooHead => [Headphones, InventoryItemType.Mask, Glasses, Hat],
            TattooTorso => [Torso, Dress],
            _ => [],
        };

    /// <summary>
    /// Puts something on the player. Where a one-piece comes off for it, they wear with it what they last had on before, and are bare
    /// only where they own nothing.
    /// </summary>
    public static void PutOn(PlayerCustomizer body, ItemID item, int variant)
    {
        List<InventoryItemType> covered = [Torso, Legs, Shoes];
        covered.RemoveAll(IsSeen);
        body.LoadBodyPart(item, variant);
        foreach (var type in covered)
            if (IsSeen(type) && body.GetBodyPart(type)!.ID is var bare && IsNothing(bare) && bare != item && LastWorn(type) is { } row)
                body.LoadBodyPart(new ItemID(row.id_item), row.skin_variant);

        bool IsSeen(InventoryItemType type) => body.GetBodyPart(type) is { IsCovered: false };
    }

    static Inventory? LastWorn(InventoryItemType type) =>
        Rows.Where(row => row.type == type && !IsNothing(new ItemID(row.id_item))).MaxBy(row => row.taken_off);

    /// <summary>What was worn or tried on is no news, neither in the wardrobe nor on the phone.</summary>
    public static void MarkSeen(Inventory row)
    {
        if (!row.isNewCloth)
            return;
        row.isNewCloth = false;
        NotificationManager.get.RemoveOneNotificationOfType(NotificationQueueType.NotificationApp, AppNews.IsFor(ItemStates.Dresser), removedCallback: false);
    }

    /// <summary>Everybody begins with something to change into.</summary>
    public static void AddStartupClothes(ESex sex)
    {
        foreach (var item in DataManager.get.GetStartupDressing(sex))
            if (Inventory.LoadItemData(item) is { type: Torso or Legs or Shoes } && !Has(item))
                DataManager.get.db.Inventory.AddItem(item, 1, InventorySpace.CurrentDressing, addNotification: false, checkClothDuplication: false);
    }
}
