namespace Clipcaster.Game.Items;

/// <summary>Shows one item turning.</summary>
public sealed class UIPreviewItem : UIPreviewBase
{
    Item? item;

    /// <summary>Answers the copy that turns, which can be given another colouring; without an item the preview is empty.</summary>
    public Item? ShowItem(Item? template)
    {
        DestroyItem();
        if (!template.Exists())
            return null;
        // Furniture moves its model when it wakes, so it must be awake before it is measured.
        Show(true);
        item = template.InstantiateForShow(Holder);
        bool isCovering = item.furnitureType is FurnitureItemType.Wall or FurnitureItemType.Floor;
        float lean =
            item.itemType == InventoryItemType.Carpet ? 55
            : isCovering ? 40
            : item.isWallItem ? -20
            : 0;
        bool onlyFront =
            isCovering
            || item.isWallItem
            || item.itemType is InventoryItemType.VideoGame or InventoryItemType.Carpet or InventoryItemType.Console or InventoryItemType.Workbench;
        Present(item.Object, item.Object.MeasureShown(), lean, onlyFront);
        return item;
    }

    public void DestroyItem()
    {
        Show(false);
        item.OrNull()?.Object.DestroyNow();
        item = null;
    }
}
