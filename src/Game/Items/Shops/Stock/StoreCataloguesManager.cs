namespace Clipcaster.Game.Items;

/// <summary>Makes the shops forget a game when it ends. Their assets are shared by name and outlive it.</summary>
public sealed class StoreCataloguesManager
{
    [Authored]
    List<StoreSettings> storeSettings = [];

    [Authored]
    UIStoreData shownStore = null!;

    [Authored]
    UIInventorySelectionData itemChoice = null!;

    public void ResetStoreSettings()
    {
        // The main menu has no tables.
        if (DataManager.get.OrNull()?.db != null)
            storeSettings.ForEach(stock => stock.Reset());
        shownStore.Catalogue = null;
        itemChoice.OnSceneChange();
    }
}
