using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>Offers one item in <see cref="UICharCreation"/>; in a shop with its price.</summary>
public sealed class UICharCreationItemToggle : Component
{
    Inventory? inv;
    bool isItemLocked;
    bool storeMode;

    [Authored]
    Picture m_itemIcon = null!;

    /// <summary>For what has no picture: wearing nothing, and the bodies.</summary>
    [Authored]
    Icon m_glyph = null!;

    [Authored]
    Toggle m_Toggle = null!;

    [Authored]
    SceneObject m_newItemIcon = null!;

    /// <summary>Covers an item that the player doesn't own yet.</summary>
    [Authored]
    SceneObject? LockedItem;

    /// <summary>The padlock of what cannot be bought yet.</summary>
    [Authored]
    SceneObject? lockedImage;

    [Authored]
    SceneObject? itemPrice;

    [Authored]
    Label? priceText;

    /// <summary>Marks what the player already has.</summary>
    [Authored]
    SceneObject? ownedMark;

    [Authored]
    SKColor buyableColor = Theme.Ink;

    [Authored]
    SKColor notBuyableColor = Theme.CoralDeep;

    public InventoryItemType itemType { get; private set; }
    public Item? item { get; private set; }

    public bool IsItemUnlocked => !isItemLocked;

    /// <summary>Whether the player may keep it on. Wearing nothing of a kind costs nothing.</summary>
    public bool IsItemOwned => !storeMode || inv != null || item is { SortingOrder: < 0 };

    public int Price => item.Exists() ? DataManager.get.db.ItemDiscounts.CalculateItemDiscount(CatalogueBehaviour.OfferHere(item).Price, item) : 0;
    public bool CanBuyItem => DataManager.get.money.CanSpendMoney(Price);

    /// <summary>Shows an empty button until its item has loaded.</summary>
    public void Init(InventoryItemType type)
    {
        (itemType, item, inv) = (type, null, null);
        m_Toggle.Group = Object.GetInParents<ToggleGroup>();
        m_Toggle.Interactable = false;
        foreach (var part in new[] { m_itemIcon.Object, m_glyph.Object, m_newItemIcon, LockedItem, ownedMark })
            part.OrNull()?.SetActive(false);
    }

    /// <param name="row">The player's own piece, if they have one.</param>
    /// <param name="picture">None to show a sign instead.</param>
    /// <param name="isLocked">Whether the shop does not sell it yet.</param>
    public void Init(Item shown, Inventory? row, Sprite? picture, Action<UICharCreationItemToggle> onToggleClicked, bool isLocked = false, bool isSold = false)
    {
        (itemType, item, inv, isItemLocked, storeMode) = (shown.itemType, shown, row, isLocked, isSold);
        m_itemIcon.Sprite = picture;
        m_itemIcon.Object.SetActive(picture != null);
        m_glyph.Object.SetActive(picture == null);
        m_glyph.Glyph =
            itemType != InventoryItemType.Skin ? MaterialIconKind.Cancel
            : shown.Get<ItemActionClothes>() is { sex: ESex.Male } ? MaterialIconKind.HumanMale
            : MaterialIconKind.HumanFemale;
        m_newItemIcon.SetActive(inv is { isNewCloth: true });
        ShowPrice();
        m_Toggle.Interactable = true;
        m_Toggle.OnChanged.RemoveAllListeners();
        m_Toggle.OnChanged.AddListener(isOn =>
        {
            if (!isOn)
                return;
            onToggleClicked(this);
            if (inv != null)
                Wardrobe.MarkSeen(inv);
            m_newItemIcon.SetActive(false);
        });
    }

    /// <summary>Marks it as the present choice.</summary>
    public void Choose() => m_Toggle.SetSilently(true);

    /// <summary>Tells whether the money is enough now.</summary>
    public void UpdatePriceColor()
    {
        if (storeMode && item.Exists() && priceText.Exists())
            priceText.Colour = CanBuyItem ? buyableColor : notBuyableColor;
    }

    protected override void WhenEnabled() => UpdatePriceColor();

    void ShowPrice()
    {
        m_itemIcon.Colour = SKColors.White.WithAlpha((byte)(IsItemOwned ? 255 : 128));
        LockedItem.OrNull()?.SetActive(!IsItemOwned);
        ownedMark.OrNull()?.SetActive(inv != null);
        lockedImage.OrNull()?.SetActive(isItemLocked);
        itemPrice.OrNull()?.SetActive(!isItemLocked);
        if (priceText.Exists())
            priceText.Text = LocaleManager.formatNumber(Price);
        UpdatePriceColor();
    }
}
