using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class UIScreenTests
{
    public sealed class TestState : GameStateBase
    {
        public override void OnEnterImpl() { }
    }

    static TestGame Start()
    {
        var game = TestGame.Empty();
        foreach (string state in new[] { "GameStateIdle", "GameStateUIMobile", "GameStateShop" })
            game.Assets.Put("GameStates/" + state, game.Assets.ReadText("<TestState />", state)!);
        SavedGame.Load();
        return game;
    }

    static Template Screen(TestGame game, string name) =>
        (Template)
            game.Assets.ReadText(
                $"<Object name='{name}'><Canvas /><CanvasGroup /><UIScreen /><Object name='Buy'><Area size='100 40' /><Panel /><Button /></Object></Object>"
            )!;

    [Fact]
    public void One_screen_is_open_and_each_tells_when_it_goes()
    {
        using var game = Start();
        var ui = UIManager.get;
        var gone = new List<string>();
        ui.ShowScreen(Screen(game, "First"), () => gone.Add("first"));
        ui.ShowScreen(null, () => gone.Add("never"));
        Assert.Equal("First", ui.currentScreen!.Name);
        ui.ShowScreen(Screen(game, "Second"), () => ui.ShowScreen(Screen(game, "Third"), () => gone.Add("third")));
        Assert.Equal(["first"], gone);
        ui.HideScreen();
        Assert.Equal("Third", ui.currentScreen!.Name);
        ui.HideScreen();
        ui.HideScreen();
        Assert.Equal(["first", "third"], gone);
        game.Frames(1);
        Assert.Empty(game.Scenes.FindAll<UIScreen>());
    }

    [Theory]
    [InlineData("GameStateUIMobile", "back", "GameStateUIMobile")]
    [InlineData("GameStateIdle", "back", "GameStateIdle")]
    [InlineData("GameStateIdle", "GameStateUIMobile", "GameStateUIMobile")]
    [InlineData("GameStateIdle", "GameStateUIMobile", "GameStateIdle", false)]
    [InlineData("GameStateUIMobile", "", "GameStateIdle")]
    public void Cancel_leads_back_to_where_the_screen_was_opened(string from, string back, string to, bool hasPhone = true)
    {
        using var game = Start();
        DataManager.get.db.Variable.SetVariable(Gates.VidoraApp, hasPhone ? 1 : 0);
        GameStateManager.get.ChangeGameState(from);
        GameStateManager.get.ChangeGameState("GameStateShop");
        UIManager.get.ShowScreen(Screen(game, "Shop"));
        UIManager.get.currentScreen!.SetPlayerStateOnClose(true, back);
        UIManager.get.currentScreen.DisableStartInput(0.1f);
        game.Press(Key.Escape);
        Assert.Equal("GameStateShop", GameStateManager.get.currentState!.Name);
        game.Play(0.2f);
        game.Press(Key.Escape);
        Assert.Equal(to, GameStateManager.get.currentState!.Name);
    }

    [Theory]
    [InlineData("another key")]
    [InlineData("a click")]
    public void The_hints_of_a_screen_that_closes_do_nothing_more(string what)
    {
        using var game = Start();
        UIManager.get.ShowScreen(Screen(game, "Shop"));
        var screen = UIManager.get.currentScreen!;
        var hints = game.Assets.Load<Template>("ShortcutBar")!.Instantiate(screen.Object).Get<UICommonShortcuts>()!;
        int bought = 0;
        hints.ShowShortcut(InputManager.inputs.UI.Cancel, "Back", UIManager.get.HideScreen);
        hints.ShowShortcut(InputManager.inputs.UI.AlternateButton1, "Buy", () => bought++);
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        game.Frames(3);
        if (what == "a click")
        {
            // It takes effect a moment later, in the frame in which the screen goes.
            game.FrameTime = 0.01f;
            game.Click("Buy");
            UIManager.get.HideScreen();
            game.Step(1);
        }
        else
        {
            game.Input.KeyDown(Key.Escape);
            game.Press(Key.Y);
        }
        game.Play(0.5f);
        Assert.Empty(game.Scenes.FindAll<UIScreen>());
        Assert.Equal(0, bought);
    }

    [Fact]
    public void A_screen_gone_too_early_leaves_the_next_one_usable()
    {
        using var game = Start();
        UIManager.get.ShowScreen(Screen(game, "First"));
        UIManager.get.currentScreen!.DisableStartInput(0.1f);
        game.Play(0.2f);
        UIManager.get.ShowScreen(Screen(game, "Second"));
        UIManager.get.currentScreen!.DisableStartInput(0.1f);
        game.Frames(2);
        UIManager.get.HideScreen();
        game.Frames(2);
        Assert.True(InputManager.inputs.UI.enabled);
    }

    [Fact]
    public void Only_a_gamepad_finds_a_control_selected()
    {
        using var game = Start();
        UIManager.get.ShowScreen(Screen(game, "Shop"));
        var screen = UIManager.get.currentScreen!;
        var buy = screen.Object.Find("Buy");
        screen.SetFirstSelected(buy);
        game.Frames(4);
        Assert.Null(EventSystem.Current.Selected);
        screen.SetFirstSelected(buy, true);
        game.Frames(4);
        Assert.Same(buy, EventSystem.Current.Selected);
        EventSystem.Current.Select(null);
        game.Input.ButtonDown(GamepadButton.Select);
        game.Frames(2);
        screen.SetFirstSelected(buy);
        game.Frames(4);
        Assert.Same(buy, EventSystem.Current.Selected);
    }

    [Fact]
    public void A_button_that_goes_in_the_middle_of_a_press_gives_the_input_back()
    {
        using var game = Start();
        InputManager.inputs.UI.Enable();
        UIManager.get.ShowScreen(
            (Template)
                game.Assets.ReadText(
                    "<Object name='Shop'><Canvas /><UIScreen /><Object template='Button' name='Buy'><Area position='40 40' /></Object></Object>"
                )!
        );
        int bought = 0;
        var button = UIManager.get.currentScreen!.Object.Find("Buy")!.Get<UIButtonBase>()!;
        button.onClick.AddListener(() => bought++);
        game.Frames(2);
        game.Click("Buy");
        Assert.False(InputManager.inputs.UI.enabled);
        game.Play(0.1f);
        Assert.Equal((1, true), (bought, InputManager.inputs.UI.enabled));
        game.Click("Buy");
        button.Object.SetActive(false);
        Assert.True(InputManager.inputs.UI.enabled);
        game.Play(0.2f);
        Assert.Equal(1, bought);
    }

    [Fact]
    public void A_button_hidden_by_its_own_press_comes_back_unpressed()
    {
        using var game = Start();
        UIManager.get.ShowScreen(
            (Template)
                game.Assets.ReadText(
                    "<Object name='Shop'><Canvas /><UIScreen /><Object template='Button' name='Buy'><Area position='40 40' /></Object></Object>"
                )!
        );
        var button = UIManager.get.currentScreen!.Object.Find("Buy")!.Get<UIButtonBase>()!;
        button.onClick.AddListener(() => button.Object.SetActive(false));
        game.Frames(2);
        button.Submitted();
        Assert.Equal(ControlState.Pressed, button.State);
        game.PlayUntil(() => !button.Object.ActiveInHierarchy, 1);
        button.Object.SetActive(true);
        Assert.Equal(ControlState.Normal, button.State);
    }

    [Fact]
    public void A_new_game_has_one_of_everything()
    {
        using var game = TestGame.Start();
        game.BeginNewGame();
        Assert.Single(game.Scenes.FindAll<UIHUD>(true));
        Assert.Single(game.Scenes.FindAll<VirtualJoystick>());
        Assert.Single(game.Scenes.FindAll<UIEventSystem>(true));
        Assert.Single(game.Scenes.FindAll<UIShortcutsPopup>(true));
    }
}
