using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Input;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class ChangeOfDeviceTests
{
    [Fact]
    public void Carousels_lists_and_hints_follow_the_device_there_and_back()
    {
        using var game = TestGame.WithoutScene();
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        string rows = string.Concat(Enumerable.Range(0, 5).Select(i => $"<Object name='Row {i}' template='Row' />"));
        UIManager.get.ShowScreen(
            (Template)
                game.Assets.ReadText(
                    $"""
                    <Object name='Screen'><Canvas /><Area anchor='Fill' /><UIScreen />
                      <Object name='Entries' template='List'><Area position='100 100' /><Object name='Items'>{rows}</Object></Object>
                      <Object name='Book' template='Carousel'><Area position='700 100' />
                        <UICommonHorizontalCarousel CustomKeys='true' m_keyLeft='UI.LeftShoulder' m_keyRight='UI.RightShoulder' />
                        <Object name='Pages'><Object /><Object /><Object /></Object>
                      </Object>
                      <Object name='ForPads'><Area /><UIDisableOnKeyboard disableOnKeyboard='true' /></Object>
                    </Object>
                    """
                )!
        );
        var screen = UIManager.get.currentScreen!.Object;
        var pages = screen.GetInChildren<PageView>()!;
        game.Play(0.5f);
        Assert.Equal((true, false), Shown());

        EventSystem.Current.Select(screen.Find("Row 0"));
        game.Press(GamepadButton.RightShoulder);
        game.Press(GamepadButton.Down);
        game.Play(0.5f);
        Assert.Equal((false, true), Shown());
        Assert.Equal((1, "Row 1"), (pages.Index, EventSystem.Current.Selected?.Name));

        game.Press(Key.LeftShift);
        game.Play(0.5f);
        game.Press(Key.Down);
        game.Play(0.5f);
        Assert.Equal("Row 2", EventSystem.Current.Selected?.Name);
        Assert.Equal((true, false), Shown());
        game.Click("Forth");
        game.Play(0.3f);
        Assert.Equal(2, pages.Index);

        (bool Arrow, bool Hint) Shown() => (screen.Find("Forth")!.ActiveSelf, screen.Find("ForPads")!.ActiveSelf);
    }

    [Theory]
    [InlineData("GameStateUIChallenges", "Swap")]
    [InlineData("GameStateUIDroneMemorySelection", "Delete")]
    public void Buttons_that_a_pad_cannot_reach_do_not_show_with_one(string screen, string button)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Projects.Add();
        DataManager.get.db.Variable.SetVariable("projects_deletable", 1);
        game.Press(GamepadButton.System);
        game.OpenScreen<UIScreen>(screen);
        Assert.False(Shows());
        game.Press(Key.LeftShift);
        Assert.True(Shows());
        game.Press(GamepadButton.System);
        Assert.False(Shows());

        bool Shows() => game.Scenes.FindAll<UIButtonBase>().Exists(shown => shown.Name == button);
    }

    [Theory]
    [InlineData("GameStateUIMobile")]
    [InlineData("GameStateUIGoals")]
    [InlineData("GameStateUIMobileMenu")]
    public void Whoever_takes_up_another_device_goes_on_where_they_were(string screen)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Press(GamepadButton.System);
        game.OpenScreen<UIScreen>(screen);
        game.Press(GamepadButton.Down);
        var focus = EventSystem.Current.Selected;
        game.Press(Key.LeftShift);
        game.Play(0.3f);
        Assert.Equal(focus, EventSystem.Current.Selected);
    }

    [Fact]
    public void After_keys_a_slow_hand_takes_up_the_mouse_and_a_trembling_desk_does_not()
    {
        using var game = TestGame.Start();
        var button = game.Get<InterfaceStage>().Find("NewGame");
        var place = new Vector2(button.Bounds.Left + 2, button.Bounds.MidY);
        game.Input.MoveMouse(place);
        game.Frames(1);
        Assert.True(IsPointedAtAfter(pixels: 0));
        game.Press(Key.Down);
        Assert.False(IsPointedAtAfter(pixels: 6));
        Assert.True(IsPointedAtAfter(pixels: 6));

        bool IsPointedAtAfter(int pixels)
        {
            for (int i = 0; i < pixels; i++)
            {
                game.Input.MoveMouse(place += Vector2.UnitX);
                game.Frames(1);
            }
            return button.Get<UIButtonBase>()!.IsHovered;
        }
    }

    [Theory]
    [InlineData("No", Key.Enter, false)]
    [InlineData("No", Key.Left, false)]
    [InlineData("No", Key.Right, true)]
    [InlineData("Question", Key.Enter, true)]
    public void Keys_go_on_from_the_answer_that_the_mouse_points_at(string place, Key key, bool answer)
    {
        using var game = TestGame.Start();
        bool? given = null;
        UIManager.get.popups.Ask("Question", "Yes", "No", () => given = true, () => given = false);
        game.Play(0.5f);
        game.Point(place);
        game.Play(0.5f);
        game.PressAll(0.5f, key, Key.Enter);
        Assert.Equal(answer, given);
    }

    [Fact]
    public void Hints_keep_to_the_pad_in_hand_and_go_over_to_another_when_it_is_unplugged()
    {
        using var game = TestGame.Start();
        game.Input.ConnectGamepad("Xbox", 0);
        game.Press(GamepadButton.System);
        game.Play(0.5f);
        Assert.Equal("A", Confirming());
        game.Input.ConnectGamepad("Nintendo", 1);
        game.Press(GamepadButton.Down);
        game.Play(0.5f);
        Assert.Equal("A", Confirming());
        game.Input.RemoveGamepad(0);
        game.Play(0.5f);
        Assert.Equal("B", Confirming());
        game.Input.RemoveGamepad(1);
        game.Play(0.5f);
        Assert.Equal("Enter", Confirming());

        string? Confirming() =>
            game
                .Scenes.FindAll<UICommonShortcutsButton>()
                .Single(hint => hint.inputAction == InputManager.inputs.UI.Submit)
                .Object.GetInChildren<KeyCap>()
                ?.Control?.Label;
    }

    [Fact]
    public void A_line_that_stands_speaks_of_the_device_in_hand()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var line = new UITalkingPopupData
        {
            lines = [LocaleKey.Parse("_onboarding_mayor_hint_phone"), LocaleKey.Parse("_onboarding_home_record_hint_walk")],
            speaker = ClipcasterID.Drone,
        };
        UITalkingPopup.Show(line, null);
        ((Template)game.Assets.ReadText("<Object><Label /><LocaleTextReplacer locale='_ui_creation_hint' /></Object>")!).Instantiate();
        game.Play(0.5f);
        Assert.True(Says("Your phone (<b>F</b>)") && Says("press <b>Q</b> and <b>E</b>"));
        game.Input.ConnectGamepad("Nintendo");
        game.Press(GamepadButton.System);
        Assert.True(Says("Your phone (<b>D-pad up</b>)") && Says("press <b>ZL</b> and <b>ZR</b>"));
        game.Press(Key.LeftShift);
        Assert.True(Says("Your phone (<b>F</b>)") && Says("press <b>Q</b> and <b>E</b>"));

        line.withPad = LocaleKey.Parse("_onboarding_home_record_hint_walk_pad");
        game.Press(GamepadButton.System);
        Assert.True(Says("with the left stick"));

        bool Says(string words) => game.Scenes.FindAll<Label>().Exists(label => label.Text.Contains(words));
    }
}
