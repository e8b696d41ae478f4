using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Core;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player can only watch.</summary>
public sealed class GameStateNoControl : GameStateBase
{
    public override void OnEnterImpl()
    {
        UIManager.get.OrNull()?.HideHUD();
        InputManager.get.OrNull()?.EnableActionMap(null);
    }

    public override void OnUpdateImpl() { }

    public override void OnExitImpl() { }
}
