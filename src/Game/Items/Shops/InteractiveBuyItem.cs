using Clipcaster.Game.Characters;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Items;

/// <summary>A display spot: one thing stands there, describes itself to whoever comes near, and can be bought.</summary>
public sealed class InteractiveBuyItem : InteractiveContextual
{
    StoreSettings? stock;
    Item? shown;

    [Authored]
    SceneObject itemAnchor = null!;

    /// <summary>The largest size of a thing on show, in metres; larger ones are scaled down.</summary>
    [Authored]
    float largest = 0.5f;

    /// <summary>What is for sale; none while the spot is empty.</summary>
    public Item? Item { get; private set; }

    public override bool CanEnter => Item.Exists() && base.CanEnter;

    /// <summary>Says in place of "Buy" why the player cannot.</summary>
    protected override string Label =>
        Item!.Data.FollowersNeeded is > 0 and var followers ? LocaleManager.getLiteral("_ui_store_needs_followers", LocaleManager.formatNumber(followers))
        : DataManager.get.inventory.IsInWardrobe(Item) ? "_ui_store_owned"
        : base.Label;

    /// <summary>Puts an item of a shop's stock on show; without one the spot is hidden.</summary>
    public void SetItem(ItemID? itemID, StoreSettings? from)
    {
        shown.OrNull()?.Object.Destroy();
        (Item, stock) = (itemID is null ? null : Inventory.LoadItemPrefab(itemID), from);
        Object.SetActive(Item != null);
        shown = Item?.InstantiateForShow(itemAnchor);
        shown?.StandOnParent(largest);
    }

    protected override void OnEnter()
    {
        base.OnEnter();
        if (UIManager.get.popups.ShowPopup(PopupType.UIItemInfo) is not UIItemInfo info)
            return;
        info.SetItem(Item);
        info.SetPrice(CatalogueBehaviour.OfferHere(Item!));
    }

    protected override void OnExit()
    {
        base.OnExit();
        if (UIManager.get.popups.GetPopup(PopupType.UIItemInfo) is UIItemInfo info && info.IsThis(Item))
            UIManager.get.popups.HidePopup(PopupType.UIItemInfo);
    }

    protected override void Execute()
    {
        var (item, belongings) = (Item!, DataManager.get.inventory);
        var space = InventoryDAO.GetSpaceForType(item.itemType);
        int price = DataManager.get.db.ItemDiscounts.CalculateItemDiscount(CatalogueBehaviour.OfferHere(item).Price, item);
        if (belongings.IsInWardrobe(item))
            NotificationManager.get.AddError("_error_store_owned");
        else if (InventoryManager.Report(belongings.CheckPurchase(item, space, 1, price)))
            UIManager.get.popups.Confirm(PurchaseQuestion.Buy(item.id.Locale, PurchaseQuestion.Coins(price)), Buy);

        void Buy()
        {
            if (Item != item || !InventoryManager.Report(belongings.BuyItemFor(item, space, 1, price)))
                return;
            stock?.PurchaseItem(item.id);
            ExitAction();
            SetItem(null, null);
            if (space == InventorySpace.Bag)
                PlayerManager.get.EquipItem(item);
        }
    }
}
