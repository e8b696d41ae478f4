using Clipcaster.Game.Characters;

namespace Clipcaster.Game.Items;

/// <summary>What the player holds and wears, and which parts a workbench uses.</summary>
public sealed partial class InventoryManager
{
    /// <summary>Puts away the item that the player holds.</summary>
    public bool unEquip(Item? i)
    {
        if (IsMissing(i, "unEquip( null )"))
            return true;
        return SetEquipped(FindRow(i!, row => row.space == InventorySpace.Bag && row.equiped), false);
    }

    /// <summary>Takes the next item of this kind in hand, in place of the one held.</summary>
    public bool SwithEquip(Item? i)
    {
        if (IsMissing(i, "SwithEquip( null )"))
            return true;
        unEquip(i);
        return SetEquipped(FindRow(i!, row => row.space == InventorySpace.Bag && !row.equiped), true);
    }

    /// <summary>Takes out the workbench part that this one would replace.</summary>
    public bool unEquipWorkbenchPart(Item? i)
    {
        if (IsMissing(i, "unEquipWorkbenchPart( null )"))
            return true;
        string id = i!.id.ToString();
        return SetEquipped(Rows.First(row => row.equiped && row.type == i.itemType && row.parent_id != 0 && row.id_item != id), false);
    }

    /// <summary>Puts a part into the workbench, in place of the one there.</summary>
    public bool SwithEquipWorkbench(Item? i)
    {
        if (IsMissing(i, "SwithEquip( null )"))
            return true;
        unEquipWorkbenchPart(i);
        return SetEquipped(FindRow(i!, _ => true), true);
    }

    /// <summary>Makes this the only equipped row of its space.</summary>
    public void EquipExclusive(Inventory _slot)
    {
        foreach (var row in Rows.All(row => row.space == _slot.space))
            row.equiped = false;
        SetEquipped(_slot, true);
    }

    /// <summary>Puts a garment on; the one worn takes its place.</summary>
    /// <param name="skinVariant">Another colour for it; -1 keeps the one it has.</param>
    public void EquipCloth(Item item, int skinVariant = -1)
    {
        const InventorySpace Wardrobe = InventorySpace.CurrentDressing;
        if (FindRow(item, row => !row.equiped) is not { } chosen)
            return;
        var worn = Rows.First(row => row.space == Wardrobe && row.equiped && row.type == chosen.type);
        var (space, position) = (chosen.space, chosen.position);
        if (worn != null)
        {
            (chosen.space, chosen.position) = (Wardrobe, worn.position);
            (worn.space, worn.position) = (space, position);
            SetEquipped(worn, false);
        }
        else if (space != Wardrobe)
        {
            chosen.position = Rows.GetSpaceFirstEmptySlotPosition(Wardrobe, Rows.GetCurrentStorageSize(Wardrobe));
            chosen.space = Wardrobe;
        }
        if (skinVariant >= 0)
            chosen.skin_variant = skinVariant;
        SetEquipped(chosen, true);
        if (PlayerManager.get.PlayerCustomizer.OrNull() is { } body)
        {
            Characters.Wardrobe.PutOn(body, item.id, chosen.skin_variant);
            // A top takes off a dress, and a hat a mask. Saved at once, or the old garment is back after the next change of place.
            body.SaveCurrentCustom(deletePreviousClothes: false);
        }
        MovedSlot(chosen);
    }

    static bool IsMissing(Item? item, string message)
    {
        if (item.Exists())
            return false;
        Log.Error(message);
        return true;
    }

    static Inventory? FindRow(Item item, Func<Inventory, bool> condition)
    {
        foreach (var row in Rows.GetRows(item.id.ToString()))
            if (condition(row))
                return row;
        return null;
    }

    bool SetEquipped(Inventory? row, bool equipped)
    {
        if (row == null)
            return false;
        row.equiped = equipped;
        Tell(equipped ? equippedItemEvent : unequippedItemEvent, row);
        return true;
    }
}
