using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.House;

/// <summary>One line of a list of furniture or parts: what it is, and its price or why it has none.</summary>
public sealed class UIHousingDecorationButton : Component, ISelect, IPointerEnter, IPointerExit, IPointerClick
{
    UIHousingList list = null!;

    [Authored]
    Picture _itemIcon = null!;

    [Authored]
    Label _textName = null!,
        _textPrice = null!,
        remark = null!;

    [Authored]
    SceneObject pricePanel = null!,
        m_lockedobject = null!,
        chosen = null!;

    public Item Item { get; private set; } = null!;
    public HomeOffer Offer { get; private set; }

    public void Init(Item item, UIHousingList owner)
    {
        (Item, list) = (item, owner);
        _textName.Text = item.id.Locale;
    }

    /// <summary>Taking a portrait takes a moment, so the list spreads them over frames.</summary>
    public void ShowPortrait() => _itemIcon.Sprite = Item.GetIcon(UIColourChoice.FirstVariantOf(Item));

    public void Show(HomeOffer offer, bool isChosen)
    {
        Offer = offer;
        int price = HomeOffer.PriceOf(Item);
        chosen.SetActive(isChosen);
        pricePanel.SetActive(offer.Kind == OfferKind.ForSale);
        _textPrice.Text = LocaleManager.formatMoney(price);
        _textPrice.Colour = DataManager.get.money.CanSpendMoney(price) ? Theme.Ink : Theme.CoralDeep;
        m_lockedobject.SetActive(offer.Kind == OfferKind.Locked);
        remark.Object.SetActive(offer.Remark != null);
        remark.Text = offer.Remark ?? "";
    }

    public void Selected() => list.Choose(this);

    public void PointerEntered(PointerEvent pointer) => list.Glance(this);

    public void PointerLeft(PointerEvent pointer) => list.Glance(null);

    public void PointerClicked(PointerEvent pointer) => list.Click(this);
}
