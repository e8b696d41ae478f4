/*
 * Shows one catalogue entry and reports to its list when it is selected. Initialize must come
 * first, because the price, the stock and IsForSale all read the item and entry it stores.
 * UpdatePrice then redraws whatever depends on money, stock or ownership, and UIStore calls it
 * again after a purchase.
 */
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>One entry of a shop's list, with what it costs and how many are left.</summary>
public sealed class UIStoreButton : Component, ISelect
{
    Action<UIStoreButton> onSelectItem = null!;

    [Authored]
    Picture m_Image = null!;

    [Authored]
    Label m_nameText = null!,
        m_stockText = null!,
        m_priceText = null!,
        m_ownedText = null!,
        m_discountText = null!;

    [Authored]
    SceneObject m_priceObject = null!,
        m_discountObject = null!,
        m_chosenObject = null!;

    [Authored]
    SKColor m_normalColor = Theme.Ink,
        m_redColor = Theme.CoralDeep;

    public Item Item { get; private set; } = null!;
    /// <summary>
    /// UIStore lowers its Stock after a purchase, and the card shows that only once UpdatePrice has
    /// run.
    /// </summary>
    public CatalogueItem catalogueItem { get; private set; } = null!;

    /// <summary>What is shown and what is paid.</summary>
    public int discountedPrice => DataManager.get.db.ItemDiscounts.CalculateItemDiscount(catalogueItem.Price, Item);

    /// <summary>Clothes are bought once, and the best parts only by channels of some size.</summary>
    public bool IsForSale => catalogueItem.Stock != 0 && !DataManager.get.inventory.IsInWardrobe(Item) && Item.Data.FollowersNeeded == 0;

    public void Initialize(Item item, CatalogueItem entry, Action<UIStoreButton> onSelect)
    {
        (Item, catalogueItem, onSelectItem) = (item, entry, onSelect);
        m_Image.Sprite = item.icon;
        m_nameText.Text = item.id.Locale;
        UpdatePrice();
    }

    /// <summary>Content binds this to changes of the player's money.</summary>
    public void UpdatePrice()
    {
        int price = discountedPrice;
        // Measured against the list price, so it covers the catalogue's discount and that of
        // ItemDiscounts together. The division drops fractions: 85 for an item of 200 gives 100 -
        // 42 = 58. A free item would divide by zero and counts as 0.
        int percentOff = Item.price == 0 ? 0 : 100 - price * 100 / Item.price;
        m_priceObject.SetActive(IsForSale);
        m_priceText.Text = LocaleManager.formatMoney(price);
        m_priceText.Colour = DataManager.get.money.CanSpendMoney(price) ? m_normalColor : m_redColor;
        // A price equal to the list price or above it gives 0 or less, and shows no discount.
        m_discountObject.SetActive(IsForSale && percentOff > 0);
        m_discountText.Text = $"-{percentOff}%";
        m_stockText.Object.SetActive(IsForSale);
        m_stockText.Text = LocaleManager.getLiteral(
            catalogueItem.Stock < 0 ? "_ui_store_unlimited" : "_ui_store_left",
            LocaleManager.formatNumberShort(catalogueItem.Stock, 0)
        );
        // Takes the place of price and stock when the entry is not for sale, and names one reason:
        // missing followers first, then already owned, then sold out.
        m_ownedText.Object.SetActive(!IsForSale);
        m_ownedText.Text = Item.Data.FollowersNeeded is > 0 and var followers
            ? LocaleManager.getLiteral("_ui_store_needs_followers", LocaleManager.formatNumber(followers))
            : LocaleManager.getLiteral(DataManager.get.inventory.IsInWardrobe(Item) ? "_ui_store_owned" : "_ui_store_sold_out");
    }

    public void ShowChosen(bool isChosen) => m_chosenObject.SetActive(isChosen);

    /// <summary>
    /// Ends in UIStore.SelectItem, which ignores the entry that is already chosen.
    /// </summary>
    public void Selected() => onSelectItem(this);
}
