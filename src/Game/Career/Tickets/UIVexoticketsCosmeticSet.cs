/*
 * Sells a pack, whose contents are found through the tags of the items and not listed in the pack
 * itself. Initialize must run first, as everything reads the pack.
 */
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Career;

public sealed class UIVexoticketsCosmeticSet : UIVexoticketsCosmetic
{
    public ItemSets set { get; private set; } = null!;

    public override int? Price => DataManager.get.db.ItemSetsUnlocked.GetByID(set.id) != null ? null : set.vexo_tickets_price;

    /// <summary>
    /// Whole tags are compared, so a pack "neon" takes an item tagged "neon,retro" but not one
    /// tagged "neon2".
    /// </summary>
    public override string Contents =>
        string.Join(", ", DataManager.get.db.ItemData.All(item => item.filter_tags.Split(',').Contains(set.id)).Select(item => new ItemID(item.id).Locale));

    public UIVexoticketsCosmetic Initialize(ItemSets pack)
    {
        set = pack;
        (Object.Name, itemName.Text) = (pack.id, LocaleManager.getLiteral(pack.name));
        return this;
    }

    protected override void Unlock() => DataManager.get.inventory.UnlockItemSet(set.id);
}
