using Clipcaster.Engine.Input;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.House;

/// <summary>The player arranges the home. The clock stands, they and their drone are out of the picture, and the hints say what can be done.</summary>
public sealed class GameStateHouseEdit : GameStateBase
{
    readonly HeldDirection steps = new(firstPause: 0.4f, laterPause: 0.06f);
    readonly List<(InputAction Key, string Text, Action Do)> shownHints = [];
    HouseEditor? editor;
    UIHousingHUD? hud;
    HomeIllumination? lamps;
    long lastClick = -1;

    [Authored]
    Template UIHousingHUDPrefab = null!;

    [Authored, Provides]
    ItemID storageWorkbench = new();

    [Authored]
    GameEvent onChangeHouseLights = null!;

    public EditMode Mode =>
        hud == null ? EditMode.None
        : hud.OpenPanel != EditMode.None ? hud.OpenPanel
        : Editor.SelectItem != null ? EditMode.Select
        : Editor.FocusItem != null && Gates.MovingFurniture.IsSet ? EditMode.Focus
        : EditMode.Empty;

    HouseEditor Editor => editor!;
    bool MovesMarker => Mode is EditMode.Empty or EditMode.Focus or EditMode.Select;
    static UIActions Keys => InputManager.inputs.UI;
    static InventoryManager Belongings => DataManager.get.inventory;

    public override void OnEnterImpl()
    {
        editor = HouseEditor.Instance;
        if (editor == null)
        {
            After(0, () => GameStateManager.get.ChangeGameState(FreeRoamStates.Idle));
            return;
        }
        lamps = GameHost.Current.Scenes.Find<HomeIllumination>();
        TimeManager.get.TimeScale = ETimeScale.X0;
        InputManager.get.EnableActionMap(Keys);
        UIManager.get.HideHUD();
        PlayerManager.get.RestoreFromPosAnchorToWalking(inmediate: true);
        PlayerManager.get.DisableWalking();
        ShowPlayer(false);
        editor.StartEdition(reinitPosition: GameStateManager.get.previousState is GameStateIdleBase);
        Run(ShowScreen());
    }

    public override void OnUpdateImpl()
    {
        // A question needs the focus and the arrows itself.
        if (!MovesMarker || UIManager.get.popups.IsAsking)
            return;
        // A hint that was clicked must not keep the focus, or it would hear the keys as well.
        UIManager.get.eventSystem!.FirstSelected = null;
        UIManager.get.eventSystem.Select(null);
        if (steps.Step(Keys.Navigate.Vector, GameHost.Current.Clock.RealDelta) is var (x, y, isFirst))
            Editor.MoveMarker(x, -y, mayLeaveRoom: isFirst);
    }

    public override void OnExitImpl()
    {
        if (editor == null)
            return;
        editor.onSelectionChange -= CheckMode;
        InputManager.get.RemoveInputAction(Keys.Submit, OnSubmit);
        hud.OrNull()?.Exit();
        UIManager.get.HideScreen();
        if (editor.Exists())
        {
            editor.FinishEdit();
            DataManager.get.homeSetupManager.UpdateTrendHome();
            var (door, player) = (SpawnerManager.get.GetDefaultAnchor()!, PlayerManager.get.Player!);
            // Furniture may stand where the player did, or all around; before the door none can.
            if (NavigationWorld.FindPath(door.Position, player.Position, slack: 0.1f).Status != NavPathStatus.Complete)
                (player.Position, player.Rotation) = (door.Position, door.Rotation);
            ShowPlayer(true);
            if (GameStateManager.get.nextState is GameStateIdleBase && editor.BesideBed(door.Position) == null)
                NotificationManager.get.AddError("_ui_home_bed_cut_off");
        }
        TimeManager.get.TimeScale = ETimeScale.X1;
        (editor, hud, lamps) = (null, null, null);
        shownHints.Clear();
    }

