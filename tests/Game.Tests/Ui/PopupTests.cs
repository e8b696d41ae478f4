using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Ui;

public class PopupTests
{
    static TestGame Start() => TestGame.WithoutScene();

    [Fact]
    public void A_question_is_answered_with_pointer_keys_or_pad()
    {
        using var game = Start();
        var popups = UIManager.get.popups;
        var answers = new List<string>();
        int behind = 0;
        InputManager.get.EnableActionMap(InputManager.inputs.Walking);
        InputManager.get.RegisterInputAction(InputManager.inputs.UI.Cancel, _ => behind++);
        Ask();
        game.Click("Delete");
        game.Play(0.2f);
        Ask();
        game.Press(Key.Escape);
        Ask();
        game.Press(Key.Enter);
        game.Play(0.2f);
        Ask();
        game.Input.MoveAxis(GamepadAxis.LeftX, -1);
        game.Frames(2);
        game.Input.MoveAxis(GamepadAxis.LeftX, 0);
        game.Press(GamepadButton.South);
        game.Play(0.2f);
        Assert.Equal(["yes", "no", "yes", "no"], answers);
        Assert.False(popups.IsAnyPopupActive());
        Assert.Equal(0, behind);
        Assert.True(InputManager.inputs.Walking.enabled && !InputManager.inputs.UI.enabled);

        void Ask()
        {
            var popup = (UIAlertPopup)popups.ShowPopup(PopupType.UIConfirm)!;
            popup.Init(PopupType.UIConfirm, "Delete this game?", "Delete", "Keep it", () => answers.Add("yes"), () => answers.Add("no"));
            game.Play(0.3f);
        }
    }

    [Theory]
    [InlineData(2, false, false)]
    [InlineData(2, true, false)]
    [InlineData(20, true, true)]
    public void Of_a_question_that_opens_below_the_mouse_Enter_takes_the_answer_there_only_once_a_hand_has_moved_it(int pixels, bool isAfterClick, bool isTaken)
    {
        using var game = Start();
        bool isDeleted = false;
        Ask();
        var place = game.Get<InterfaceStage>().Find("Yes").Centre;
        game.Press(Key.Escape);
        game.Play(0.3f);
        game.Input.MoveMouse(place - new Vector2(100, 0));
        game.Input.MoveMouse(place);
        game.Play(0.3f);
        if (isAfterClick)
        {
            // As a button does while it goes down.
            InputManager.get.PauseInputs();
            game.Play(0.1f);
            InputManager.get.RestoreInputs();
        }
        Ask();
        game.Input.MoveMouse(place + new Vector2(pixels, 0));
        game.Frames(1);
        game.Press(Key.Enter);
        game.Play(0.3f);
        Assert.Equal((isTaken, false), (isDeleted, UIManager.get.popups.IsAsking));

        void Ask()
        {
            UIManager.get.popups.Confirm("Delete this game?", () => isDeleted = true, losesSomething: true);
            game.Play(0.5f);
        }
    }

    [Theory]
    [InlineData(1600, 900)]
    [InlineData(900, 1600)]
    public void The_world_behind_a_question_is_blurred_alike_in_both_directions(int width, int height)
    {
        using var game = Start();
        (game.Device.Width, game.Device.Height) = (width, height);
        UIManager.get.popups.Confirm("Delete this game?", () => { });
        var blur = game.Get<RenderWorld>().Blur;
        Assert.True(blur.X > 0);
        Assert.Equal(blur.X * width, blur.Y * height, 0.01f);
        game.Play(0.3f);
        game.Press(Key.Escape);
        game.Play(0.3f);
        Assert.Equal(default, game.Get<RenderWorld>().Blur);
    }

