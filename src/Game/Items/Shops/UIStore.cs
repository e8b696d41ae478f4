/*
 * Lists what a catalogue offers now and sells the chosen entry. WhenStarted runs LoadOffer, which
 * waits for the catalogue in _data and then adds the buttons over several frames, the first of
 * them chosen at once. SelectItem moves the preview, the info panel and the buying shortcut to
 * another entry. OnClickPurchase checks and, if need be, asks; Buy pays, notes the purchase and
 * refreshes the buttons. The items loaded for the buttons stay loaded until WhenDestroyed releases
 * them.
 */
using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>The offer of one catalogue: at a counter, where things go into the bag, or online, where they come as parcels.</summary>
public sealed class UIStore : UIScreen
{
    /// <summary>Each takes a portrait of its item, which a whole list at once would make felt.</summary>
    const int EntriesPerFrame = 4;

    /// <summary>What costs less than this part of the player's money, such as a coffee in later weeks, is bought without a question.</summary>
    const int SmallChange = 50;

    /// <summary>
    /// One loaded item belongs to each button here, so a button left out of this list would keep
    /// its item from being released.
    /// </summary>
    readonly List<UIStoreButton> buttons = [];

    /// <summary>Each kind of delivery is announced once a visit.</summary>
    readonly HashSet<string> noticesSent = [];
    StoreCatalogue catalogue = null!;
    /// <summary>
    /// Null until the first button exists, so a purchase asked for before then does nothing.
    /// </summary>
    UIStoreButton? selected;
    /// <summary>
    /// The frame of the last purchase attempt. A second call in the same frame is dropped, so that
    /// one press cannot ask or pay twice.
    /// </summary>
    long askedInFrame = -1;

    [Authored]
    bool isOnlineStore;

    [Authored]
    UIStoreData _data = null!;

    [Authored]
    SceneObject m_anchor = null!;

    [Authored]
    Template m_storeButton = null!;

    [Authored]
    UIItemInfoPanel m_infoPanel = null!;

    [Authored]
    UIPreviewItem preview = null!;

    [Authored]
    Icon titleIcon = null!;

    [Authored]
    Picture managerIcon = null!;

    [Authored]
    Label title = null!,
        subtitle = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    /// <summary>Whether the whole offer is on the screen.</summary>
    public bool IsInitialized { get; private set; }

    static UIActions Keys => InputManager.inputs.UI;

    public void OnClickPurchase()
    {
        if (IsUnread || askedInFrame == Host.Clock.Frame || UIManager.get.popups.IsAsking || selected is not { IsForSale: true, Item: var item } entry)
            return;
        // Noted before the check below, so that a refusal is not reported twice in one frame
        // either.
        askedInFrame = Host.Clock.Frame;
        // Online purchases go to Ordered whatever they are; at a counter the item's type decides
        // the space.
        var space = isOnlineStore ? InventorySpace.Ordered : InventoryDAO.GetSpaceForType(item.itemType);
        // Read once, so that the check, the question and the payment all use the same amount.
        int price = entry.discountedPrice;
        // Checked before the question, so that the player is not asked about a purchase that would
        // be refused.
        if (!InventoryManager.Report(DataManager.get.inventory.CheckPurchase(item, space, 1, price)))
            return;
        string question = PurchaseQuestion.Buy(item.id.Locale, PurchaseQuestion.Coins(price));
        if (item.itemType == InventoryItemType.VideoGame && item.Requeriments is { AreOwned: false } console)
            question += " " + LocaleManager.getLiteral("_ui_store_no_console", string.Join(' ', console.requiredItems.Select(id => id.Locale)));
        else if (price < DataManager.get.money.GetMoney() / SmallChange)
        {
            // With 1000 coins the limit is 1000 / 50 = 20: a price of 19 is paid at once, one of
            // 20 is asked about. A video game whose console is missing does not get here, however
            // cheap, because the branch above takes it first.
            Buy(entry, space, price);
            TakeFocusBack();
            return;
        }
        // The entry, space and price are captured here, so choosing another entry meanwhile does
        // not change what is bought.
        PurchaseQuestion.Ask(question, () => Buy(entry, space, price), TakeFocusBack);

        // The click on the hint has taken it.
        void TakeFocusBack() => EventSystem.Current.Select(entry.Object);
    }

    /// <summary>
    /// Also reached from the answer to a question, some time after the first check, so the result
    /// of BuyItemFor is tested again before anything is noted.
    /// </summary>
    void Buy(UIStoreButton entry, InventorySpace space, int price)
    {
        var item = entry.Item;
        float delay = isOnlineStore ? DeliveryTime.Of(item) : 0;
        if (!InventoryManager.Report(DataManager.get.inventory.BuyItemFor(item, space, 1, price, delay)))
            return;
        // Only after a successful purchase, since the catalogue works out limited and unique stock
        // from these notes the next time it is opened.
        StoreCatalogue.SetPurchasedItem(item, 1);
        // Another entry of the same item counts the same purchases.
        foreach (var other in buttons.Where(other => other.Item == item))
        {
            // Only a positive count goes down. A negative one means unlimited and must stay so,
            // and 0 must not turn into a negative one.
            if (other.catalogueItem.Stock > 0)
                other.catalogueItem.Stock--;
            other.UpdatePrice();
        }
        if (isOnlineStore)
            Announce(item, delay);
        // The purchase may have taken the last one, in which case this also removes the buying
        // shortcut.
        Describe(entry);
        // A punch still running is completed first, so that quick purchases each start from the
        // preview's resting size.
        Tween.KillAll(preview.Object, complete: true);
        preview.Object.PunchScale(0.25f, new Vector3(0.08f));
    }

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    protected override void WhenStarted()
    {
        m_shortcuts.ShowShortcut(Keys.Cancel, "_ui_shortcuts_back", OnDoCancelAction);
        Run(LoadOffer());
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        // Otherwise LoadOffer would not wait on the next visit, but could begin with the shop of
        // this one.
        _data.Catalogue = null;
        // AddItemInstance loaded one item for each button, so each button gives one back.
        buttons.ForEach(entry => Inventory.ReleaseItemPrefab(entry.Item));
    }

