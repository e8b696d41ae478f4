using Clipcaster.Engine.Input;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>The ways in which a player strays from the story. None of them is a dead end.</summary>
public class StrayingTests
{
    static DataManager Data => DataManager.get;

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
        game.ExpectOnHUD("with the left stick");
        game.ExpectOnHUD("computer (<b>left stick</b>)");
        Assert.Equal("<b>D-pad up</b>", LocaleManager.Fill("{key:Walking.ShowMobile}"));
        game.Press(Key.LeftShift);
        game.ExpectOnHUD("computer (<b>WASD</b>)");

        void Push(params GamepadButton[] buttons) => game.PressAll(0.6f, buttons);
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
        game.SleepThroughNight();
        game.ExpectStep("onboarding_photo", "paloma");
    }

    [Fact]
    public void A_full_drone_is_emptied_by_publishing_though_nothing_can_be_deleted_yet()
    {
        using var game = StartAt("onboarding_vlog");
        var you = new StoryRunner(game);
        while (Data.drone.DroneFreeMemory > 0)
            you.RecordAt("WorkbenchPC", "JustChatting");
        you.Visit(SceneType.Street_CityHall, 17);
        var refusals = game.HearRefusals();
        you.StandAt("SpotFountain");
        game.Press(Key.Space);
        game.Play(1);
        Assert.True(refusals.Count > 0 || UIManager.get.popups.IsAsking, "The player is told why not.");

        you.Visit(SceneType.Home_Basic, 12);
        new Newcomer(game).Publish();
        you.Visit(SceneType.Street_CityHall, 17);
        you.RecordAt("SpotFountain", "FirstVlog");
        game.ExpectStep("onboarding_vlog", "reme");
    }

    [Fact]
    public void Flowers_that_were_photographed_before_Paloma_asked_or_yesterday_can_be_photographed_again()
    {
        using var game = StartAt("onboarding_photo");
        var you = new StoryRunner(game) { Day = 1 };
        new Newcomer(game).OpenPhone();
        new Newcomer(game).GoBack();
        you.Visit(SceneType.Street_CityCenter, 11);
        you.Photograph("Flowers");
        game.TalkTo(ClipcasterID.Paloma);
        game.Play(1);
        you.Photograph("Flowers");
        game.ExpectStep("onboarding_photo", "record");
        // No video of tomorrow has them in it.
        you.Sleep();
        game.ExpectStep("onboarding_photo", "photo");
    }

    [Fact]
    public void What_a_full_bag_cannot_take_waits_at_the_door_and_cannot_be_got_rid_of()
    {
        using var game = StartAt("onboarding_parcel");
        var you = new StoryRunner(game) { Day = 2 };
        var parcel = new ItemID("item_unique_edgars_parcel");
        game.FillBag();
        you.Visit(SceneType.Street_CityPort, 11);
        new Newcomer(game).TalkTo(ClipcasterID.Edgar);
        game.ExpectOnHUD("wait for you at home");
        you.Visit(SceneType.Shop_Arcadia, 12);
        Assert.Contains(new Newcomer(game).TalkTo(ClipcasterID.Teo), line => line.Contains("still at your place"));

        you.Visit(SceneType.Home_Basic, 13);
        Data.inventory.RemoveItem(new ItemID("item_gift_comic"), InventorySpace.Bag, 1);
        new Newcomer(game).Use("Parcels");
        game.Play(4);
        Assert.False(Data.inventory.Sell(Data.inventory.GetItemInventory(parcel, InventorySpace.Bag)!));
        Assert.False(Data.inventory.RemoveItemByGifting(parcel, Data.inventory.GetItemInventory(parcel, InventorySpace.Bag), ClipcasterID.Reme, 1));
        you.Finish("onboarding_parcel", _ => { });
    }

    [Fact]
    public void Whoever_a_mission_waits_for_is_spoken_to_first_and_given_other_things_by_the_second_key()
    {
        using var game = StartAt("onboarding_parcel");
        var you = new StoryRunner(game) { Day = 2 };
        const string Comic = "item_gift_comic";
        you.Visit(SceneType.Street_CityPort, 11);
        new Newcomer(game).TalkTo(ClipcasterID.Edgar);
        you.Visit(SceneType.Shop_Arcadia, 12);
        game.Give(Comic);
        PlayerManager.get.EquipItem(Data.inventory.GetItemInventory(new(Comic), InventorySpace.Bag)!.LoadItem()!);
        game.StandBefore(TestGame.Person(ClipcasterID.Teo).Object);
        Assert.True(game.Shows("Talk") && game.Shows("Give"));

        new Newcomer(game).TalkTo(ClipcasterID.Teo);
        Assert.True(MissionManager.get.IsCompletedMission("onboarding_parcel"));
        // It is still in hand, and can be given after all.
        game.Play(1);
        Assert.Equal((1, true), (game.Count(Comic), game.Shows("Give")));
    }

    [Fact]
    public void A_console_that_was_sold_is_given_again_but_only_once_a_day()
    {
        using var game = StartAt("onboarding_gaming");
        var you = new StoryRunner(game) { Day = 2 };
        you.Visit(SceneType.Shop_Arcadia, 12);
        game.TalkTo(ClipcasterID.Teo);
        you.Settle();
        Assert.Equal([1, 0], [SellAndGoHome(), SellAndGoHome()]);
        you.Day++;
        you.Visit(SceneType.Home_Basic, 9);
        Assert.Equal(1, game.Count("item_console_alari_01"));

        int SellAndGoHome()
        {
            Assert.True(Data.inventory.Sell(Data.db.Inventory.GetRows("item_console_alari_01").Single()));
            you.Visit(SceneType.Home_Basic, 13);
            return game.Count("item_console_alari_01");
        }
    }

    [Fact]
    public void A_console_bought_for_todays_game_stocks_the_corner_as_well_as_Teos()
    {
        using var game = StartAt("onboarding_gaming");
        var you = new StoryRunner(game) { Day = 2 };
        you.Visit(SceneType.Shop_Arcadia, 12);
        game.TalkTo(ClipcasterID.Teo);
        you.Settle();
        you.Visit(SceneType.Home_Basic, 13);
        var corner = Data.WorkbenchTrees.GetTree(new ItemID("Workbench_Gaming"))!;
        Assert.True(corner.TryUnlockTree());
        corner.InstallWorkbench();
        Assert.True(game.PutDownAnywhere());
        game.ExpectStep("onboarding_gaming", "stock");

        game.Give("item_videogame_tinylighthouse_01", InventorySpace.WorkbenchGaming);
        you.Raise("ItemsMoved");
        game.ExpectStep("onboarding_gaming", "stock");
        game.Give("item_console_pomelo_01", InventorySpace.WorkbenchConsole);
        you.Raise("ItemsMoved");
        game.ExpectStep("onboarding_gaming", "record");
    }

    [Fact]
    public void With_an_empty_purse_the_lamp_and_poster_of_the_flat_will_do_and_a_video_pays_for_the_shirt()
    {
        using var game = StartAt("onboarding_home");
        var you = new StoryRunner(game) { Day = 3 };
        you.Visit(SceneType.Shop_Brisa, 12);
        game.TalkTo(ClipcasterID.Noor);
        you.Visit(SceneType.Home_Basic, 13);
        Data.money.SetMoney(0);

        game.StartEditing();
        game.Play(1.5f);
        foreach (
            var (piece, step) in new[]
            {
                ("item_sofa_classic", "lamp"),
                ("item_lamp_floor", "poster"),
                ("item_lamp_floor", "poster"),
                ("item_poster_hills", "shirt"),
            }
        )
        {
            game.PointIntoWorld(TestGame.Piece(piece).Object.MeasureModels().Centre);
            // One click marks it, the next lifts it.
            for (int clicks = 0; clicks < 2 && TestGame.Home.SelectItem == null; clicks++)
                game.ClickMouse();
            Assert.Equal(piece, TestGame.Home.SelectItem?.Data.id);
            game.Press(Key.Space);
            game.Play(1.5f);
            Assert.Null(TestGame.Home.SelectItem);
            game.ExpectStep("onboarding_home", step);
        }
        game.StopEditing();

        you.RecordAt("WorkbenchPC", "JustChatting");
        you.PublishAll();
        // A video pays when its run is over.
        you.Sleep();
        you.Sleep();
        Assert.True(Data.money.CanSpendMoney(Data.db.ItemData.GetByID("item_torso_vest")!.price));
    }

    [Fact]
    public void A_shirt_bought_from_Noor_at_once_and_a_poster_hung_before_the_lamp_need_no_second()
    {
        using var game = StartAt("onboarding_home");
        var (you, player) = (new StoryRunner(game) { Day = 3 }, new Newcomer(game));
        you.Visit(SceneType.Shop_Brisa, 12);
        game.TalkTo(ClipcasterID.Noor);
        you.Settle();
        game.StandAt(game.Scenes.Find<CatalogueBehaviour>()!.Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.WaitForScreen<UIStore>();
        Data.money.AddMoney(1000);
        foreach (string noShirt in (string[])["item_shoes_sneakers", "item_dress_gull_suit"])
            Data.inventory.BuyItem(Inventory.LoadItemPrefab(noShirt)!, InventorySpace.CurrentDressing, 1, 0);
        Assert.Equal(0, Data.db.Variable.GetVariable("noor_shirt_bought"));
        player.Buy(new ItemID("item_torso_polo").Locale);
        player.GoBack();
        you.Visit(SceneType.Home_Basic, 13);
        player.Furnish("Sunset poster");
        game.ExpectStep("onboarding_home", "lamp");
        player.Furnish("Table lamp");
        Assert.True(MissionManager.get.IsCompletedMission("onboarding_home"));
    }

    [Fact]
    public void Who_drops_the_story_can_publish_with_no_money_a_drowned_drone_and_every_part_broken()
    {
        using var game = StartAt("onboarding_vlog");
        var you = new StoryRunner(game) { Day = 10 };
        Data.money.SetMoney(0);
        game.Visit(SceneType.Street_CityPort, 11, you.Day, Weather.Rain);
        you.Finish("onboarding_rain", _ => Assert.Fail("It is one talk."));
        foreach (var part in Data.inventory.GetInventory(InventorySpace.WorkbenchComputer).ToArray())
            Data.inventory.SetItemState(part.LoadItem(), ItemState.Broken, part.space);

        you.Visit(SceneType.Home_Basic, 12);
        you.RecordAt("WorkbenchPC", "JustChatting");
        you.PublishAll();
        // A video pays when its run is over.
        you.Sleep();
        you.Sleep();
        Assert.True(Data.money.GetMoney() > 0);
    }

    [Fact]
    public void A_part_that_breaks_early_brings_Runa_who_has_its_twin()
    {
        using var game = StartAt("onboarding_vlog");
        var you = new StoryRunner(game) { Day = 11 };
        Data.inventory.SetItemState(Inventory.LoadItemPrefab("item_gpu_starter"), ItemState.Broken, InventorySpace.WorkbenchComputer);
        you.Finish(
            "onboarding_smoke",
            _ =>
            {
                var player = new Newcomer(game);
                var cards = Data.db.Inventory.GetRows("item_gpu_starter").OrderBy(row => row.space == InventorySpace.Bag).ToArray();
                player.UseComputer(Key.Digit4);
                game.WaitForScreen<UIInventoryPC>();
                Array.ForEach(cards, game.ClickSlot);
                game.Play(2);
                player.GoBack();
            }
        );
        Assert.Equal([ItemState.Fine], Data.db.Inventory.GetRows("item_gpu_starter").Select(row => row.item_state));

        // Later ones bring no mission, but somebody has to say what the smoke means.
        Data.inventory.SetItemState(Inventory.LoadItemPrefab("item_gpu_starter"), ItemState.Broken, InventorySpace.WorkbenchComputer);
        game.PlayUntil(() => game.Scenes.FindAll<Engine.Interface.Label>().Exists(label => label.Text.StartsWith("The computer is smoking again")), atMost: 60);
    }

    [Fact]
    public void A_parcel_that_lay_in_the_chest_can_still_be_opened_on_camera()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Screenplay.Load("Unboxing")!.Discover();
        var mission = game.OpenMission("side_lost_parcel");
        mission.SetProgress(mission.FindStep("open"));
        game.Give("item_unique_package_lost");
        Assert.All([InventorySpace.Storage, InventorySpace.Bag], space => Assert.True(Data.inventory.MoveOrRefuse(Parcel(), space)));

        GameStateManager.get.ChangeGameState("GameStateCapturableUnboxing");
        game.WaitForScreen<UIInventory>();
        game.ClickSlot(Parcel());
        game.ChooseScreenplay("Unboxing");
        game.PlayTake();
        game.SaveTake();
        game.ExpectStep("side_lost_parcel", "tell");

        static Inventory Parcel() => Data.db.Inventory.GetRows("item_unique_package_lost").Single();
    }

    [Theory]
    [InlineData(6, Weather.SunnyInPhiladelphia)]
    [InlineData(6, Weather.Rain)]
    [InlineData(8, Weather.Rain)]
    public void On_Sundays_and_in_rain_the_mission_leads_to_where_its_person_is(int day, Weather weather)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_waterproof"));
        // These two call on nine people.
        foreach (string name in new[] { "story_invitations", "friend_dimitri" })
        {
            var mission = game.OpenMission(name);
            while (!mission.completed && mission.CurrentStep is { talk: not null } step)
            {
                game.Visit(SceneType.Home_Basic, 13, day, weather);
                var place = MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission));
                if (place != MissionPlaces.SceneOf(step.Spot))
                    game.ExpectOnHUD("Now at: " + LocaleManager.getLiteral(Data.db.Scene.GetByID(place)!.locale_name));
                game.Visit(place, 13, day, weather);
                Assert.True(TestGame.Person(step.npc).IsInscene(SceneManager.get.currentScene), $"{step.npc} is not where the map says.");
                if (place != MissionPlaces.SceneOf(step.Spot))
                    game.ExpectOnHUD("is around here just now");
                new Newcomer(game).TalkTo(step.npc);
                Assert.True(mission.completed || mission.CurrentStep != step, $"{step.npc} did not speak of it.");
            }
        }
    }

    [Fact]
    public void Xavier_looks_at_the_Depot_in_the_Depot()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 9);
        var depot = game.OpenMission("story_depot");
        foreach (string step in new[] { "xavier", "tell" })
        {
            depot.SetProgress(depot.FindStep(step));
            foreach (var (hour, day, weather) in new[] { (9, 1, Weather.SunnyInPhiladelphia), (12, 6, Weather.SunnyInPhiladelphia), (23, 8, Weather.Rain) })
            {
                game.Visit(SceneType.Home_Basic, hour, day, weather);
                Assert.Equal((SceneType.Network_Depot, null), (TestGame.Person(ClipcasterID.Xavier).Walk.GetScene(), MissionPlaces.WhyNotNow(depot)));
            }
            depot.IncrementProgress();
            game.Visit(SceneType.Home_Basic, 9, 1);
            Assert.Equal(step == "xavier", TestGame.Person(ClipcasterID.Xavier).Walk.GetScene() == SceneType.Network_Depot);
        }
    }

    [Theory]
    [InlineData(SceneType.Street_CityCenter, SceneType.Home_Basic, 0)]
    [InlineData(SceneType.Street_CityCenter, SceneType.Street_CityPort, 1)]
    [InlineData(SceneType.Street_CityPort, null, 1)]
    public void Only_the_quays_stream_ends_in_the_scene_of_the_bet(SceneType from, SceneType? to, int ends)
    {
        using var game = TestGame.StartAt(from, 11);
        var bet = game.OpenMission("story_on_air");
        bet.SetProgress(bet.FindStep("stream"));
        if (to is { } place)
            game.Travel(place);
        Assert.Equal(ends, Data.db.Variable.GetVariable(new GlobalVars("stream_ends_in_scene")));
    }

    [Theory]
    [InlineData(4, true)]
    [InlineData(6, false)]
    public void Before_the_shops_open_a_step_names_the_place_where_its_person_will_be_today(int day, bool isAtWork)
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 9, day);
        var mission = game.OpenMission("friend_paloma");
        Assert.Equal(isAtWork, mission.GetNextStep().Contains("Flora"));
    }

    [Theory]
    [InlineData(false, "You won't, not in that", "You need this", 1)]
    [InlineData(true, "something formal on already", "has the module", 2)]
    public void People_see_what_the_player_has_already(bool hasIt, string noor, string runa, int books)
    {
        using var game = TestGame.StartAt(SceneType.Shop_Brisa, 12);
        if (hasIt)
        {
            new StoryRunner(game).Wear("item_hat_top");
            Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_streaming"));
            Data.inventory.AddItem(Inventory.LoadItemPrefab("item_gift_poetry"), 1, InventorySpace.HomeSpace);
        }
        string said = Talk("story_invitations", "noor", ClipcasterID.Noor, SceneType.Shop_Brisa);
        Assert.Contains(noor, said);
        Assert.Equal(hasIt, !said.Contains("Take the hat"));
        Assert.Contains(runa, Talk("story_on_air", "runa", ClipcasterID.Runa, SceneType.Shop_Lumen));
        Talk("side_poems", "dimitri", ClipcasterID.Dimitri, SceneType.Shop_Tomos);
        Assert.Equal(books, Data.db.Inventory.GetOwnedAmount(new ItemID("item_gift_poetry")));

        string Talk(string name, string step, ClipcasterID person, SceneType place)
        {
            var mission = game.OpenMission(name);
            mission.SetProgress(mission.FindStep(step));
            game.Visit(place, 12, 1);
            return string.Join(' ', new Newcomer(game).TalkTo(person));
        }
    }

    /// <summary>At home, with the missions of the chain before this one done.</summary>
    static TestGame StartAt(string mission)
    {
        var game = StartNewGame();
        var you = new StoryRunner(game);
        foreach (var date in game.Assets.Load<StoryClerkLogic>("story_clerk")!.chain)
        {
            if (you.Day < date.day - 1)
            {
                you.Day = date.day - 1;
                you.Visit(SceneType.Home_Basic, 9);
                you.Raise("HourChanged");
            }
            if (date.mission.Name == mission)
                break;
            Skim(game, date.mission.Name);
        }
        you.Settle();
        return game;
    }

    /// <summary>At home on the first morning, when the drone has its name.</summary>
    static TestGame StartNewGame()
    {
        var game = TestGame.Start();
        SkippedStory.IsWanted = false;
        game.BeginNewGame();
        game.ReadWholeTalk();
        game.Play(0.5f);
        game.TypeIn("Pip");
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
}
