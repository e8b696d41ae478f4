using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.FreeRoam;

/// <summary>The player stands at the line before the place's dartboard.</summary>
public sealed class GameStatePlayDarts : GameStateBase
{
    Darts? darts;

    public override void OnEnterImpl()
    {
        darts = GameHost.Current.Scenes.FindAll<Darts>().FirstOrDefault();
        if (darts == null)
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return;
        }
        UIManager.get.HideHUD();
        InputManager.get.EnableActionMap(InputManager.inputs.MinigameDarts);
        darts.StartGame();
    }

    public override void OnUpdateImpl() => MinigameStates.EndAtNight();

    public override void OnExitImpl() => darts.OrNull()?.EndGame();
}