    [Fact]
    public void A_name_is_typed_and_confirmed_without_closing_anything_behind()
    {
        using var game = Start();
        string? name = null;
        int behind = 0;
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        foreach (var action in new[] { InputManager.inputs.UI.Cancel, InputManager.inputs.UI.TapClick })
            InputManager.get.RegisterInputAction(action, _ => behind++);
        var popup = (UIAlertInputTextPopup)UIManager.get.popups.ShowPopup(PopupType.UIAlertInputText)!;
        popup.Init("What is your drone called?", "_common_accept", text => name = text, false);
        game.Play(0.3f);
        game.Press(Key.Enter);
        game.Type("Sunny day ");
        game.Press(Key.Space);
        game.Press(Key.Y);
        Assert.Null(name);
        game.Press(Key.Enter);
        Assert.Equal(0, behind);
        game.Press(Key.Y);
        Assert.Equal("Sunny day", name);
        Assert.False(UIManager.get.popups.IsAnyPopupActive());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_hurried_the_talk_before_along_can_still_type_the_name(bool byMouse)
    {
        using var game = Start();
        string? name = null;
        var popup = (UIAlertInputTextPopup)UIManager.get.popups.ShowPopup(PopupType.UIAlertInputText)!;
        popup.Init("What is your drone called?", "_common_accept", text => name = text, true);
        game.Play(0.3f);
        if (byMouse)
            game.Click("Message");
        else
            game.Press(Key.Enter);
        game.Play(0.3f);
        Assert.Equal(!byMouse, game.Shows("You need a name. The dice know many."));
        game.Type("Yip");
        game.Click("Message");
        game.Play(0.3f);
        game.TypeIn("py");
        Assert.Equal("Yippy", name);
    }

    [Fact]
    public void An_answer_can_lead_to_the_next_question()
    {
        using var game = Start();
        InputManager.get.EnableActionMap(InputManager.inputs.Walking);
        game.Frames(2);
        string? name = null;
        Show<UIAlertPopup>(PopupType.UIConfirm)
            .Init(
                PopupType.UIConfirm,
                "Install the drone?",
                "Yes",
                "No",
                () => Show<UIAlertInputTextPopup>(PopupType.UIAlertInputText).Init("What is it called?", "Done", text => name = text, false),
                null
            );
        game.Play(0.3f);
        game.Press(Key.Enter);
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.TypeIn("Buzz");
        game.Press(Key.Y);
        game.Frames(2);
        Assert.Equal("Buzz", name);
        Assert.True(InputManager.inputs.Walking.enabled && !InputManager.inputs.UI.enabled);

        static T Show<T>(PopupType type)
            where T : UIPopup => (T)UIManager.get.popups.ShowPopup(type)!;
    }

    [Fact]
    public void The_gamepad_alone_finds_a_name()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        string? name = null;
        ((UIAlertInputTextPopup)UIManager.get.popups.ShowPopup(PopupType.UIAlertInputText)!).Init(
            "What is your drone called?",
            "_common_accept",
            text => name = text,
            false
        );
        game.Play(0.3f);
        Press(GamepadButton.South);
        Press(GamepadButton.South);
        Press(GamepadButton.South);
        game.Play(0.6f);
        Press(GamepadButton.North);
        game.Play(0.6f);
        Assert.False(string.IsNullOrWhiteSpace(name));
        Assert.True(InputManager.inputs.Walking.enabled);

        void Press(GamepadButton button) => game.PressAll(0.2f, button);
    }

    [Fact]
    public void Hints_name_the_key_of_the_device_in_use_and_act_like_it()
    {
        using var game = Start();
        var walking = InputManager.inputs.Walking;
        InputManager.get.EnableActionMap(walking);
        game.Frames(2);
        var done = new List<string>();
        var popup = (UIShortcutsPopup)UIManager.get.popups.ShowPopup(PopupType.UIShortcutButtons)!;
        popup.ShowShortcut(walking.InteractionSouth, "Sit down", () => done.Add("sit"));
        popup.ShowShortcut(walking.InteractionEast, "Clean", () => done.Add("clean"));
        game.Play(0.2f);
        game.Press(Key.Space);
        game.Press(Key.Digit2);
        game.Click("Clean");
        game.Play(0.2f);
        Assert.Equal(["sit", "clean", "clean"], done);
        Assert.Equal("Space", popup.Object.GetInChildren<KeyCap>()!.Control!.Label);
        game.Input.ButtonDown(GamepadButton.East);
        game.Frames(2);
        Assert.Equal(4, done.Count);
        Assert.Equal("A", popup.Object.GetInChildren<KeyCap>()!.Control!.Label);
        popup.ClearAll();
        game.Press(Key.Space);
        Assert.Equal(4, done.Count);
    }

    [Fact]
    public void Beside_a_friend_stands_what_is_done_for_today()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Clipcaster.GetByID(ClipcasterID.Xavier)!.ApplySocialInteraction(SocialInteraction.Talk);
        var popup = (UIShortcutsPopup)UIManager.get.popups.ShowPopup(PopupType.UIShortcutButtons)!;
        popup.ShowRelation(ClipcasterID.Xavier);
        // He is not here, which his hearts complain about.
        game.TakeErrors();
        Assert.Equal((true, false, false), (IsShown("Talked"), IsShown("Gifted"), IsShown("Photographed")));

