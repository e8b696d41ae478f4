namespace Clipcaster.Game.Items;

/// <summary>The storage of the home, which grows when it is full and shrinks when much of it stands empty.</summary>
public sealed class UIStorage : UIInventory
{
    static InventoryDAO Rows => DataManager.get.db.Inventory;

    public override void MoveItem()
    {
        base.MoveItem();
        Resize();
        Reload();
    }

    protected override void Initialize()
    {
        base.Initialize();
        Resize();
    }

    static void Resize()
    {
        int step = Belongings.increaseStorageRate;
        if (Rows.SpaceIsFull(InventorySpace.Storage))
            Belongings.CheckIncreaseStorageSize();
        else if (Rows.GetEmptySlotsNumber(InventorySpace.Storage, Belongings.GetCurrentstorageSize()) > step)
        {
            // Rows that this screen does not show must stay inside too.
            int lastUsed = Rows.GetInventory(InventorySpace.Storage).LastOrDefault()?.position ?? 0;
            DataManager.get.saveGame.storage_space = Math.Max(Belongings.minStorageSize, (lastUsed / step + 1) * step);
        }
    }
}
