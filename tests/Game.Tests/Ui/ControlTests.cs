using Clipcaster.Engine.Interface;
using Clipcaster.Game.Input;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class ControlTests
{
    static (TestGame Game, SceneObject Screen, InputManager Input) Start(string controls)
    {
        var game = TestGame.WithoutScene();
        InputManager.inputs.UI.Enable();
        var screen = ((Template)game.Assets.ReadText($"<Object name='Screen'><Canvas /><Area anchor='Fill' />{controls}</Object>")!).Instantiate();
        game.Frames(1);
        return (game, screen, InputManager.get);
    }

    const string Button = "<Object name='Go'><Area position='40 40' size='144 48' /><Panel /><UIButtonBase look='Primary' /></Object>";

    [Fact]
    public void A_press_pauses_all_input_until_the_button_acts()
    {
        var (game, screen, _) = Start(Button);
        using var _1 = game;
        int clicks = 0;
        screen.Find("Go")!.Get<UIButtonBase>()!.onClick.AddListener(() => clicks++);
        game.Click("Go");
        Assert.False(InputManager.inputs.UI.enabled);
        game.Play(0.3f);
        Assert.Equal(0, clicks);
        game.Play(0.3f);
        Assert.Equal(1, clicks);
        Assert.True(InputManager.inputs.UI.enabled);
    }

    [Fact]
    public void A_button_hidden_while_it_waits_gives_the_input_back_and_does_nothing()
    {
        var (game, screen, _) = Start(Button);
        using var _1 = game;
        int clicks = 0;
        var go = screen.Find("Go")!;
        go.Get<UIButtonBase>()!.onClick.AddListener(() => clicks++);
        game.Click("Go");
        go.SetActive(false);
        Assert.True(InputManager.inputs.UI.enabled);
        game.Play(1);
        Assert.Equal(0, clicks);
    }

    [Fact]
    public void A_closed_group_gives_its_controls_their_own_neighbours_back()
    {
        var (game, screen, _) = Start(
            """
            <Object name="Outer"><UINavigableGroup _navigable="true" />
              <Object name="Inner"><UINavigableGroup _navigable="true" />
                <Object name="A"><Button><navigation mode="Explicit" right="B" wrap="true" /></Button></Object>
                <Object name="B"><Button /></Object>
              </Object>
            </Object>
            """
        );
        using var _1 = game;
        var outer = screen.Find("Outer")!.Get<UINavigableGroup>()!;
        var inner = screen.Find("Inner")!.Get<UINavigableGroup>()!;
        var a = screen.Find("A")!.Get<Button>()!;
        outer.ActiveNavigation(false);
        Assert.Equal(NavigationMode.None, a.Navigation.Mode);
        inner.ActiveNavigation(true);
        Assert.Equal(NavigationMode.None, a.Navigation.Mode);
        outer.ActiveNavigation(true);
        Assert.Equal((NavigationMode.Explicit, true, screen.Find("B")!.Get<Button>()), (a.Navigation.Mode, a.Navigation.Wrap, a.Navigation.Right));
    }
}
