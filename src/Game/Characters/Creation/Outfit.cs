using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>All that a character wears, in an order that makes it look the same when put on again.</summary>
sealed class Outfit(IReadOnlyList<BodyPartToLoad> parts)
{
    public IReadOnlyList<BodyPartToLoad> Parts { get; } = parts;

    public static Outfit Of(PlayerCustomizer body)
    {
        // Covered parts are put on first, so that they end up covered again. A covered hat or mask is left out: it would come out on top.
        var worn = body.EquippedParts.Where(part => !part.Value.IsCovered || part.Key is not (InventoryItemType.Hat or InventoryItemType.Mask));
        return new([.. worn.OrderBy(part => !part.Value.IsCovered).Select(part => new BodyPartToLoad(part.Value.ID, part.Value.Variant))]);
    }

    /// <summary>Whether both look the same.</summary>
    public bool Matches(Outfit other) =>
        Parts.Select(part => (part.ID.ToString(), part.Variant)).ToHashSet().SetEquals(other.Parts.Select(part => (part.ID.ToString(), part.Variant)));

    /// <summary>A copy of the outfit with one piece exchanged; without a piece, an equal copy.</summary>
    public Outfit With(BodyPart? part)
    {
        if (part == null)
            return this;
        var type = Inventory.LoadItemData(part.ID)?.type;
        return new([.. Parts.Where(known => Inventory.LoadItemData(known.ID)?.type != type), new BodyPartToLoad(part.ID, part.Variant)]);
    }
}
