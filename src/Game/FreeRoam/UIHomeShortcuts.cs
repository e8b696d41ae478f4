using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;
using Clipcaster.Game.Core.Boot;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui.Shortcuts;

namespace Clipcaster.Game.FreeRoam;

/// <summary>Tells in the home how to leave the game.</summary>
public sealed class UIHomeShortcuts : QuorelInitializer
{
    [Authored]
    UICommonShortcuts? shortcuts;

    protected override void InitImpl()
    {
        var walking = InputManager.inputs.Walking;
        shortcuts?.ShowShortcut(walking.ShowPause, "_ui_shortcuts_main_menu", () => Leave(() => Loader.LoadMainMenu()));
    }

    void Leave(Action action)
    {
        if (GameStateManager.get.currentState is not GameStateIdle || UILoading.IsActive)
            return;
        Object.SetActive(false);
        action();
    }
}
