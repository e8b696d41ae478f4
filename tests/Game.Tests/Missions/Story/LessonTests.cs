using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>The first two weeks from the gaming corner on, and the ways in which a player strays from them.</summary>
public class LessonTests
{
    static DataManager Data => DataManager.get;

    [Fact]
    public void The_lessons_open_every_gate_that_a_game_without_the_story_begins_with()
    {
        using var game = StartNewGame();
        var you = new StoryRunner(game);
        foreach (var date in game.Assets.Load<StoryClerkLogic>("story_clerk")!.chain.Where(date => date.followers == 0))
        {
            you.Day = Math.Max(you.Day, date.day - 1);
            you.Visit(SceneType.Home_Basic, 9);
            you.Raise("HourChanged");
            // The newcomer's test plays these.
            if (date.mission.Name != "onboarding_gaming" && date.day <= 3)
                Skim(game, date.mission.Name);
            else
                you.Finish(date.mission.Name, step => Do(game, you, step));
        }

        WeatherManager.get.ProcessNewDay();
        Assert.Equal(Weather.Rain, Data.saveGame.weather);
        game.Visit(SceneType.Street_CityPort, 11, you.Day, Weather.Rain);
        you.Finish("onboarding_rain", _ => Assert.Fail("It is one talk."));
        Assert.True(Data.drone.DroneState == ItemState.Fine && Data.drone.IsFeatureUnlocked(DroneFeature.Waterproof));

        game.OpenMission("onboarding_smoke");
        you.Finish(
            "onboarding_smoke",
            _ =>
            {
                Data.inventory.RemoveItem(new ItemID("item_ram_8"), InventorySpace.WorkbenchComputer, 1, forceDelete: true);
                Store(game, "item_ram_16", "Install", Key.Space);
            }
        );
        game.Press(Key.F);
        game.Play(2);

        string[] later = ["unlock_customization_tattoo", "depot_open", "archive_open"];
        Assert.Equal(later.Order(), SkippedStory.Load().gates.Select(gate => gate.ToString()).Where(gate => Data.db.Variable.GetVariable(gate) != 1).Order());
        Assert.Equal(1, Data.db.Variable.GetVariable("medal_fifths"));
    }

    [Fact]
    public void With_a_gamepad_the_drone_is_named_and_speaks_of_the_stick()
    {
        using var game = TestGame.Start();
        SkippedStory.IsWanted = false;
        game.BeginNewGame();
        game.Input.ConnectGamepad();
        game.PlayUntil(() => game.IsTalking);
        while (game.IsTalking)
            Push(GamepadButton.South);

        // Into the field, out of it onto the dice, a throw, and done.
        Push(GamepadButton.South, GamepadButton.South, GamepadButton.South, GamepadButton.North);
        Assert.NotEqual("Drone", Data.drone.DroneName);
        game.ExpectOnHUD("left stick");
        Assert.Equal("<b>D-pad up</b>", LocaleManager.Fill("{key:Walking.ShowMobile}"));

        void Push(params GamepadButton[] buttons)
        {
            foreach (var button in buttons)
            {
                game.Press(button);
                game.Play(0.6f);
            }
        }
    }

    [Fact]
    public void Fainting_before_the_first_video_and_quitting_loses_nothing()
    {
        using var game = StartNewGame();
        TimeManager.get.MoveToEndDay();
        game.PlayUntil(() => UIManager.get.currentScreen is UIDailySummary);
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.Reload();
        game.Play(3);

        Assert.False(game.IsTalking);
        game.RecordVideo();
        game.ExpectStep("onboarding_home_publish_justchatting", "publish");
    }

    [Fact]
    public void A_vlog_made_before_it_was_asked_for_counts_and_an_uneaten_bun_holds_nothing_up()
    {
        using var game = StartNewGame();
        var you = new StoryRunner(game);
        Skim(game, "onboarding_home_record");
        Skim(game, "onboarding_home_publish_justchatting");
        you.Visit(SceneType.Street_CityHall, 10);
        you.RecordAt("SpotFountain", "FirstVlog");
        you.Finish("onboarding_mayor", _ => { });
        game.ExpectStep("onboarding_vlog", "reme");

        game.FillBag();
        you.Visit(SceneType.Street_CityCenter, 12);
        game.TalkTo(ClipcasterID.Reme);
        you.Visit(SceneType.Home_Basic, 23);
        you.Raise("HourChanged");
        game.PlayUntil(() => game.Scenes.FindAll<Engine.Interface.Label>().Exists(label => label.Text.StartsWith("Time for bed")), atMost: 60);
        game.GoToBed();
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.ExpectStep("onboarding_photo", "paloma");
    }

    /// <summary>At home on the first morning, when the drone has its name.</summary>
    static TestGame StartNewGame()
    {
        var game = TestGame.Start();
        SkippedStory.IsWanted = false;
        game.BeginNewGame();
        game.ReadTalk();
        game.Play(0.5f);
        game.Type("Pip");
        game.Press(Key.Enter);
        game.Play(0.5f);
        return game;
    }

    /// <summary>Takes a mission through its steps without doing them.</summary>
    static void Skim(TestGame game, string name)
    {
        game.PlayUntil(() => MissionManager.get.IsActiveMission(name), what: "The start of " + name);
        while (MissionManager.get.GetOpenMissionByName(name) is { } mission)
            mission.IncrementProgress();
    }

    static void Store(TestGame game, string item, string hint, Key key)
    {
        new StoryRunner(game).FromBag(item, "Take in hand");
        var refusals = game.HearRefusals();
        game.Play(2);
        game.Use(hint, key);
        game.Play(1);
        Assert.Empty(refusals);
        Assert.Equal(0, game.Count(item));
    }

    static void Do(TestGame game, StoryRunner you, string step)
    {
        switch (step)
        {
            case "corner":
                game.Press(Key.F);
                game.Play(3);
                game.Click("Skills");
                game.WaitForScreen<UISkills>();
                game.ClickAndAnswer("GamingTree", "Yes");
                game.Click("Install");
                game.WaitForScreen<UIHousingHUD>();
                game.Press(Key.Space);
                game.StopEditing();
                break;
            case "stock":
                Store(game, "item_console_alari_01", "Put away", Key.Digit2);
                Store(game, "item_videogame_madducks_01", "Put away", Key.Digit2);
                break;
            case "record":
                Assert.True(
                    game.StandAt(
                        TestGame.Piece("Workbench_Gaming").Object.GetAllInChildren<InteractiveSpot>().First(spot => spot.Get<PositionAnchor>() != null)
                    )
                );
                game.Press(Key.Space);
                game.WaitForScreen<UIGameSelection>();
                game.Press(Key.Enter);
                game.ChooseScreenplay("Gameplay");
                game.PlayTake();
                game.Click("Save");
                break;
            case "lamp" or "poster":
                game.StartEditing();
                game.Furnish("item_lamp_floor", step == "lamp" ? 12 : 15, 16);
                game.StopEditing();
                break;
            case "shirt":
                you.Raise("ItemBought", new ItemEventData(Data.db.ItemData.GetByID("item_torso_polo")));
                break;
            case "duel":
                Assert.True(game.Scenes.FindAll<DanceFloor>().Single().CanEnter);
                you.Raise("DanceDuelEnded", new BoolEventData { value = false });
                break;
            case "stream":
                game.Use("Go live", Key.Digit3);
                game.AnswerLines(game.ChooseStream("LiveChat"));
                game.WaitForStreamResult();
                game.Press(Key.Enter);
                break;
        }
    }
}
