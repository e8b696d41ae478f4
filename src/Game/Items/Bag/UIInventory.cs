using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Input;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Items;

/// <summary>The bag, alone or beside up to two other spaces: to look through it, to move things, or to choose one.</summary>
public class UIInventory : UIInventoryBase
{
    const float MenuGap = 6;

    [Authored]
    protected UIStorageSpace m_mainStorage = null!;

    [Authored]
    UIStorageSpace m_alternateStorage = null!;

    [Authored]
    InventoryItemActions invItemActions = null!;

    [Authored]
    UICommonContextualMenu contextualMenu = null!;

    /// <summary>Lies between the grids and the open menu, and takes the click beside it.</summary>
    [Authored]
    UIButtonBase menuGround = null!;

    /// <summary>The notice that there is nothing to choose.</summary>
    [Authored]
    SceneObject? nothingToChoose;

    [Authored]
    UIHousingStorageData? storageUpgrades;

    [Authored]
    public UIInventorySelectionData Seldata { get; private set; } = null!;

    bool OptionsOpen => menuGround.Object.ActiveSelf;

    protected override IEnumerable<UIStorageSpace> Grids => new[] { m_bagStorage, m_mainStorage, m_alternateStorage }.Where(grid => grid.Object.ActiveSelf);

    /// <summary>What a mission sends the player to somebody with goes first.</summary>
    protected override int FirstSlot
    {
        get
        {
            var awaited = MissionManager.get.Opened.Select(mission => mission.CurrentItem).OfType<ItemID>().ToHashSet();
            int found = Grids.SelectMany(grid => grid.Slots).ToList().FindIndex(slot => slot.Item is { } item && awaited.Contains(item.id));
            return found < 0 ? base.FirstSlot : found;
        }
    }

    public UIInventoryItem? GetSelectedItem() => FocusItem;

    public override void OnItemEnter(UIInventoryItem slot)
    {
        if (!OptionsOpen)
            base.OnItemEnter(slot);
    }

    public override void OnBroadcast(GameEventData change)
    {
        base.OnBroadcast(change);
        CloseOptions();
    }

    public bool CanMoveItem() => FocusItem?.Row is { } row && DestinationOf(row) != null;

    /// <summary>Moves one unit out of the bag, or into it.</summary>
    public virtual void MoveItem()
    {
        if (FocusItem?.Row is { } row && DestinationOf(row) is { } space)
            Belongings.MoveOrRefuse(row, space);
    }

    /// <summary>Sorts all that is shown; with a gamepad, the grid in focus.</summary>
    public void SortFocusSpace()
    {
        var grids = Grids.Where(grid => !InputManager.get.ControllerActive || grid.Slots.Contains(FocusItem)).ToList();
        foreach (var grid in grids)
            Belongings.Sort(
                grid == m_bagStorage ? InventorySpace.Bag
                : grid == m_mainStorage ? data.space
                : data.AltSpace
            );
        SelectFirstInteractable(grids.Concat(Grids));
    }

    public void OpenOptions()
    {
        if (FocusItem is not { Item: { } item } slot)
            return;
        menuGround.Object.SetActive(true);
        HideShortcutSelect();
        shortcuts.HideShortcut(Keys.AlternateButton1);
        invItemActions.inv = slot.Row;
        contextualMenu.OpenMenu(this, ActionsOf(slot), invItemActions, CloseOptions);
        PlaceMenuBeside(slot);
        if (EventSystem.Current.ShowFocus)
            SetFirstSelected(contextualMenu.Object.GetInChildren<UIButtonBase>()?.Object, forceSelection_keyboard: true);
    }

    public void CloseOptions()
    {
        // An entry may have left this screen, or asks a question first.
        if (!this.Exists() || !OptionsOpen || UIManager.get.popups.IsAsking)
            return;
        menuGround.Object.SetActive(false);
        contextualMenu.CloseMenu();
        SetFirstSelected(FocusItem?.Object, forceSelection_keyboard: true);
        ShowFocus();
    }

    /// <summary>Hands the item in focus over to what the screen was opened for.</summary>
    public void SelectItemForRecording()
    {
        if (FocusItem is not { Item: not null, Row: { } row })
            return;
        Seldata.ResetSelectedAndEvents();
        if (data.channelType == ChannelType.housing)
        {
            PlaceItem();
            return;
        }
        Seldata.AddSelectedItem(row);
        GameStateManager.get.ChangeGameState(
            data.channelType switch
            {
                ChannelType.streemo => Videos.StreamingStates.Prepare,
                ChannelType.vidora => RecordingStates.Prepare,
                _ => FreeRoamStates.Idle,
            }
        );
    }

    /// <summary>Takes the item in focus into the home, to be put down there.</summary>
    public void PlaceItem()
    {
        if (FocusItem is not { Item: { } item, Row: { } row })
            return;
        // The prefab rather than the loaded item, which is destroyed when the move deletes its row.
        var piece = Inventory.LoadItemPrefab(item.id)!;
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        Belongings.MoveFurnitureToHomeSpace(piece, row.space, row.skin_variant);
    }

    public void SelectIngredients() => GameStateManager.get.ChangeGameState(ItemStates.Cooking);

