namespace Clipcaster.Game.Items;

/// <summary>Makes the shops' screens forget a game when it ends. Their assets are shared by name and outlive it.</summary>
public sealed class StoreCataloguesManager
{
    [Authored]
    UIStoreData shownStore = null!;

    [Authored]
    UIInventorySelectionData itemChoice = null!;

    public void Reset()
    {
        shownStore.Catalogue = null;
        itemChoice.OnSceneChange();
    }
}
