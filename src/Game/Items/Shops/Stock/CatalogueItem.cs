namespace Clipcaster.Game.Items;

/// <summary>One entry of what a catalogue offers.</summary>
/// <param name="price">After the catalogue's own discounts; those of the item and of badges come on top.</param>
public sealed class CatalogueItem(ItemID item, int stock, float price)
{
    public const int Unlimited = -1;

    public ItemID Item { get; } = item;

    /// <summary>Units left, or <see cref="Unlimited"/>.</summary>
    public int Stock { get; set; } = stock;
    public float Price { get; } = price;
}
