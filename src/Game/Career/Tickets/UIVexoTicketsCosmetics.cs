/*
 * Lists single items and packs as rows of one shelf, and shows a preview of the chosen row with a
 * line on where to buy its contents. Stock makes the rows through Section, which adds a heading to
 * each group of packs. Describe then tells items from packs by the row's type. The scene the
 * player is in decides both the order of the packs and the wording.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Career;

/// <summary>Sells the right to buy special things: singly, and in packs.</summary>
public sealed class UIVexoTicketsCosmetics : UITicketShelf<UIVexoticketsCosmetic>
{
    [Authored]
    SceneObject cosmeticsParent = null!;

    [Authored]
    Template cosmticPrefab = null!,
        cosmticPrefabSet = null!,
        cosmticPrefabTitle = null!;

    /// <summary>The name of the chosen item, and the shop that sells it once it is unlocked.</summary>
    [Authored]
    Label itemName = null!;

    [Authored]
    UIPreviewItem previewItem = null!;

    [Authored]
    UIPreviewItemSet previewItemSet = null!;

    /// <summary>Whether this is a shop's machine, which lists only the packs that shops sell.</summary>
    [Authored]
    bool IsStore;

    static DAO Db => DataManager.get.db;
    static SceneType Here => SceneManager.get.currentScene;

    /// <summary>
    /// Rows are made only as the shelf walks this sequence, so single items come first, then the
    /// packs. A shop's machine lists its own packs before those of other shops and leaves out packs
    /// with no scene; elsewhere only those without one are listed.
    /// </summary>
    protected override IEnumerable<UIVexoticketsCosmetic> Stock() =>
        Db
            .ItemData.All(item => item.unlock == UnlockType.VexoTicketsUnlock)
            .Select(item => cosmticPrefab.Instantiate<UIVexoticketsCosmeticItem>(cosmeticsParent)!.Initialize(item))
            .Concat(
                IsStore
                    ? Section("_ui_vexotickets_sets_section_store", set => set.scene == Here)
                        .Concat(Section("_ui_vexotickets_sets_other_stores", set => set.scene != Here && set.scene != SceneType.None))
                    : Section("_ui_vexotickets_sets_section_others", set => set.scene == SceneType.None)
            );

    protected override void Describe(UIVexoticketsCosmetic offer)
    {
        // A row is either an item or a pack, so one of the two is null and its preview is hidden.
        var (item, set) = ((offer as UIVexoticketsCosmeticItem)?.data, (offer as UIVexoticketsCosmeticSet)?.set);
        previewItem.Object.SetActive(item != null);
        previewItemSet.Object.SetActive(set != null);
        if (item != null)
            previewItem.ShowItem(Inventory.LoadItemPrefab(item.id));
        else
            previewItemSet.ShowSet(set);

        // No catalogue has the drone's skins, only its workshop.
        var shop = item?.type == InventoryItemType.Drone ? SceneType.Shop_Lumen : set?.scene ?? SceneType.None;
        // A pack of this scene gives "_ui_terminal_unlock_to_buy", one of another shop the
        // "other_store" text, and an item that is no drone skin has no shop and gives the "home"
        // text. A null price means unlocked and picks the second of each pair.
        var (before, after) =
            shop == SceneType.None ? ("_ui_terminal_unlock_to_buy_home", "_ui_terminal_already_bought_buy_home")
            : shop == Here ? ("_ui_terminal_unlock_to_buy", "_ui_terminal_already_bought_buy_in_store")
            : ("_ui_terminal_unlock_to_buy_in_other_store", "_ui_terminal_already_bought_buy_in_other_store");
        string where = LocaleManager.getLiteral(offer.Price == null ? after : before, LocaleManager.getLiteral(Db.Scene.GetByID(shop)?.locale_name ?? ""));
        itemName.Text = $"<b>{offer.Contents}</b>\n{where}";
    }

    IEnumerable<UIVexoticketsCosmetic> Section(string title, Func<ItemSets, bool> belongs)
    {
        // A group without packs gets no heading. The heading is made before its packs, so that it
        // precedes them under the shared parent.
        var sets = Db.ItemSets.All(belongs);
        if (sets.Count > 0)
            cosmticPrefabTitle.Instantiate<Label>(cosmeticsParent)!.Text = LocaleManager.getLiteral(title);
        foreach (var set in sets)
            yield return cosmticPrefabSet.Instantiate<UIVexoticketsCosmeticSet>(cosmeticsParent)!.Initialize(set);
    }
}
