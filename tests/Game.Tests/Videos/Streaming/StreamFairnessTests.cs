/*
 * Checks how a live stream judges answers when frames are long or input comes at an awkward
 * moment. A test begins a stream, watches the chat line that is asking, sends input by key, pad or
 * mouse, and steps the clock itself. Input sent between two steps is seen by the game in the next
 * one, which lets a test place a press exactly at a deadline or fit a whole mouse stroke into one
 * frame.
 */
using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Tests.Videos;

/// <summary>Neither a slow machine nor a slip of the hand costs more than it must.</summary>
public class StreamFairnessTests
{
    const float SlowFrame = GameClock.LongestFrame;

    static GameStateChannelStream Stream => TestGame.Stream!;

    static bool IsRing(ChatComment line) => line.Asks == InputManager.inputs.UI.TouchCircle;

    [Theory]
    [InlineData("keys")]
    [InlineData("pad")]
    [InlineData("mouse")]
    public void An_answer_to_the_last_picture_that_showed_time_left_counts_at_four_frames_a_second(string device)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var screen = game.BeginStream();
        game.AnswerLines(screen, 20, AnswerAtTheLastMoment);
        Assert.Equal((20, 1f), (Stream.Audience.TotalComments, Stream.Audience.Score));

        void AnswerAtTheLastMoment(ChatComment line)
        {
            // The press is made while the frame in which the time runs out is being drawn.
            while (Stream.TimeLeftToAnswer > 0 && screen.Asking == line)
                game.Step(SlowFrame);
            // Lanes 0 to 3 mean left, up, down and right for every device. Lane 2, for instance,
            // is S, Down or a stroke along +Y, as screen Y grows downwards; a ring in lane 2 is
            // clicked at x = 932 + 176 = 1108.
            if (device == "keys")
            {
                var key = IsRing(line) ? Key.Y : new[] { Key.A, Key.W, Key.S, Key.D }[line.Lane];
                // Down and up fall before the next step, so even a press shorter than a frame has
                // to count.
                game.Input.KeyDown(key);
                game.Input.KeyUp(key);
            }
            else if (device == "pad")
                game.Press(
                    IsRing(line) ? GamepadButton.North : new[] { GamepadButton.Left, GamepadButton.Up, GamepadButton.Down, GamepadButton.Right }[line.Lane]
                );
            else if (IsRing(line))
                Stroke(game, new Vector2(932 + 88 * line.Lane, 400), Vector2.Zero);
            else
                Stroke(game, new Vector2(600, 380), 80 * new[] { -Vector2.UnitX, -Vector2.UnitY, Vector2.UnitY, Vector2.UnitX }[line.Lane]);
            game.Step(SlowFrame);
        }
    }

    [Fact]
    public void An_answer_just_too_late_does_not_spoil_the_next_line()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var screen = game.BeginStream();
        ChatComment missed;
        // Lets lines run out until the following one asks for a different input. If both asked for
        // the same, the late press would be a correct answer to the new line and prove nothing.
        do
        {
            game.PlayUntil(() => screen.Asking != null);
            missed = screen.Asking!;
            game.PlayUntil(() => missed.IsResponded);
        } while (screen.Asking == null || screen.Asking.Asks == missed.Asks);

        var next = screen.Asking;
        game.AnswerByKey(missed);
        Assert.False(next.IsResponded);
        game.Play(0.3f);
        // The same wrong key now counts as a response: the forgiveness covers only the moment
        // after a miss and is over 0.3 seconds later.
        game.AnswerByKey(missed);
        Assert.True(next.IsResponded);
    }

    [Fact]
    public void A_stray_click_into_the_picture_is_no_answer_to_a_ring()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var screen = game.BeginStream();
        while (!IsRing(screen.Asking!))
        {
            game.AnswerByKey(screen.Asking!);
            game.PlayUntil(() => screen.Asking != null);
        }
        // Where the strokes start, but without movement, so it is a click that hits no ring.
        Stroke(game, new Vector2(600, 380), Vector2.Zero);
        game.Frames(2);
        Assert.NotNull(screen.Asking);
    }

    [Fact]
    public void The_tutorial_and_the_question_hear_a_key_that_is_held_over_slow_frames()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.ChangeGameState("GameStateStremableComputer");
        game.WaitForState(StreamingStates.Prepare);
        game.Play(0.4f);
        game.Click("LiveChat");
        game.Play(1.5f);
        Hold(Key.Enter);
        game.PlayUntil(() => game.Scenes.FindAll<UIStreaming>()[0].Asking != null, what: "The first line");
        Hold(Key.Escape);
        Assert.False(Stream.IsLive);

        // Keeps the key down across two of the longest frames, then steps once more so that the
        // release is seen too.
        void Hold(Key key)
        {
            game.Input.KeyDown(key);
            game.Step(SlowFrame);
            game.Step(SlowFrame);
            game.Input.KeyUp(key);
            game.Step(SlowFrame);
        }
    }

    /// <summary>All of it between two frames.</summary>
    static void Stroke(TestGame game, Vector2 from, Vector2 way)
    {
        // A zero way makes this a click, a longer one a swipe. The caller has to step the game
        // afterwards for it to be noticed.
        game.Input.MoveMouse(from);
        game.Input.MouseDown(MouseButton.Left);
        game.Input.MoveMouse(from + way);
        game.Input.MouseUp(MouseButton.Left);
    }
}
