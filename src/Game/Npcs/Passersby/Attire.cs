using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.Npcs;

/// <summary>What one notices of somebody's clothes from afar: the colour above the waist, and a dress.</summary>
readonly record struct Attire(SKColor Colour, string? Dress)
{
    /// <summary>What the player wears. In a place just entered, the body is dressed only after the first passers-by have come.</summary>
    public static Attire? OfPlayer =>
        DataManager
            .get.db.Inventory.GetInventory(InventorySpace.CurrentDressing)
            .Where(row => row.equiped)
            .Select(row => Of(new ItemID(row.id_item), row.skin_variant))
            .FirstOrDefault(top => top != null);

    /// <summary>None if the piece is no top, or a bare one.</summary>
    public static Attire? Of(ItemID piece, int variant)
    {
        if (Inventory.LoadItemData(piece) is not { type: var type and (InventoryItemType.Dress or InventoryItemType.Torso) })
            return null;
        if (Inventory.LoadItemPrefab(piece) is not { } top)
            return null;
        var colour = top.Customizer?.GetColor(variant);
        Inventory.ReleaseItemPrefab(top);
        return colour is { } seen ? new(seen, type == InventoryItemType.Dress ? piece.ToString() : null) : null;
    }

    public bool Resembles(Attire other) => Colour == other.Colour || (Dress != null && Dress == other.Dress);
}