    /// <summary>Lifts, puts down, or on an empty cell offers to add something. Several actions share a key, so it acts once in a frame.</summary>
    public void OnClick()
    {
        if (lastClick == GameHost.Current.Clock.Frame)
            return;
        lastClick = GameHost.Current.Clock.Frame;
        if (Mode == EditMode.Empty)
            OpenContextualMenuIdle();
        else if (Mode is EditMode.Focus or EditMode.Select && IsFocusFree())
            Editor.Select();
    }

    /// <summary>Closes what is open, else puts back what is in hand, or a new piece away, else ends the editing.</summary>
    public void OnCancel()
    {
        if (!hud!.Exit() && !Editor.PutBack() && !Editor.StoreSelected())
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
    }

    IEnumerator<Wait?> ShowScreen()
    {
        // The press that led here is over by then.
        yield return null;
        InputManager.get.EnableActionMap(Keys);
        UIManager.get.ShowScreen(UIHousingHUDPrefab);
        hud = (UIHousingHUD)UIManager.get.currentScreen!;
        hud.Init(this, Editor, CheckMode);
        Editor.onSelectionChange += CheckMode;
        InputManager.get.RegisterInputAction(Keys.Submit, OnSubmit);
        CheckMode();
    }

    static void ShowPlayer(bool visible)
    {
        PlayerManager.get.Player.OrNull()?.SetActive(visible);
        if (visible)
            DataManager.get.drone.GetDrone()?.TeleportToNest();
        else
            DataManager.get.drone.GetDrone()?.ShowCosmetic(false);
    }

    void OnSubmit(InputContext context)
    {
        if (MovesMarker && context.Control?.Device is not Mouse)
            OnClick();
    }

    /// <summary>Rebuilds only the hints that changed, since a step of the marker seldom changes any.</summary>
    void CheckMode()
    {
        var hints = Hints().ToList();
        foreach (var gone in shownHints.Where(old => !hints.Exists(hint => hint.Key == old.Key)))
            hud!.Shortcuts.HideShortcut(gone.Key);
        foreach (var (key, text, action) in hints.Where(hint => !shownHints.Exists(old => (old.Key, old.Text) == (hint.Key, hint.Text))))
            hud!.Shortcuts.ShowShortcut(key, text, action);
        // What can be done with the piece under the marker comes and goes, while the pointer may be on its way to another hint.
        foreach (var key in (InputAction[])[Keys.AlternateButton1, Keys.TapClick, Keys.AlternateButton2])
            hud!.Shortcuts.PutFirst(key);
        shownHints.Clear();
        shownHints.AddRange(hints);
    }

    IEnumerable<(InputAction Key, string Text, Action Do)> Hints()
    {
        var mode = Mode;
        yield return (Keys.CancelClick, mode == EditMode.Select ? "_ui_shortcuts_cancel" : "_ui_shortcuts_back", OnCancel);
        if (!MovesMarker)
            yield break;
        if (Editor.Rooms.Count > 1)
            yield return (Keys.RightStickPress, "_ui_shortcuts_next_room", Editor.Hand.MoveToNextRoom);
        yield return (Keys.ChangeHouseLights, lamps is { IsSwitchedOff: true } ? "_ui_change_house_lights" : "_ui_change_house_lights_off", SwitchLights);
        if (Editor.SelectItem is { } held)
        {
            yield return (Keys.TapClick, "_ui_shortcuts_place_object", OnClick);
            yield return (Keys.LeftShoulder, "_ui_shortcuts_rotate_left", () => Editor.RotateSelected(right: false));
            yield return (Keys.RightShoulder, "_ui_shortcuts_rotate_right", () => Editor.RotateSelected(right: true));
            if (HouseStates.MayBuy.IsSet && held.CanStoreIt())
                yield return (
                    Keys.AlternateButton2,
                    held.itemType == InventoryItemType.Workbench || HouseEditor.IsItemInCatalogue(held)
                        ? "_ui_shortcuts_item_return_catalogue"
                        : "_ui_shortcuts_item_return_storage",
                    () => Editor.StoreSelected()
                );
            yield break;
        }
        if (Gates.HomePoints.IsSet)
            yield return (Keys.LeftShoulder, "_ui_shortcuts_home_ranks", hud!.ShowSetupPanel);
        if (HouseStates.MayBuy.IsSet)
            yield return (Keys.RightShoulder, "_ui_shorcuts_housing_add_furniture", OpenContextualMenuIdle);
        if (Editor.CanChangeMarkerLayer)
            yield return (Keys.AlternateButton1, "_ui_shortcuts_change_layer", Editor.MoveCellLayer);
        if (mode == EditMode.Empty)
            yield break;
        yield return (Keys.TapClick, "_ui_shortcuts_lift", OnClick);
        if (Editor.FocusItem!.itemType == InventoryItemType.Workbench)
            yield return (Keys.AlternateButton2, "_ui_shortcuts_workbench_upgrade", OnUpgradeWorkbench);
    }

