namespace Clipcaster.Game.Tests.WholeGame;

public class RandomPlayTests
{
    const int MovesInAPlace = 120;

    /// <summary>The long run: <c>./test -explicit only -class '*RandomPlayTests'</c>.</summary>
    [Theory]
    [InlineData(1, 12)]
    [InlineData(2, 12)]
    [InlineData(3, 300, Explicit = true)]
    public void Whatever_is_pressed_nothing_fails_and_a_way_leads_back_to_walking(int seed, int places)
    {
        using var game = TestGame.WithEverything(seed % 2 == 0 ? "es" : "en");
        game.FrameTime = 0.05f;
        var player = new RandomPlayer(game, seed);
        for (int visited = 0; visited < places; visited++)
        {
            player.SetOut();
            for (int move = 0; move < MovesInAPlace; move++)
            {
                player.Move();
                if (game.TakeErrors() is [var error, ..])
                    Assert.Fail($"{error}\n{player.LastMoves}");
            }
            game.GetBackToWalking();
        }
    }
}
