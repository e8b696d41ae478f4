using Clipcaster.Game.Items;

namespace Clipcaster.Game.Characters;

/// <summary>The wardrobe: rows of the inventory, worn ones marked.</summary>
public sealed partial class PlayerCustomizer
{
    static InventoryDAO Rows => DataManager.get.db.Inventory;

    /// <summary>Puts on what the player wore when it was last saved.</summary>
    public void LoadDBCustomization(Action? onComplete = null)
    {
        var worn = Rows.GetInventory(InventorySpace.CurrentDressing)
            .Where(row => row.equiped && row.amount > 0)
            .ToLookup(row => Inventory.LoadItemData(new ItemID(row.id_item))?.type ?? row.type);
        var parts = BodyPart
            .CharacterParts.Select(type => worn[type].FirstOrDefault())
            .OfType<Inventory>()
            .Select(row => new BodyPartToLoad(new ItemID(row.id_item), row.skin_variant));
        LoadCustomization(
            [.. parts],
            initEquippedParts: true,
            () =>
            {
                DeleteDisableBodyParts();
                onComplete?.Invoke();
            }
        );
    }

    /// <summary>Drops the pieces that something else hides, but the hair under a hat.</summary>
    public void DeleteDisableBodyParts()
    {
        foreach (var (type, part) in EquippedParts.ToArray())
            if (type != InventoryItemType.Hair && part.GameObj.OrNull() is { ActiveSelf: false } hidden)
            {
                EquippedParts.Remove(type);
                hidden.DestroyNow();
            }
    }

    /// <summary>Marks what is worn now in the wardrobe.</summary>
    /// <param name="deletePreviousClothes">Throws away whatever is not worn.</param>
    public void SaveCurrentCustom(bool deletePreviousClothes)
    {
        DeleteDisableBodyParts();
        var others = Rows.GetInventory(InventorySpace.CurrentDressing).ToList();
        int change = others.Select(row => row.taken_off).DefaultIfEmpty().Max() + 1;
        foreach (var part in EquippedParts.Values)
        {
            string id = part.ID.ToString();
            // If the item is owned twice, prefer the row of this colour variant.
            var row = others.Find(row => row.id_item == id && row.skin_variant == part.Variant) ?? others.Find(row => row.id_item == id);
            if (row == null)
                Add(part.ID, equipped: true, part.Variant);
            else
            {
                (row.equiped, row.skin_variant) = (true, part.Variant);
                Wardrobe.MarkSeen(row);
                others.Remove(row);
            }
        }
        foreach (var row in others)
        {
            if (row.equiped)
                (row.equiped, row.taken_off) = (false, change);
            if (deletePreviousClothes && !nudeCharParts.Exists(nude => nude.ToString() == row.id_item))
                Rows.Delete(row);
        }
        foreach (var nude in nudeCharParts)
            if (Rows.GetSlot(nude, InventorySpace.CurrentDressing) == null)
                Add(nude, equipped: false, -1);
    }

    void Add(ItemID item, bool equipped, int variant)
    {
        if (!Rows.AddItem(item, 1, InventorySpace.CurrentDressing, equipped, variant, addNotification: false, checkClothDuplication: false))
            Log.Error($"The wardrobe has no room for {item}.", this);
    }
}
