using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The cabinet's two buttons, and the way out.</summary>
public sealed class UIMinigameAFK : UIScreen
{
    [Authored]
    UICommonShortcuts buttons = null!,
        shortcuts = null!;

    public void InitButtons(FightGameAFKController machine)
    {
        var (keys, match) = (InputManager.inputs.UI, machine.fightGame!);
        buttons.ShowShortcut(keys.AlternateButton2, "_ui_afk_defend", match.Deffense);
        buttons.ShowShortcut(keys.TapClick, "_ui_afk_attack", match.Attack);
        if (machine.canCancel)
            shortcuts.ShowShortcut(keys.Cancel, "_ui_minigame_leave", machine.ExitGame);
    }
}
