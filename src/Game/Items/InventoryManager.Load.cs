/*
 * Answers from the inventory table what the player owns, and takes units out of its rows.
 */
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.Items.Tables;

namespace Clipcaster.Game.Items;

public sealed partial class InventoryManager
{
    /// <summary>A part of the computer broke today.</summary>
    public bool computerComponentBrokenFlag;

    public void Init() { }

    /// <summary>Gives a new game its computer.</summary>
    public void CreateDefaultData() { }

    public void CheckInitialHardwareComponents() { }

    public void CheckNonInitialHardwareObsolescence() { }

    public void CheckFurniture() { }

    /// <summary>
    /// An emptied row still counts here, while GetItemInventory wants at least one unit.
    /// </summary>
    public bool HasItemInAnySpace(ItemID? id) => id != null && DataManager.get.db.Inventory.First(row => row.id_item == id.val) != null;

    public Inventory? GetItemInventory(ItemID id, InventorySpace space) =>
        DataManager.get.db.Inventory.First(row => row.id_item == id.val && row.space == space && row.amount >= 1);

    /// <summary>
    /// Of 3 units, taking 2 leaves the row with 1 and returns true; taking all 3 deletes the row
    /// and returns the answer of Delete.
    /// </summary>
    public bool RemoveItem(Inventory inv, int amount)
    {
        inv.amount -= amount;
        return inv.amount > 0 || DataManager.get.db.Inventory.Delete(inv);
    }
}
