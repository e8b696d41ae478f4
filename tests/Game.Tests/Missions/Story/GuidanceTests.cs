using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>What leads a new player is where they look first, and hides nothing that they need.</summary>
public class GuidanceTests
{
    [Fact]
    public void The_story_goes_before_errands_on_the_HUD_and_in_the_tram()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 11);
        foreach (string errand in new[] { "side_wall", "side_kitchen", "side_cabinet" })
            game.OpenMission(errand);
        var story = game.OpenMission("onboarding_parcel");
        game.Play(1);
        Assert.Equal(story, game.Scenes.FindAll<UIHUDQuestsBox>().MinBy(box => box.Get<Area>()!.Bounds.Top)!.mission);

        game.OpenScreen<UITramMap>("GameStateUITramMap");
        game.Press(GamepadButton.South);
        game.PlayUntil(() => SceneManager.get.currentScene == SceneType.Street_CityPort, 5, "The ride to Edgar");
    }

    [Fact]
    public void By_day_the_tram_leads_to_an_errand_before_a_part_of_the_story_that_waits_for_the_evening()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        game.OpenMission("story_visitor");
        game.OpenMission("side_room");
        game.OpenScreen<UITramMap>("GameStateUITramMap");
        game.Press(GamepadButton.South);
        game.PlayUntil(() => SceneManager.get.currentScene == SceneType.Street_CityHall, 5, "The ride to the mayor");
    }

    [Theory]
    [InlineData("port_beach", "town_hall", SceneType.Street_CityPort)]
    [InlineData("town_hall", "port_beach", SceneType.Street_CityHall)]
    public void The_tram_opens_at_the_stop_to_which_the_arrow_leads(string first, string second, SceneType stop)
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12);
        foreach (string spot in new[] { first, second })
            game.OpenMission($"to_{spot}", "missionType='Secondary'", $"<MissionStep text='_app_map' spot='{spot}' />");
        game.Play(1);
        Assert.Equal($"to_{first}", game.Scenes.Find<MissionSignpost>()!.Followed?.Name);
        game.OpenScreen<UITramMap>("GameStateUITramMap");
        game.Press(GamepadButton.South);
        game.PlayUntil(() => SceneManager.get.currentScene == stop, 5, "The ride");
    }

    [Theory]
    [InlineData(11, "")]
    [InlineData(11, "spot='town_hall' hours='21-4'")]
    [InlineData(23, "spot='hall_garden' needsLight='true'")]
    [InlineData(23, "spot='town_hall' npc='Reme'")]
    public void Without_a_mission_that_can_go_on_today_the_tram_offers_the_way_home(int hour, string step)
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, hour);
        DataManager.get.saveGame.current_town = Town.Port;
        if (step != "")
            game.OpenMission("late", "missionType='Main'", $"<MissionStep text='_app_map' {step} />");
        game.OpenScreen<UITramMap>("GameStateUITramMap");
        game.Press(GamepadButton.South);
        game.PlayUntil(() => SceneManager.get.currentScene == SceneType.Street_CityPort, 5, "The ride home");
    }

    [Fact]
    public void Nobody_is_sent_to_meet_a_person_who_is_on_the_way()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 9);
        var mission = game.OpenMission("onboarding_photo");
        game.Play(1);
        Assert.Equal(SceneType.Wedding_Garden, MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission)));
        // She would be gone when the tram arrives.
        TimeManager.get.CheatForceSetTime(MathF.Floor(TimeManager.get.Time.Value) + 1.8f / TimeManager.get.HoursPerDay);
        Assert.Equal(SceneType.Street_CityCenter, MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission)));
        Assert.Equal("Paloma is on the way there", MissionPlaces.WhyNotNow(mission));
        var elsewhere = game.OpenMission("call", "missionType='Secondary'", "<MissionStep text='_app_map' spot='hall_garden' npc='Paloma' />");
        Assert.Equal("Leaves at 10:00am for: Town centre", MissionPlaces.WhyNotNow(elsewhere));

        new Newcomer(game).WaitUntil(hour: 10);
        game.Play(2);
        game.ExpectOnHUD("Paloma is on the way there");
        Assert.Equal(SceneType.Street_CityCenter, MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission)));
        Assert.Equal("Paloma is on the way to: Town centre", MissionPlaces.WhyNotNow(elsewhere));
    }

    /// <summary>Whoever goes on to another place is awaited there. Whoever goes home may just be caught.</summary>
    [Theory]
    [InlineData(SceneType.Street_CityHall, 9.8f, "hall_garden", "Leaves at 10:00am for: Town centre", SceneType.Street_CityCenter)]
    [InlineData(SceneType.Street_CityHall, 9.8f, "center_flora", "Paloma is on the way there", SceneType.Street_CityCenter)]
    [InlineData(SceneType.Wedding_Garden, 9.8f, "hall_garden", null, SceneType.Wedding_Garden)]
    [InlineData(SceneType.Street_Beach, 25.8f, "port_beach", null, SceneType.Street_Beach)]
    [InlineData(SceneType.Street_CityPort, 25.8f, "port_beach", "Paloma leaves at 2:00am", SceneType.Street_Beach)]
    public void Who_is_about_to_leave_is_said_to(SceneType from, float hour, string spot, string? told, SceneType sought)
    {
        using var game = TestGame.StartAt(from, hour, day: 3);
        var mission = game.OpenMission("call", "missionType='Secondary'", $"<MissionStep text='_app_map' spot='{spot}' npc='Paloma' />");
        Assert.Equal(
            (told, sought, true),
            (MissionPlaces.WhyNotNow(mission), MissionPlaces.SceneOf(MissionPlaces.SpotOf(mission)), MissionPlaces.IsWorthTheWay(mission))
        );
    }

    [Fact]
    public void Whoever_comes_out_at_closing_time_is_not_said_to_be_shut_in_until_tomorrow()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityHall, 19);
        var mission = game.OpenMission("onboarding_mayor");
        mission.SetProgress(1);
        TimeManager.get.CheatForceSetTime(MathF.Floor(TimeManager.get.Time.Value) + 12f / TimeManager.get.HoursPerDay);
        Assert.Equal("Leaves at 8:00pm for: Town hall square", MissionPlaces.WhyNotNow(mission));
    }

    [Fact]
    public void A_keeper_whom_the_player_was_sent_to_goes_before_the_till_which_stays_within_reach()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Arcadia, 12);
        game.OpenMission("onboarding_gaming");
        var (teo, till) = (TestGame.Person(ClipcasterID.Teo).Object, game.Scenes.Find<CatalogueBehaviour>()!.Object);

        Assert.Equal(till, OfferedAt(rightOfTeo: 1.1f, till));
        Assert.Equal(teo, OfferedAt(rightOfTeo: 0.2f, teo));
        Assert.Equal(till, OfferedAt(rightOfTeo: 1.1f, till));

        SceneObject? OfferedAt(float rightOfTeo, SceneObject seen)
        {
            var player = PlayerManager.get.Player!;
            player.Position = teo.Position + new Vector3(rightOfTeo, 0, 1.4f);
            player.Rotation = NPCInteractor.GetDesiredRotation(player.Position, seen.Position with { Y = 0 });
            game.Play(1);
            return PlayerManager.get.Interactor!.CurrentIteractive;
        }
    }

    [Fact]
    public void Somebody_with_a_sign_over_their_head_goes_before_the_stool_beside_them()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 19.3f, 1);
        var balta = TestGame.Person(ClipcasterID.Balta);
        Assert.Equal(balta.Object, OfferedTo(balta.Object));
        Assert.Equal("Ancla_Stool_3", OfferedTo(game.Scenes.FindObject("Ancla_Stool_3")!)?.Name);

        // To whoever looks at one of the two.
        SceneObject? OfferedTo(SceneObject seen)
        {
            // Whoever stays where they are keeps what is offered there.
            PlayerManager.get.ThirdPersonCharacter!.Warp(balta.Object.Position + new Vector3(-2, 0, 2), Quaternion.Identity);
            game.Play(0.3f);
            var here = balta.Object.Position + new Vector3(-0.6f, 0, 1.1f);
            PlayerManager.get.ThirdPersonCharacter!.Warp(here, NPCInteractor.GetDesiredRotation(here, seen.Position with { Y = 0 }));
            game.Play(1);
            PlayerManager.get.Interactor!.CheckTrigger(force: true);
            return PlayerManager.get.Interactor!.CurrentIteractive;
        }
    }

    [Fact]
    public void Who_stands_up_from_the_gaming_corner_can_sit_down_again_and_finds_the_shelves_by_stepping_up_to_them()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Furnish("Workbench_Gaming", 13, 0);
        game.StopEditing();
        var spots = TestGame.Piece("Workbench_Gaming").Object.GetAllInChildren<InteractiveSpot>();
        var seat = spots.First(spot => spot.Get<PositionAnchor>() != null).Object;
        var shelves = spots.First(spot => spot.Object != seat).Object;

        game.StandAt(seat.Get<InteractiveSpot>()!);
        Assert.Equal(seat, OfferedAt(beforeShelves: 0.75f, hasGotUp: true));
        Assert.Equal(shelves, OfferedAt(beforeShelves: 0.45f));

        SceneObject? OfferedAt(float beforeShelves, bool hasGotUp = false)
        {
            var player = PlayerManager.get.Player!;
            (player.Position, player.Rotation) = (shelves.Position + new Vector3(0, 0, beforeShelves), ValueText.Turn(0, 180, 0));
            if (hasGotUp)
                PlayerManager.get.Interactor!.CheckTrigger(force: true);
            game.Play(1);
            return PlayerManager.get.Interactor!.CurrentIteractive;
        }
    }

    [Fact]
    public void The_drone_speaks_above_a_long_row_of_buttons()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_food_bun");
        game.Play(0.5f);
        new Newcomer(game).FromBag("item_food_bun", "Take in hand");
        SayCardHint(place: null);
        game.Play(1);
        var words = game.Scenes.Find<UITalkingPopup>()!.Object.Find("Box")!.Get<Area>()!.Bounds;
        var buttons = game.Scenes.Find<UIHUD>()!.Object.Find("Buttons")!.Get<Area>()!.Bounds;
        Assert.True(buttons.Left < words.Right, "The row is too short to be in the way.");
        Assert.True(words.Bottom <= buttons.Top);
    }

    [Fact]
    public void The_drone_stops_explaining_once_a_card_is_played()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        new Newcomer(game).UseComputer(Key.Space);
        game.ChooseScreenplay("JustChatting");
        var hand = game.WaitForCards();
        SayCardHint(Anchor.BottomRight);
        game.Play(0.5f);
        Assert.True(UITalkingPopup.IsSpeaking);
        game.Click(hand.Cards[0].Area);
        game.PlayUntil(() => !hand.IsOpen);
        game.WaitForCards();
        Assert.False(UITalkingPopup.IsSpeaking);
    }

    static void SayCardHint(Anchor? place) =>
        UITalkingPopup.Show(
            new()
            {
                speaker = ClipcasterID.Drone,
                lines = [LocaleKey.Parse("_onboarding_home_record_hint_cards")],
                place = place,
            },
            null
        );

    [Fact]
    public void Only_signs_of_followed_missions_wait_at_the_edge_and_the_storys_has_its_own_colour()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 9);
        game.OpenMission("story_depot");
        game.OpenMission("side_kitchen").missionState!.tracking = false;
        game.Play(2);
        var signs = game.Scenes.FindAll<UIWorldTooltipsQuest>().OrderBy(sign => sign.Position.PivotWorldPoint!.Value.X).ToArray();
        Assert.Equal([false, true], signs.Select(sign => sign.Position.OnlyInView));
        Assert.Distinct(signs.Select(sign => sign.Object.Find("Tile")!.Get<Panel>()!.Colour));
    }

    [Fact]
    public void The_missions_grow_faint_while_the_player_stands_behind_them()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Tomos, 11);
        foreach (string errand in new[] { "side_wall", "side_kitchen", "side_cabinet" })
            game.OpenMission(errand);
        var column = game.Scenes.FindObject("Followed")!.Get<CanvasGroup>()!;
        game.Play(1);
        Assert.InRange(column.Alpha, 0.1f, 0.5f);
        game.Steer(Key.D, 1);
        game.Play(1);
        Assert.Equal(1, column.Alpha);
    }

    [Fact]
    public void They_grow_faint_over_all_wares_of_a_table_while_one_is_offered()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, 11);
        foreach (string errand in new[] { "side_wall", "side_kitchen", "side_cabinet" })
            game.OpenMission(errand);
        var column = game.Scenes.FindObject("Followed")!.Get<CanvasGroup>()!;
        var table = game.Scenes.FindObject("Table")!;
        // Beside the ware at the right end, from where the boxes lie over the left one.
        var beside = table.Find("Right")!.Position with { Y = 0 } + new Vector3(1.2f, 0, 0.2f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(beside, NPCInteractor.GetDesiredRotation(beside, table.Position));
        game.Play(3);
        Assert.InRange(column.Alpha, 0.1f, 0.5f);
        game.Steer(Key.D, 0.6f);
        game.Play(2);
        Assert.Equal(1, column.Alpha);
    }

    [Fact]
    public void They_grow_faint_over_whoever_the_player_may_talk_to()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 11);
        game.OpenMission("side_wall");
        var column = game.Scenes.FindObject("Followed")!;
        // So wide that it ends beside the player, where somebody to talk to may stand.
        column.Get<Area>()!.Size = new(560, 400);
        game.Play(1);
        Assert.Equal(1, column.Get<CanvasGroup>()!.Alpha);
        var reme = NPCManager.get.GetStoryNPCByID(ClipcasterID.Reme)!.Object.Position;
        var beside = reme + new Vector3(0.45f, 0, 0.78f);
        PlayerManager.get.ThirdPersonCharacter!.Warp(beside, NPCInteractor.GetDesiredRotation(beside, reme));
        game.Play(3);
        Assert.InRange(column.Get<CanvasGroup>()!.Alpha, 0.1f, 0.5f);
    }

    [Fact]
    public void A_message_from_the_town_is_shown_before_the_comments_that_wait()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        for (int comment = 0; comment < 6; comment++)
            NotificationManager.get.AddNotification(
                new Notification { notification_queue = NotificationQueueType.NotificationHUD, text = "_order_photo_counts" },
                true
            );
        game.OpenMission("side_post");
        game.PlayUntil(() => game.Shows(LocaleManager.getLiteral("_side_post_message_come")), atMost: 12);
    }
}
