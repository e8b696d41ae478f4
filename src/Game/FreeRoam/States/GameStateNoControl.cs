using Clipcaster.Game.Characters;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player can only watch.</summary>
public sealed class GameStateNoControl : GameStateBase
{
    public override void OnEnterImpl()
    {
        UIManager.get.HideHUD();
        InputManager.get.EnableActionMap(null);
        var player = PlayerManager.get;
        player.DisableWalking();
        // Switched off for now; free roam switches it on again.
        if (player.Interactor.Exists())
            player.Interactor.Enabled = false;
    }
}
