/*
 * Tells by a fixed list of item types whether an item belongs to a character's look; the answer
 * depends on nothing else.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>The item types that make up a character's look.</summary>
public static class BodyPart
{
    /// <summary>
    /// A type not listed gives false, and so will a new one until it is added here. Body and Head,
    /// which the creation screen also treats as kinds, are not in the list.
    /// </summary>
    public static bool IsBodyPart(InventoryItemType type) =>
        type
            is InventoryItemType.Skin
                or InventoryItemType.Mask
                or InventoryItemType.Hat
                or InventoryItemType.Hair
                or InventoryItemType.Piercing
                or InventoryItemType.FacialFeature
                or InventoryItemType.Beard
                or InventoryItemType.Glasses
                or InventoryItemType.Eyes
                or InventoryItemType.Mouth
                or InventoryItemType.TattooHead
                or InventoryItemType.TattooTorso
                or InventoryItemType.TattooLegs
                or InventoryItemType.Dress
                or InventoryItemType.Torso
                or InventoryItemType.Legs
                or InventoryItemType.Shoes
                or InventoryItemType.Headphones;
}
