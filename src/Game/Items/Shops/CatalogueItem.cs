namespace Clipcaster.Game.Items;

/// <summary>One entry of what a catalogue offers.</summary>
/// <param name="price">After the catalogue's own discounts; those of the item and of badges come on top.</param>
public sealed class CatalogueItem(ItemID item, int stock, float price, float discount)
{
    public const int Unlimited = -1;

    public ItemID Item { get; } = item;

    /// <summary>Units left, or <see cref="Unlimited"/>.</summary>
    public int Stock { get; set; } = stock;
    public float Price { get; } = price;

    /// <summary>The share that the catalogue takes off, from 0 to 1.</summary>
    public float Discount { get; } = discount;
}
