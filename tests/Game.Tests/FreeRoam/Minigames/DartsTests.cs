using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Physics;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.FreeRoam;

public class DartsTests
{
    internal static Darts Begin(TestGame game)
    {
        game.Use("Play darts");
        game.Play(0.2f);
        return game.Scenes.FindAll<Darts>().Single();
    }

    /// <summary>Presses when the marker is where it should be; tells where it stood at the throw.</summary>
    internal static Vector3 Throw(TestGame game, Darts board, float x, Action press)
    {
        game.PlayUntil(() => MathF.Abs(board.marker.LocalPosition.X - x) < 0.01f);
        press();
        game.PlayUntil(() => MathF.Abs(board.marker.LocalPosition.Y) < 0.01f);
        press();
        var aimed = board.marker.LocalPosition;
        // The machine may stutter meanwhile.
        game.Step(0.2f);
        game.PlayUntil(() => board.currentStage != DartGameStage.Flying);
        return aimed;
    }

    [Fact]
    public void Whoever_stands_before_the_board_is_sent_to_the_line()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 14);
        Assert.True(game.StandAt(game.Scenes.FindObject("BeforeBoard")!.Get<InteractiveSpot>()!));
        game.PlayUntil(() => game.Shows(LocaleManager.getLiteral("_darts_from_the_line")), atMost: 2);
        Assert.False(game.Shows("Play darts"));
    }

    [Fact]
    public void Darts_land_where_the_marker_said_and_score_by_their_ring()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 14);
        var results = game.Hear("DartsFinished");
        var board = Begin(game);

        Action[] presses = [() => game.Press(Key.Space), () => game.Press(GamepadButton.South), () => game.Click("Score")];
        foreach (var (index, (x, total)) in new[] { (0, 50), (0, 100), (0.072f, 110), (-0.15f, 111), (0.27f, 111), (0, 161) }.Index())
        {
            var aimed = Throw(game, board, x, presses[index % 3]);
            Assert.True(Vector3.Distance(aimed, board.Thrown[index].LocalPosition) < 0.002f, $"{aimed} became {board.Thrown[index].LocalPosition}");
            Assert.Equal(total, board.currentScore);
        }

        var result = (DartsGameFinishedEventData)Assert.Single(results);
        Assert.Equal((161, 3), (result.score, result.dianas));
        game.Play(0.3f);
        game.Press(Key.Space);
        game.WaitForFreeRoam();
    }

    [Fact]
    public void Throwing_without_looking_wins_no_unicycle()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 14);
        var results = game.Hear("DartsFinished");
        Begin(game);
        for (int press = 0; press < 40 && results.Count == 0; press++)
        {
            game.Press(Key.Space);
            game.Play(0.4f);
        }
        Assert.InRange(((DartsGameFinishedEventData)Assert.Single(results)).score, 0, 59);
    }

    [Fact]
    public void Leaving_with_a_dart_in_the_air_leaves_nothing_behind()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 14);
        var results = game.Hear("DartsFinished");
        Begin(game);
        game.Press(Key.Space);
        game.Press(Key.Space);
        game.Press(Key.Escape);

        game.WaitForFreeRoam();
        Assert.Empty(game.Scenes.FindAll<Projectile>());
        Assert.Empty(results);
    }
}
