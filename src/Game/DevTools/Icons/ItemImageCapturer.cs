using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.DevTools;

/// <summary>
/// Writes the portraits of items as files, one for each colouring, and ends the game. The game takes its own as it needs them;
/// these are for looking through the catalogue, and for whoever writes about it.
/// </summary>
/// <param name="filter">A part of the ids that are wanted.</param>
public sealed class ItemImageCapturer(string folder, string filter) : QuorelInitializer
{
    const int Size = 256;

    /// <summary>How many files there are so far.</summary>
    public int Written { get; private set; }

    protected override void InitImpl() => Run(CaptureAll());

    IEnumerator<Wait?> CaptureAll()
    {
        try
        {
            while (QuorelController.IsLoading)
                yield return null;
            foreach (var row in DataManager.get.db.ItemData.All(row => row.asset_key != "" && row.id.Contains(filter, StringComparison.OrdinalIgnoreCase)))
            {
                if (Inventory.LoadItemPrefab(row.ItemID) is not { } item)
                    continue;
                for (int variant = -1; variant < (item.Customizer?.ItemVariants.Count ?? 0); variant++)
                    CaptureItem(item, variant);
                Inventory.ReleaseItemPrefab(item);
            }
        }
        finally
        {
            Host.Device.Quit();
        }
    }

    /// <param name="variant">The colouring; -1 for the item's own colours.</param>
    void CaptureItem(Item item, int variant)
    {
        if (ItemPictures.Take(item, variant, Size) is not { } portrait)
            return;
        using var pixels = SKBitmap.FromImage(portrait.Image);
        pixels.Save(Path.Combine(folder, item.itemType.ToString(), variant < 0 ? $"{item.id}.png" : $"{item.id}_{variant}.png"));
        portrait.Destroy();
        Written++;
    }
}
