using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Core;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Tests.Data;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Core;

public sealed class MenuTests : IDisposable
{
    readonly string saves = Directory.CreateTempSubdirectory("clipcaster-saves").FullName;

    public void Dispose() => Directory.Delete(saves, recursive: true);

    [Fact]
    public void The_news_open_at_the_first_start_and_after_an_update_with_what_is_new()
    {
        Assert.True(Opens("Last stop: Buenaluz"));
        Assert.False(Opens("Last stop: Buenaluz"));
        using (TestGame.Start(saves: saves))
        {
            PlayerPrefsCustom.SetString("whatsnewVideoVersion", "earlier");
            PlayerPrefsCustom.SetString("WhatsNew/OpensAtTen", "");
            PlayerPrefsCustom.Save();
        }
        Assert.True(Opens("Back at ten"));

        bool Opens(string title)
        {
            using var game = TestGame.Empty(saves);
            ClipcasterGame.Start(game, "Scenes/MainMenu");
            game.Frames(1);
            game.PlayUntilLoaded();
            return game.Scenes.FindAll<Label>().Exists(label => label.Text == title);
        }
    }

    [Fact]
    public void The_title_speaks_to_a_pad_and_goes_on_at_any_of_its_buttons()
    {
        using var game = TestGame.Empty();
        ClipcasterGame.Start(game, "Scenes/Splashscreen");
        game.Frames(3);
        game.Input.MoveAxis(GamepadAxis.LeftX, 0);
        game.Frames(2);
        Assert.Equal("Press any button", game.Get<InterfaceStage>().Find("Start").Get<Label>()!.Text);
        game.Press(GamepadButton.North);
        game.WaitForScene("MainMenu", atMost: 5);
    }

    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void The_card_to_continue_shows_name_and_date_whole(string language)
    {
        using (TestGame.Empty(saves))
        {
            SavedGame.Load();
            DataManager.get.clipcaster.name = "Maximiliano Montenegro";
            TimeManager.get.TimeLeap(23);
            SavedGame.Save();
        }
        using var game = TestGame.Start(saves: saves, language: language);
        game.Play(1);
        game.KeepPicture("continue-" + language, (1280, 800));
        Assert.False(game.Get<InterfaceStage>().Find("Maximiliano").Get<Label>()!.IsCut);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Enter_and_its_hint_load_the_saved_game_that_the_mouse_points_at(bool byHint)
    {
        using var game = StartAtListOfGames();
        var slots = game.Scenes.FindAll<LoadGameSlot>();
        game.Point(slots[2].Get<Area>()!);
        game.Play(0.2f);
        string wanted = slots[2].Object.Find("Title")!.Get<Label>()!.Text;
        if (byHint)
            game.Click(game.Scenes.FindAll<UICommonShortcutsButton>().Single(hint => hint.inputAction == InputManager.inputs.UI.Submit).Get<Area>()!);
        else
            game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.Equal(wanted, $"Player {GameManager.GameId}");
    }

    [Fact]
    public void The_hint_of_the_menu_opens_what_the_mouse_pointed_at()
    {
        using var game = TestGame.Start();
        game.Play(0.5f);
        game.Point("Settings");
        // The hand does not lie quite still.
        for (int i = 0; i < 8; i++)
        {
            game.Input.MoveMouse(new(game.Input.Pointer.X + 1.5f, game.Input.Pointer.Y));
            game.Frames(1);
        }
        game.Click("Select");
        game.WaitForScreen<UISettings>();
    }

    [Fact]
    public void The_key_for_deleting_is_about_the_saved_game_on_whose_bin_the_mouse_rests()
    {
        using var game = StartAtListOfGames();
        var slot = game.Scenes.FindAll<LoadGameSlot>()[2];
        game.Point(slot.Object.Find("Delete")!.Get<Area>()!);
        game.Press(Key.Y);
        game.Play(0.5f);
        Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.EndsWith(slot.Summary, StringComparison.Ordinal));
    }

