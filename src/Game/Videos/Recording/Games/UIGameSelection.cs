/*
 * Builds pages from the consoles and games on the workbench and fills the screen with one page at
 * a time. WhenStarted prepares the genres and the ordered games, then ShowShelf sorts the stock,
 * makes a tab for each page and opens one; choosing a tab runs UpdateTopNavigationContent again.
 * Focus on a button updates the info panel and the genres, and a click stores the game in the
 * selection data and leaves for the state that suits the channel. Unpack moves stock here from
 * elsewhere and rebuilds the pages.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Videos;

/// <summary>The choice of a game to play on camera: a page for each console, and one for games whose console is missing.</summary>
public sealed class UIGameSelection : UIScreen
{
    /// <param name="Console">None on the page of games that cannot be played.</param>
    sealed record ConsoleData(Inventory? Console, List<Inventory> Games);

    /// <summary>
    /// Made once in WhenStarted and kept from page to page, unlike the buttons.
    /// </summary>
    readonly List<UIGameSelectionGenreDomain> _domainsInstances = [];
    readonly List<UIGameSelectionButton> buttons = [];

    /// <summary>Holds the games, and as its second space the consoles.</summary>
    [Authored]
    UIInventoryData m_inventoryData = null!;

    [Authored]
    UIInventorySelectionData m_selectionData = null!;

    [Authored]
    UICommonTopNavigation consoleTabs = null!;

    [Authored]
    UIGameSelectionSnap pageHead = null!;

    [Authored]
    Sprite m_iconNoConsole = null!;

    [Authored]
    Template m_prefabButton = null!;

    [Authored]
    SceneObject m_anchorButtons = null!;

    [Authored]
    Label emptyText = null!;

    [Authored]
    UIItemInfoPanel m_infoPanel = null!;

    [Authored]
    Template m_genrePrefab = null!;

    [Authored]
    SceneObject m_genreParentTransform = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    /// <summary>
    /// In the same order as the tabs, because a tab's index is used to find its page. ShowShelf
    /// rebuilds both together.
    /// </summary>
    List<ConsoleData> _consoles = [];
    /// <summary>
    /// Item ids, looked up once when the screen starts.
    /// </summary>
    List<string> orderItems = [];

    /// <summary>Games and consoles that are still in the bag or have been put into storage, where nobody can play them.</summary>
    static List<Inventory> Elsewhere =>
        [
            .. new[] { InventorySpace.Bag, InventorySpace.Storage }.SelectMany(space =>
                UIInventoryData.GetInventoryByType(space, InventoryItemType.VideoGame, InventoryItemType.Console)
            ),
        ];

    UIInventoryData Shelf => ScriptableObjectsPool.AddScriptableObjectToPool(m_inventoryData)!;

    /// <summary>Shows the games of a page, the most popular first.</summary>
    public void UpdateTopNavigationContent(int panelIndex)
    {
        // The buttons of the page before must go first, or the games of two pages would mix.
        buttons.ForEach(button => button.Object.Destroy());
        buttons.Clear();
        m_infoPanel.Hide();
        // An index without a page gives null: the head is hidden, no buttons are made and the
        // empty text appears.
        var page = _consoles.ElementAtOrDefault(panelIndex);
        pageHead.Object.SetActive(page != null);
        pageHead.Init(page?.Console?.LoadItem());
        // Taken once, so that all games are ranked by the same time.
        int today = (int)TimeManager.get.Time.Value;
        foreach (var game in (page?.Games ?? []).OrderByDescending(game => game.item!.Data.GetPopularity(today)))
        {
            buttons.Add(m_prefabButton.Instantiate<UIGameSelectionButton>(m_anchorButtons)!);
            // The loop only runs when there is a page, so page is not null here. A null click
            // action also makes the button show its mark for unplayable games.
            buttons[^1].Init(game, OnFocusButton, page!.Console != null ? OnClickButton : null, orderItems.Contains(game.id_item));
        }
        emptyText.Object.SetActive(buttons.Count == 0);
        // The page without a console is only made when it has games, so the general text shows
        // when there are no pages, or when a console's item does not load.
        emptyText.Text = page?.Console?.LoadItem() is { } console
            ? LocaleManager.getLiteral("_ui_gameselection_none_for", console.id.Locale)
            : LocaleManager.getLiteral("_ui_gameselection_empty");
        SetFirstSelected(buttons.FirstOrDefault()?.Object, forceSelection_keyboard: true);
    }

    protected override void WhenStarted()
    {
        foreach (var research in DataManager.get.db.TrendInvestigation.Fill())
        {
            _domainsInstances.Add(m_genrePrefab.Instantiate<UIGameSelectionGenreDomain>(m_genreParentTransform)!);
            _domainsInstances[^1].Show(research);
        }
        // Needed before ShowShelf, whose buttons read it for their mark.
        orderItems = FindOrderItems();
        consoleTabs.selectedToggleChanged += UpdateTopNavigationContent;
        if (Elsewhere.Count > 0)
            m_shortcuts.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "_ui_gameselection_unpack", Unpack);
        m_shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
        ShowShelf();
    }

    void ShowShelf()
    {
        // The second space supplies the consoles, the first the games.
        _consoles = SortByConsole(Shelf.AltStorage ?? [], Shelf.storage ?? []);
        consoleTabs.ResetToggles();
        foreach (var console in _consoles.Select(page => page.Console?.LoadItem()))
            consoleTabs.AddToggle(console?.icon ?? m_iconNoConsole, console?.icon ?? m_iconNoConsole, "");
        consoleTabs.Object.SetActive(_consoles.Count > 0);
        // Of several consoles, one that has a game; else the page that says which games lack theirs.
        int first = Math.Max(0, _consoles.FindIndex(page => page.Games.Count > 0));
        // If no page has a game, FindIndex gives -1 and Max turns it into 0, the first tab. With
        // pages of 0, 2 and 1 games, the tab at index 1 opens.
        consoleTabs.SetSelectedIndex(first, isInit: true);
        UpdateTopNavigationContent(first);
    }

    /// <summary>Brings here what lies elsewhere, as far as there is room.</summary>
    void Unpack()
    {
        // The offer goes even if some things find no room.
        m_shortcuts.HideShortcut(InputManager.inputs.UI.AlternateButton1);
        bool isAllHere = true;
        // Elsewhere builds a new list, so moving rows does not disturb the loop. The &= still
        // calls Move after a failure, so one row without room does not hold back the rest.
        foreach (var row in Elsewhere)
            isAllHere &= DataManager.get.inventory.Move(
                row,
                row.type == InventoryItemType.Console ? InventorySpace.WorkbenchConsole : InventorySpace.WorkbenchGaming,
                isNewPackage: false
            );
        if (!isAllHere)
            NotificationManager.get.AddError("_error_workbench_inventory_full");
        // The shelf must reload before the pages are built, or they would lack what has just
        // moved.
        Shelf.LoadGameData(DataManager.get.db);
        ShowShelf();
    }

    /// <summary>A game stands with each console it needs, or, if one of those is missing, on a last page.</summary>
    static List<ConsoleData> SortByConsole(List<Inventory> consoles, List<Inventory> games)
    {
        // Two consoles of the same kind share one page.
        List<ConsoleData> pages = [.. consoles.DistinctBy(row => row.id_item).Select(console => new ConsoleData(console, []))];
        var unplayable = new ConsoleData(null, []);
        foreach (var game in games.DistinctBy(row => row.id_item))
        {
            // An item without data on its requirements appears on no page.
            if (game.LoadItem()?.Get<ItemRequeriments>() is not { } needs)
                continue;
            // A game that needs consoles A and B stands on both their pages when both are here,
            // but only on the last page when B is missing.
            if (!needs.HasRequiredItems(InventorySpace.WorkbenchConsole))
                unplayable.Games.Add(game);
            else
                pages.FindAll(page => needs.HasItemAsRequired(new ItemID(page.Console!.id_item))).ForEach(page => page.Games.Add(game));
        }
        return unplayable.Games.Count > 0 ? [.. pages, unplayable] : pages;
    }

    /// <summary>The games that open orders ask for.</summary>
    static List<string> FindOrderItems()
    {
        // Orders name trends, not items; a trend that belongs to no item is dropped below.
        var wanted = MissionManager.get.GetOpenedMissions(MissionType.Order).OfType<OrderLogic>().SelectMany(order => order.trendsRequired);
        return [.. wanted.Select(DataManager.get.db.ItemData.GetByTrend).OfType<ItemData>().Select(item => item.id)];
    }

    void OnFocusButton(Inventory game)
    {
        m_infoPanel.SetItem(game.LoadItem());
        _domainsInstances.ForEach(domain => domain.SetSelected(game.item?.Data));
    }

    void OnClickButton(Inventory game)
    {
        // Cleared first, so that this game is the only one selected.
        m_selectionData.ResetSelectedAndEvents();
        m_selectionData.AddSelectedItem(game);
        // For housing the item itself is moved into the home and this method changes no state; for
        // the other channels the choice leads on to a state.
        if (Shelf.channelType == ChannelType.housing)
            DataManager.get.inventory.MoveFurnitureToHomeSpace(game.item!, game.space, -1);
        else
            GameStateManager.get.ChangeGameState(
                Shelf.channelType switch
                {
                    ChannelType.vidora => RecordingStates.Prepare,
                    ChannelType.streemo => StreamingStates.Prepare,
                    _ => FreeRoamStates.Idle,
                }
            );
    }
}
