using System.Numerics;
using Clipcaster.Engine.Input;

namespace Clipcaster.Engine.Tests.Input;

public class InputActionTests
{
    const string Set = """
        <InputActionAsset>
          <InputActionMap name="Play">
            <InputAction name="Jump"><Controls paths="XInputController/buttonSouth, Gamepad/buttonSouth, Keyboard/space, */{Submit}" /></InputAction>
            <InputAction name="Tap" interactions="Tap"><Controls paths="Keyboard/t" /></InputAction>
            <InputAction name="Hold" interactions="Hold(duration=0.5)"><Controls paths="Keyboard/h" /></InputAction>
            <InputAction name="Move" type="Value" processors="StickDeadzone">
              <Controls paths="Gamepad/leftStick" />
              <FourButtons up="Keyboard/w" down="Keyboard/s" left="Keyboard/a" right="Keyboard/d" />
            </InputAction>
            <InputAction name="Aim"><Controls paths="Gamepad/rightTrigger" /></InputAction>
            <InputAction name="Finger" type="Value"><Controls paths="Touchscreen/primaryTouch/delta" /></InputAction>
            <InputAction name="Click" type="PassThrough"><Controls paths="Mouse/leftButton, Touchscreen/touch*/press" /></InputAction>
          </InputActionMap>
          <InputActionMap name="Menu">
            <InputAction name="Confirm"><Controls paths="Keyboard/space" /></InputAction>
          </InputActionMap>
        </InputActionAsset>
        """;

    static (TestHost Host, InputActionMap Play, List<string> Heard) Start()
    {
        var host = TestHost.Start(("Inputs.xml", Set));
        var asset = host.Assets.Load<InputActionAsset>("Inputs")!;
        var heard = new List<string>();
        foreach (var action in asset.Actions)
        {
            action.Started += context => heard.Add($"{context.Action.Name} started");
            action.Performed += context => heard.Add($"{context.Action.Name} performed");
            action.Canceled += context => heard.Add($"{context.Action.Name} canceled");
        }
        asset["Play"].Enable();
        return (host, asset["Play"], heard);
    }

    static string[] Take(List<string> heard)
    {
        string[] taken = [.. heard];
        heard.Clear();
        return taken;
    }

    [Fact]
    public void A_press_shorter_than_a_frame_counts_once_whatever_names_its_button_has()
    {
        var (host, _, heard) = Start();
        using var _1 = host;
        host.Input.KeyDown(Key.Space);
        host.Input.KeyUp(Key.Space);
        host.Steps(1);
        Assert.Equal(["Jump started", "Jump performed", "Jump canceled"], Take(heard));

        host.Input.ButtonDown(GamepadButton.South);
        host.Steps(2);
        Assert.Equal(["Jump started", "Jump performed"], Take(heard));
    }

    [Theory]
    [InlineData(Key.T, 0.1f, "Tap started,Tap performed")]
    [InlineData(Key.T, 0.5f, "Tap started,Tap canceled")]
    [InlineData(Key.H, 0.3f, "Hold started,Hold canceled")]
    [InlineData(Key.H, 0.8f, "Hold started,Hold performed,Hold canceled")]
    public void Taps_are_short_and_holds_are_long(Key key, float seconds, string expected)
    {
        var (host, _, heard) = Start();
        using var _1 = host;
        for (int i = 0; i < 2; i++)
        {
            host.Input.KeyDown(key);
            host.Steps((int)(seconds * 30) + 1);
            host.Input.KeyUp(key);
            host.Steps(2);
            Assert.Equal(expected, string.Join(",", Take(heard)));
        }
    }

    [Fact]
    public void Keys_and_sticks_move_alike()
    {
        var (host, play, heard) = Start();
        using var _1 = host;
        host.Input.KeyDown(Key.W);
        host.Input.KeyDown(Key.D);
        host.Steps(1);
        Assert.Equal(1, play["Move"].Vector.Length(), 3);
        Assert.True(play["Move"].Vector is { X: > 0, Y: > 0 });
        host.Input.KeyUp(Key.W);
        host.Input.KeyUp(Key.D);
        host.Steps(1);
        Assert.Equal("Move canceled", heard[^1]);

        host.Input.MoveAxis(GamepadAxis.LeftY, -1);
        host.Steps(1);
        Assert.Equal(Vector2.UnitY, play["Move"].Vector);
        host.Input.MoveAxis(GamepadAxis.LeftY, -0.1f);
        host.Steps(1);
        Assert.Equal(Vector2.Zero, play["Move"].Vector);
    }

