using System.Numerics;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;
using static Clipcaster.Game.World.SceneType;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>The maps and the arrow over the door tell where a mission goes on.</summary>
public class WayfindingTests
{
    [Fact]
    public void Nobody_is_sent_to_duel_whoever_is_already_walking_home()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 22);
        var duel = game.OpenMission("duel", "missionType='Main'", "<MissionStep text='_app_map' spot='port_beach' thing='DanceFloor' npc='Ziggy' />");
        Assert.True(MissionPlaces.IsWorthTheWay(duel));
        game.PlayUntil(() => game.Scenes.Find<DanceFloor>()!.Rival?.Walk.IsWalking() == true, atMost: 120);
        Assert.False(MissionPlaces.IsWorthTheWay(duel));
    }

    [Fact]
    public void The_way_out_is_the_first_door_of_the_shortest_way_and_never_that_of_another_home()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        ScenePaths.get!.LockOtherHomePaths(Town.Center);
        (SceneType From, SceneType To, string Way)[] ways =
        [
            (Home_Basic, Bar_Ancla, "Home_Basic_Exit"),
            (Street_CityCenter, Home_Basic, "Home_StreetCenter_Enter"),
            (Street_CityPort, Home_Basic, "StreetPort_Tram"),
            (Street_CityCenter, Street_Beach, "StreetCenter_Tram"),
            (Street_CityCenter, Tomos_Archive, "StreetCenter_Tomos"),
            (Shop_Tomos, Tomos_Archive, "Tomos_Shelf"),
            (Wedding_Garden, CityHall_Office, "Garden_Exit"),
        ];
        Assert.All(ways, row => Assert.Equal(row.Way, ScenePaths.get.GetWayOut(row.From, row.To)?.ToString()));
    }

    [Theory]
    [InlineData("onboarding_photo", 1)]
    [InlineData("onboarding_parcel", 2)]
    [InlineData("onboarding_parcel", 2, 1)]
    [InlineData("onboarding_gaming", 3)]
    [InlineData("onboarding_home", 3)]
    [InlineData("onboarding_rain", 5)]
    public void In_the_mornings_of_the_first_week_the_story_waits_where_nothing_is_shut(string name, int day, int step = 0)
    {
        using var game = TestGame.StartAt(Home_Basic, 8, day);
        if (name == "onboarding_rain")
        {
            DataManager.get.saveGame.weather = Weather.Rain;
            game.Travel(Home_Basic);
        }
        var mission = game.OpenMission(name);
        mission.SetProgress(step);
        game.Play(1);
        var place = MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission));
        Assert.True(CharacterBodies.NameOf(mission.CurrentPerson) != "" && place != None);
        Assert.False(MissionPlaces.OpensLater(place), $"{mission.CurrentPerson} waits in {place}, which is shut");
        Assert.NotEqual(LocaleManager.getLiteral("_ui_quest_not_about", CharacterBodies.NameOf(mission.CurrentPerson)), MissionPlaces.WhyNotNow(mission));
    }

    [Fact]
    public void The_arrow_leads_to_what_is_in_this_part_of_town_before_a_tram_and_there_to_the_story_first()
    {
        using var game = TestGame.StartAt(Street_CityHall, 11);
        game.OpenMission("far", "missionType='Main' worldMapSpot='port_beach'");
        Assert.Equal("StreetCityHall_Tram", Way());
        game.OpenMission("roses", "missionType='Friendship' worldMapSpot='hall_garden'");
        Assert.Equal("StreetCityHall_Garden", Way());
        game.OpenMission("medal", "missionType='Main' worldMapSpot='hall_office'");
        Assert.Equal("StreetCityHall_Office", Way());

        string? Way()
        {
            game.Play(1);
            return game.Scenes.Find<MissionSignpost>()!.Marked?.Name;
        }
    }

    [Theory]
    [InlineData(13, "StreetPort_Ancla")]
    [InlineData(18, "StreetPort_Tram")]
    public void Towards_evening_the_arrow_leads_to_the_story_before_its_door_shuts(int hour, string way)
    {
        using var game = TestGame.StartAt(Street_CityPort, hour);
        game.OpenMission("side_unicycle");
        game.OpenMission("medal", "missionType='Main' worldMapSpot='hall_office'");
        game.Play(1);
        Assert.Equal(way, game.Scenes.Find<MissionSignpost>()!.Marked?.Name);
    }

    [Fact]
    public void The_arrow_shows_what_is_to_be_done_in_a_room_and_does_not_lead_out_of_it_to_an_order()
    {
        using var game = TestGame.StartAt(Bar_Ancla, 19);
        game.OpenMission("photo", "missionType='Order' worldMapSpot='town_port'");
        game.OpenMission("side_unicycle");
        game.Play(1);
        Assert.Equal("DartsLine", game.Scenes.Find<MissionSignpost>()!.Marked?.Name);
    }

    [Fact]
    public void In_its_place_the_arrow_leads_on_to_the_thing_of_the_step_until_the_player_is_there()
    {
        using var game = TestGame.StartAt(Street_CityPort, 11);
        game.OpenMission("friend_kathia").IncrementProgress();
        game.Play(1);
        var signpost = game.Scenes.Find<MissionSignpost>()!;
        Assert.Equal("KathiasBench", signpost.Marked?.Name);

        PlayerManager.get.ThirdPersonCharacter!.Warp(signpost.Marked!.Position with { Y = 0 } - Vector3.UnitZ, Quaternion.Identity);
        game.Play(1);
        Assert.Null(signpost.Marked);
    }

    [Fact]
    public void Of_two_stands_with_scooters_the_arrow_shows_the_nearer_one()
    {
        using var game = TestGame.StartAt(Street_CityHall, 11);
        game.OpenMission("side_scooter").SetProgress(1);
        foreach (float x in new[] { -8f, 10 })
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(x, 0, 0), Quaternion.Identity);
            game.Play(1);
            Assert.Equal(MathF.Sign(x), MathF.Sign(game.Scenes.Find<MissionSignpost>()!.Marked!.Position.X));
        }
    }

    /// <summary>Balta sits at the terrace for an interview, and wants something else as well.</summary>
    [Fact]
    public void The_thing_of_the_step_goes_before_a_person_beside_it_who_has_an_errand()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 11, day: 3);
        game.OpenMission("side_lost_parcel");
        var voices = game.OpenMission("story_voices");
        voices.SetProgress(2);
        game.PlayUntil(() => TestGame.Person(ClipcasterID.Balta).Object.Get<InteractiveSpot>()!.IsSought, what: "Balta's errand");

        Assert.True(game.StandAt(game.Scenes.FindObject("SpotTerrace")!.Get<InteractiveSpot>()!));
        game.Play(1);
        Assert.Equal("SpotTerrace", PlayerManager.get.Interactor!.CurrentIteractive?.Name);

        // Only as long as the mission is followed.
        foreach (var mission in MissionManager.get.Opened)
            mission.missionState!.tracking = false;
        game.Play(1);
        Assert.False(game.Scenes.FindObject("SpotTerrace")!.Get<InteractiveSpot>()!.IsSought);
    }

    [Fact]
    public void The_thing_that_an_errand_needs_here_goes_before_its_neighbours_though_the_arrow_leads_elsewhere()
    {
        using var game = TestGame.StartAt(Street_CityHall, 11);
        game.OpenMission("side_scooter").SetProgress(1);
        game.OpenMission("far", "missionType='Main' worldMapSpot='hall_office'");
        game.Play(1);
        Assert.NotEqual("Scooters", game.Scenes.Find<MissionSignpost>()!.Marked?.Name);
        Assert.True(game.Scenes.FindObject("Scooters")!.Get<InteractiveSpot>()!.IsSought);
    }

    [Theory]
    [InlineData(true, 0.9f, "StreetPort_Tram")]
    [InlineData(true, 0.6f, "StoryNPC_Balta")]
    [InlineData(false, 0.8f, "StoryNPC_Balta")]
    public void Who_is_sent_to_the_tram_takes_it_unless_they_go_right_up_to_somebody_there(bool isSent, float distance, string offered)
    {
        using var game = TestGame.StartAt(Street_CityPort, 11);
        if (isSent)
            game.OpenMission("far", "missionType='Main' worldMapSpot='center_lumen'");
        var balta = TestGame.Person(ClipcasterID.Balta);
        (balta.Row.relation_level, balta.Row.owes_introduction) = (SocialRelationLevel.Acquaintance, true);
        balta.Walk.LockStoryNPC(1, 1);
        var here = game.Scenes.FindObject("StreetPort_Tram")!.Position;
        var there = here + new Vector3(0, 0, distance);
        balta.WarpToPosition(there, Quaternion.Identity);
        PlayerManager.get.ThirdPersonCharacter!.Warp(here - 2 * Vector3.UnitX, Quaternion.Identity);
        game.PlayUntil(() => balta.Object.Get<InteractiveSpot>()!.IsMarked, what: "A stranger's sign");
        PlayerManager.get.ThirdPersonCharacter!.Warp(here, NPCInteractor.GetDesiredRotation(here, there));
        game.Play(0.5f);
        Assert.Equal(offered, PlayerManager.get.Interactor!.CurrentIteractive?.Name);
    }

    [Fact]
    public void A_stranger_in_the_way_does_not_take_the_key_of_whom_a_mission_leads_to()
    {
        using var game = TestGame.StartAt(Bar_Ancla, 14);
        var balta = TestGame.Person(ClipcasterID.Balta).Object;
        var who = game.Assets.Load<RandomNPCDefinition>("Tomas")!;
        var stranger = NPCManager.get.randomNPC.SpawnOneRandomCharacter(
            balta.Position + new Vector3(0, 0, 1.4f),
            Quaternion.Identity,
            who,
            placeOnNavmesh: false
        )!;
        PlayerManager.get.ThirdPersonCharacter!.Warp(balta.Position + new Vector3(0, 0, 1.9f), ValueText.Turn(0, 180, 0));
        game.Play(1);
        Assert.Equal(stranger.Object, PlayerManager.get.Interactor!.CurrentIteractive);
        game.OpenMission("side_lost_parcel");
        game.PlayUntil(() => PlayerManager.get.Interactor!.CurrentIteractive == balta, atMost: 5, what: "Balta across the stranger's shoulder");
    }

    [Fact]
    public void Whoever_waits_for_what_one_holds_goes_before_their_own_counter()
    {
        using var game = TestGame.StartAt(Home_Basic, 11);
        DataManager.get.vidoraChannel.followers = 10;
        TestGame.Person(ClipcasterID.Dimitri).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        MissionManager.get.AcceptOrder(Enumerable.Range(0, 30).SelectMany(_ => game.DrawOrders()).First(offer => offer is DeliveryLogic));
        game.Travel(MissionPlaces.SceneOf(MissionManager.get.Opened.OfType<DeliveryLogic>().Single().CurrentSpot));
        game.Travel(Shop_Tomos);
        var counter = game.Scenes.FindAll<CatalogueBehaviour>().Single().Object;

        Assert.True(game.StandAt(counter.Get<InteractiveSpot>()!));
        game.Play(1);
        Assert.Equal(counter, PlayerManager.get.Interactor!.CurrentIteractive);
        PlayerManager.get.EquipItem(DataManager.get.inventory.GetItemInventory(new ItemID("item_order_package"), InventorySpace.Bag)!.LoadItem()!);
        game.Play(1.5f);
        Assert.True(game.Shows("Give"));
    }

    [Fact]
    public void What_a_mission_looks_for_goes_before_the_bench_beside_it()
    {
        using var game = TestGame.StartAt(Wedding_Garden, 11);
        game.OpenMission("story_reels").SetProgress(2);
        var reel = game.Scenes.FindObject("GardenReelFind")!;
        foreach (int turn in new[] { 0, 90, 180, 270 })
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(reel.Position + new Vector3(0.8f, 0, -0.4f), ValueText.Turn(0, turn, 0));
            game.Play(1);
            Assert.True(PlayerManager.get.Interactor!.CurrentIteractive?.IsWithin(reel), $"Whoever looks to {turn}° is offered something else.");
        }
    }

    [Fact]
    public void The_tram_can_be_taken_from_its_sign()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 11);
        var sign = game.Scenes.FindObject("TramLane")!.Find("Sign")!;
        PlayerManager.get.ThirdPersonCharacter!.Warp(sign.Position + new Vector3(-0.4f, 0, 1.6f), ValueText.Turn(0, 180, 0));
        game.Play(1);
        Assert.True(game.Shows("Take the tram"));
    }

    [Fact]
    public void At_home_the_arrow_finds_a_corner_once_it_stands()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.OpenMission("side_post").IncrementProgress();
        var bench = game.Furnish("Workbench_PostpoAudio", 8, 12);
        game.StopEditing();
        game.Travel(Home_Basic);
        game.Play(1);
        Assert.Equal(bench.id, game.Scenes.Find<MissionSignpost>()!.Marked?.Get<Game.Items.Item>()?.id);
    }

    [Fact]
    public void In_a_larger_home_the_arrow_leads_from_room_to_room()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseD;
        game.Travel(Home_Basic);
        game.OpenMission("far", "missionType='Main' worldMapSpot='center_lumen'");
        (Room Room, string Way)[] ways = [(Room.D, "DoorwayAbove"), (Room.C, "StairsTop"), (Room.A, "DoorwayBelow"), (Room.B, "Home_Basic_Exit")];
        foreach (var (room, way) in ways)
        {
            var plan = HouseEditor.Instance!.Plan;
            PlayerManager.get.ThirdPersonCharacter!.Warp(plan.Origin + HouseEditorGrid.GetMiddleOf(plan.GetRoomArea(room)), Quaternion.Identity);
            game.Play(1);
            var marked = game.Scenes.Find<MissionSignpost>()!.Marked!;
            Assert.Equal(way, marked.Name);
            var ground = marked.Position with { Y = PlayerManager.get.Player!.Position.Y };
            Assert.True(NavigationWorld.SamplePosition(ground, 0.4f, out _), $"Nobody gets to {way}");
        }
    }

    [Theory]
    [InlineData(Street_CityPort, "Home_StreetPort_Enter")]
    [InlineData(Street_CityHall, "SpotFountain")]
    [InlineData(Street_CityCenter, "StreetCenter_Tram")]
    public void What_can_be_done_at_home_as_well_is_done_where_it_is_nearer(SceneType street, string way)
    {
        using var game = TestGame.StartAt(street, 12, day: 2);
        DataManager.get.saveGame.current_town = Town.Port;
        ScenePaths.get!.LockOtherHomePaths(Town.Port);
        game.OpenMission("onboarding_photo").SetProgress(2);
        PlayerManager.get.ThirdPersonCharacter!.Warp(Vector3.UnitZ * 2, Quaternion.Identity);
        game.Play(1);
        Assert.Equal(way, game.Scenes.Find<MissionSignpost>()!.Marked?.Name);
    }

    [Fact]
    public void A_delivery_leads_to_its_shop_and_then_to_wherever_its_recipient_is()
    {
        // Every shop is open by then, so the map adds no hour to the title.
        using var game = TestGame.StartAt(Home_Basic, 12);
        var missions = MissionManager.get;
        DataManager.get.vidoraChannel.followers = 10;
        TestGame.Person(ClipcasterID.Alcaldesa).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        missions.AcceptOrder(Enumerable.Range(0, 30).SelectMany(_ => game.DrawOrders()).First(offer => offer is DeliveryLogic));
        var order = missions.Opened.OfType<DeliveryLogic>().Single();
        missions.SetTrackingMission(order, true, missions.CanMissionBeTrackedManually);
        var shop = order.CurrentSpot;
        AssertMapMarks(shop);

        game.Travel(MissionPlaces.SceneOf(shop));
        AssertMapMarks(EMapSpot.hall_office);
        Assert.Equal("StreetCenter_Tram", MarkedIn(Street_CityCenter));
        Assert.Equal("StreetCityHall_Office", MarkedIn(Street_CityHall));
        Assert.Null(MarkedIn(CityHall_Office));

        string? MarkedIn(SceneType place)
        {
            game.Visit(place, 11);
            game.Play(1);
            return GameHost.Current.Scenes.FindAll<MissionSignpost>().Single().Marked?.Name;
        }

        void AssertMapMarks(EMapSpot spot)
        {
            var map = game.OpenScreen<UIWorldMap>(WorldStates.Map).Object;
            game.Play(0.5f);
            var pin = Assert.Single(map.Find("Town")!.Children, child => child.Find("Mission") is { ActiveInHierarchy: true });
            Assert.Equal(MapSpotPin.NameOf(spot), pin.Find("Name")!.GetInChildren<Label>()!.Text);
            map.GetInChildren<UIMapSpotInfo>()!.Show(spot);
            Assert.Equal(order.GetTitle(), map.Find("Missions")!.Get<Label>()!.Text);
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            game.Play(0.5f);
        }
    }

    [Theory]
    [InlineData("Main")]
    [InlineData("Order")]
    public void The_arrow_leads_to_the_story_on_this_street_before_a_job_elsewhere(string farType)
    {
        using var game = TestGame.StartAt(Street_CityCenter, 11);
        game.OpenMission("far", $"missionType='{farType}' worldMapSpot='hall_office'");
        game.OpenMission("near", "missionType='Main' worldMapSpot='center_lumen'");
        game.Play(1);
        Assert.Equal("StreetCenter_Lumen", game.Scenes.Find<MissionSignpost>()!.Marked?.Name);
    }

    [Fact]
    public void The_arrow_and_the_HUD_know_which_doors_are_shut_and_who_is_away()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 9);
        game.OpenMission("shop", "missionType='Main' worldMapSpot='center_lumen'");
        Assert.Equal(("StreetCenter_Lumen", "Opens at 10:00am"), At(9));
        game.OpenMission("beach", "missionType='Secondary' worldMapSpot='port_beach'");
        Assert.Equal(("StreetCenter_Tram", "Opens at 10:00am"), At(9));
        Assert.Equal(("StreetCenter_Lumen", ""), At(10));
        Assert.Equal(("StreetCenter_Tram", "Closed until tomorrow"), At(20));
        game.OpenMission("call", "missionType='Secondary'", "<MissionStep text='_app_map' npc='Reme' />");
        Assert.Equal("Closed until tomorrowReme is not around just now", At(26).Told);
        var depot = game.OpenMission("depot", "worldMapSpot='center_depot'");
        Assert.Null(MissionPlaces.WhyNotNow(depot));
        DataManager.get.db.Variable.SetVariable(DepotVariables.ClosedForWorks, 1);
        Assert.Equal(("Closed until tomorrow", false), (MissionPlaces.WhyNotNow(depot), MissionPlaces.IsWorthTheWay(depot)));

        (string? Way, string Told) At(int hour)
        {
            game.Visit(Street_CityCenter, hour);
            game.Play(1);
            var boxes = game.Scenes.FindAll<UIHUDQuestsBox>();
            return (game.Scenes.Find<MissionSignpost>()!.Marked?.Name, string.Concat(boxes.Select(box => box.Object.Find("Obstacle")!.Get<Label>()!.Text)));
        }
    }

    [Fact]
    public void By_night_the_arrow_passes_over_what_the_drone_cannot_see()
    {
        using var game = TestGame.StartAt(Street_CityHall, 11);
        var roses = game.OpenMission("roses", "missionType='Main'", "<MissionStep text='_app_map' spot='hall_garden' needsLight='true' />");
        game.OpenMission("far", "missionType='Secondary' worldMapSpot='port_beach'");
        Assert.Equal(("StreetCityHall_Garden", null), At(11));
        Assert.Equal(("StreetCityHall_Tram", "Too dark. By day, or with Runa's night vision."), At(23));

        (string? Way, string? Told) At(int hour)
        {
            game.Visit(Street_CityHall, hour);
            game.Play(1);
            return (game.Scenes.Find<MissionSignpost>()!.Marked?.Name, MissionPlaces.WhyNotNow(roses));
        }
    }

    [Fact]
    public void An_odd_job_about_something_outdoors_waits_for_light_or_goes_on_at_home()
    {
        using var game = TestGame.StartAt(Street_CityHall, 21);
        DataManager.get.vidoraChannel.followers = 10;
        foreach (var row in DataManager.get.db.TrendData.Fill())
            (row.GetVariation().current_quality, row.GetVariation().forced_quality) = (row.trend == TrendName.Fountain ? 3 : 0, -1);
        var job = game.AcceptOrder<VideoRequestLogic>();
        Assert.Equal("Too dark. By day, or with Runa's night vision.", MissionPlaces.WhyNotNow(job));

        // A photo of the fountain lets the player show it in any video of the day.
        DataManager.get.trends.AddDailyTrend(TrendName.Fountain);
        Assert.Equal((Home_Basic, null), (MissionPlaces.SceneOf(MissionPlaces.SpotOf(job)), MissionPlaces.WhyNotNow(job)));
        game.Visit(Street_CityHall, 11);
        Assert.Equal((Street_CityHall, null), (MissionPlaces.SceneOf(MissionPlaces.SpotOf(job)), MissionPlaces.WhyNotNow(job)));
    }

    [Fact]
    public void Nobody_is_sent_to_photograph_somebody_who_shelters_where_no_drone_may_film()
    {
        using var game = TestGame.StartAt(Street_CityHall, 12, day: 8, Weather.Rain);
        var portraits = game.OpenMission("side_portraits");
        portraits.SetProgress(portraits.FindStep("paloma"));
        Assert.Equal(("Now at: Tomos. Drones may not film there.", false), (MissionPlaces.WhyNotNow(portraits), MissionPlaces.IsWorthTheWay(portraits)));
        DataManager.get.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_stealth")!);
        Assert.Equal(("Now at: Tomos", true), (MissionPlaces.WhyNotNow(portraits), MissionPlaces.IsWorthTheWay(portraits)));
    }

    [Theory]
    [InlineData(Weather.SunnyInPhiladelphia, "Broken drone. Lumen mends it (10am–8pm).")]
    [InlineData(Weather.Rain, "Broken drone. Runa mends it.")]
    [InlineData(Weather.Snow, "Broken drone. Get a module at Lumen (10am–8pm).")]
    public void Nobody_is_sent_to_film_with_a_broken_drone(Weather weather, string told)
    {
        using var game = TestGame.StartAt(Home_Basic, 11, day: 3, weather);
        string[] taken = ["story_skip_it", "side_portraits", "side_kitchen"];
        var shots = taken.Select(name => game.OpenMission(name)).ToList();
        shots.ForEach(mission => mission.IncrementProgress());
        shots.Add(game.OpenMission("order_vidora_small"));
        var talk = game.OpenMission("side_gym");
        Assert.DoesNotContain(told, shots.Append(talk).Select(MissionPlaces.WhyNotNow));

        DataManager.get.drone.BreakDrone();
        Assert.All(shots, mission => Assert.Equal((told, false), (MissionPlaces.WhyNotNow(mission), MissionPlaces.IsWorthTheWay(mission))));
        Assert.True(MissionPlaces.IsWorthTheWay(talk));
    }

    [Fact]
    public void Nobody_is_sent_to_record_what_the_drone_has_no_room_for()
    {
        using var game = TestGame.StartAt(Home_Basic, 11, day: 3);
        var (vlog, photo) = (game.OpenMission("story_skip_it"), game.OpenMission("side_portraits"));
        vlog.IncrementProgress();
        photo.IncrementProgress();
        while (DataManager.get.drone.DroneFreeMemory > 0)
        {
            Assert.Null(MissionPlaces.WhyNotNow(vlog));
            DataManager.get.db.Video.Save(new Video { state = VideoPublishState.Project });
        }
        Assert.Equal(("The drone is full. Publish or delete a project.", null), (MissionPlaces.WhyNotNow(vlog), MissionPlaces.WhyNotNow(photo)));
    }

    /// <summary>What has no place of its own can be recorded at home, from which snow keeps whoever is still elsewhere.</summary>
    [Theory]
    [InlineData(Home_Basic, "side_lookbook", "record", true)]
    [InlineData(Home_Basic, "side_portraits", "edgar", false)]
    [InlineData(Shop_Lumen, "side_lookbook", "record", false)]
    public void Snow_keeps_the_drone_from_what_lies_outdoors_or_beyond(SceneType from, string name, string step, bool isPossible)
    {
        using var game = TestGame.StartAt(from, 11, weather: Weather.Snow);
        var mission = game.OpenMission(name);
        mission.SetProgress(mission.FindStep(step));
        Assert.Equal(isPossible ? null : "Not in snow. Lumen has a module (10am–8pm).", MissionPlaces.WhyNotNow(mission));
    }

    [Fact]
    public void Nobody_is_sent_to_what_cannot_be_done_yet_or_any_more()
    {
        using var game = TestGame.StartAt(Street_CityHall, 11);
        DataManager.get.db.Inventory.AddItem(new ItemID("item_unique_edgars_parcel"), space: InventorySpace.Storage);
        var job = game.OpenMission("parcel", "completionTime='1' worldMapSpot='center_lumen'");
        var shop = game.OpenMission("shop", "worldMapSpot='center_lumen'");
        var photo = game.OpenMission("photo", "missionType='Secondary'", "<MissionStep text='_app_map' spot='port_beach' needsLight='true' />");
        (MissionLogic Mission, int Day, float Hour, Weather Weather, string? Told, bool IsWorthTheWay)[] rows =
        [
            (At("side_portraits", "edgar"), 0, 11, Weather.Snow, "Not in snow. Lumen has a module (10am–8pm).", false),
            (At("side_fog", "photo"), 0, 11, Weather.Snow, "Not in this weather. It needs: Fog", false),
            (job, 0, 21, Weather.SunnyInPhiladelphia, "Too late for today", false),
            (shop, 0, 19.5f, Weather.SunnyInPhiladelphia, null, true),
            (shop, 0, 19.75f, Weather.SunnyInPhiladelphia, "Too late for today", false),
            (photo, 0, 19.5f, Weather.SunnyInPhiladelphia, null, true),
            (photo, 0, 19.75f, Weather.SunnyInPhiladelphia, "Too dark. By day, or with Runa's night vision.", false),
            (At("friend_iker", "second"), 0, 12, Weather.SunnyInPhiladelphia, "Not again until tomorrow", false),
            (At("friend_iker", "second"), 1, 12, Weather.SunnyInPhiladelphia, null, true),
            (At("side_timetable", "three"), 0, 16, Weather.SunnyInPhiladelphia, "Not again until tomorrow", false),
            (At("story_premiere", "stream"), 0, 12, Weather.SunnyInPhiladelphia, "Not before 9:00pm", false),
            (At("onboarding_parcel", "teo"), 0, 12, Weather.SunnyInPhiladelphia, "First fetch it from home", true),
        ];
        foreach (var (mission, day, hour, weather, told, isWorthTheWay) in rows)
        {
            game.Visit(Street_CityHall, hour, day, weather);
            Assert.Equal((mission.Name, told, isWorthTheWay), (mission.Name, MissionPlaces.WhyNotNow(mission), MissionPlaces.IsWorthTheWay(mission)));
        }
        // Whoever is in the same street may just get in.
        game.Visit(Street_CityCenter, 19.75f);
        Assert.Equal(("Closes at 8:00pm", true), (MissionPlaces.WhyNotNow(shop), MissionPlaces.IsWorthTheWay(shop)));

        MissionLogic At(string name, string step)
        {
            var mission = MissionManager.get.GetOpenMissionByName(name) ?? game.OpenMission(name);
            mission.SetProgress(mission.FindStep(step));
            return mission;
        }
    }

    /// <summary>The bar gives parcels out until three in the morning.</summary>
    [Fact]
    public void Nobody_is_sent_to_fetch_a_parcel_for_somebody_who_has_gone_home()
    {
        using var game = TestGame.StartAt(Home_Basic, 18);
        TestGame.Person(ClipcasterID.Dimitri).Row.ModifyRelationLevel(SocialRelationLevel.Acquaintance);
        var parcel = Enumerable.Range(0, 100).SelectMany(_ => game.DrawOrders()).First(offer => offer.CurrentSpot == EMapSpot.port_ancla);
        Assert.Equal((null, true), OnOffer());
        // Late in an hour, too, when the last look would fall on the next morning.
        foreach (float hour in new[] { 20, 22.8f })
        {
            game.Visit(Home_Basic, hour);
            Assert.Equal(("Too late for today", false), OnOffer());
        }

        (string? Told, bool CanBeAccepted) OnOffer()
        {
            game.OpenScreen<UINetworkOrders>(MissionStates.Orders);
            game.Play(0.5f);
            game.Click(parcel.GetTitle());
            game.Play(0.5f);
            var shown = (MissionPlaces.WhyNotNow(parcel), game.Shows("Accept"));
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            return shown;
        }
    }

    [Theory]
    [InlineData(12, null)]
    [InlineData(21, "StreetCenter_Tram")]
    public void Nobody_is_led_to_the_premiere_by_day(int hour, string? marked)
    {
        using var game = TestGame.StartAt(Street_CityCenter, hour);
        game.OpenMission("story_premiere");
        game.Play(1);
        Assert.Equal(marked, game.Scenes.Find<MissionSignpost>()!.Marked?.Name);
    }

    [Fact]
    public void Nobody_is_sent_to_photograph_fog_on_a_clear_day()
    {
        using var game = TestGame.StartAt(Street_CityHall, 11);
        var lighthouse = game.OpenMission("side_fog");
        lighthouse.SetProgress(1);
        game.Play(1);
        Assert.Equal((null, "Not in this weather. It needs: Fog"), (game.Scenes.Find<MissionSignpost>()!.Marked?.Name, MissionPlaces.WhyNotNow(lighthouse)));
        game.Visit(Street_CityHall, 11, weather: Weather.Fog);
        game.Play(1);
        Assert.Equal(("StreetCityHall_Tram", null), (game.Scenes.Find<MissionSignpost>()!.Marked?.Name, MissionPlaces.WhyNotNow(lighthouse)));
        // Nimbo brings a storm to the port alone.
        game.OpenMission("guest_nimbo_photo");
        Assert.Equal("Not in this weather. It needs: Fog", MissionPlaces.WhyNotNow(lighthouse));
    }

    [Fact]
    public void Before_somebody_has_left_their_home_the_way_leads_to_where_they_go_first()
    {
        using var game = TestGame.StartAt(Street_CityPort, 8);
        var mission = game.OpenMission("call", "missionType='Main'", "<MissionStep text='_app_map' spot='hall_office' npc='Xavier' />");
        Assert.Equal(
            (Street_CityCenter, "From 9:00am at: Town centre"),
            (MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission)), MissionPlaces.WhyNotNow(mission))
        );
        // On the stroke of nine he is still at the door.
        TimeManager.get.Time.Value += 1.01f / 24;
        Assert.Equal("From 9:00am at: Town centre", MissionPlaces.WhyNotNow(mission));
    }

    [Fact]
    public void Whom_the_player_has_yet_to_recognise_is_not_named()
    {
        using var game = TestGame.StartAt(Street_CityPort, 11);
        Assert.Equal("The stranger is back at 8:00pm", MissionPlaces.WhyNotNow(game.OpenMission("story_visitor")));
    }

    /// <summary>Without the festival, she would be in the garden.</summary>
    [Fact]
    public void Whom_a_festival_has_brought_here_is_not_sought_elsewhere()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 11, day: 20);
        Assert.True(TestGame.Person(ClipcasterID.Paloma).IsInscene(Street_CityCenter));
        Assert.Equal("Paloma is around here just now", MissionPlaces.WhyNotNow(game.OpenMission("side_wall")));
    }

    /// <summary>As the festival keeps her from her shop, the step no longer names the street in which both are.</summary>
    [Fact]
    public void Who_is_on_the_way_to_a_festival_in_their_own_street_is_said_to_go_there()
    {
        using var game = TestGame.StartAt(Street_CityPort, 9, day: 20);
        var wall = game.OpenMission("side_wall");
        TimeManager.get.CheatForceSetTime(MathF.Floor(TimeManager.get.Time.Value) + 1.99f / TimeManager.get.HoursPerDay);
        game.PlayUntil(() => TestGame.Person(ClipcasterID.Paloma).Walk.GetSceneOfDestination() == Street_CityCenter, atMost: 20, what: "Paloma setting out");
        Assert.Equal(("Talk to Paloma.", "Paloma is on the way to: Town centre"), (wall.GetNextStep(), MissionPlaces.WhyNotNow(wall)));
    }

    [Fact]
    public void Who_waits_for_a_thing_is_pointed_out_once_the_player_has_it()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 14);
        var lunch = game.OpenMission("friend_xavier");
        Assert.Equal((EMapSpot.center_pan_y_sol, null), (MissionPlaces.SpotOf(lunch), MissionPlaces.WhyNotNow(lunch)));
        game.Visit(Street_CityCenter, 21);
        Assert.Equal("Closed until tomorrow", MissionPlaces.WhyNotNow(lunch));
        game.Visit(Street_CityCenter, 14);
        game.Give("item_food_sandwich");
        Assert.Equal(EMapSpot.center_depot, MissionPlaces.SpotOf(lunch));
    }

    [Fact]
    public void Of_several_to_be_asked_the_way_leads_to_one_who_is_still_up()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 21);
        var letter = game.OpenMission("side_bottle");
        Assert.Equal((ClipcasterID.Reme, "Now at: Town hall square"), (letter.CurrentPerson, MissionPlaces.WhyNotNow(letter)));
    }

    [Fact]
    public void The_arrow_leads_to_what_can_be_done_now_before_somebody_who_is_not_about_yet()
    {
        using var game = TestGame.StartAt(Street_CityHall, 9);
        var duel = game.OpenMission("onboarding_night_out");
        game.Play(1);
        Assert.Equal(duel, game.Scenes.Find<MissionSignpost>()!.Followed);
        var vlog = game.OpenMission("vlog", "missionType='Main' worldMapSpot='town_center'");
        game.Play(1);
        Assert.Equal(vlog, game.Scenes.Find<MissionSignpost>()!.Followed);
    }

    [Fact]
    public void Whoever_is_to_be_photographed_has_a_sign_over_their_head()
    {
        using var game = TestGame.StartAt(Street_CityPort, 11);
        var edgar = TestGame.Person(ClipcasterID.Edgar).Object.Get<InteractiveSpot>()!;
        var portraits = game.OpenMission("side_portraits");
        portraits.SetProgress(portraits.FindStep("edgar"));
        game.Play(1);
        Assert.True(edgar.IsSought);
        portraits.IncrementProgress();
        game.Play(1);
        Assert.False(edgar.IsSought);
    }

    [Fact]
    public void A_step_names_place_and_hours_only_while_they_are_true()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 11);
        game.OpenMission("side_gym");
        Assert.Equal(("Talk to Iker on the beach (8am–6pm).", ""), At(11, Weather.SunnyInPhiladelphia));
        // Who waits for the player does not mind the rain.
        Assert.Equal(("Talk to Iker on the beach (8am–6pm).", ""), At(11, Weather.Rain));
        Assert.Equal(("Talk to Iker.", "Now at: The Ancla"), At(16, Weather.Rain));
        Assert.Equal(("Talk to Iker on the beach (8am–6pm).", "Now at: Town hall square"), At(20, Weather.SunnyInPhiladelphia));

        (string Step, string Obstacle) At(int hour, Weather weather)
        {
            game.Visit(Street_CityCenter, hour, 1, weather);
            game.Play(3);
            var box = game.Scenes.FindAll<UIHUDQuestsBox>().Find(shown => shown.mission.Name == "side_gym")!.Object;
            return (box.Find("Step")!.Get<Label>()!.Text, box.Find("Obstacle")!.Get<Label>()!.Text);
        }
    }

    [Fact]
    public void Who_is_at_a_festival_in_their_own_street_is_not_said_to_be_at_their_stall()
    {
        const int SoupSummit = 96;
        using var game = TestGame.StartAt(Street_CityCenter, 11, SoupSummit);
        var fog = game.OpenMission("side_fog");
        Assert.Equal(("Talk to Edgar at his stall in the port (9am–7pm).", null), (fog.GetNextStep(), MissionPlaces.WhyNotNow(fog)));
        game.Visit(Street_CityCenter, 13, SoupSummit);
        Assert.Equal(("Talk to Edgar.", "Now at: Port"), (fog.GetNextStep(), MissionPlaces.WhyNotNow(fog)));
        game.Visit(Street_CityPort, 13, SoupSummit);
        Assert.Equal("Edgar is around here just now", MissionPlaces.WhyNotNow(fog));
    }

    /// <summary>On a wet day the florist crosses the street in which her shop is, and waits among books.</summary>
    [Fact]
    public void Who_only_passes_their_stall_is_not_said_to_be_there()
    {
        using var game = TestGame.StartAt(Street_CityCenter, 9, day: 8, Weather.Rain);
        var flowers = game.OpenMission("friend_paloma");
        TimeManager.get.CheatForceSetTime(MathF.Floor(TimeManager.get.Time.Value) + 1.99f / TimeManager.get.HoursPerDay);
        game.PlayUntil(() => TestGame.Person(ClipcasterID.Paloma).IsInscene(Street_CityCenter), atMost: 60, what: "Paloma on her way");
        Assert.Equal(("Talk to Paloma.", "Paloma is around here just now"), (flowers.GetNextStep(), MissionPlaces.WhyNotNow(flowers)));
        game.PlayUntil(() => !TestGame.Person(ClipcasterID.Paloma).IsInscene(Street_CityCenter), atMost: 60, what: "Paloma among books");
        Assert.Equal("Now at: Tomos", MissionPlaces.WhyNotNow(flowers));
    }

    [Fact]
    public void Nobody_is_sent_to_gather_what_they_have_picked_up_today()
    {
        using var game = TestGame.StartAt(Street_Beach, 11);
        var shells = game.OpenMission("friend_edgar");
        shells.IncrementProgress();
        foreach (var shell in game.Scenes.FindAll<PickItem>().Where(find => find is { Name: "Shell", hasObject: true }))
        {
            Assert.Null(MissionPlaces.WhyNotNow(shells));
            shell.Pick();
        }
        Assert.Equal(("None left today. Look again tomorrow.", false), (MissionPlaces.WhyNotNow(shells), MissionPlaces.IsWorthTheWay(shells)));
        DataManager.get.ClearPickedItems();
        Assert.Null(MissionPlaces.WhyNotNow(shells));
    }

    [Fact]
    public void Nobody_is_sent_to_buy_a_corner_that_they_have()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var mission = game.OpenMission("side_kitchen");
        mission.SetProgress(1);
        Assert.Equal("Record a recipe in a kitchen corner. The Skills app has one.", mission.GetNextStep());
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("Workbench_Cooking")!, -1, purchaseFree: true);
        Assert.Equal("Record a recipe in a kitchen corner.", mission.GetNextStep());
    }

    [Theory]
    [InlineData(Street_CityCenter, "StreetCenter_Lumen StreetCenter_Arcadia StreetCenter_Tomos", new[] { Shop_Lumen, Shop_Arcadia, Shop_Tomos })]
    [InlineData(Street_CityPort, "StreetPort_Brisa StreetPort_Ancla", new[] { Shop_Brisa, Bar_Ancla })]
    [InlineData(Street_CityHall, "StreetCityHall_Office", new[] { CityHall_Office })]
    public void Doors_keep_the_hours_that_missions_tell(SceneType street, string doors, SceneType[] places)
    {
        using var game = TestGame.StartAt(street, 9);
        foreach (var (door, place) in doors.Split(' ').Zip(places))
            for (int hour = 0; hour < 20; hour++)
            {
                TimeManager.get.CheatForceSetTime((hour + 0.5f) / 24);
                bool isOpen = game.Scenes.FindObject(door)!.Get<InteractiveSceneDoor>()!.IsActiveDoor;
                Assert.Equal(isOpen, !MissionPlaces.OpensLater(place) && !MissionPlaces.HasClosed(place));
            }
    }

    [Theory]
    [InlineData(Street_CityCenter, "Molino", EMapSpot.center_molino)]
    [InlineData(Street_CityCenter, "PanSol", EMapSpot.center_pan_y_sol)]
    [InlineData(Street_CityCenter, "Flora", EMapSpot.center_flora)]
    [InlineData(Street_CityCenter, "Vinilo", EMapSpot.center_vinilo)]
    [InlineData(Street_CityCenter, "Mercado", EMapSpot.center_mercado)]
    [InlineData(Street_CityPort, "Marea", EMapSpot.port_marea)]
    [InlineData(Street_CityPort, "Faro", EMapSpot.port_faro)]
    public void So_do_the_counters_in_the_street(SceneType street, string counter, EMapSpot spot)
    {
        using var game = TestGame.StartAt(street, 9);
        var errand = game.OpenMission("errand", $"worldMapSpot='{spot}'");
        for (int hour = 0; hour < 20; hour++)
        {
            TimeManager.get.CheatForceSetTime((hour + 0.5f) / 24);
            Assert.Equal(game.Scenes.FindObject(counter)!.Get<InteractiveContextual>()!.CanEnter, MissionPlaces.WhyNotNow(errand) == null);
        }
    }

    [Theory]
    [InlineData(-15, 1)]
    [InlineData(15, -1)]
    public void The_arrow_stays_clear_of_the_HUD_and_points_at_a_goal_out_of_sight(float playerAt, int side)
    {
        using var game = TestGame.StartAt(Street_CityCenter, 12);
        game.OpenMission("beach", "missionType='Main' worldMapSpot='port_beach'");
        PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(playerAt, 0, 2), Quaternion.Identity);
        game.Play(3);
        var dial = game.Scenes.FindObject("Dial")!;
        Assert.InRange(Vector3.Transform(Vector3.UnitY, dial.LocalRotation).X * side, 0.7f, 1);
        Assert.False(dial.Get<Area>()!.Bounds.IntersectsWith(game.Scenes.Find<UIHUDQuestsBox>()!.Get<Area>()!.Bounds));
    }
}