        bool IsShown(string mark) => popup.Object.Find(mark)!.ActiveInHierarchy;
    }

    [Fact]
    public void Keys_stay_within_a_popup()
    {
        using var game = Start();
        InputManager.get.EnableActionMap(InputManager.inputs.UI);
        UIManager.get.ShowScreen(
            (Template)
                game.Assets.ReadText(
                    "<Object name='Shop'><Canvas /><UIScreen /><Object template='Button' name='Buy'><Area position='40 40' /></Object></Object>"
                )!
        );
        UIManager.get.currentScreen!.SetFirstSelected(UIManager.get.currentScreen.Object.Find("Buy"));
        game.Frames(4);
        ((UIAlertPopup)UIManager.get.popups.ShowPopup(PopupType.UIConfirm)!).Init(PopupType.UIConfirm, "Sure?", "Yes", "No", null, null);
        game.Play(0.3f);
        game.Input.MoveMouse(new(60, 60));
        game.Input.MouseDown();
        game.Frames(1);
        game.Input.MouseUp();
        game.Frames(1);
        Assert.Null(EventSystem.Current.Selected);
        game.Press(Key.Down);
        Assert.True(EventSystem.Current.ShowFocus);
        Assert.Equal("Yes", EventSystem.Current.Selected!.Name);

        // Answered with keys, it gives the focus back to what asked.
        game.PressAll(0.2f, Key.Enter, Key.Down);
        UIManager.get.popups.Confirm("Sure?", () => { });
        game.Play(0.3f);
        game.PressAll(0.2f, Key.Right, Key.Enter);
        Assert.Equal((false, "Buy"), (UIManager.get.popups.IsAsking, EventSystem.Current.Selected?.Name));
    }

    [Theory]
    [InlineData("Scenes/MainMenu")]
    [InlineData("Scenes/Home_Basic")]
    public void Every_kind_of_popup_opens_over_menu_and_home(string scene)
    {
        using var game = TestGame.Start(scene);
        var popups = UIManager.get.popups;
        var data = DataManager.get;
        foreach (var type in Enum.GetValues<PopupType>())
        {
            var popup = popups.ShowPopup(type)!;
            Assert.True(popups.IsPopupActive(type));
            switch (popup)
            {
                case UIItemInfo info:
                    var item = game.Assets.Load<Template>("item_food_sandwich")!.Instantiate<Item>()!;
                    info.SetItem(item);
                    Assert.True(info.IsThis(item));
                    break;
                case UIDancingMenuPopup dances:
                    data.db.DancesUnlocked.Save(new() { dance_id = DanceID.Wave });
                    data.db.DancesUnlocked.Save(new() { dance_id = DanceID.Arrow });
                    dances.ShowMenu(null);
                    break;
                case UIAlertPopup alert:
                    alert.Init(type, "Delete this game?", "Delete", "Keep it", null, null);
                    break;
                case UIAlertInputTextPopup name:
                    name.Init("What is your drone called?", "_common_accept", null, false);
                    break;
                case UIShortcutsPopup hints:
                    hints.ShowShortcut(InputManager.inputs.Walking.InteractionSouth, "Sit down", null);
                    hints.ShowShortcut(InputManager.inputs.Walking.InteractionEast, "Clean", null);
                    break;
                case UITalkingPopup talking:
                    talking.Init(new() { speaker = ClipcasterID.Drone, lines = { LocaleKey.Parse("Battery full. Where do we fly today?") } }, null);
                    break;
            }
            game.Play(0.8f);
            popups.HidePopup(type);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Saying_no_to_a_question_leaves_the_screen_behind_it_open(bool takesUpPad)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        var settings = game.WaitForScreen<UISettings>();
        game.Press(Key.Down);
        game.Press(Key.Right);
        game.Press(Key.Y);
        game.Play(0.3f);
        Assert.True(UIManager.get.popups.IsAsking);
        if (takesUpPad)
        {
            game.Press(GamepadButton.Left);
            game.Play(0.3f);
            // Would take the changes back.
            game.Press(GamepadButton.West);
            game.Press(GamepadButton.East);
        }
        else
            game.Press(Key.Escape);
        game.Play(0.3f);
        Assert.False(UIManager.get.popups.IsAsking);
        Assert.Same(settings, UIManager.get.currentScreen);
        Assert.True(settings.HasChanges());
        game.Press(Key.Escape);
        Assert.Null(UIManager.get.currentScreen);
    }

    [Fact]
    public void A_screen_that_opens_together_with_an_alert_waits_for_it_and_then_hears()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        ((UIAlertPopup)UIManager.get.popups.ShowPopup(PopupType.UIAlert)!).Init(PopupType.UIAlert, "Look!", "OK", null);
        game.Play(0.5f);
        game.Press(Key.Escape);
        Assert.IsType<UISettings>(UIManager.get.currentScreen);
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.False(UIManager.get.popups.IsAsking);
        Assert.True(InputManager.inputs.UI.enabled);
        game.Press(Key.Escape);
        Assert.Null(UIManager.get.currentScreen);
    }
}
