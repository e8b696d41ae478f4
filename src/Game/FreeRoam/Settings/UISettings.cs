using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The options. What the player changes can be saved or taken back; leaving takes it back.</summary>
public sealed class UISettings : UIScreen
{
    readonly Dictionary<string, bool> _changes = [];
    bool hasChanges;

    [Authored]
    UICommonTopNavigation m_topNavigation = null!;

    [Authored]
    UICommonShortcuts m_shortcuts = null!;

    [Authored]
    UINavigableGroup m_navGroup = null!;

    [Authored]
    List<PanelData> m_panels = [];

    /// <summary>Says that leaving takes the changes back; shown while there are any.</summary>
    [Authored]
    SceneObject unsavedNote = null!;

    SceneObject? _prevSelectedGO;

    static UIActions Actions => InputManager.inputs.UI;

    public bool HasChanges() => _changes.ContainsValue(true);

    /// <summary>Told by the panels of every value that now differs from what it was, or no longer does.</summary>
    public void SetChanges(string id, bool isChanged)
    {
        _changes[id] = isChanged;
        if (HasChanges() != hasChanges)
            UpdateShortcuts();
    }

    public void SetActivePanel(int index)
    {
        for (int i = 0; i < m_panels.Count; i++)
            m_panels[i].Panel.Object.SetActive(i == index);
    }

    /// <summary>The credits take this screen's place, so what was changed has to be settled first.</summary>
    public void OnClickCredits()
    {
        if (HasChanges())
            AskToSave(then: ShowCredits);
        else
            ShowCredits();
    }

    public void OnSaveChanges() => AskToSave(then: OnDoCancelAction);

    /// <summary>Takes everything back and goes on.</summary>
    public void OnDiscardChanges()
    {
        Remember();
        PutBack();
        foreach (var panel in m_panels)
            panel.Panel.InitRevisables();
        RestoreFocusInPanel();
        UpdateShortcuts();
    }

    protected override void WhenCreated()
    {
        m_topNavigation.ResetToggles();
        foreach (var data in m_panels)
        {
            data.Panel.Init(this);
            m_topNavigation.AddToggle(data.IconNormal, data.IconSelected, data.Locale.key);
        }
    }

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        m_topNavigation.selectedToggleChanged += SetActivePanel;
        m_topNavigation.SetSelectedIndex(Math.Max(0, m_panels.FindIndex(data => data.Panel.Object.ActiveSelf)));
        UpdateShortcuts();
    }

    protected override void WhenDisabled()
    {
        base.WhenDisabled();
        m_topNavigation.selectedToggleChanged -= SetActivePanel;
        m_shortcuts.ClearAll();
    }

    protected override void WhenDestroyed()
    {
        base.WhenDestroyed();
        PutBack();
    }

    void PutBack()
    {
        foreach (var data in m_panels)
            data.Panel.DiscardChanges();
        _changes.Clear();
    }

    static void ShowCredits() => GameStateManager.get.ChangeGameState(FreeRoamStates.Credits);

    void AskToSave(Action then)
    {
        Remember();
        m_navGroup.ActiveNavigation(false);
        UIManager.get.popups.Ask(
            "_ui_popup_settings_save_question",
            "_ui_popup_settings_confirm",
            "_ui_popup_settings_cancel",
            () => SaveChanges(then),
            RestoreFocusInPanel
        );
    }

    void SaveChanges(Action then)
    {
        foreach (var data in m_panels)
            data.Panel.SaveChanges();
        PlayerPrefsCustom.Save();
        CallLater(0.05f, then);
    }

    void UpdateShortcuts()
    {
        hasChanges = HasChanges();
        unsavedNote.SetActive(hasChanges);
        m_shortcuts.ClearAll();
        m_shortcuts.ShowShortcut(Actions.CancelClick, "_ui_shortcuts_back", Leave);
        if (!hasChanges)
            return;
        m_shortcuts.ShowShortcut(Actions.AlternateButton1, "_ui_shortcuts_save", OnSaveChanges);
        m_shortcuts.ShowShortcut(Actions.AlternateButton2, "_ui_shortcuts_reset_values", OnDiscardChanges);
    }

    void Leave() => OnDoCancelAction();

    void Remember() => _prevSelectedGO = UIManager.get.eventSystem?.Selected;

    void RestoreFocusInPanel()
    {
        m_navGroup.ActiveNavigation(true);
        if (_prevSelectedGO.Exists())
            UIManager.get.eventSystem?.Select(_prevSelectedGO);
    }
}
