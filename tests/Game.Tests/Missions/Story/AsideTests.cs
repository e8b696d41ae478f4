using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.FreeRoam;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>Side missions and friendships. Their small games are really played; for a video or a new look, its event is enough here.</summary>
public class AsideTests
{
    static DataManager Data => DataManager.get;

    [Theory]
    [InlineData("side_kitchen, side_lookbook, side_lost_parcel, side_gulls, side_gym, side_cabinet, side_wall, side_unicycle")]
    [InlineData("friend_runa, friend_teo, friend_noor, friend_paloma, friend_reme, friend_edgar")]
    [InlineData("friend_dimitri, friend_kathia, friend_iker, friend_balta, friend_ziggy")]
    [InlineData("side_fog, side_three_floors, side_timetable, side_portraits, side_poems, side_second_opinion")]
    public void Each_can_be_finished_where_and_when_its_steps_say(string missions)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable("first_talk_to_katzia", 1);
        Data.db.Variable.SetVariable("kathia_is_home", missions.Contains("side_second_opinion") ? 1 : 0);
        var you = new StoryRunner(game) { Day = 7 };
        foreach (string name in missions.Split(", "))
        {
            game.OpenMission(name);
            you.Finish(name, step => Do(game, you, name, step));
        }
    }

    [Fact]
    public void The_clerk_opens_each_on_its_day_or_occasion_and_only_the_exam_comes_twice()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var you = new StoryRunner(game) { Day = 6 };
        var missions = MissionManager.get;
        foreach (var date in ((StoryClerkLogic)game.OpenMission("story_clerk")).chain)
            Data.db.MissionState.Save(new MissionState { mission_name = date.mission.Name, complete = true });

        you.Visit(SceneType.Home_Basic, 9);
        you.Raise("HourChanged");
        you.Raise("HackingEnded");
        you.Raise("HackingEnded");
        you.Settle();
        Assert.Equal(["side_gulls", "side_gym"], Open());

        game.OpenMission("side_scooter").Complete();
        you.Raise("DayStarts");
        Assert.DoesNotContain("side_scooter", Open());
        Data.inventory.RemoveAnyItem(ScooterPermit.Item, InventorySpace.Wallet, 1);
        you.Raise("DayStarts");
        you.Raise("DayStarts");
        Assert.Equal(["side_gulls", "side_gym", "side_scooter"], Open());

        IEnumerable<string> Open() => missions.GetOpenedMissions(Game.Logic.MissionType.Secondary).Select(mission => mission.Name).Order();
    }

    [Fact]
    public void Whoever_asks_the_player_to_come_has_time_that_day_and_of_many_side_missions_one_a_day_comes()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var you = new StoryRunner(game) { Day = 49 };
        you.Visit(SceneType.Home_Basic, 20.5f);
        var clerk = (StoryClerkLogic)game.OpenMission("story_clerk");
        foreach (var date in clerk.chain.TakeWhile(date => date.mission.Name != "story_reels"))
            Data.db.MissionState.Save(new MissionState { mission_name = date.mission.Name, complete = true });

        HearTheHour();
        Assert.Equal(("What did the film club hide? Tomorrow we find out. Until then, record, publish, explore.", 1), (clerk.GetNextStep(), Opened()));
        foreach (string guest in new[] { "a", "b", "c" })
            game.OpenMission(guest, "missionType='Friendship' completionTime='9'");
        Assert.Equal(["a", "b", "c"], Followed());
        // Earlier versions saved it as a fourth.
        clerk.missionState!.tracking = true;
        HearTheHour();
        Assert.Equal(["a", "b", "c"], Followed());
        you.Sleep();
        HearTheHour();
        Assert.Equal((true, 2), (MissionManager.get.IsActiveMission("story_reels"), Opened()));

        void HearTheHour()
        {
            for (int hour = 0; hour < 3; hour++)
            {
                you.Raise("HourChanged");
                you.Settle();
            }
        }

        static int Opened() => MissionManager.get.GetOpenedMissions(Game.Logic.MissionType.Secondary).Count;

        static IEnumerable<string> Followed() => MissionManager.get.GetTrackedMissions().Select(mission => mission.Name);
    }

    [Fact]
    public void Every_night_of_the_first_week_ends_on_a_question_of_its_own()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var clerk = game.Assets.Load<StoryClerkLogic>("story_clerk")!;
        var questions = new HashSet<string>();
        for (int day = 2; day <= 7; day++)
        {
            foreach (var date in clerk.chain.Where(date => date.day < day && !date.WasOpened))
                Data.db.MissionState.Save(new MissionState { mission_name = date.mission.Name, complete = true });
            questions.Add(clerk.QuestionBefore(day));
        }
        Assert.Equal((6, ""), (questions.Count(question => question != ""), clerk.QuestionBefore(9)));

        // The drone has not been rained on yet, so it rains.
        Data.db.MissionState.DeleteData(row => row.mission_name == "onboarding_rain");
        Data.db.Inventory.DeleteData(row => row.id_item == "item_dronefeature_waterproof");
        TimeManager.get.CheatForceSetTime(6);
        Assert.Equal(LocaleManager.getLiteral("_story_question_day_7_rain"), clerk.QuestionBefore(7));
    }

    static void Do(TestGame game, StoryRunner you, string mission, string step)
    {
        switch (mission, step)
        {
            case ("side_kitchen", _):
                you.Raise("ProjectSavedVideo", new VideoStatusChangedEventData(new Video { screenplay = "Recipe" }));
                break;
            case ("side_lookbook", "chair"):
                you.Raise("NewLookChosen");
                break;
            case ("side_lookbook", _):
                you.Visit(SceneType.Bar_Ancla, 17);
                // The stage waits for it, whatever was filmed there today.
                Data.trends.UsedDailyTrends([TrendName.Ancla]);
                game.Travel(SceneType.Bar_Ancla);
                you.RecordAt("SpotStage", "Lookbook");
                break;
            case ("side_lost_parcel", "take"):
                Assert.True(game.StandAt(game.Scenes.Find<GrabMissionItem>()!.Get<InteractiveSpot>()!));
                game.Press(Key.Space);
                game.Play(0.5f);
                PlayerManager.get.UnEquipItem();
                break;
            case ("side_lost_parcel", _):
                you.Raise("ProjectSavedVideo", new VideoStatusChangedEventData(Unboxed("item_package")));
                game.ExpectStep(mission, step);
                you.Raise("ProjectSavedVideo", new VideoStatusChangedEventData(Unboxed("item_unique_package_lost")));
                break;
            case ("side_gym" or "friend_iker", _):
                game.Use("Do push-ups (50 energy)");
                for (var screen = game.WaitForScreen<UIExercise>(); screen.Exists(); game.Play(0.1f))
                    game.Press(Key.Space);
                you.Settle();
                // The second of a day must not count.
                string? reached = MissionManager.get.GetOpenMissionByName(mission)?.CurrentStep?.id;
                you.Raise("ExerciseDone");
                Assert.Equal(reached, MissionManager.get.GetOpenMissionByName(mission)?.CurrentStep?.id);
                you.Day++;
                break;
            case ("side_cabinet", _):
                // Standing still loses, which is enough.
                game.Use("Play Chip Fight");
                break;
            case ("side_wall", _):
                game.PaintALine();
                game.Press(Key.Escape);
                break;
            case ("side_unicycle" or "friend_balta", _):
                you.Raise("DartsFinished", new DartsGameFinishedEventData { score = 59 });
                game.ExpectStep(mission, step);
                var board = DartsTests.Begin(game);
                // Two in the middle are the hundred that Balta asks for, and the others miss.
                foreach (float x in new[] { 0, 0, 0.27f, 0.27f, 0.27f, 0.27f })
                    DartsTests.Throw(game, board, x, () => game.Press(Key.Space));
                game.Play(0.3f);
                game.Press(Key.Space);
                break;
            case ("side_fog", _):
                Data.saveGame.weather = Weather.SunnyInPhiladelphia;
                you.Photograph("Lighthouse");
                game.ExpectStep(mission, step);
                Data.saveGame.weather = Weather.Fog;
                you.Photograph("Lighthouse");
                break;
            case ("side_three_floors", _):
                you.Raise("DanceStarted");
                break;
            case ("side_timetable", _):
                var (place, hour) =
                    step == "three" ? (SceneType.Street_CityCenter, 15)
                    : step == "five" ? (SceneType.Street_CityPort, 17)
                    : (SceneType.Street_CityHall, 19);
                you.Visit(place, hour - 1);
                you.Raise("HourChanged");
                game.ExpectStep(mission, step);
                you.Visit(place, hour);
                you.Raise("HourChanged");
                break;
            case ("side_portraits", _):
                game.StandBefore(NPCManager.get.GetNPC(Enum.Parse<ClipcasterID>(step, ignoreCase: true))!.Object);
                game.PostPhoto();
                break;
            case ("side_poems", _):
                you.Raise("ItemGifted", new ItemGiftEventData(Inventory.LoadItemPrefab("item_gift_poetry"), ClipcasterID.Reme));
                break;
            case ("side_second_opinion", _):
                you.Raise("VideoPublished", new VideoStatusChangedEventData(new Video { screenplay = "Review" }));
                break;
            case ("friend_ziggy", _):
                you.Raise("DanceDuelEnded", new BoolEventData { value = false });
                game.ExpectStep(mission, step);
                DanceTests.Win(game);
                break;
            case ("friend_teo", _):
                var video = new Video { screenplay = "Gameplay" };
                Data.db.Video.Save(video);
                Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = Game.Trends.TrendName.MadDucks });
                you.Raise("VideoPublished", new VideoStatusChangedEventData(video));
                break;
            case ("friend_noor", _):
                string garment =
                    step == "casual" ? "item_legs_jeans"
                    : step == "sport" ? "item_torso_track_jacket"
                    : "item_hat_top";
                you.Wear(garment);
                break;
            case ("friend_paloma", _):
                you.Photograph(
                    step == "roses" ? "RoseBed"
                    : step == "lavender" ? "LavenderBed"
                    : "SunflowerBed"
                );
                break;
            case ("friend_kathia", _):
                you.Photograph("KathiasBench");
                break;
            case ("friend_edgar", _):
                Data.inventory.AddItem(Inventory.LoadItemPrefab("item_gift_shell"), 5, InventorySpace.Bag);
                break;
            case ("friend_reme", _):
                game.Give("item_ingredient_egg", InventorySpace.WorkbenchCooking, 2);
                GameStateManager.get.ChangeGameState(ItemStates.Cooking);
                var kitchen = (GameStateCookingSelectIngredients)GameStateManager.get.currentState!;
                kitchen.AddIngredient(kitchen.Ingredients[0]);
                Assert.True(kitchen.CreateRecipe());
                GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
                break;
        }
    }

    static Video Unboxed(string item)
    {
        var video = new Video { screenplay = "Unboxing" };
        Data.db.Video.Save(video);
        Data.db.VideoItem.Save(new VideoItem { id_video = video.id, id_item = item });
        return video;
    }
}
