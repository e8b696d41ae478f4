using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Trends;
using Clipcaster.Game.World;
using SkiaSharp;

namespace Clipcaster.Game.Tests.FreeRoam;

public class GraffitiTests
{
    static SKColor PaintAt(GraffitiPainter wall, float x, float y) =>
        wall.Painting.GetPixel((int)(x * wall.Painting.Width), (int)((1 - y) * wall.Painting.Height));

    [Fact]
    public void Keys_and_mouse_leave_lines_that_stay_and_use_one_can()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 12);
        var painted = game.Hear("GraffitiPainted");
        var wall = game.Scenes.FindAll<GraffitiPainter>().Single();
        game.Give("item_spray");
        game.Give("item_spray");
        game.PaintALine();
        // The last colour is the end of the row.
        for (int i = 0; i < 5; i++)
            game.Press(Key.E);
        foreach (float x in new[] { 0.2f, 0.4f })
        {
            var seen = Camera.Main!.WorldToViewport(wall.PlaceOf(new(x, 0.7f)));
            game.Input.MoveMouse(new(seen.X * game.Device.Width, seen.Y * game.Device.Height));
            game.Input.MouseDown();
            game.Frames(2);
        }
        game.Input.MouseUp();
        game.Press(Key.Escape);
        game.WaitForFreeRoam();

        wall.Object.SetActive(false);
        wall.Object.SetActive(true);
        Assert.Equal(Theme.Coral.Hue, PaintAt(wall, 0.65f, 0.5f).Hue, 3f);
        Assert.Equal(Theme.Iris.Hue, PaintAt(wall, 0.3f, 0.7f).Hue, 3f);
        Assert.Equal(0, PaintAt(wall, 0.3f, 0.3f).Alpha);
        Assert.Equal(1, game.Count("item_spray"));
        Assert.Single(painted);
        Assert.Contains(TrendName.Graffiti, DataManager.get.trends.GetSceneTrends(PlayerManager.get.Player!.Position, null));
    }

    [Fact]
    public void A_gamepad_steers_sprays_and_changes_the_colour()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 12);
        var wall = game.Scenes.FindAll<GraffitiPainter>().Single();
        game.Give("item_spray");
        game.Use("Paint the wall");
        game.WaitForScreen<UIGrafiti>();
        game.Play(1);

        game.Press(GamepadButton.RightShoulder);
        game.Input.MoveAxis(GamepadAxis.RightTrigger, 1);
        game.Tilt(new(0, 1));
        game.Play(0.6f);
        game.Input.MoveAxis(GamepadAxis.RightTrigger, 0);
        game.Tilt(new(0, 0));
        game.Press(GamepadButton.East);
        game.WaitForFreeRoam();
        Assert.Equal(Theme.Sun.Hue, PaintAt(wall, 0.5f, 0.7f).Hue, 3f);
        Assert.Equal(0, game.Count("item_spray"));
    }

    [Fact]
    public void Painting_needs_a_can_and_only_looking_spares_it()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 12);
        var painted = game.Hear("GraffitiPainted");
        var refusals = game.HearRefusals();
        game.Use("Paint the wall");
        game.PlayUntil(() => refusals.Contains("_error_no_graffiti_paint"));
        game.WaitForFreeRoam();

        game.Give("item_spray");
        game.Use("Paint the wall");
        game.WaitForScreen<UIGrafiti>();
        game.Steer(Key.D, 0.5f);
        Assert.True(game.Shows(TimeManager.get.Time.GetHourString(15)));
        game.Press(Key.Escape);
        game.WaitForFreeRoam();
        Assert.Equal(1, game.Count("item_spray"));
        Assert.Empty(painted);
    }
}
