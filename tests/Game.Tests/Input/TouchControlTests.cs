using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Tests.Input;

public class TouchControlTests
{
    static TestGame Start(string control)
    {
        var game = TestGame.WithoutScene();
        ((Template)game.Assets.ReadText($"<Object name='Hud'><Canvas />{control}</Object>")!).Instantiate();
        InputManager.inputs.UI.Enable();
        game.Frames(2);
        return game;
    }

    static void Draw(TestGame game, params Vector2[] path)
    {
        game.Input.MoveMouse(path[0]);
        game.Input.MouseDown();
        game.Frames(1);
        foreach (var place in path)
        {
            game.Input.MoveMouse(place);
            // Slower than the picture, as most hands are.
            game.Frames(3);
        }
        game.Input.MouseUp();
        game.Frames(1);
    }

    [Fact]
    public void A_drag_to_walk_shows_a_joystick_but_one_on_a_button_does_not()
    {
        using var game = Start("<Object name='Joystick' template='WalkingJoystick' /><Object template='Button' name='Bag'><Area position='20 20' /></Object>");
        InputManager.inputs.Walking.Enable();
        var ring = game.Scenes.FindObject("Joystick")!.Find("Ring")!;
        game.Input.MoveMouse(new(600, 400));
        game.Input.MouseDown();
        game.Frames(1);
        InputManager.get.OnUpdate(0);
        game.Input.MoveMouse(new(600, 300));
        game.Frames(2);
        Assert.True(ring.ActiveInHierarchy);
        Assert.Equal(new Vector2(600, 400), ring.Get<Area>()!.Centre);
        Assert.Equal(new Vector2(600, 300), ring.Find("Knob")!.Get<Area>()!.Centre);
        game.Input.MouseUp();
        game.Frames(2);
        Assert.False(ring.ActiveInHierarchy);
        InputManager.get.OnUpdate(0);

        game.Input.MoveMouse(new(40, 40));
        game.Input.MouseDown();
        game.Frames(1);
        InputManager.get.OnUpdate(0);
        game.Input.MoveMouse(new(400, 400));
        game.Frames(2);
        Assert.False(ring.ActiveInHierarchy);
    }

    [Fact]
    public void A_joystick_that_is_held_turns_the_camera()
    {
        using var game = Start("<Object name='Stick' template='CameraJoystick'><Area position='100 100' /></Object>");
        game.Input.MoveMouse(new(164, 164));
        game.Input.MouseDown();
        game.Frames(1);
        game.Input.MoveMouse(new(196, 164 - 64));
        game.Frames(2);
        Assert.Equal(new Vector2(0.5f, 1), InputManager.inputs.UI.CameraRotationTouch.Vector);
        game.Input.MouseUp();
        game.Frames(2);
        Assert.Equal(Vector2.Zero, InputManager.inputs.UI.CameraRotationTouch.Vector);
    }

    [Theory]
    [InlineData(300, 100, "DpadRight")]
    [InlineData(-300, 100, "DPadLeft")]
    [InlineData(100, 300, "DPadDown")]
    [InlineData(100, -300, "DPAdUp")]
    [InlineData(100, 100, "")]
    public void A_swipe_is_an_arrow(float right, float down, string expected)
    {
        using var game = Start("<Object name='Pad'><Area anchor='Fill' /><Picture colour='#00000001' /><ArrowDragController /></Object>");
        string arrow = "";
        game.Scenes.FindAll<ArrowDragController>()[0].AddArrowDrawnCallback(action => arrow = action.Name);
        Draw(game, new(600, 350), new(600 + right, 350 + down));
        Assert.Equal(expected, arrow);
    }

    [Theory]
    [InlineData(12, "TouchCircle")]
    [InlineData(7, "TouchOrbitDelta")]
    public void A_circle_goes_all_the_way_round(int points, string expected)
    {
        using var game = Start("<Object name='Pad'><Area anchor='Fill' /><Picture colour='#00000001' /><CircleDrawer /></Object>");
        string stroke = "";
        game.Scenes.FindAll<CircleDrawer>()[0].AddCircleDrawnCallback(action => stroke = action.Name);
        Draw(game, [.. Enumerable.Range(0, points).Select(i => new Vector2(600 + 100 * MathF.Cos(i * MathF.PI / 6), 350 + 100 * MathF.Sin(i * MathF.PI / 6)))]);
        Assert.Equal(expected, stroke);
    }
}