    protected override void Initialize()
    {
        InventoryItemType[] inBag = [.. data.availableItemType, .. data.AltSpaceAvailable ? data.AltAvailableItemType : [], .. data.selectableItemTypes];
        if (data.ShowBagInv)
            m_bagStorage.Setup(this, InventorySpace.Bag, slot => IsAvailable(slot, inBag));
        if (data.storage != null)
            m_mainStorage.Setup(this, data.space, slot => IsAvailable(slot, data.availableItemType));
        if (data.AltStorage != null)
            m_alternateStorage.Setup(this, data.AltSpace, slot => IsAvailable(slot, data.AltAvailableItemType));
        menuGround.onClick.AddListener(CloseOptions);
        shortcuts.ShowShortcut(Keys.Sort, "_ui_shortcuts_sort", SortFocusSpace);
        // The shelves of the kitchen are stocked and cooked from on the same screen.
        if (data.space == InventorySpace.WorkbenchCooking)
            shortcuts.ShowShortcut(Keys.AlternateButton2, "_ui_shortcuts_start_cooking", SelectIngredients);
    }

    protected override void FillGrids()
    {
        if (data.ShowBagInv)
            m_bagStorage.Show(data.inventory, data.numSlots);
        if (data.storage != null)
            Fill(m_mainStorage, data.storage, data.numSlotsStorage);
        if (data.AltStorage != null)
            Fill(m_alternateStorage, data.AltStorage, data.AltNumSlotsStorage);
        nothingToChoose?.SetActive(data.CanOnlySelectItems && !Grids.SelectMany(grid => grid.Slots).Any(slot => !slot.IsEmpty && slot.button.Interactable));

        // Fills a grid; one without a limit gets as many slots as it has items.
        static void Fill(UIStorageSpace grid, List<Inventory> rows, int size) =>
            grid.Show(rows, size > Belongings.maxStorageSize ? rows.Count + 1 : size, ignorePositions: size > Belongings.maxStorageSize);
    }

    protected override (string Label, Action Do)? SelectActionFor(UIInventoryItem slot, Item item)
    {
        if (!data.CanOnlySelectItems || (data.CanOnlyUseReqValidItems && !slot.CanBeUsed))
            return data.CanOnlyMoveItems
                ? CanMoveItem()
                    ? ("_ui_shortcuts_move", MoveItem)
                    : null
                : data.CanOnlySelectItems
                    ? null
                    : ("_ui_shortcuts_select", OpenOptions);
        if (data.selectableItemTypes.Contains(item.itemType) && (!data.CanOnlySelectBoxedItems || slot.Row!.is_new))
            return (data.channelType == ChannelType.housing ? "_ui_shortcuts_place_object" : "_ui_shortcuts_select", SelectItemForRecording);
        if (data.AltSpace == InventorySpace.WorkbenchCooking && item.itemType is InventoryItemType.Ingredient or InventoryItemType.Food)
            return ("_ui_shortcuts_start_cooking", SelectIngredients);
        return null;
    }

    /// <summary>What one usually does with the item, such as eating it, has a key of its own and needs no menu.</summary>
    protected override void ShowFocus()
    {
        if (OptionsOpen)
            return;
        base.ShowFocus();
        ShowUpgradeOptions();
        var actions = data.CanOnlySelectItems || FocusItem is not { button.Interactable: true } slot ? null : ActionsOf(slot);
        actions?.LoadActions();
        if (actions?.ContextualMenuActions is [var usual, ..])
            shortcuts.ShowShortcut(Keys.AlternateButton1, usual.Label_Key, usual.ActionFunc);
        else
            shortcuts.HideShortcut(Keys.AlternateButton1);
    }

    protected override void GoBack()
    {
        if (OptionsOpen)
            CloseOptions();
        else
            base.GoBack();
    }

    /// <summary>The gaming corner offers more room for what the focus is on: consoles or games.</summary>
    void ShowUpgradeOptions()
    {
        if (data.space != InventorySpace.WorkbenchGaming || storageUpgrades == null)
            return;
        bool forGames = !m_alternateStorage.Slots.Contains(FocusItem);
        shortcuts.ShowShortcut(
            Keys.AlternateButton2,
            forGames ? "_ui_shortcuts_upgrade_videogame" : "_ui_shortcuts_upgrade_console",
            () => ShowGamingUpgrades(forGames)
        );
    }

    void ShowGamingUpgrades(bool selectGames)
    {
        storageUpgrades!.Reset(FurnitureItemType.WorkbenchGaming);
        storageUpgrades.SetType(selectGames ? 1 : 0);
        storageUpgrades.Open();
    }

    /// <summary>All rows of an item share its actions, so they are told which one is meant.</summary>
    static ItemActions? ActionsOf(UIInventoryItem slot)
    {
        var actions = slot.Item?.Get<ItemActions>();
        actions?.inv = slot.Row;
        return actions;
    }

    bool IsAvailable(UIInventoryItem slot, InventoryItemType[] types) =>
        (slot.Row == null || IsValidInventoryType(slot.Row.type, types))
        && (!data.CanOnlySelectBoxedItems || slot.Row is { is_new: true })
        && (!data.CanOnlyUseReqValidItems || slot.CanBeUsed);

    InventorySpace? DestinationOf(Inventory row) =>
        row.space == InventorySpace.CurrentDressing ? null
        : row.space != InventorySpace.Bag ? InventorySpace.Bag
        : data.storage != null && IsValidInventoryType(row.type, data.availableItemType) ? data.space
        : data.AltStorage != null && IsValidInventoryType(row.type, data.AltAvailableItemType) ? data.AltSpace
        : null;

    void PlaceMenuBeside(UIInventoryItem slot)
    {
        var (menu, screen) = (contextualMenu.Get<Area>()!, Get<Area>()!);
        var beside = screen.RectOf(slot.Get<Area>()!);
        menu.Position = Vector2.Min(new Vector2(beside.Right + MenuGap, beside.Top), screen.Extent - menu.Extent - new Vector2(MenuGap));
    }
}
