using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>Describes one item. Its price is what it costs where things are sold, elsewhere what it would bring.</summary>
public sealed class UIItemInfoPanel : Component
{
    const int MostTrends = 4;

    [Authored]
    Label title = null!,
        descriptionTxt = null!,
        bagNumTxt = null!,
        storeTitleTxt = null!,
        priceTxt = null!,
        priceTitleText = null!;

    /// <summary>How many videos a game was in.</summary>
    [Authored]
    Label numUsesTxt = null!;

    [Authored]
    Picture icon = null!;

    /// <summary>Everything about the price.</summary>
    [Authored]
    SceneObject pricePanel = null!;

    /// <summary>What a game needs to be played.</summary>
    [Authored]
    SceneObject extraInfoPanel = null!;

    [Authored]
    Label extraInfoTxt = null!;

    [Authored]
    SceneObject energyInfoPanel = null!,
        healthyIcon = null!,
        notHealthyIcon = null!;

    [Authored]
    Label energyInfoTxt = null!;

    [Authored]
    SceneObject renderInfoPanel = null!;

    [Authored]
    Label renderInfoTxt = null!;

    /// <summary>One sign for each risk that a part breaks.</summary>
    [Authored]
    Dictionary<BreakIcon, SceneObject> breakIcons = [];

    [Authored]
    UICommonTrendingPanel trendsPanel = null!;

    [Authored]
    SKColor normalColor = Theme.Ink,
        alertColor = Theme.CoralDeep;

    public Item? item { get; private set; }

    static DataManager Game => DataManager.get;

    static GameStateBase? State => GameStateManager.get.currentState;

    /// <summary>Items in the world are for sale too, so their panel shows the price to pay.</summary>
    static bool IsShopping => State is GameStateIdleBase or GameStateUIStore;

    static bool IsPreparing =>
        State?.Name is { } name && (name == RecordingStates.ChooseGame || name == RecordingStates.Prepare || name == StreamingStates.Prepare);

    public void SetItem(Item? shown)
    {
        if (!shown.Exists())
        {
            Hide();
            Log.Error("NullReference (item) in UIItemInfoPanel", this);
            return;
        }
        item = shown;
        title.Text = shown.id.Locale;
        // A cookbook tells at the market, too, what to buy.
        var recipes = shown.Get<CookingStyleItem>()?.recipes.Select(recipe => $"\n<b>{recipe.name.locale}:</b> {recipe.IngredientNames}");
        descriptionTxt.Text = shown.id.LocaleDesc + string.Concat(recipes ?? []);
        // Some items have no description.
        descriptionTxt.Object.SetActive(shown.id.LocaleDesc != "");
        icon.Sprite = shown.icon;
        int owned = Game.db.Inventory.GetOwnedAmount(shown.id);
        bool isClothing = InventoryDAO.GetSpaceForType(shown.itemType) == InventorySpace.CurrentDressing;
        bagNumTxt.Text = LocaleManager.getLiteral("_ui_item_amount_owned", LocaleManager.formatNumberShort(owned, 0));
        bagNumTxt.Object.SetActive(owned > 0);
        storeTitleTxt.Text = shown.Data.FollowersNeeded is > 0 and var followers
            ? LocaleManager.getLiteral("_ui_store_needs_followers", LocaleManager.formatNumber(followers))
            : LocaleManager.getLiteral(
                !isClothing ? "_ui_store_units_backpack"
                : shown.Trends.Count > 0 ? "_ui_store_units_dressing_room_style"
                : "_ui_store_units_dressing_room"
            );
        // Only a shop tells where the item would be kept.
        storeTitleTxt.Object.SetActive(IsShopping);
        ShowPrice(shown, owned > 0 && isClothing);
        ShowUses(shown);
        ShowNeeds(shown);
        ShowPart(
            energyInfoPanel,
            shown.Get<ItemActionFood>(),
            food =>
            {
                energyInfoTxt.Text = LocaleManager.formatNumber(food.energyIncrement);
                healthyIcon.SetActive(food.healthy);
                notHealthyIcon.SetActive(!food.healthy);
            }
        );
        ShowPart(renderInfoPanel, shown.Get<ItemActionComputerComponent>(), ShowComputerPart);
        trendsPanel.ClearTrends();
        trendsPanel.AddTrends(shown.Trends, limit: MostTrends);
        Object.SetActive(true);
    }

