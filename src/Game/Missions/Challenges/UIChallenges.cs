using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Missions;

/// <summary>The app of tickets: the challenges that earn them, and beside these what they buy. Each tab is a panel that looks after itself.</summary>
public class UIChallenges : UIScreen
{
    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    Label currentVexoTickets = null!;

    [Authored]
    UICommonTopNavigation topNavigation = null!;

    /// <summary>The panels, in the order of the tabs.</summary>
    [Authored]
    List<SceneObject> panels = [];

    public void ShowTickets() => currentVexoTickets.Text = LocaleManager.formatNumber(DataManager.get.vexoTicketsManager.GetVexoTickets());

    protected override void WhenStarted()
    {
        ShowTickets();
        topNavigation.selectedToggleChanged += ShowTab;
        topNavigation.SetSelectedIndex(0, isInit: true);
        topNavigation.HidePadDirsIfLessTwo();
        ShowTab(0);
    }

    void ShowTab(int tab)
    {
        panels.ForEach(panel => panel.SetActive(false));
        shortcuts.ClearAll();
        shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
        panels[tab].SetActive(true);
    }
}
