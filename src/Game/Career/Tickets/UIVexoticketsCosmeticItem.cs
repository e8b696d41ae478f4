/*
 * Sells the right to buy one item. Initialize must run before the price or contents are read,
 * since both need the item's data.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Career;

public sealed class UIVexoticketsCosmeticItem : UIVexoticketsCosmetic
{
    public ItemData data { get; private set; } = null!;

    /// <summary>
    /// Null once the item is unlocked, which the shelf takes as nothing left to buy.
    /// </summary>
    public override int? Price => DataManager.get.db.UnlockedItems.IsUnlocked(data.id) ? null : data.vexo_tickets_price;
    public override string Contents => new ItemID(data.id).Locale;

    public UIVexoticketsCosmetic Initialize(ItemData item)
    {
        data = item;
        (Object.Name, itemName.Text) = (item.id, Contents);
        return this;
    }

    protected override void Unlock() => Tickets.UnlockCosmetic(new ItemID(data.id));
}
