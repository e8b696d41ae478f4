/*
 * Shows the parts that fit one workbench, lets the player try them on in place, and buys or swaps
 * them. ShowUpgrades opens the panel for a placed workbench, and ShowSection fills the list for a
 * tab. Preview and Glance both go through TryOn, which keeps the shown part current for the colour
 * choice to paint. A purchase updates the inventory first and then the mounted part. Close must
 * follow, to remove a tried copy and bring the marker back.
 */
using Clipcaster.Engine.Cameras;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>A tab of the parts of a workbench.</summary>
public sealed class WorkbenchSection
{
    [Authored, Provides]
    public InventoryItemType type;

    [Authored]
    public LocaleKey title = new();
}

/// <summary>The parts of one workbench, tried on where it stands. Nothing that is only tried on outlasts the next choice.</summary>
public sealed class UIHousingWorkbench : Component, IHousingShop
{
    List<WorkbenchSection> shownSections = [];
    Item workbench = null!;
    /// <summary>
    /// Either the mounted part itself or a temporary copy, whichever TryOn showed last.
    /// </summary>
    Item? shown;
    /// <summary>
    /// An index into shownSections, not into the full list of sections.
    /// </summary>
    int shownPage;
    UIHousingHUD hud = null!;
    Action onPurchase = null!;

    /// <summary>The tabs; only those with parts for this workbench are shown.</summary>
    [Authored]
    List<WorkbenchSection> sections = [];

    [Authored]
    UICommonTopNavigation _topNavigation = null!;

    [Authored]
    UIHousingList list = null!;

    [Authored]
    UIColourChoice colours = null!;

    [Authored]
    UICommonHouseInfo houseInfo = null!;

    [Authored]
    VirtualCamera view = null!;

    [Authored]
    Label title = null!;

    [Authored]
    UIHousingStorageData storages = null!;

    static HouseEditor Editor => HouseEditor.Instance!;
    static InventoryManager Belongings => DataManager.get.inventory;

    public void ShowUpgrades(Item placed, UIHousingHUD screen, Action purchased)
    {
        // Compared before the fields are overwritten: the same workbench reopens on its last tab,
        // another one on the first.
        int page = placed == workbench ? shownPage : 0;
        (workbench, hud, onPurchase) = (placed, screen, purchased);
        Object.SetActive(true);
        Editor.Hand.ShowMarker(false, workbench);
        view.SetTargets(workbench.AnchorCosmetic, workbench.AnchorCosmetic);

        // PartsOf reads the workbench field, so this has to come after it is set.
        shownSections = sections.FindAll(section => PartsOf(section).Any());
        _topNavigation.ResetToggles();
        foreach (var icon in shownSections.Select(section => IconsManager.get.GetInventoryItemTypeIcon(section.type)))
            _topNavigation.AddToggle(icon, icon, "");
        _topNavigation.HidePadDirsIfLessTwo();
        _topNavigation.SetSelectedIndex(page, isInit: true);
        ShowSection(page);
        // Reset also points the storage screen's data at this workbench, so Open then shows the
        // right one. It returns false where room cannot grow, and no shortcut appears.
        if (storages.Reset(workbench.furnitureType))
            hud.Shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_housing_more_room", storages.Open);
    }

    public void Close()
    {
        list.Clear();
        hud.Shortcuts.HideShortcut(InputManager.inputs.UI.AlternateButton1);
        Object.SetActive(false);
        // Destroys a copy still being tried on and shows the mounted parts again.
        Editor.ShowWorkbenchElems();
        Editor.Hand.ShowMarker(true, workbench);
    }

    /// <summary>
    /// No row in the home means the part is not owned; a row that is not equipped can be mounted
    /// without paying.
    /// </summary>
    public HomeOffer OfferOf(Item item) =>
        RowOf(item) is not { } row ? HomeOffer.ToBuy(item)
        : row.equiped ? HomeOffer.Of(OfferKind.InUse, "_ui_housing_in_use")
        : HomeOffer.Of(OfferKind.Owned, "_ui_housing_owned");

    /// <summary>A new colour on a part that the player owns is free and stays at once.</summary>
    public void Preview(Item item)
    {
        var row = RowOf(item);
        TryOn(item);
        colours.Show(
            item,
            row?.skin_variant ?? -1,
            variant =>
            {
                // Reads the field when a colour is picked, so it paints whatever part is shown by
                // then. For a part without a row the colour is only seen, not stored.
                shown?.Customizer?.ApplyVariant(variant);
                row?.skin_variant = variant;
            }
        );
    }

    /// <summary>
    /// Shows a part without touching the colour choice: the chosen part wears the colour picked
    /// there, another its stored one, or -1 if it has no row.
    /// </summary>
    public void Glance(Item item, bool isChosen)
    {
        TryOn(item);
        shown?.Customizer?.ApplyVariant(isChosen ? colours.Variant : RowOf(item)?.skin_variant ?? -1);
    }

    public void ActuallyPurchase(Item item, bool mustPay)
    {
        // Paying buys the part for this workbench, otherwise an owned one is switched. If either
        // fails, nothing below runs and the tried part stays.
        if (!(mustPay ? Belongings.PurchaseWorkbenchFurniture(item, workbench.config.id) : Belongings.SwithEquipWorkbench(item)))
            return;
        // The colour picked while trying on is saved to the row, which must exist after a
        // successful purchase or switch.
        RowOf(item)!.skin_variant = colours.Variant;
        Editor.ReplaceWorkbenchPart(item, workbench, colours.Variant);
        SoundManager.get.PlaySound("housing_drop_item");
        // The replacement destroyed the tried copy, so this renews the shown part and hands the
        // colour choice the current row; later colours are then stored.
        Preview(item);
        onPurchase();
    }

    /// <summary>
    /// Paired with WhenDisabled, so the handler is attached once however often the panel reopens.
    /// </summary>
    protected override void WhenEnabled() => _topNavigation.selectedToggleChanged += ShowSection;

    protected override void WhenDisabled() => _topNavigation.selectedToggleChanged -= ShowSection;

    void TryOn(Item part)
    {
        // Clears the previous copy first; the branch for a part in use relies on this to have it
        // visible again.
        Editor.ShowWorkbenchElems();
        shown = RowOf(part) is { equiped: true } ? Editor.GetCurrentWorkbenchPart(part.itemType) : Editor.InstantiatePreviewWBElem(part, workbench);
        houseInfo.ShowItemStats(part);
    }

    static Inventory? RowOf(Item part) => Belongings.GetItemInventory(part.id, InventorySpace.HomeSpace);

    /// <summary>
    /// Lists parts made for this type of workbench, cheapest first. An owned part stays listed even
    /// when the store no longer offers it.
    /// </summary>
    IEnumerable<ItemData> PartsOf(WorkbenchSection section) =>
        DataManager
            .get.db.ItemData.All(part => part.type == section.type && part.sub_type == HomeRows.GetPartType(workbench.furnitureType))
            .Where(part => part.IsAvailableInStore(TimeManager.get.Time) || Belongings.HasItem(part.ItemID, InventorySpace.HomeSpace))
            .OrderBy(part => part.price);

    void ShowSection(int page)
    {
        shownPage = page;
        title.Text = shownSections[page].title.locale;
        list.Fill(hud, this, PartsOf(shownSections[page]), first: offer => offer.Kind == OfferKind.InUse);
    }
}
