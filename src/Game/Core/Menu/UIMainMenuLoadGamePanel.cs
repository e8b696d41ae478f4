using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Core;

/// <summary>The list of saved games, to load or delete one.</summary>
public sealed class UIMainMenuLoadGamePanel : Component
{
    readonly List<LoadGameSlot> gameSlots = [];

    [Authored]
    UIMainMenu mainMenu = null!;

    [Authored]
    UINavigableGroup navGroup = null!;

    [Authored]
    Template slotTemplate = null!;

    [Authored]
    SceneObject slotsAnchor = null!;

    LoadGameSlot? _selectedSlot;
    FrameTask? _routineLoadingSlots;

    public bool IsOpened { get; private set; }
    public bool IsPopupOpened { get; private set; }

    public void Init()
    {
        IsOpened = true;
        ClearSlots();
        navGroup.ActiveNavigation(true);
        _routineLoadingSlots?.Stop();
        _routineLoadingSlots = Run(LoadingMetaSlots(SaveGamedataManager.get.GetAllSavegamesMeta()));
        ShowShortcuts();
        RefreshSelectable(lastSlot: false);
    }

    public void ClosePanel()
    {
        if (!IsOpened || IsPopupOpened)
            return;
        IsOpened = false;
        ClearSlots();
        _selectedSlot = null;
        Object.SetActive(false);
        mainMenu.FocusMainButtons();
    }

    public void SelectSlot(LoadGameSlot slot) => _selectedSlot = slot;

    /// <summary>Asks before it deletes the chosen game, and names it, since nothing in the list marks it while the pointer is elsewhere.</summary>
    public void OpenDelete()
    {
        if (!_selectedSlot.Exists() || IsPopupOpened)
            return;
        navGroup.ActiveNavigation(false);
        IsPopupOpened = true;
        UIManager.get.popups.Ask(
            $"{LocaleManager.getLiteral("_ui_popup_delete_game")}\n{_selectedSlot.Summary}",
            "_ui_shortcuts_delete",
            "_ui_shortcuts_cancel",
            () => DeleteGameSlot(true),
            () => DeleteGameSlot(false),
            losesSomething: true
        );
    }

    protected override void WhenDisabled() => _routineLoadingSlots?.Stop();

    /// <summary>One after the other, so that a long list does not hold up a frame.</summary>
    IEnumerator<Wait?> LoadingMetaSlots(List<SavegameMeta> metas)
    {
        foreach (var meta in metas.Where(meta => meta.DataFileFound))
        {
            var slot = slotTemplate.Instantiate<LoadGameSlot>(slotsAnchor)!;
            slot.Init(meta, mainMenu.OnClickLoadGame, SelectSlot, OpenDelete_keyboard);
            gameSlots.Add(slot);
            yield return Yielder.Seconds(0.01f);
        }
    }

    void OpenDelete_keyboard(LoadGameSlot slot)
    {
        SelectSlot(slot);
        OpenDelete();
    }

    void DeleteGameSlot(bool confirmed)
    {
        IsPopupOpened = false;
        navGroup.ActiveNavigation(true);
        if (!confirmed || !_selectedSlot.Exists())
        {
            RefreshSelectable(lastSlot: true);
            return;
        }
        gameSlots.Remove(_selectedSlot);
        _selectedSlot.DeleteSlot(() => RefreshSelectable(lastSlot: false));
    }

    void ShowShortcuts()
    {
        var (bar, ui) = (mainMenu.Shortcuts, InputManager.inputs.UI);
        bar.ClearAll();
        bar.ShowShortcut(ui.Submit, "_ui_shortcuts_load_game", null);
        bar.ShowShortcut(ui.AlternateButton1, "_ui_shortcuts_delete_game", OpenDelete);
        bar.ShowShortcut(ui.Cancel, "_ui_shortcuts_back", ClosePanel);
    }

    void RefreshSelectable(bool lastSlot) => Run(Utils.DelayedFunction(() => SelectSlotNow(lastSlot), 0));

    void SelectSlotNow(bool lastSlot)
    {
        var slot = lastSlot && _selectedSlot.Exists() ? _selectedSlot : gameSlots.FirstOrDefault();
        if (slot == null)
            ClosePanel();
        else
            mainMenu.SetFirstSelected(slot.Control, forceSelection_keyboard: true);
    }

    void ClearSlots()
    {
        foreach (var slot in gameSlots)
            slot.OrNull()?.Object.Destroy();
        gameSlots.Clear();
    }
}