    [Fact]
    public void When_the_list_has_come_to_rest_the_focus_is_on_the_saved_game_below_the_mouse()
    {
        using var game = StartAtListOfGames();
        for (int y = 300; y < 540; y += 4)
        {
            game.Input.MoveMouse(new(300, y));
            game.Play(0.2f);
            game.Input.Wheel(y % 8 == 0 ? 1 : -1);
            game.Play(0.6f);
            AssertFocus($"after a turn of the wheel at {y}");
        }
        // On a slow computer the pointer rests before it lets go.
        game.FrameTime = 0.1f;
        game.Drag("List", new(0, 170));
        game.Play(2);
        AssertFocus("after a drag");

        void AssertFocus(string when)
        {
            var pointedAt = game.Scenes.FindAll<LoadGameSlot>().Find(slot => slot.Control.Get<UIButtonBase>()!.IsHovered);
            Assert.True(pointedAt == null || pointedAt.Control == EventSystem.Current.Selected, when);
        }
    }

    [Fact]
    public void Keys_bring_into_view_what_the_mouse_chose_at_the_edge_of_the_list()
    {
        using var game = StartAtListOfGames();
        var list = game.Scenes.FindObject("List")!.Get<ScrollView>()!;
        game.Point("List");
        game.Input.Wheel(-0.5f);
        game.Play(0.5f);
        game.Input.MoveMouse(new(list.Viewport.Bounds.MidX, list.Viewport.Bounds.Top + 20));
        game.Play(0.5f);
        Assert.InRange(list.Offset.Y, 1, 80);
        game.Press(Key.Up);
        game.Play(0.5f);
        Assert.Equal(0, list.Offset.Y);
    }

    [Fact]
    public void A_held_arrow_shows_where_it_is_although_something_bumps_the_mouse()
    {
        using var game = StartAtListOfGames();
        game.Input.MoveMouse(new(300, 300));
        game.Input.KeyDown(Key.Down);
        game.Play(0.4f);
        game.Input.MoveMouse(new(320, 300));
        game.Play(0.4f);
        Assert.True(EventSystem.Current.ShowFocus);
    }

