using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>Things for the drone, side by side. The one in focus is described beside the drone; choosing it buys it.</summary>
public abstract class UIDronStoreSection : Component
{
    static readonly InventorySpace[] spacesOfRequirements =
    [
        InventorySpace.Bag,
        InventorySpace.Storage,
        InventorySpace.DroneHousing,
        InventorySpace.DroneFeature,
    ];

    readonly List<UIDronBox> _boxes = [];

    [Authored]
    Template _prefabBox = null!;

    [Authored]
    SceneObject _anchorBoxes = null!;

    [Authored]
    UIDronRawImage _rawImage = null!;

    [Authored]
    Label _textTitle = null!,
        _textDetails = null!,
        _textLocked = null!;

    /// <summary>The text of the button that does the same as choosing a box.</summary>
    [Authored]
    Caption action = null!;

    Item selected = null!;

    /// <summary>Whether things are sold here. If not, none has a price or a lock.</summary>
    [Authored]
    protected bool canBuy { get; private set; } = true;

    protected static InventoryManager Belongings => DataManager.get.inventory;
    protected static ItemID? InstalledDrone => Belongings.GetInventorySlotEquiped(InventorySpace.Drones) is { } row ? new ItemID(row.id_item) : null;

    protected abstract InventorySpace Space { get; }
    protected abstract string AlreadyOwnedError { get; }

    /// <summary>The one price that is shown, asked for and charged.</summary>
    public static int PriceOf(Item item) => DataManager.get.db.ItemDiscounts.GetShopPrice(item);

    public void Open(UIScreen screen)
    {
        Object.SetActive(true);
        action.Get<UIButtonBase>()!.onClick.AddListener(() => Choose(selected));
        foreach (var item in GetRows().Select(row => Inventory.LoadItemPrefab(row.id)).OfType<Item>())
        {
            _boxes.Add(_prefabBox.Instantiate<UIDronBox>(_anchorBoxes)!);
            _boxes[^1].Init(item, IconOf(item), () => Select(item), () => Choose(item));
        }
        if ((_boxes.Find(box => box.LoadedAsset.id == InstalledDrone) ?? _boxes.FirstOrDefault()) is not { } first)
            return;
        Select(first.LoadedAsset);
        screen.SetFirstSelected(first.Object, forceSelection_keyboard: true);
    }

    protected abstract IEnumerable<ItemData> GetRows();

    protected abstract Sprite? IconOf(Item item);

    /// <summary>Whether the player has bought the item; where nothing is sold, whether it is in use.</summary>
    protected abstract bool IsOwned(Item item);

    /// <summary>The skin in which the drone turns while this is in focus.</summary>
    protected abstract ItemID? DroneFor(Item item);

    protected abstract void Install(Item item);

    /// <summary>Why it cannot be bought yet; none when it can.</summary>
    protected virtual string? FindLock(Item item)
    {
        if (item.Requeriments is { } needs && !needs.HasRequiredItemsInAnySpace(spacesOfRequirements))
            return needs.requiredItems.Find(id => !spacesOfRequirements.Any(space => Belongings.HasItem(id, space))) is { } missing
                ? LocaleManager.getLiteral("_item_drone_general_condition", missing.Locale)
                : LocaleManager.getLiteral("_ui_dron_store_locked");
        return DataManager.get.vidoraChannel.clipcaster_level < item.RequiredLevel ? LocaleManager.getLiteral("_ui_dron_store_locked") : null;
    }

    protected virtual void Refresh()
    {
        foreach (var box in _boxes)
        {
            var item = box.LoadedAsset;
            box.UpdateStatus(LockOf(item) != null, IsOwned(item), canBuy && CanChoose(item) ? PriceOf(item) : null);
        }
        (_textTitle.Text, _textDetails.Text, _textLocked.Text) = (selected.Data.NameLocale, selected.Data.DetailsLocale, LockOf(selected) ?? "");
        action.Text = canBuy ? "_ui_shortcuts_buy" : "_ui_shortcuts_install";
        action.Object.SetActive(CanChoose(selected));
        if (DroneFor(selected) is { } skin)
            _rawImage.UpdateDrone(skin, selected.droneFeature);
    }

    string? LockOf(Item item) => canBuy && !IsOwned(item) ? FindLock(item) : null;

    bool CanChoose(Item item) => !IsOwned(item) && LockOf(item) == null;

    void Select(Item item)
    {
        selected = item;
        Refresh();
    }

    void Choose(Item item)
    {
        if (canBuy && IsOwned(item))
            NotificationManager.get.AddError(AlreadyOwnedError);
        else if (canBuy && CanChoose(item))
            Offer(item);
        else if (CanChoose(item))
            Install(item);
        Select(item);
    }

    void Offer(Item item)
    {
        int price = PriceOf(item);
        if (!DataManager.get.money.CanSpendMoney(price))
            NotificationManager.get.AddError("_error_not_enough_money");
        else
            UIManager.get.popups.Confirm(PurchaseQuestion.Buy(item.Data.NameLocale, PurchaseQuestion.Coins(price)), OnBuyItem);

        void OnBuyItem()
        {
            if (InventoryManager.Report(Belongings.BuyItemFor(item, Space, 1, price)))
                Install(item);
            Select(item);
        }
    }
}
