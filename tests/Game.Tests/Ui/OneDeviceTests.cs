using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Ui;

public class OneDeviceTests
{
    /// <summary>Moves the focus until this control has it, as a player would who watches the brackets.</summary>
    static void Seek(string name, Action<MoveDirection> step, params MoveDirection[] ways)
    {
        foreach (var way in ways)
            for (int i = 0; i < 12; i++)
            {
                if (Focused() == name)
                    return;
                string before = Focused();
                step(way);
                if (Focused() == before && before != "")
                    break;
            }
        Assert.Equal(name, Focused());

        string Focused()
        {
            var events = EventSystem.Current;
            // The eye must always find the focus.
            Assert.True(events.Selected == null || !events.ShowFocus || events.Selected.ActiveInHierarchy);
            return events.ShowFocus ? events.Selected.OrNull()?.Name ?? "" : "";
        }
    }

    static void ChangeMusic(TestGame game, Action<MoveDirection> step, Action confirm, Action back, Action nextTab)
    {
        if (UIManager.get.popups.IsAnyPopupActive())
            confirm();
        Seek("Settings", step, MoveDirection.Down, MoveDirection.Up);
        confirm();
        game.PlayUntil(() => UIManager.get.currentScreen?.Name == "Settings", 2);
        game.Play(0.3f);
        nextTab();
        Seek("MusicVolume", step, MoveDirection.Down, MoveDirection.Up);
        step(MoveDirection.Left);
        Assert.Equal(0.9f, SoundManager.get.MusicVolume, 2);
        back();
        game.PlayUntil(() => !UIManager.get.currentScreen.Exists(), 2);
        Assert.Equal(1, SoundManager.get.MusicVolume);
        game.Play(0.3f);
        Seek("NewGame", step, MoveDirection.Up, MoveDirection.Down);
    }

    static TestGame Start()
    {
        var game = TestGame.Start();
        game.Play(0.5f);
        return game;
    }

    [Fact]
    public void The_keyboard_alone_reaches_everything_in_the_menu()
    {
        using var game = Start();
        Key[] arrows = [Key.Left, Key.Up, Key.Right, Key.Down];
        ChangeMusic(game, way => Press(arrows[(int)way]), () => Press(Key.Enter), () => Press(Key.Escape), () => Press(Key.E));

        void Press(Key key) => game.PressAll(0.15f, key);
    }

    [Fact]
    public void The_gamepad_alone_reaches_everything_in_the_menu()
    {
        using var game = Start();
        GamepadButton[] arrows = [GamepadButton.Left, GamepadButton.Up, GamepadButton.Right, GamepadButton.Down];
        ChangeMusic(
            game,
            way => Press(arrows[(int)way]),
            () => Press(GamepadButton.South),
            () => Press(GamepadButton.East),
            () => Press(GamepadButton.RightShoulder)
        );

        void Press(GamepadButton button) => game.PressAll(0.15f, button);
    }

    /// <summary>Each row begins on foot, with one device, and must come to the same as with the others.</summary>
    [Fact]
    public void No_device_lacks_a_way_that_the_others_have()
    {
        using var game = TestGame.WithEverything();
        (string What, Action Do, Func<object?> Result, object Wanted)[] table =
        [
            ("leaves the dances", () => ClickBeside("DanceButton"), () => GameStateManager.get.currentState!.Name, FreeRoamStates.Idle.ToString()),
            ("leaves the dances of a photo", () => ClickBeside("PhotoButton", "Dance"), IsFraming, true),
            ("brings hidden controls back", () => ClickBeside("PhotoButton", "Hide"), IsFraming, true),
            ("names the channel by mouse", () => Open("GameStateUIVidora", () => game.ClickAll(0.5f, "Rename channel", "Dice")), IsChannelNamed, true),
            ("names the channel by pad", () => Open("GameStateUIVidora", RollByPad), IsChannelNamed, true),
            ("names the drone by pad", () => Open(UIDron.Looks, RollByPad), () => DataManager.get.drone.DroneName != "Old", true),
            ("looks through the evening by keys", () => ScrollEvening(() => game.Hold(Key.Up, 1)), TopOfEvening, 0f),
            ("looks through the evening by pad", () => ScrollEvening(LeanUp), TopOfEvening, 0f),
        ];
        foreach (var (what, act, result, wanted) in table)
        {
            DataManager.get.vidoraChannel.name = DataManager.get.drone.DroneName = "Old";
            act();
            Assert.Equal((what, wanted), (what, result()));
            game.GetBackToWalking();
        }

        object IsFraming() => game.CanClick("Take photo") && !UIManager.get.popups.IsPopupActive(PopupType.UIRadialMenu);

        object IsChannelNamed() => DataManager.get.vidoraChannel.name != "Old";

        void RollByPad() => game.PressAll(0.5f, GamepadButton.System, GamepadButton.North, GamepadButton.South);

        void ClickBeside(params string[] way)
        {
            game.ClickAll(1, way);
            game.Input.MoveMouse(new(200, 300));
            game.ClickMouse();
            game.Play(0.5f);
        }

        void Open(string state, Action act)
        {
            GameStateManager.get.ChangeGameState(state);
            game.Play(1);
            act();
        }

        object TopOfEvening() => game.Scenes.FindObject("VideoArea")!.Get<ScrollView>()!.Offset.Y;

        void LeanUp()
        {
            game.Tilt(Vector2.UnitY);
            game.Play(1);
            game.Tilt(default);
        }

        void ScrollEvening(Action goUp)
        {
            for (int videos = 0; videos < 8; videos++)
                Projects.Published();
            GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
            game.WaitForScreen<UIDailySummary>();
            game.PlayUntil(() => game.Shows("Continue"));
            Assert.NotEqual(0f, TopOfEvening());
            goUp();
        }
    }
}
