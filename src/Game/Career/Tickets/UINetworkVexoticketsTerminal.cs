using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>The machine in a shop that unlocks its packs. It is out of order until the player knows of challenges.</summary>
public sealed class UINetworkVexoticketsTerminal : UIScreen
{
    [Authored]
    UICommonShortcuts shortcuts = null!;

    [Authored]
    Label currentVexoTickets = null!;

    public void UpdateVexoTickets() => currentVexoTickets.Text = LocaleManager.formatNumber(DataManager.get.vexoTicketsManager.GetVexoTickets());

    protected override void WhenStarted()
    {
        UpdateVexoTickets();
        shortcuts.ShowShortcut(InputManager.inputs.UI.CancelClick, "_ui_shortcuts_back", OnDoCancelAction);
    }
}
