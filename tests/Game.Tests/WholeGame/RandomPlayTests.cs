using Clipcaster.Engine.Input;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.WholeGame;

public class RandomPlayTests(ITestOutputHelper output)
{
    const int MovesInAPlace = 120;
    const int MovesBetweenPictures = 30;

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
            Play(game, player, MovesInAPlace);
            GetBackToWalking(game, player);
        }
    }

    /// <summary>By chance alone nobody finishes a take or finds the editor, so the player is set down there.</summary>
    [Theory]
    [InlineData("GameStateCaptureVideoResults")]
    [InlineData("GameStateVideoEditor")]
    [InlineData("GameStatePublishVideo")]
    [InlineData("GameStateVideoEditionResult")]
    public void Nor_on_the_way_from_a_take_to_its_publication(string state) => PlayFrom(state, seed: 1, tries: 6);

    [Theory(Explicit = true)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nor_from_any_other_state(int seed)
    {
        List<string> states;
        using (var game = TestGame.Empty())
            states = [.. StateOpeners.All(game)];
        Assert.All(states, state => PlayFrom(state, seed: seed * states.Count + states.IndexOf(state), tries: 1));
    }

    [Fact]
    public void Nor_does_anything_fail_while_the_story_teaches_the_first_steps()
    {
        using var game = TestGame.Start();
        Game.Missions.SkippedStory.IsWanted = false;
        game.BeginNewGame();
        game.FrameTime = 0.05f;
        Play(game, new RandomPlayer(game, seed: 1), moves: 2000);
    }

    /// <summary>Eight rows of 25 games, so that as many cores share them. By chance alone few come to the first home, so every game in English is led there.</summary>
    [Theory(Explicit = true)]
    [InlineData(0)]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    [InlineData(5)]
    [InlineData(6)]
    [InlineData(7)]
    public void Nor_in_games_begun_at_the_logo(int row)
    {
        var reached = new List<string>();
        for (int seed = row * 25; seed < (row + 1) * 25; seed++)
        {
            using var game = TestGame.Empty();
            game.Device.Language = seed % 2 == 0 ? "en" : "es";
            game.FrameTime = 0.05f;
            ClipcasterGame.Start(game);
            if (game.Device.Language == "en")
            {
                game.WaitForScene("Splashscreen");
                game.Play(1);
                game.Press(Key.Enter);
                game.WaitForScene("MainMenu");
                game.PlayUntilLoaded();
                game.Scenes.Find<UIMainMenuVersionUpdatePanel>()!.ClosePanel();
                game.BeginNewGame();
            }
            Play(game, new RandomPlayer(game, seed), moves: 600);
            reached.Add(SceneManager.get.OrNull()?.currentScene.ToString() ?? "menu");
        }
        output.WriteLine(string.Join(' ', reached));
    }

    /// <param name="tries">Among which the moves are shared, since an early Escape leads out for good.</param>
    static void PlayFrom(string state, int seed, int tries)
    {
        using var game = TestGame.WithEverything();
        game.FrameTime = 0.05f;
        var player = new RandomPlayer(game, seed);
        for (int tried = 0; tried < tries; tried++)
        {
            StateOpeners.Enter(game, state);
            Play(game, player, MovesInAPlace / tries);
            GetBackToWalking(game, player);
        }
    }

    static void GetBackToWalking(TestGame game, RandomPlayer player)
    {
        if (Record.Exception(game.GetBackToWalking) is { } problem)
            Assert.Fail($"{problem.Message}\n{player.LastMoves}");
    }

    static void Play(TestGame game, RandomPlayer player, int moves)
    {
        for (int move = 0; move < moves; move++)
        {
            player.Move();
            // What cannot be drawn is an error in the log like any other.
            if (move % MovesBetweenPictures == 0)
                game.TakePicture().Dispose();
            if (game.TakeErrors() is [var error, ..])
                Assert.Fail($"{error}\n{player.LastMoves}");
        }
    }
}