    /// <summary>
    /// Runs as a coroutine: each yield of null lets a frame pass, both while waiting for the
    /// catalogue and between groups of buttons.
    /// </summary>
    IEnumerator<Wait?> LoadOffer()
    {
        while (_data.Catalogue == null)
            yield return null;
        // Kept in a field because Announce needs the manager later.
        catalogue = _data.Catalogue;
        (title.Text, subtitle.Text, titleIcon.Glyph) = (catalogue.title.locale, catalogue.subtitle.locale, catalogue.titleIcon);
        titleIcon.Get<Panel>()!.Colour = catalogue.backgroundColor;
        managerIcon.Object.SetActive(catalogue.manager != ClipcasterID.None);
        if (catalogue.manager != ClipcasterID.None)
            IconsManager.get.GetClipcasterIcon(catalogue.manager, managerIcon);
        var items = DataManager.get.db.ItemData;
        // Sorted by shelf and then by list price, not by the discounted one. The lookups cannot
        // miss, as GetAvailableItems leaves out identifiers without a row in ItemData.
        var offer = catalogue
            .GetAvailableItems(DataManager.get.clipcaster.sex, TimeManager.get.Time)
            .OrderBy(entry => ShelfOf(items.GetByID(entry.Item.ToString())!.type))
            .ThenBy(entry => items.GetByID(entry.Item.ToString())!.price);
        // An offer of 10 entries takes three frames, with 4, 4 and 2 of them.
        foreach (var entries in offer.Chunk(EntriesPerFrame))
        {
            foreach (var entry in entries)
                AddItemInstance(entry);
            yield return null;
        }
        IsInitialized = true;
    }

    /// <summary>Like goes with like, and of clothes one looks at shirts and dresses first.</summary>
    static InventoryItemType ShelfOf(InventoryItemType type) => type is InventoryItemType.Torso or InventoryItemType.Dress ? InventoryItemType.Shoes - 1 : type;

    void AddItemInstance(CatalogueItem entry)
    {
        // An entry whose item cannot be loaded gets no button, and so nothing to release.
        if (Inventory.LoadItemPrefab(entry.Item) is not { } item)
            return;
        var button = m_storeButton.Instantiate<UIStoreButton>(m_anchor)!;
        button.Initialize(item, entry, SelectItem);
        buttons.Add(button);
        // The count is 1 only for the first button, which is chosen so that the panel, the preview
        // and the shortcut have an entry from the start.
        if (buttons.Count > 1)
            return;
        SelectItem(button);
        SetFirstSelected(button.Object, forceSelection_keyboard: true);
    }

    void SelectItem(UIStoreButton entry)
    {
        // Choosing the same entry again must not restart its preview.
        if (entry == selected)
            return;
        selected?.ShowChosen(false);
        selected = entry;
        EventSystem.Current.FirstSelected = entry.Object;
        entry.ShowChosen(true);
        preview.ShowItem(entry.Item);
        Describe(entry);
    }

    void Describe(UIStoreButton entry)
    {
        m_infoPanel.SetItem(entry.Item);
        m_infoPanel.SetCataloguePrice(entry.catalogueItem);
        if (isOnlineStore && !BodyPart.IsBodyPart(entry.Item.itemType))
            m_infoPanel.ShowAsParcel();
        // The shortcut is there only while the entry can be bought; OnClickPurchase still tests
        // IsForSale itself.
        if (entry.IsForSale)
            m_shortcuts.ShowShortcut(Keys.ButtonsSubmit, "_ui_shortcuts_buy", OnClickPurchase);
        else
            m_shortcuts.HideShortcut(Keys.ButtonsSubmit);
    }

    void Announce(Item item, float delay)
    {
        bool isClothing = BodyPart.IsBodyPart(item.itemType);
        string notice = isClothing ? "_shop_notification_online_purchase_dressing" : "_shop_notification_online_purchase_soon";
        // Add answers false for a text already sent, so a visit brings at most two messages, one
        // for clothes and one for the rest.
        if (!noticesSent.Add(notice))
            return;
        // Rounded up, so that the promise is not too early: 0.3 days of 24 hours are 7.2 hours and
        // are announced as 8.
        int hours = (int)MathF.Ceiling(delay * TimeManager.get.HoursPerDay);
        // A message that had to wait must not announce a parcel that has come already.
        NotificationManager.get.AddMessageFor(isClothing ? 1 : delay, catalogue.manager, notice, LocaleManager.formatNumber(hours));
    }
}
