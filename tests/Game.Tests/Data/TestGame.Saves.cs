using Clipcaster.Game.Tests.Data;

namespace Clipcaster.Game.Tests;

public sealed partial class TestGame
{
    /// <summary>Saves, goes to the main menu and goes on from there with what was saved.</summary>
    public void Reload()
    {
        if (GameManager.GameId == "")
            GameManager.SetGameId(SavedGame.Id);
        Assert.True(SavedGame.Save());
        GoOnLater();
    }

    /// <summary>Leaves for the main menu and goes on with what the game itself has saved.</summary>
    public void GoOnLater()
    {
        string id = GameManager.GameId;
        Loader.LoadMainMenu();
        PlayUntilLoaded();
        GameManager.SetGameId(id);
        Scenes.Find<UIMainMenu>()!.OnClickLoadGame();
        PlayUntil(() => QuorelController.IsLoading, what: "The load");
        PlayUntilLoaded();
    }
}
