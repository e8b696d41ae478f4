using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Items;

/// <summary>
/// A screen of slots beside the bag. It describes the item in focus, offers the one thing that choosing it does, and shows
/// every change of the inventory.
/// </summary>
public abstract class UIInventoryBase : UIScreen, IGameEventListener
{
    Action? onSelect;
    long selectedInFrame = -1;

    [Authored]
    protected UIInventoryData data = null!;

    [Authored]
    protected UIStorageSpace m_bagStorage = null!;

    [Authored]
    protected UICommonShortcuts shortcuts = null!;

    [Authored]
    UIItemInfoPanel infoPanel = null!;

    /// <summary>The slot that the player pointed at or stepped to last.</summary>
    public UIInventoryItem? FocusItem
    {
        get => field.OrNull();
        private set
        {
            field = value;
            data.LastFocus[data.space] = Grids.SelectMany(grid => grid.Slots).ToList().IndexOf(value!);
        }
    }

    protected static InventoryManager Belongings => DataManager.get.inventory;
    protected static UIActions Keys => InputManager.inputs.UI;

    /// <summary>The grids on the screen, in the order in which the first focus is looked for.</summary>
    protected abstract IEnumerable<UIStorageSpace> Grids { get; }

    static ItemEvent?[] Changes => [Belongings.newItemEvent, Belongings.removedItemEvent, Belongings.inventoryUpdatedEvent];

    /// <summary>Whether a space for these types takes one; a space that names none takes all.</summary>
    public static bool IsValidInventoryType(InventoryItemType type, IReadOnlyCollection<InventoryItemType> types) =>
        types.Count == 0 || types.Contains(type) || types.Contains(InventoryItemType.None);

    public virtual void OnItemEnter(UIInventoryItem slot)
    {
        // A question about one item must not come to be about another.
        if (UIManager.get.popups.IsAsking)
            return;
        FocusItem = slot;
        ShowFocus();
    }

    public void OnItemClick(UIInventoryItem slot)
    {
        OnItemEnter(slot);
        RunSelectAction();
    }

    public virtual void OnBroadcast(GameEventData change)
    {
        Reload();
        ShowFocus();
    }

    /// <summary>Prepares the grids, once.</summary>
    protected abstract void Initialize();

    /// <summary>Puts the rows into the grids.</summary>
    protected abstract void FillGrids();

    /// <summary>What choosing this item does, and the key of the word for it; none if nothing.</summary>
    protected abstract (string Label, Action Do)? SelectActionFor(UIInventoryItem slot, Item item);

    /// <summary>The number of the slot to begin with: the one that had the focus last.</summary>
    protected virtual int FirstSlot => data.LastFocus.GetValueOrDefault(data.space);

    protected virtual void GoBack() => OnDoCancelAction();

    /// <summary>The hint for going back hears the same key.</summary>
    protected override void OnCancel(InputContext context) { }

    protected override void WhenStarted()
    {
        Initialize();
        Reload();
        SelectFirstInteractable(Grids, FirstSlot);
        shortcuts.ShowShortcut(Keys.Cancel, "_ui_shortcuts_back", GoBack);
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        foreach (var change in Changes)
            change?.AddListener(this);
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        if (DataManager.get.Exists())
            foreach (var change in Changes)
                change?.RemoveListener(this);
    }

    protected void Reload()
    {
        data.LoadGameData(DataManager.get.db);
        FillGrids();
    }

    /// <summary>Begins with the first thing that can be chosen, or else with the first empty slot.</summary>
    /// <param name="from">Of all slots. What comes before it is only taken when nothing follows.</param>
    protected void SelectFirstInteractable(IEnumerable<UIStorageSpace> grids, int from = 0)
    {
        var slots = grids.SelectMany(grid => grid.Slots).ToList();
        var open = slots.Skip(from).Concat(slots.Take(from).Reverse()).Where(slot => slot.button.Interactable).ToList();
        FocusItem = open.Find(slot => !slot.IsEmpty) ?? open.FirstOrDefault();
        SetFirstSelected(FocusItem?.Object, forceSelection_keyboard: true);
        ShowFocus();
    }

    protected virtual void ShowFocus()
    {
        HideShortcutSelect();
        if (FocusItem is not { Item: { } item } slot)
        {
            infoPanel.Hide();
            return;
        }
        infoPanel.SetItem(item);
        if (!slot.button.Interactable || SelectActionFor(slot, item) is not var (label, action))
            return;
        onSelect = action;
        shortcuts.ShowShortcut(Keys.Submit, label, RunSelectAction);
    }

    protected void HideShortcutSelect()
    {
        onSelect = null;
        shortcuts.HideShortcut(Keys.Submit);
    }

    /// <summary>One press of a key reaches both the slot and the hint.</summary>
    void RunSelectAction()
    {
        if (selectedInFrame == Host.Clock.Frame)
            return;
        selectedInFrame = Host.Clock.Frame;
        onSelect?.Invoke();
    }
}