    [Fact]
    public void Keys_delete_the_saved_game_they_chose_and_show_it_wherever_the_mouse_lies()
    {
        using var game = StartAtListOfGames();
        var list = game.Get<InterfaceStage>().Find("List").Bounds;
        game.Input.MoveMouse(new(list.MidX, list.MidY));
        game.PressAll(0.3f, Key.Down, Key.Down, Key.Down, Key.Down, Key.Down);
        var chosen = EventSystem.Current.Selected!;
        Assert.InRange(chosen.Get<Area>()!.Bounds.Bottom, list.Top, list.Bottom);
        game.Press(Key.Y);
        game.Play(0.5f);
        // The focus is on "Cancel", and beyond it there is nothing.
        game.PressAll(0.5f, Key.Left, Key.Enter);
        Assert.True(chosen.Exists());
        game.Press(Key.Y);
        game.Play(0.5f);
        Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.EndsWith(chosen.Get<LoadGameSlot>()!.Summary, StringComparison.Ordinal));
        game.Click("Delete");
        game.Play(0.5f);
        Assert.False(chosen.Exists());
    }

    [Fact]
    public void After_a_click_beside_the_list_keys_go_on_from_the_chosen_game()
    {
        using var game = StartAtListOfGames();
        game.PressAll(0.3f, Key.Down, Key.Down);
        var chosen = EventSystem.Current.Selected;
        game.Click("Logo");
        game.Press(Key.Down);
        Assert.Equal(chosen, EventSystem.Current.Selected);
    }

    [Fact]
    public void A_second_press_on_the_way_to_the_menu_leads_to_no_second_menu()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        SavedGame.Save();
        game.Press(Key.Escape);
        game.WaitForScreen<UIMobileMenu>();
        game.Play(0.5f);
        game.FrameTime = 0.05f;
        game.Click("Exit");
        game.PlayUntil(() => QuorelController.IsLoading);
        game.Press(Key.Enter);
        game.PlayUntilLoaded();
        Assert.Single(game.Scenes.FindAll<UIEventSystem>());
    }

    [Theory]
    [InlineData(false, "your character")]
    [InlineData(true, "today would be lost")]
    public void Leaving_says_what_is_lost_and_a_hasty_press_stays(bool isSaved, string told)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        if (isSaved)
            SavedGame.Save();
        TimeManager.get.TimeLeap(0.3f);
        game.Press(Key.Escape);
        game.WaitForScreen<UIMobileMenu>().OnClickExitGame();
        game.Play(0.5f);
        Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.Contains(told));
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.False(QuorelController.IsLoading || UIManager.get.popups.IsAsking);
        Assert.IsType<UIMobileMenu>(UIManager.get.currentScreen);
    }

    [Fact]
    public void Closing_the_window_asks_only_when_much_would_be_lost()
    {
        using var game = TestGame.Start();
        Assert.True(ClosingQuestion.MayClose());
        game.Click("New game");
        game.WaitForScreen<UICharCreation>();
        AskAndStay("your character");

        game.Reload();
        Assert.True(ClosingQuestion.MayClose());
        DataManager.get.money.SpendMoney(2);
        AskAndStay("today would be lost");

        game.Reload();
        game.OpenScreen<UIFreshvid>(PublishingStates.Vidora);
        Assert.True(ClosingQuestion.MayClose());
        game.ClickAll(0.5f, "Rename channel", "Dice");
        AskAndStay("today would be lost");

        game.Reload();
        Assert.True(ClosingQuestion.MayClose());
        TimeManager.get.TimeLeap(0.3f);
        AskAndStay("today would be lost");
        game.Press(Key.F);
        game.WaitForScreen<UIMobile>();
        Assert.False(ClosingQuestion.MayClose());
        game.Play(0.5f);
        game.Click("Leave");
        game.Play(0.3f);
        Assert.True(game.Device.QuitRequested);

        void AskAndStay(string told)
        {
            Assert.False(ClosingQuestion.MayClose());
            game.Play(0.5f);
            Assert.Contains(game.Scenes.FindAll<Label>(), label => label.Text.Contains(told));
            // Who insists need not answer, unless they cannot have read it yet.
            Assert.False(ClosingQuestion.MayClose());
            game.Play(0.6f);
            Assert.True(ClosingQuestion.MayClose());
            game.Press(Key.Enter);
            game.Play(0.5f);
            Assert.False(UIManager.get.popups.IsAsking || game.Device.QuitRequested);
        }
    }

    [Fact]
    public void The_window_closes_at_any_moment_while_a_saved_game_opens()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        SavedGame.Save();
        string id = GameManager.GameId;
        Loader.LoadMainMenu();
        game.PlayUntilLoaded();
        GameManager.SetGameId(id);
        game.Scenes.Find<UIMainMenu>()!.OnClickLoadGame();
        game.PlayUntil(() =>
        {
            Assert.True(ClosingQuestion.MayClose());
            return GameStateManager.get.OrNull()?.currentState is GameStateIdle && !UILoading.IsActive;
        });
    }

    [Fact]
    public void Closing_the_window_asks_over_other_questions_and_on_arrival_but_not_over_a_day_that_is_saved()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        SavedGame.Save();
        TimeManager.get.TimeLeap(0.3f);
        UIManager.get.popups.Confirm("Buy a bun?", static () => { });
        game.Play(0.5f);
        Assert.False(ClosingQuestion.MayClose());
        Stay();
        game.Click("No");
        game.Play(0.5f);
        Assert.False(UIManager.get.popups.IsAsking);

        SceneManager.get.LoadScene(SceneType.Home_Basic);
        game.PlayUntil(() => UILoading.IsActive);
        Assert.False(ClosingQuestion.MayClose());
        game.PlayUntilLoaded();
        Stay();

        game.GoToBed();
        game.Frames(2);
        Assert.True(ClosingQuestion.MayClose());
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.Press(Key.Escape);
        game.WaitForScreen<UIMobileMenu>();
        Assert.True(ClosingQuestion.MayClose());
        game.Click("Continue");
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle);
        Assert.True(ClosingQuestion.MayClose());
        // The clock stands still for whoever furnishes.
        GameStateManager.get.ChangeGameState(HouseStates.Edit);
        game.Play(1);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        Assert.False(ClosingQuestion.MayClose());
        game.Play(0.5f);
        // Such as somebody who speaks to the player: it hides what is being asked.
        UIManager.get.HideHUD();
        Stay();

        // Whoever cannot wait for the morning has the night saved first, however often they press.
        TimeManager.get.TimeLeap(0.5f);
        game.Use("Go to bed");
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateSleepProgress);
        Assert.False(ClosingQuestion.MayClose());
        game.Play(1);
        Assert.False(UIManager.get.popups.IsAsking || ClosingQuestion.MayClose());
        game.PlayUntil(() => game.Device.QuitRequested);
        Assert.Equal(2, (int)SaveGamedataManager.get.GetSavegameMeta(GameManager.GameId)!.GameTime);

        void Stay()
        {
            game.PlayUntil(() => game.Shows(LocaleManager.getLiteral("_ui_popup_close_question")), 2);
            game.Play(0.5f);
            game.Click("Stay");
            game.Play(0.5f);
        }
    }

    [Fact]
    public void Keys_answer_whoever_closes_the_window_while_a_screen_opens()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.OpenScreen<UIMobile>(FreeRoamStates.Phone);
        GameStateManager.get.ChangeGameState(PublishingStates.Vidora);
        Assert.False(ClosingQuestion.MayClose());
        game.Play(1.5f);
        Assert.True(UIManager.get.popups.IsAsking);
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.False(UIManager.get.popups.IsAsking);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Enter_lets_whoever_closes_the_window_stay_though_they_still_move_furniture_or_walk(bool isFurnishing)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        if (isFurnishing)
            game.StartEditing();
        game.Input.KeyDown(Key.Up);
        game.Input.KeyDown(Key.Left);
        game.Play(0.5f);
        Assert.False(ClosingQuestion.MayClose());
        game.Play(1);
        int steps = 0;
        EventSystem.Current.SelectionChanged += _ => steps++;
        game.Input.KeyUp(Key.Up);
        game.Play(0.4f);
        game.Input.KeyUp(Key.Left);
        // Only what is pressed from now on leads to the other answer.
        game.Press(Key.Right);
        Assert.Equal(1, steps);
        game.PressAll(0, Key.Left, Key.Enter);
        game.Play(0.5f);
        Assert.Equal((false, false), (UIManager.get.popups.IsAsking, game.Device.QuitRequested));
    }

    [Fact]
    public void A_window_closed_on_the_way_to_the_main_menu_closes_there()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Loader.LoadMainMenu();
        Assert.False(ClosingQuestion.MayClose());
        game.PlayUntil(() => game.Device.QuitRequested);
    }

    [Fact]
    public void A_question_keeps_the_keys_when_a_meal_ends_below_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.ChangeGameState(ItemStates.Eat);
        UIManager.get.popups.Confirm("Buy a bun?", static () => { });
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle);
        game.Play(0.5f);
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.False(UIManager.get.popups.IsAsking);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
    }

    [Fact]
    public void The_button_that_gives_up_an_edit_leaves_the_screen_open()
    {
        using var game = TestGame.Start();
        game.Click("New game");
        game.WaitForScreen<UICharCreation>();
        game.Click("Done");
        game.Play(0.5f);
        game.Click("Yes");
        var form = game.WaitForScreen<UICharRegister>();
        game.Play(0.3f);
        Assert.NotNull(EventSystem.Current.Editing);
        game.Press(GamepadButton.East);
        game.Play(0.3f);
        Assert.Null(EventSystem.Current.Editing);
        Assert.Same(form, UIManager.get.currentScreen);
    }

    [Fact]
    public void A_pause_that_began_on_the_phone_ends_there_even_after_the_settings()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Variable.SetVariable(Gates.VidoraApp, 1);
        foreach (string state in (string[])["GameStateUIMobile", "GameStateUIMobileMenu", "GameStateUISettings", "GameStateUIMobileMenu"])
            GameStateManager.get.ChangeGameState(state);
        game.WaitForScreen<UIMobileMenu>().OnClickContinue();
        Assert.IsType<UIMobile>(UIManager.get.currentScreen);
    }

    TestGame StartAtListOfGames()
    {
        using (TestGame.Empty(saves))
            foreach (char id in "abcdefg")
            {
                SavedGame.Load($"{id}");
                DataManager.get.clipcaster.name = $"Player {id}";
                SavedGame.Save();
            }
        var game = TestGame.Start(saves: saves);
        game.Click("Load game");
        game.Play(0.5f);
        return game;
    }
}