    [Fact]
    public void A_pulled_trigger_counts_once()
    {
        var (host, _, heard) = Start();
        using var _1 = host;
        host.Input.MoveAxis(GamepadAxis.RightTrigger, -1);
        host.Steps(1);
        host.Input.ButtonDown(GamepadButton.RightTrigger);
        host.Input.MoveAxis(GamepadAxis.RightTrigger, -0.6f);
        host.Steps(1);
        host.Input.MoveAxis(GamepadAxis.RightTrigger, 0.6f);
        host.Steps(1);
        Assert.Equal(["Aim started", "Aim performed"], heard);
    }

    [Fact]
    public void A_map_switched_on_takes_over_leans_but_no_presses()
    {
        var (host, play, heard) = Start();
        using var _1 = host;
        play.Disable();
        host.Input.KeyDown(Key.Space);
        host.Input.KeyDown(Key.W);
        host.Steps(1);
        play.Enable();
        host.Steps(1);
        Assert.Equal(["Move started", "Move performed"], Take(heard));
        play.Disable();
        Assert.Equal(["Move canceled"], Take(heard));
        Assert.Equal(Vector2.Zero, play["Move"].Vector);
    }

    [Fact]
    public void The_left_mouse_button_is_a_finger()
    {
        var (host, play, heard) = Start();
        using var _1 = host;
        host.Input.MoveMouse(new Vector2(100, 620));
        host.Input.MouseDown();
        host.Steps(1);
        host.Input.MoveMouse(new Vector2(110, 600));
        host.Steps(1);
        var touch = Assert.Single(InputSystem.Current.Touches);
        Assert.Equal((TouchPhase.Moved, new Vector2(100, 100), new Vector2(10, 20)), (touch.Phase, touch.StartPosition, touch.Delta));
        Assert.Equal(new Vector2(10, 20), play["Finger"].Vector);
        host.Input.MouseUp();
        host.Steps(1);
        Assert.Equal(TouchPhase.Ended, touch.Phase);
        host.Steps(1);
        Assert.Empty(InputSystem.Current.Touches);

        host.Device.HasTouchscreen = true;
        Take(heard);
        host.Input.MouseDown();
        host.Steps(1);
        Assert.Equal(["Click performed"], Take(heard));
    }

    [Fact]
    public void Devices_come_and_go()
    {
        var (host, play, heard) = Start();
        using var _1 = host;
        var system = InputSystem.Current;
        var changes = new List<string>();
        InputDevice? used = null;
        system.DeviceChanged += (device, change) => changes.Add($"{device.Name} {change}");
        system.DeviceUsed += device => used = device;
        host.Input.ConnectGamepad("Sony DualSense");
        host.Input.ButtonDown(GamepadButton.South);
        host.Steps(1);
        Assert.Same(system.Gamepad, used);
        Assert.Equal("✕", play["Jump"].Controls[0].Label);
        host.Input.RemoveGamepad();
        host.Steps(1);
        Assert.Equal(["Jump started", "Jump performed", "Jump canceled"], heard);
        Assert.Equal(["Sony DualSense Added", "Sony DualSense Removed"], changes);
        Assert.Null(system.Gamepad);

        Take(heard);
        host.Input.KeyDown(Key.Q);
        host.Steps(1);
        Assert.Same(system.Keyboard, used);
        system.KeyboardOwner = this;
        host.Input.KeyDown(Key.Space);
        host.Steps(1);
        Assert.Empty(heard);
    }

    [Theory]
    [InlineData("Wireless Controller", "✕")]
    [InlineData("Pro Controller", "B")]
    [InlineData("PS4 Wireless Controller", "✕")]
    [InlineData("Sofa 3000 Switch Pro Controller", "B")]
    [InlineData("Sofa 3000 Wireless Controller", "A")]
    [InlineData("Sofa 3000 Pro Controller", "A")]
    public void Hints_name_the_buttons_of_a_pad_as_its_make_does(string pad, string lowest)
    {
        var (host, play, _) = Start();
        using var _1 = host;
        host.Input.ConnectGamepad(pad);
        host.Steps(1);
        Assert.Equal(lowest, play["Jump"].Controls[0].Label);
    }
}
