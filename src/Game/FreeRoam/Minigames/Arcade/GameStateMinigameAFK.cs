/*
 * Ties the arcade machine to a game state: entering turns on its camera and begins the configured
 * match, and leaving undoes both. Without a machine it goes straight back to idle, and the exit
 * then has nothing to undo.
 */
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player stands at the arcade machine. It ends the state when the match is over.</summary>
public sealed class GameStateMinigameAFK : GameStateUIGeneric
{
    FightGameAFKController? gameController;

    public bool IsPlaying => gameController != null;

    public override void OnEnterImpl()
    {
        gameController = FightGameAFKController.Instance;
        if (gameController == null)
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        gameController.view.SetActive(true);
        gameController.InitGame();
        base.OnEnterImpl();
    }

    public override void OnExitImpl()
    {
        if (gameController is not { } machine)
            return;
        // Cleared before EndGame, which would otherwise see IsPlaying and change the state a
        // second time.
        gameController = null;
        machine.view.SetActive(false);
        machine.EndGame();
        base.OnExitImpl();
    }

    protected override void OnScreenShown(UIScreen screen) => ((UIMinigameAFK)screen).InitButtons(gameController!);
}
