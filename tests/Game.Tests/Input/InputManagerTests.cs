using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Game.Input;

namespace Clipcaster.Game.Tests.Input;

public class InputManagerTests
{
    static (TestGame Game, InputManager Manager, Inputs Inputs) Start()
    {
        var game = TestGame.WithoutScene();
        return (game, InputManager.get, InputManager.inputs);
    }

    static void Press(TestGame game, Key key)
    {
        game.Input.KeyDown(key);
        game.Input.KeyUp(key);
        game.Play(0.04f);
    }

    [Fact]
    public void The_last_map_asked_for_in_a_frame_is_the_one_that_is_on()
    {
        var (game, manager, inputs) = Start();
        using var _1 = game;
        manager.EnableActionMap(inputs.UI);
        manager.EnableActionMap(new Inputs().Walking);
        Assert.False(inputs.Walking.enabled);
        game.Play(0.04f);
        Assert.True(inputs.Walking.enabled && !inputs.UI.enabled);

        manager.EnableActionMap(inputs.UI);
        manager.EnableActionMap(inputs.Walking);
        game.Play(0.04f);
        Assert.True(inputs.Walking.enabled && !inputs.UI.enabled);

        inputs.UI.Enable();
        manager.EnableActionMap(null);
        game.Play(0.04f);
        Assert.True(inputs.Walking.enabled && !inputs.UI.enabled);
    }

    [Fact]
    public void A_pause_gives_back_what_it_took()
    {
        var (game, manager, inputs) = Start();
        using var _1 = game;
        inputs.UI.Enable();
        inputs.Walking.Enable();
        manager.PauseInputs();
        manager.PauseInputs();
        Assert.False(inputs.UI.enabled || inputs.Walking.enabled);
        manager.RestoreInputs();
        manager.RestoreInputs();
        Assert.True(inputs.UI.enabled && inputs.Walking.enabled);

        manager.PauseInputs();
        manager.EnableActionMap(inputs.MinigameDarts);
        game.Play(0.04f);
        manager.RestoreInputs();
        Assert.True(inputs.MinigameDarts.enabled && !inputs.UI.enabled && !inputs.Walking.enabled);
    }

    [Fact]
    public void Each_alert_silences_what_was_there_before_it()
    {
        var (game, manager, inputs) = Start();
        using var _1 = game;
        inputs.UI.Enable();
        var heard = new List<string>();
        void Screen(InputContext _) => heard.Add("screen");
        void First(InputContext _) => heard.Add("first");
        void Second(InputContext _) => heard.Add("second");
        void Gone(InputContext _) => heard.Add("gone");
        manager.RegisterInputAction(inputs.UI.Cancel, Screen);
        manager.RegisterInputAction(inputs.UI.Cancel, Screen);
        manager.RegisterInputAction(inputs.UI.Cancel, Gone);

        manager.FreezeInputActions("first");
        manager.RegisterInputAction(inputs.UI.Cancel, First);
        manager.FreezeInputActions("second");
        manager.RegisterInputAction(inputs.UI.Cancel, Second);
        Press(game, Key.Escape);
        manager.RemoveInputAction(inputs.UI.Cancel, Gone);
        manager.RemoveInputAction(inputs.UI.Cancel, First);
        manager.UnfreezeInputActions("first");
        manager.UnfreezeInputActions("first");
        Press(game, Key.Escape);
        manager.RemoveInputAction(inputs.UI.Cancel, Second);
        manager.UnfreezeInputActions("second");
        Press(game, Key.Escape);
        Assert.Equal(["second", "second", "screen"], heard);
    }

    [Fact]
    public void The_mode_follows_the_device_in_the_players_hands()
    {
        var (game, manager, inputs) = Start();
        using var _1 = game;
        inputs.UI.Enable();
        int confirmed = 0;
        manager.RegisterInputAction(inputs.UI.Submit, _ => confirmed++);
        game.Input.ButtonDown(GamepadButton.South);
        game.Play(0.04f);
        Assert.True(manager.ControllerActive);
        Assert.Equal(1, confirmed);
        game.Input.MoveMouse(new Vector2(400, 300));
        game.Play(0.04f);
        game.Input.ButtonDown(GamepadButton.West);
        game.Input.MoveMouse(new Vector2(403, 300));
        game.Play(0.04f);
        Assert.True(manager.ControllerActive);
        game.Input.MoveMouse(new Vector2(440, 300));
        game.Play(0.04f);
        Assert.False(manager.ControllerActive);
        game.Input.ButtonDown(GamepadButton.North);
        game.Play(0.04f);
        Press(game, Key.Enter);
        Assert.False(manager.ControllerActive);
        game.Input.ButtonDown(GamepadButton.Up);
        game.Input.RemoveGamepad();
        game.Play(0.04f);
        Assert.False(manager.ControllerActive);
    }

    [Fact]
    public void A_finger_pushes_like_a_stick()
    {
        var (game, manager, inputs) = Start();
        using var _1 = game;
        Assert.Equal(new Vector2(-0.25f, 1), manager.CalculateTouchScreenMovement(new(100, 100), new(50, 300), 200, 100));
        game.Device.Width = 1000;
        Assert.Equal(new Vector2(0.5f, -1), manager.CalculateTouchScreenMovement(Vector2.Zero, new(50, -300), 0, 50));
        Assert.Equal(new Vector2(-0.5f, 0), manager.GetMobileJoystickVelocity(new(-0.5f, 0)));

        inputs.UI.Enable();
        game.Device.Width = 1280;
        game.Input.MoveMouse(new Vector2(300, 420));
        game.Input.MouseDown();
        game.Play(0.04f);
        Assert.Equal(Vector2.Zero, inputs.UI.CameraPanTouch.Vector);
        manager.SetCurrentStaticJoystick(JoystickType.Translation, new(100, 150), 100, new(640, 360));
        Assert.Equal(new Vector2(0.5f, 0), inputs.UI.CameraPanTouch.Vector);
        Assert.Equal(Vector2.Zero, inputs.UI.CameraRotationTouch.Vector);
        manager.OnUpdate(0);
        Assert.True(manager.IsPrimaryTouchActive());
    }

    [Fact]
    public void Actions_are_found_by_key()
    {
        var (game, _, inputs) = Start();
        using var _1 = game;
        inputs.Walking.Enable();
        Assert.Same(inputs.UI.Cancel, InputManager.GetInputAction(InputActionKey.Parse("UI.Cancel")));
    }
}
