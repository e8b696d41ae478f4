using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

/// <summary>Each widget as its template makes it, used like a player does.</summary>
public class WidgetTests
{
    static (TestGame Game, SceneObject Screen) Start(string widgets)
    {
        var game = TestGame.WithoutScene();
        InputManager.inputs.UI.Enable();
        var screen = ((Template)game.Assets.ReadText($"<Object name='Screen'><Canvas /><Area anchor='Fill' />{widgets}</Object>")!).Instantiate();
        game.Frames(2);
        return (game, screen);
    }

    static T Find<T>(SceneObject screen, string name)
        where T : class => screen.Find(name)!.GetInChildren<T>(includeInactive: true)!;

    [Fact]
    public void Things_come_and_go_with_a_variable_and_with_the_state_of_the_game()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var variables = DataManager.get.db.Variable;
        variables.SetVariable("intro_entered_clip_edition", 0);
        var place = (
            (Template)
                game.Assets.ReadText(
                    """
                    <Object name='Place'>
                      <UICommonVariableActivation dependentGOs='New'><varCondition activeConditionFlag='intro_entered_clip_edition' /></UICommonVariableActivation>
                      <Object name='New' />
                      <Object name='Mark'><UICommonGameStateActive invalidGameStates='TakePhoto, HeartScene' /></Object>
                    </Object>
                    """
                )!
        ).Instantiate();
        var (news, mark) = (place.Find("New")!, place.Find("Mark")!);
        game.Frames(2);
        Assert.Equal((true, true), (news.ActiveSelf, mark.ActiveSelf));

        variables.SetVariable("intro_entered_clip_edition", 1);
        GameStateManager.get.ChangeGameState(SocivaStates.Photo);
        game.Play(1);
        Assert.Equal((false, false), (news.ActiveSelf, mark.ActiveSelf));

