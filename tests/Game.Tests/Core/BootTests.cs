using Clipcaster.Game.Core;

namespace Clipcaster.Game.Tests.Core;

public class BootTests
{
    [Fact]
    public void The_game_goes_from_the_logo_over_the_title_to_the_menu()
    {
        using var game = TestGame.Empty();
        ClipcasterGame.Start(game);
        game.PlayUntil(() => game.Scenes.Active.Name == "Splashscreen", what: "The title");
        game.Frames(5);
        double pressed = game.Clock.RealTime;
        game.Click("Start");
        game.PlayUntil(() => game.Scenes.Active.Name == "MainMenu", what: "The menu");
        game.PlayUntilLoaded();
        Assert.InRange(game.Clock.RealTime - pressed, 0, 1.9);
        Assert.Equal(GameStateManager.GameStateNoControl, GameStateManager.get.currentState?.Name);
    }
}
