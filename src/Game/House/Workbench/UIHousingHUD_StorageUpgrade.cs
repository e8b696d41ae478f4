/*
 * Sells the storage steps of the workbench that UIHousingStorageData currently holds. WhenStarted
 * aims the camera at that workbench, builds one tab per kind of upgrade and fills the list through
 * ShowUpgrades. The list works with this class as its shop: OfferOf grades each step, and
 * ActuallyPurchase books the item and then raises the configured room.
 */
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>More room in a workbench, sold step by step: only the next one is on offer.</summary>
public sealed class UIHousingHUD_StorageUpgrade : UIScreen, IHousingShop
{
    /// <summary>
    /// The steps of the open tab in sorting order, which OfferOf relies on to know what comes
    /// before an item.
    /// </summary>
    List<ItemData> steps = [];

    [Authored]
    UIHousingStorageData m_data = null!;

    [Authored]
    UICommonTopNavigation UICommonTop = null!;

    [Authored]
    UIHousingList list = null!;

    [Authored]
    Label title = null!,
        description = null!;

    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    VirtualCamera view = null!;

    /// <summary>
    /// A step is for sale once all before it are reached. With steps worth 4, 6 and 8 slots and 4
    /// configured, the first is owned, the second for sale and the third locked.
    /// </summary>
    public HomeOffer OfferOf(Item item) =>
        IsReached(item) ? HomeOffer.Of(OfferKind.InUse, "_ui_housing_owned")
        : steps.TakeWhile(step => step != item.Data).All(step => IsReached(Inventory.LoadItemPrefab(step.id)!)) ? HomeOffer.ToBuy(item)
        : HomeOffer.Of(OfferKind.Locked, "_ui_housing_needs_step");

    public void Preview(Item item) => description.Text = item.Data.DetailsLocale;

    public void ActuallyPurchase(Item item, bool mustPay)
    {
        var belongings = DataManager.get.inventory;
        // The bench's own inventory row must be in the home, as its id ties the purchase to it.
        // Install runs only after the purchase succeeds, and never lowers the configured value.
        if (belongings.GetItemInventory(m_data.storage.itemID, InventorySpace.HomeSpace) is { } bench && belongings.PurchaseWorkbenchFurniture(item, bench.id))
            item.Get<StorageUpgrade>()!.Install();
    }

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    protected override void WhenStarted()
    {
        shortcuts.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", OnDoCancelAction);
        var workbench = HouseEditor.Instance?.Pieces.FirstOrDefault(piece => piece.furnitureType == m_data.storage.workbenchType)?.AnchorCosmetic;
        view.SetTargets(workbench, workbench);
        // Without an editor or a matching piece there is nothing to aim at, so the view stays off.
        view.Object.SetActive(workbench != null);
        foreach (var icon in m_data.storage.types.Select(kind => IconsManager.get.GetInventoryItemTypeIcon(kind.type)))
            UICommonTop.AddToggle(icon, icon, "");
        UICommonTop.SetSelectedIndex(m_data.SelectedType, isInit: true);
        UICommonTop.Object.SetActive(m_data.storage.types.Count > 1);
        // Subscribed after the initial selection, so that setting it cannot fill the list; the
        // call below does so once.
        UICommonTop.selectedToggleChanged += ShowUpgrades;
        ShowUpgrades(m_data.SelectedType);
    }

    /// <summary>
    /// Needs an item that carries a StorageUpgrade.
    /// </summary>
    static bool IsReached(Item step) => step.Get<StorageUpgrade>()!.IsReached;

    void ShowUpgrades(int page)
    {
        var kind = m_data.storage.types[page];
        title.Text = kind.title.locale;
        // Must be set before the list is filled, since OfferOf reads it.
        steps = [.. DataManager.get.db.ItemData.All(item => item.type == kind.type).OrderBy(item => item.sorting_order)];
        list.Fill(this, this, steps, first: offer => offer.Kind != OfferKind.InUse);
    }
}