        mark.SetActive(true);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.Play(0.5f);
        Assert.Equal((false, true), (news.ActiveSelf, mark.ActiveSelf));
    }

    [Fact]
    public void A_choice_steps_through_its_texts_and_stops_at_the_ends()
    {
        var (game, screen) = Start("<Object name='Speed' template='Choice'><Area position='100 100' /></Object>");
        using var _ = game;
        var choice = Find<UISlider>(screen, "Speed");
        var told = new List<int>();
        choice.OnSliderChanged = told.Add;
        choice.AddValues(["Slow", " ", "Normal", "Fast"]);
        choice.SetIndex(0, false);
        var arrows = screen.Find("Speed")!.GetAllInChildren<Icon>(includeInactive: true);
        Assert.Equal([false, true], arrows.Select(arrow => arrow.Enabled));
        EventSystem.Current.Select(choice.Object);
        for (int i = 0; i < 3; i++)
        {
            game.Press(Key.Right);
            game.Play(0.5f);
        }
        Assert.Equal([1, 2], told);
        Assert.Equal([true, false], arrows.Select(arrow => arrow.Enabled));
        Assert.Equal(2, choice.LastSliderValue);
    }

    [Fact]
    public void An_arrow_of_a_choice_goes_on_while_it_is_held()
    {
        var (game, screen) = Start("<Object name='Day' template='Choice'><Area position='100 100' /></Object>");
        using var _ = game;
        var choice = Find<UISlider>(screen, "Day");
        choice.AddValues(Enumerable.Range(1, 28).Select(day => day.ToString()));
        var arrow = Find<Icon>(screen, "More");
        var colour = arrow.Colour;
        game.Click("More");
        Assert.Equal(1, choice.LastSliderValue);
        game.Point("More");
        game.Input.MouseDown();
        game.Play(1.2f);
        game.Input.MouseUp();
        game.Frames(2);
        int reached = choice.LastSliderValue;
        Assert.InRange(reached, 8, 20);
        game.Play(0.5f);
        Assert.Equal((reached, colour), (choice.LastSliderValue, arrow.Colour));
    }

    [Fact]
    public void Tabs_answer_a_click_once_and_their_setting_up_not_at_all()
    {
        var (game, screen) = Start("<Object name='Tabs' template='TopNavigation'><Area position='100 100' /></Object>");
        using var _ = game;
        var tabs = Find<UICommonTopNavigation>(screen, "Tabs");
        var told = new List<int>();
        tabs.selectedToggleChanged += told.Add;
        foreach (string title in new[] { "Videos", "Friends", "Ideas" })
            tabs.AddToggle(null, null, title);
        tabs.SetSelectedIndex(1, true);
        Assert.Empty(told);
        game.Frames(2);
        game.Click("Ideas");
        game.Click("Ideas");
        Assert.Equal([2], told);
        tabs.MoveRight(default);
        tabs.MoveLeft(default);
        Assert.Equal((1, 1), (tabs.CurrentActiveIndex, told[^1]));
        game.Input.ButtonDown(GamepadButton.East);
        game.Frames(2);
        tabs.Object.GetAllInChildren<Toggle>()[0].Submitted();
        Assert.Equal((0, 0), (tabs.CurrentActiveIndex, told[^1]));
        tabs.SetSelectedIndex(1);
        tabs.SetTogglesInteractable(false);
        tabs.MoveLeft(default);
        Assert.Equal(1, tabs.CurrentActiveIndex);
    }

    [Fact]
    public void Words_wrap_and_their_paragraph_grows()
    {
        string word = "<Object><Area size='100 20' /></Object>";
        var (game, screen) = Start(
            $"<Object name='Words'><Area size='260 0' /><HorizontalWrapLayoutGroup padding='10 0 10 0' spacing='5 5' />{word}{word}<Object name='Third'><Area size='100 30' /></Object></Object>"
        );
        using var _ = game;
        Assert.Equal((10, 25), (screen.Find("Third")!.Get<Area>()!.Bounds.Left, screen.Find("Third")!.Get<Area>()!.Bounds.Top));
        Assert.Equal(55, screen.Find("Words")!.Get<Area>()!.Height);
    }

    [Fact]
    public void Figures_count_up_and_drop_at_once()
    {
        var (game, screen) = Start(
            "<Object name='Money'><Area size='200 40' /><Label /><UICommonNumberUpdater numberText='this' incrementValueShowPrefab='Difference' /></Object>"
        );
        using var _ = game;
        var figure = Find<UICommonNumberUpdater>(screen, "Money");
        string Shown() => figure.Get<Label>()!.Text;
        figure.UpdateValue(100);
        Assert.Equal("100", Shown());
        figure.UpdateValue(1103);
        game.Play(0.4f);
        Assert.InRange(figure.CurrentValue, 101, 1102);
        game.Play(1);
        Assert.Equal(1103, figure.CurrentValue);
        Assert.Equal("+1,003", screen.Find("Money")!.Children.Single().GetInChildren<Label>()!.Text.Replace(' ', ','));
        figure.UpdateValue(90);
        Assert.Equal("90", Shown());
        game.Play(2);
        Assert.Empty(screen.Find("Money")!.Children);
        // Spent again what had just been counted, and told of it twice.
        figure.UpdateValue(1000);
        game.Play(0.3f);
        int reached = figure.CurrentValue;
        figure.UpdateValue(reached);
        figure.UpdateValue(reached);
        game.Play(1);
        Assert.Equal((reached, 1), (figure.CurrentValue, screen.Find("Money")!.Children.Count));
    }

    [Fact]
    public void Whoever_rested_while_the_HUD_was_away_looks_weary_no_more()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (hud, energy) = (UIManager.get.uiHUD!, DataManager.get.energy);
        energy.ModifyEnergy(3 - energy.CurrentEnergy, forceExpense: true);
        game.Play(1);
        Assert.False(energy.ModifyEnergy(-50));
        game.Play(0.3f);
        var (sign, alert) = (hud.Object.Find("Weary")!, hud.Object.Find("Missing")!);
        Assert.Equal((true, true), (sign.ActiveSelf, alert.ActiveSelf));
        UIManager.get.HideHUD();
        energy.ModifyEnergy(60);
        UIManager.get.ShowHUD();
        game.Play(1);
        Assert.Equal((false, false), (sign.ActiveSelf, alert.ActiveSelf));
    }

    [Fact]
    public void What_an_offer_says_to_take_is_what_goes_from_the_energys_figure()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var energy = DataManager.get.energy;
        // So much an edit takes with the best badge.
        for (int time = 0; time < 2; time++)
        {
            string offer = EnergyDataManager.Offer("_ui_common_edit", 7.5f);
            int before = (int)energy.CurrentEnergy;
            energy.ModifyEnergy(-7.5f);
            Assert.Equal($"Edit ({before - (int)energy.CurrentEnergy} energy)", offer);
        }
    }

    [Fact]
    public void A_gauge_lights_what_its_value_fills()
    {
        var (game, screen) = Start("<Object name='Heat' template='Thermometer' />");
        using var _ = game;
        var gauge = Find<UICommonTermometer>(screen, "Heat");
        int Lit() => screen.Find("Heat")!.GetAllInChildren<Picture>().Count(part => part.Name == "Lit" && part.Enabled);
        foreach (var (value, lit) in new[] { (25, 2), (35, 4), (-5, 0), (150, 10) })
        {
            gauge.SetTemperature(value, 0);
            Assert.Equal(lit, Lit());
        }
    }

    [Fact]
    public void A_carousel_hears_keys_of_a_map_that_comes_on_later()
    {
        var (game, screen) = Start("<Object name='Shelf' />");
        using var _ = game;
        InputManager.get.SetKeyboard(false);
        InputManager.inputs.UI.Disable();
        (
            (Template)
                game.Assets.ReadText(
                    """
                    <Object name="Book" template="Carousel">
                      <UICommonHorizontalCarousel CustomKeys="true" m_keyLeft="UI.LeftShoulder" m_keyRight="UI.RightShoulder" />
                      <Object name="Pages"><Object /><Object /></Object>
                    </Object>
                    """
                )!
        ).Instantiate(screen.Find("Shelf"));
        game.Frames(2);
        InputManager.inputs.UI.Enable();
        game.Input.ButtonDown(GamepadButton.RightShoulder);
        game.Frames(2);
        Assert.Equal(1, Find<PageView>(screen, "Book").Index);
    }

    [Fact]
    public void Only_a_computer_that_became_better_while_one_looked_is_news()
    {
        var (game, screen) = Start("<Object name='Points' template='RenderPoints'><UICommonRenderPoints upgradedPC='HouseUpgraded' /></Object>");
        using var _ = game;
        var widget = Find<UICommonRenderPoints>(screen, "Points");
        var news = new Recorder();
        news.Listen(game.Assets.Load<GenericEvent>("HouseUpgraded")!, "better");
        widget.GetStartRenderPoints(10);
        widget.OnUpdateRenderPoints(20);
        widget.Object.SetActive(false);
        widget.Object.SetActive(true);
        widget.GetStartRenderPoints(15);
        widget.Object.SetActive(false);
        Assert.Equal(["better"], news.Told);
    }

    [Fact]
    public void A_carousel_passes_over_pages_that_are_off()
    {
        string page = "<Object><UIButtonBase /></Object>";
        string off = "<Object><UIButtonBase interactable='false' /></Object>";
        var (game, screen) = Start(
            $"<Object name='Book' template='Carousel'><Area position='100 100' /><Object name='Pages'>{page}{page}{off}{off}{page}</Object></Object>"
        );
        using var _ = game;
        var book = Find<UICommonHorizontalCarousel>(screen, "Book");
        var pages = Find<PageView>(screen, "Book");
        var led = new List<int>();
        book.m_eventRight.AddListener(led.Add);
        book.m_eventLeft.AddListener(led.Add);
        game.Click("Forth");
        game.Play(0.3f);
        game.Click("Forth");
        game.Play(0.3f);
        Assert.Equal(4, pages.Index);
        book.MoveLeft();
        book.MoveLeft();
        book.MoveLeft();
        Assert.Equal([1, 4, 1, 0, 0], led);
    }

    [Fact]
    public void A_menu_closes_before_it_acts()
    {
        var (game, screen) = Start("<Object name='Menu' template='ContextMenu'><Area position='100 100' /></Object>");
        using var _ = game;
        var menu = Find<UICommonContextualMenu>(screen, "Menu");
        var done = new List<string>();
        menu.ActualOpenMenu([
            new() { Label_Key = "Use", ActionFunc = () => done.Add($"used, open {menu.IsOpened}") },
            new()
            {
                Label_Key = "Sell",
                IsSell = true,
                GetPrice = () => 1200,
                Interactable = false,
            },
        ]);
        game.Play(0.5f);
        Assert.Equal(["Use", "Sell"], screen.Find("Menu")!.Children.Select(button => button.GetInChildren<Label>()!.Text));
        game.Click("Sell");
        game.Play(0.3f);
        Assert.True(menu.IsLoaded);
        game.Click("Use");
        game.Play(0.3f);
        Assert.Equal(["used, open False"], done);
        Assert.False(menu.IsLoaded);
    }

    [Fact]
    public void A_stick_points_and_keys_step_on_the_circle()
    {
        var (game, screen) = Start("<Object name='Wheel' template='RadialMenu' />");
        using var _ = game;
        var wheel = Find<RadialMenu>(screen, "Wheel");
        int chosen = 0;
        wheel.showMenu([.. Enumerable.Range(10, 8).Select(id => new MenuOption(null, "", id))], id => chosen = id);
        int Selected() => EventSystem.Current.Selected!.SiblingIndex;
        var seen = new List<int> { Selected() };
        foreach (var key in new[] { Key.Up, Key.Left, Key.Left, Key.Down, Key.Down, Key.Right, Key.Right })
        {
            game.Press(key);
            seen.Add(Selected());
        }
        Assert.Equal([0, 1, 2, 3, 4, 5, 6, 7], seen);
        game.Input.MoveAxis(GamepadAxis.LeftY, -1);
        game.Frames(3);
        Assert.Equal(2, Selected());
        game.Input.MoveAxis(GamepadAxis.LeftY, 0);
        game.Frames(3);
        game.Click(EventSystem.Current.Selected!.Get<Area>()!);
        game.Play(0.3f);
        Assert.Equal(12, chosen);
        wheel.OnCancel();
        Assert.Equal((-1, false), (chosen, wheel.IsShown));
    }

    [Fact]
    public void A_list_follows_the_focus_and_returns_to_its_start()
    {
        string rows = string.Concat(Enumerable.Range(0, 12).Select(i => $"<Object name='Row {i}' template='Row'><Caption text='Entry {i}' /></Object>"));
        var (game, screen) = Start($"<Object name='Entries' template='List'><Area position='100 100' /><Object name='Items'>{rows}</Object></Object>");
        using var _ = game;
        var view = Find<ScrollView>(screen, "Entries");
        EventSystem.Current.Select(screen.Find("Row 0"));
        for (int i = 0; i < 7; i++)
            game.Press(Key.Down);
        game.Play(1);
        Assert.Equal("Row 7", EventSystem.Current.Selected!.Name);
        Assert.True(view.Offset.Y > 100);
        for (int i = 0; i < 7; i++)
            game.Press(Key.Up);
        game.Play(1);
        Assert.Equal(0, view.Offset.Y, 0.6f);

        // A screen fills the list anew, and focuses what was focused before.
        var items = screen.Find("Items")!;
        var row = game.Assets.Load<Template>("Row")!;
        foreach (var old in items.Children.ToArray())
            old.Destroy();
        for (int i = 0; i < 12; i++)
            row.Instantiate(items)!.Name = $"New row {i}";
        game.Frames(2);
        EventSystem.Current.Select(screen.Find("New row 9"));
        game.Play(1);
        Assert.True(view.Offset.Y > 100);

        // What a click chose may leave the view again, whatever other key is pressed then.
        game.Click("New row 9");
        game.Input.Wheel(20);
        game.Play(1);
        game.Press(Key.LeftShift);
        game.Play(1);
        Assert.Equal((true, 0), (EventSystem.Current.ShowFocus, view.Offset.Y));
    }

    [Fact]
    public void Settings_know_what_changed()
    {
        var settings = new UIRevisable();
        settings.AddValue("Volume", 5);
        settings.SetValue("Volume", 7);
        settings.SetValue("Language", "es");
        Assert.Equal((5, 7, "es"), (settings.GetInitialValue("Volume", 0), settings.GetCurrentValue("Volume", 0), settings.GetInitialValue("Language", "")));
        Assert.Equal(2, settings.GetRevisableValues().Count);
        settings.ResetValues(false);
        Assert.Equal(5, settings.GetCurrentValue("Volume", 0));
        settings.ResetValues(true);
        Assert.Empty(settings.GetRevisableValues());
    }
}
