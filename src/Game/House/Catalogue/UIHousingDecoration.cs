using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.House;

/// <summary>A tab of the catalogue.</summary>
public sealed class HousingSection
{
    [Authored]
    public FurnitureItemType[] furnitureTypes = [];

    [Authored]
    public LocaleKey title = new();

    [Authored]
    public Sprite toggleIcon = null!;
}

/// <summary>The catalogue of furniture, or of workbenches. What is bought, or taken from those put away, lands in the player's hand.</summary>
public sealed class UIHousingDecoration : UIScreen, IHousingShop
{
    bool listsWorkbenches;

    [Authored]
    List<HousingSection> furnitureSections = [];

    [Authored, Provides]
    StoreCatalogue furnitureStoreCatalogue = null!,
        workbenchStoreCatalogue = null!;

    [Authored]
    UICommonTopNavigation tabs = null!;

    [Authored]
    UIHousingList list = null!;

    [Authored]
    UIPreviewItem preview = null!;

    [Authored]
    UIColourChoice colours = null!;

    [Authored]
    UICommonHouseInfo houseInfo = null!;

    [Authored]
    Label title = null!,
        description = null!;

    [Authored]
    UICommonShortcuts m_shortcutsPanel = null!;

    static InventoryManager Belongings => DataManager.get.inventory;
    InventorySpace PutAway => listsWorkbenches ? InventorySpace.WorkbenchUnused : InventorySpace.FurnitureUnused;

    /// <param name="param">0 for furniture, else workbenches.</param>
    public override void SetStartingParam(int param) => listsWorkbenches = param != 0;

    /// <summary>Workbenches come with their skills and are never for sale here; the list only offers to place them.</summary>
    public HomeOffer OfferOf(Item item) =>
        Belongings.GetInventory(PutAway).Count(row => row.id_item == item.Data.id) is > 0 and var stored
            ? HomeOffer.Of(OfferKind.Owned, "_ui_housing_stored", LocaleManager.formatNumber(stored))
        : !listsWorkbenches ? ToBuy(item)
        : Belongings.HasItem(item.id, InventorySpace.HomeSpace) ? HomeOffer.Of(OfferKind.InUse, "_ui_housing_placed")
        : HomeOffer.Of(OfferKind.Locked, "_ui_housing_needs_skill");

    public void Preview(Item item)
    {
        var shown = preview.ShowItem(item);
        colours.Show(item, Belongings.GetItemInventory(item.id, PutAway)?.skin_variant ?? -1, variant => shown?.Customizer?.ApplyVariant(variant));
        houseInfo.ShowItemStats(item);
        description.Text = item.Data.DetailsLocale;
    }

    public void ActuallyPurchase(Item item, bool mustPay)
    {
        if (mustPay)
            Belongings.PurchaseFurniture(item, colours.Variant);
        else
            Belongings.MoveFurnitureToHomeSpace(item, PutAway, colours.Variant);
    }

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    protected override void WhenStarted()
    {
        m_shortcutsPanel.ShowShortcut(InputManager.inputs.UI.Cancel, "_ui_shortcuts_back", OnDoCancelAction);
        tabs.Object.SetActive(!listsWorkbenches);
        if (listsWorkbenches)
        {
            title.Text = LocaleManager.getLiteral("_ui_housing_workbenches");
            list.Fill(this, this, Goods(workbenchStoreCatalogue), first: offer => offer.CanBeTaken);
            return;
        }
        foreach (var section in furnitureSections)
            tabs.AddToggle(section.toggleIcon, section.toggleIcon, "");
        tabs.selectedToggleChanged += ShowSection;
        int first = Math.Max(0, furnitureSections.FindIndex(IsSought));
        tabs.SetSelectedIndex(first, isInit: true);
        ShowSection(first);
    }

    /// <summary>Whether a mission waits for something of this section.</summary>
    static bool IsSought(HousingSection section) =>
        MissionManager.get.Opened.Any(mission => mission.CurrentStep is { } step && section.furnitureTypes.Contains(step.furniture));

    /// <summary>A wallpaper or floor that the home has already says so, though another room may want it, too.</summary>
    static HomeOffer ToBuy(Item item)
    {
        var offer = HomeOffer.ToBuy(item);
        return
            offer.Remark == null
            && item.furnitureType is FurnitureItemType.Wall or FurnitureItemType.Floor
            && Belongings.HasItem(item.id, InventorySpace.HomeSpace)
            ? offer with
            {
                Remark = LocaleManager.getLiteral("_ui_housing_placed"),
            }
            : offer;
    }

    static IEnumerable<ItemData> Goods(StoreCatalogue catalogue) =>
        StoreCatalogue.LoadItemDatasOfCtalogue(catalogue, TimeManager.get.Time).OrderBy(item => item.price);

    void ShowSection(int page)
    {
        var section = furnitureSections[page];
        title.Text = section.title.locale;
        list.Fill(this, this, Goods(furnitureStoreCatalogue).Where(item => section.furnitureTypes.Contains(item.sub_type)));
    }
}
