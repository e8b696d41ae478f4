using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests;

public static partial class ScreenOpeners
{
    public static void GameStateMinigameAFK(TestGame game)
    {
        if (FightGameAFKController.Instance == null)
            game.Assets.Load<Template>("ArcadiaCabinet")!.Instantiate().Position = new(0, 0, -20);
        GameStateManager.get.ChangeGameState(nameof(GameStateMinigameAFK));
    }

    /// <summary>Ziggy is not at the player's home, so the screen is shown without its state.</summary>
    public static void GameStateUIBeachDanceGame(TestGame game)
    {
        UIManager.get.ShowScreen(game.Assets.Load<Template>("DanceDuelScreen"));
        UIManager.get.currentScreen!.Object.Find("Tutorial")!.SetActive(true);
        UIManager.get.currentScreen.CallLater(3, UIManager.get.currentScreen.Object.Destroy);
    }
}
