using System.Collections.Frozen;
using Clipcaster.Engine.Animation;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>One piece of what a character wears or is made of.</summary>
public sealed class BodyPart(ItemID id, int variant, SceneObject? worn, bool specialCase)
{
    /// <summary>The item types that make up a character's look, in the order in which a saved outfit is put on.</summary>
    public static readonly IReadOnlyList<InventoryItemType> CharacterParts =
    [
        InventoryItemType.Skin,
        InventoryItemType.Body,
        InventoryItemType.Head,
        InventoryItemType.Mask,
        InventoryItemType.Hat,
        InventoryItemType.Hair,
        InventoryItemType.Piercing,
        InventoryItemType.FacialFeature,
        InventoryItemType.Beard,
        InventoryItemType.Glasses,
        InventoryItemType.Eyes,
        InventoryItemType.Mouth,
        InventoryItemType.TattooHead,
        InventoryItemType.TattooTorso,
        InventoryItemType.TattooLegs,
        InventoryItemType.Dress,
        InventoryItemType.Torso,
        InventoryItemType.Legs,
        InventoryItemType.Shoes,
        InventoryItemType.Headphones,
    ];

    /// <summary>What the dummies of shops wear.</summary>
    public static readonly IReadOnlyList<InventoryItemType> MannequinParts =
    [
        InventoryItemType.Mask,
        InventoryItemType.Hat,
        InventoryItemType.Piercing,
        InventoryItemType.Glasses,
        InventoryItemType.Dress,
        InventoryItemType.Torso,
        InventoryItemType.Legs,
        InventoryItemType.Shoes,
        InventoryItemType.Headphones,
    ];

    static readonly FrozenSet<InventoryItemType> known = CharacterParts.ToFrozenSet();

    public ItemID ID { get; } = id;

    /// <summary>The item's colouring; -1 for its own colours.</summary>
    public int Variant { get; set; } = variant;

    /// <summary>What of it hangs on the body; none for skin, eyes and the like.</summary>
    public SceneObject? GameObj { get; } = worn;

    /// <summary>A dress that covers the shoes, or a mask that leaves hair and face free.</summary>
    public bool SpecialCase { get; } = specialCase;

    public SkinnedRenderer? Rend => GameObj.OrNull()?.GetInChildren<SkinnedRenderer>(includeInactive: true);

    /// <summary>Whether something else that is worn hides it.</summary>
    public bool IsCovered => GameObj.OrNull() is { ActiveSelf: false };

    public static bool IsBodyPart(InventoryItemType type) => known.Contains(type);
}

/// <summary>A piece to put on.</summary>
/// <param name="Variant">Its colouring; -1 for its own colours.</param>
/// <param name="RandVariant">Picks a colouring by chance where none is given.</param>
public readonly record struct BodyPartToLoad(ItemID ID, int Variant = -1, bool RandVariant = false);