    public void Hide() => Object.SetActive(false);

    public bool IsItem(Item? other) => item.Exists() && other.Exists() ? item.id.ToString() == other.id.ToString() : !item.Exists() && !other.Exists();

    /// <summary>Shows the price of a catalogue in place of the item's own.</summary>
    public void SetCataloguePrice(CatalogueItem entry) => ShowCost(Game.db.ItemDiscounts.CalculateItemDiscount(entry.Price, item!));

    /// <summary>Says that it would be sent instead of handed over.</summary>
    public void ShowAsParcel()
    {
        if (item!.Data.FollowersNeeded == 0)
            storeTitleTxt.Text = LocaleManager.getLiteral("_ui_store_units_parcel");
    }

    protected override void WhenCreated()
    {
        if (!item.Exists())
            Hide();
    }

    void ShowPrice(Item shown, bool isWorn)
    {
        bool canSell = !IsPreparing && Game.inventory.CanDeleteItem(shown.itemType, shown.id);
        bool visible = shown.price > 0 && !isWorn && (IsShopping || canSell);
        pricePanel.SetActive(visible);
        if (!visible)
            return;
        if (!IsShopping)
        {
            priceTxt.Text = LocaleManager.formatNumber(InventoryManager.GetSellPrice(shown.price));
            priceTitleText.Text = LocaleManager.getLiteral("_ui_inventory_sell_item");
            return;
        }
        ShowCost(Game.db.ItemDiscounts.GetShopPrice(shown));
    }

    void ShowCost(int price)
    {
        priceTxt.Text = LocaleManager.formatNumber(price);
        priceTitleText.Text = LocaleManager.getLiteral("_ui_store_total_price");
        priceTxt.Colour = Game.money.GetMoney() >= price ? normalColor : alertColor;
    }

    void ShowUses(Item shown)
    {
        bool isGame = shown.itemType == InventoryItemType.VideoGame;
        numUsesTxt.Object.SetActive(isGame);
        if (isGame)
            numUsesTxt.Text = LocaleManager.getLiteral(
                "_ui_inventory_videos",
                LocaleManager.formatNumber(Game.db.ItemUseData.GetByID(shown.id.ToString())?.num_videos ?? 0)
            );
    }

    void ShowNeeds(Item shown)
    {
        ShowPart(
            extraInfoPanel,
            shown.itemType == InventoryItemType.VideoGame ? shown.Get<ItemRequeriments>() : null,
            needs =>
            {
                extraInfoTxt.Text = string.Join(' ', needs.requiredItems.Select(id => id.Locale));
                extraInfoTxt.Colour = needs.AreOwned ? normalColor : alertColor;
            }
        );
        if (!IsShopping || shown.itemType != InventoryItemType.Console || WhatIsMissingFor(shown) is not { } news)
            return;
        extraInfoPanel.SetActive(true);
        (extraInfoTxt.Text, extraInfoTxt.Colour) = (news, alertColor);
    }

    /// <summary>When the first game for this console comes, if none is out.</summary>
    static string? WhatIsMissingFor(Item console)
    {
        var now = TimeManager.get.Time;
        var games = Game.db.ItemData.All(game => game.type == InventoryItemType.VideoGame && ItemRequeriments.Of(game.ItemID).Contains(console.id));
        return games.Exists(game => game.IsAvailableInStore(now)) ? null
            : games.Where(game => game.ReleaseDate.Value > now.Value).MinBy(game => game.ReleaseDate.Value) is { } first
            && first.ReleaseDate.Value < now.Value + 7
                ? LocaleManager.getLiteral("_ui_console_first_game", first.ReleaseDate.GetDateString())
            : LocaleManager.getLiteral("_ui_console_no_games");
    }

    void ShowComputerPart(ItemActionComputerComponent part)
    {
        renderInfoTxt.Text = LocaleManager.formatNumber(part.RenderPoints);
        foreach (var (risk, sign) in breakIcons)
            sign.SetActive(risk == part.BreakIcon);
    }

    static void ShowPart<T>(SceneObject panel, T? part, Action<T> fill)
        where T : class
    {
        panel.SetActive(part != null);
        if (part != null)
            fill(part);
    }
}