    void SwitchLights()
    {
        onChangeHouseLights.Broadcast();
        CheckMode();
    }

    bool IsFocusFree()
    {
        if (!Editor.CanInteractFocusWorkbench)
            NotificationManager.get.AddError("_error_cant_interact_editing_workbench");
        return Editor.CanInteractFocusWorkbench;
    }

    void OnUpgradeWorkbench()
    {
        if (IsFocusFree())
            hud!.ShowWorkbenchUpgrades(Editor.FocusItem!);
    }

    void OpenContextualMenuIdle()
    {
        if (!HouseStates.MayBuy.IsSet || !MovesMarker)
            return;
        List<ContextualMenuAction> menu =
        [
            Entry("_ui_shortcuts_furniture_catalogue", () => GameStateManager.get.ChangeGameState(HouseStates.Furniture)),
            Entry("_ui_housing_workbenches", OnPurchaseWorkbench),
            Entry("_name_bag", () => GameStateManager.get.ChangeGameState(HouseStates.FromBag)),
            Entry("_name_storage", () => GameStateManager.get.ChangeGameState(HouseStates.FromStorage)),
        ];
        if (!Belongings.HasItem(storageWorkbench, InventorySpace.HomeSpace))
            menu.Add(Entry(storageWorkbench.LocaleKey, OnPlaceStorage));
        // Where a piece waits, such as a present just unpacked, comes first.
        foreach (var (space, text) in ((InventorySpace, string)[])[(InventorySpace.Storage, "_name_storage"), (InventorySpace.Bag, "_name_bag")])
            if (
                Belongings
                    .GetInventory(space)
                    .Any(row =>
                        row.type
                            is InventoryItemType.Furniture
                                or InventoryItemType.Decoration
                                or InventoryItemType.Table
                                or InventoryItemType.Shelf
                                or InventoryItemType.Carpet
                    )
            )
                menu = [.. menu.OrderByDescending(entry => entry.Label_Key == text)];
        hud!.OpenMenu(menu);

        ContextualMenuAction Entry(string text, Action action) =>
            new()
            {
                Label_Key = text,
                ActionFunc = () =>
                {
                    InputManager.get.SpendPress();
                    hud!.Exit();
                    action();
                },
            };
    }

    void OnPurchaseWorkbench()
    {
        if (DataManager.get.house.HasPlaceForWorkbench())
            GameStateManager.get.ChangeGameState(HouseStates.Workbenches);
        else
            NotificationManager.get.AddError("_ui_housing_workbench_limit");
    }

    /// <summary>Places the storage chest, which is free.</summary>
    void OnPlaceStorage()
    {
        if (Inventory.LoadItemPrefab(storageWorkbench) is { } chest && !Belongings.MoveFurnitureToHomeSpace(chest, InventorySpace.WorkbenchUnused, -1))
            Belongings.PurchaseFurniture(chest, -1, purchaseFree: true, isStarterItem: true);
    }
}
