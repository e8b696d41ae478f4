using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;
using static Clipcaster.Game.Npcs.ClipcasterID;
using static Clipcaster.Game.Npcs.SocialRelationLevel;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>From a full heart to the next level.</summary>
public class HeartSceneTests
{
    static DAO Db => DataManager.get.db;

    [Fact]
    public void Every_invitation_leads_to_a_scene_that_plays_to_its_end()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        int played = 0;
        foreach (var person in NPCManager.get.StoryNPCs)
        foreach (var level in person.Get<StoryNPCHeartScenes>()!.GetSocialRelationLevels(HeartSceneType.HeartScene))
        {
            if (level is BestFriend or Mate)
                game.Give(level == Mate ? "item_ring" : "item_picnic");
            if (level == Mate)
                Db.Clipcaster.Divorce();
            Fill(person.clipcasterID, level);
            var invitation = Db.SocivaPostDB.First(post => post.stay_on_top)!;
            // It comes again every morning until the player turns up.
            Assert.DoesNotMatch("(?i)today|tonight|tomorrow", invitation.Message);
            game.Visit(invitation.date_teleport_scene, person.clipcasterID is Alcaldesa or Paloma ? 20 : 19);
            Assert.True(GameStateManager.get.IsInHeartScene, $"{person.Name} at {level}");

            Assert.InRange(Watch(game, $"{person.clipcasterID}-{level}"), 4, 14);
            Assert.False(invitation.stay_on_top);
            AssertOnTheirFeet(game, person);
            Assert.Equal((level, 0, 0), (person.Row.relation_level, game.Count("item_picnic"), game.Count("item_ring")));
            DataManager.get.relations.ActivateDelayedHeartScenes();
            Assert.Equal(ClipcasterRow.StepFrom(level, upgrade: true), person.Row.relation_level);
            played++;
        }
        Assert.Equal(21 + 4, played);
        Assert.Equal((Iker, Hater), (DataManager.get.saveGame.home_companion, Person(Runa).Row.relation_level));
    }

    [Fact]
    public void Nothing_stands_where_friends_meet_in_snow_or_sun()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var clock = TimeManager.get;
        foreach (int day in new[] { 0, 3 * clock.WeeksPerSeason * clock.DaysPerWeek })
        foreach (
            var place in new[]
            {
                SceneType.Street_Beach,
                SceneType.Street_CityCenter,
                SceneType.Street_CityHall,
                SceneType.Street_CityPort,
                SceneType.Wedding_Garden,
            }
        )
        {
            game.Visit(place, 12, day);
            foreach (var scene in SceneManager.get.sceneConfig!.heartScenes)
            foreach (float side in new[] { -0.55f, 0.55f })
                Assert.True(NavigationWorld.SamplePosition(scene.at + new Vector3(side, 0, 0), 0.1f, out _), $"{scene.Name} on day {day}");
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Whoever_comes_early_and_waits_has_the_scene_when_its_hour_strikes_or_when_they_get_up(bool onBench)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Alcaldesa, Friend);
        game.Visit(SceneType.Street_CityHall, 19.8f);
        Assert.False(GameStateManager.get.IsInHeartScene);
        if (onBench)
        {
            NPCManager.get.randomNPC.PauseRandomNPC();
            game.Use("Sit down");
            game.PlayUntil(() => GameStateManager.get.currentState?.Name == "GameStateSitting", what: "Sitting down");
            TimeManager.get.TimeLeap(1.5f / 24);
            game.Play(2);
            Assert.False(GameStateManager.get.IsInHeartScene);
            game.Press(Key.Space);
        }

        game.PlayUntil(() => game.IsTalking, what: "Her first word");

        Assert.InRange(Watch(game), 4, 14);
    }

    [Theory]
    [InlineData(Reme, Dimitri)]
    [InlineData(Dimitri, Reme)]
    public void Of_two_who_wait_in_one_place_comes_the_one_whose_invitation_was_accepted(ClipcasterID accepted, ClipcasterID other)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(accepted, Friend);
        Fill(other, Friend);
        Db.SocivaPostDB.First(post => post.stay_on_top_clipcaster == accepted)!.date_teleport_scene = SceneType.None;

        game.Visit(SceneType.Street_CityCenter, 11);
        Watch(game);
        Assert.Equal(other, Assert.Single(Db.SocivaPostDB.All(post => post.stay_on_top)).clipcaster);

        // The other is met by walking there, and then no longer asks the player to come.
        game.Visit(SceneType.Street_CityCenter, 12);
        Watch(game);
        Assert.Empty(Db.SocivaPostDB.All(post => post.date_teleport_scene != SceneType.None));
    }

    [Fact]
    public void Of_two_who_are_ready_to_marry_the_player_marries_whom_they_said_yes_to_and_nobody_else_afterwards()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Xavier, Mate);
        Fill(Noor, Mate);
        game.Give("item_ring", amount: 2);
        game.Visit(SceneType.Wedding_Garden, 12);
        Assert.False(GameStateManager.get.IsInHeartScene);

        OpenInvitation(game, Noor, "Accept");
        Watch(game);
        DataManager.get.relations.ActivateDelayedHeartScenes();
        Assert.Equal((Married, Mate), (Person(Noor).Row.relation_level, Person(Xavier).Row.relation_level));

        game.Visit(SceneType.Wedding_Garden, 13);
        Assert.False(GameStateManager.get.IsInHeartScene);
        Assert.Contains("You are married", OpenInvitation(game, Xavier));
    }

    [Theory]
    [InlineData(Noor, Mate, 12, Weather.SunnyInPhiladelphia, "item_ring", 1, 12)]
    [InlineData(Noor, BestFriend, 12, Weather.SunnyInPhiladelphia, "item_picnic", 1, 12)]
    [InlineData(Noor, BestFriend, 2, Weather.SunnyInPhiladelphia, "", 0, 12)]
    [InlineData(Xavier, Lover, 12, Weather.SunnyInPhiladelphia, "", 0, 18)]
    [InlineData(Reme, Friend, 12, Weather.ElectricStorm, "", 0, 12)]
    [InlineData(Teo, Friend, 22, Weather.Rain, "", 0, 12)]
    public void An_invitation_waits_until_all_that_it_needs_is_there(
        ClipcasterID host,
        SocialRelationLevel level,
        float hour,
        Weather weather,
        string missing,
        int day,
        float rightHour
    )
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(host, level);
        if (missing == "" && level == BestFriend)
            game.Give("item_picnic");
        game.Visit(SceneType.Home_Basic, hour, day, weather);
        var invitation = Db.SocivaPostDB.First(post => post.stay_on_top)!;
        Assert.False(invitation.Date!.Date.CanPlayAt(invitation.Destination));
        Assert.NotEmpty(OpenInvitation(game, host));

        if (missing != "")
            game.Give(missing);
        game.Visit(SceneType.Home_Basic, rightHour, day);
        OpenInvitation(game, host, "Accept");
        Assert.InRange(Watch(game), 4, 14);
    }

    [Fact]
    public void Nobody_who_wants_it_dry_has_their_date_in_a_storm_that_a_guest_has_brought()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Edgar, Friend);
        game.OpenMission("guest_nimbo_photo");
        game.Visit(SceneType.Home_Basic, 12, 1);
        var invitation = Db.SocivaPostDB.First(post => post.stay_on_top)!;
        Assert.Equal((SceneType.Street_CityPort, false), (invitation.Destination, invitation.CanTakePlaceNow));
        game.Visit(SceneType.Street_CityPort, 12, 1);
        Assert.False(GameStateManager.get.IsInHeartScene);
    }

    [Fact]
    public void A_date_does_not_come_before_its_invitation()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Person(Teo).Row.ModifyRelationLevel(Friend);
        Person(Teo).Row.IncrementRelation(1000);
        game.Visit(SceneType.Shop_Arcadia, 12);
        Assert.False(GameStateManager.get.IsInHeartScene);
        Db.SocivaPostDB.ProcessDelayedPosts();
        game.Visit(SceneType.Shop_Arcadia, 12, day: 1);
        Assert.InRange(Watch(game), 4, 14);
    }

    [Fact]
    public void What_Paloma_signs_stays_on_the_wall()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Paloma, Friend);
        game.Visit(SceneType.Street_Beach, 21);
        Assert.Equal("FadedMural", OnWall());
        Watch(game);
        Assert.Equal("SignedMuralPicture", OnWall());
        game.Visit(SceneType.Street_Beach, 12, day: 1);
        Assert.Equal("SignedMuralPicture", OnWall());

        string OnWall() => game.Scenes.FindAll<GraffitiPainter>().Single().Get<WorldPicture>()!.Beneath!.Name;
    }

    [Fact]
    public void The_day_after_a_date_the_friend_comes_back_to_it()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Teo, Friend);
        game.Visit(SceneType.Shop_Arcadia, 12);
        Watch(game);
        game.ProcessNight();
        game.Visit(SceneType.Shop_Arcadia, 12, day: 1);
        Assert.Contains("Gran", game.TalkTo(Teo)[^1]);
        Assert.DoesNotContain("Gran", game.TalkTo(Teo)[^1]);
    }

    [Theory]
    [InlineData(Paloma, 33, 12, true, "12:00am to 4:00am · No rain")]
    [InlineData(Paloma, 47, 12, true, "8:00pm to 4:00am · No rain")]
    [InlineData(Reme, 20, 9, true, "8:00am to 10:00am · No rain")]
    [InlineData(Reme, 20, 10, false, "8:00am to 8:00pm · No rain · Not today")]
    [InlineData(Teo, 13, 9, false, "10:00am to 8:00pm · Not today")]
    public void An_invitation_names_the_hours_that_a_festival_leaves(ClipcasterID friend, int day, int hour, bool isToday, string needs)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(friend, Friend);
        game.Visit(SceneType.Home_Basic, hour, day);
        game.Play(1);
        Assert.Equal(needs, SocivaPostDBDAO.InvitationOf(friend)!.Needs);
        Assert.Equal(isToday, game.Shows($"{friend} is waiting for you"));
    }

    [Fact]
    public void HUD_arrow_and_map_remind_the_player_of_a_friend_who_waits()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        // Paloma waits only in the evening.
        Fill(Paloma, Friend);
        Fill(Reme, Friend);
        game.Visit(SceneType.Street_CityHall, 12);
        game.StandAt(game.Scenes.FindAll<InteractiveSpot>().First(spot => spot.Name.Contains("Bench")));
        game.Play(1);
        Assert.True(game.Shows("Reme is waiting for you"));
        Assert.NotNull(game.Scenes.Find<MissionSignpost>()!.Marked);

        AssertOnMap(isMarked: true);
        // Tonight she is not there any more.
        game.Visit(SceneType.Street_CityHall, 20);
        AssertOnMap(isMarked: false);

        game.Visit(SceneType.Street_CityCenter, 13);
        Watch(game);
        game.Play(1);
        Assert.False(game.Shows("Reme is waiting for you"));

        void AssertOnMap(bool isMarked)
        {
            GameStateManager.get.ChangeGameState(WorldStates.Map);
            game.WaitForScreen<UIWorldMap>();
            Assert.Equal(isMarked, game.Get<InterfaceStage>().Find("CentreStop").Object.Find("Invitation")!.ActiveSelf);
            game.Point("CentreStop");
            game.Play(0.2f);
            Assert.Equal(isMarked, game.Shows("Reme is waiting for you (8:00am to 8:00pm · No rain)"));
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        }
    }

    [Fact]
    public void Nobody_has_a_date_in_a_festivals_crowd_and_passers_by_come_back_after_one()
    {
        const int BalconyDay = 20;
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Reme, Friend);
        game.Visit(SceneType.Street_CityCenter, 12, BalconyDay);
        Assert.False(GameStateManager.get.IsInHeartScene);
        // It ends no sooner than the hours in which she would have time.
        game.Play(1);
        Assert.False(game.Shows("Reme is waiting for you"));

        game.Visit(SceneType.Street_CityCenter, 12, BalconyDay + 1);
        Watch(game);
        game.PlayUntil(() => NPCManager.get.randomNPC.People.Count > 3, atMost: 10, "The passers-by");
    }

    [Fact]
    public void Whoever_waits_for_the_end_of_a_festival_has_the_date_then()
    {
        const int LastTram = 111;
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Alcaldesa, Friend);
        game.Visit(SceneType.Street_CityHall, 23.8f, LastTram);
        Assert.False(GameStateManager.get.IsInHeartScene);
        game.PlayUntil(() => game.IsTalking, what: "Her first word");
        Watch(game);
    }

    [Fact]
    public void Song_night_gives_way_to_a_date()
    {
        const int Thursday = 10;
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Visit(SceneType.Bar_Ancla, 21, Thursday);
        Assert.NotNull(HappnManager.get.Find("thursday_stage"));
        Fill(Balta, Friend);
        game.Visit(SceneType.Bar_Ancla, 21, Thursday + 7);
        Assert.Null(HappnManager.get.Find("thursday_stage"));
        Watch(game);
    }

    [Fact]
    public void Nobody_who_has_come_by_tram_stands_in_a_date_at_its_stop()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.MissionState.Save(new MissionState { mission_name = "story_voices", complete = true });
        game.Visit(SceneType.Street_CityCenter, 15, day: 20);
        Assert.NotNull(HappnManager.get.Find("arrivals_voices"));
        Fill(Dimitri, Friend);
        game.Visit(SceneType.Street_CityCenter, 15, day: 21);
        Assert.Null(HappnManager.get.Find("arrivals_voices"));
        Watch(game);
    }

    [Fact]
    public void Whoever_minds_the_shop_leaves_its_keeper_alone_with_the_player()
    {
        const int Sunday = 6;
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Visit(SceneType.Shop_Lumen, 12, Sunday);
        Assert.NotNull(game.Scenes.Find<NPCSpawner>());
        Fill(Runa, Friend);
        game.Visit(SceneType.Shop_Lumen, 12, Sunday);
        Assert.Null(game.Scenes.Find<NPCSpawner>());
        Watch(game);
    }

    [Fact]
    public void A_scene_that_is_cut_short_holds_nobody_and_comes_again()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Runa, Friend);
        game.Visit(SceneType.Shop_Lumen, 11);
        game.PlayUntil(() => game.IsTalking);
        float time = TimeManager.get.Time.Value;
        game.ReadTalk();
        Assert.Equal(time, TimeManager.get.Time.Value);

        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal((Friend, GoodFriend, false), (Person(Runa).Row.relation_level, Person(Runa).Row.next_relation_level, Person(Runa).Walk.IsLocked));

        game.Reload();
        game.Visit(SceneType.Shop_Lumen, 11, day: 1);
        Watch(game);
        game.Travel(SceneType.Shop_Lumen);
        Assert.False(GameStateManager.get.IsInHeartScene);
        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        game.ReadSummary();
        game.PlayUntilLoaded();
        Assert.Equal((GoodFriend, 221), (Person(Runa).Row.relation_level, Person(Runa).Row.relation_points));
    }

    [Fact]
    public void A_picnic_that_the_night_cuts_short_leaves_nobody_sitting()
    {
        using var game = BringPicnic(Runa, SceneType.Wedding_Garden);
        game.ReadTalk();
        game.PlayUntil(() => Person(Runa).CharBase.isAnchored);

        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        game.ReadSummary();
        game.PlayUntilLoaded();
        game.Visit(SceneType.Shop_Lumen, 11, day: 1);

        Assert.False(PlayerManager.get.CharacterBase!.IsOnOrMovingToAnchor || Person(Runa).CharBase.IsOnAnchor("Right"));
        Assert.NotEmpty(game.TalkTo(Runa));
    }

    [Fact]
    public void A_scene_plays_for_a_player_whose_drone_is_broken_and_whose_hands_are_full()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Runa, Friend);
        DataManager.get.drone.DroneState = ItemState.Broken;
        game.Give("item_gift_shell");
        PlayerManager.get.EquipItem(DataManager.get.inventory.GetItemInventory(new ItemID("item_gift_shell"), InventorySpace.Bag)!.LoadItem()!);

        game.Visit(SceneType.Shop_Lumen, 11);

        Assert.Null(PlayerManager.get.EquippedItem);
        Assert.InRange(Watch(game), 4, 14);
    }

    [Theory]
    [InlineData(Runa, Friend, SceneType.Shop_Lumen, 11, "May I call you Mum?", "call you Mum")]
    [InlineData(Xavier, Lover, SceneType.Street_CityPort, 19, "I have the angle!", "I have my phone!")]
    public void What_a_broken_drone_would_say_on_a_date_the_player_says(
        ClipcasterID who,
        SocialRelationLevel level,
        SceneType place,
        float hour,
        string drones,
        string players
    )
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.drone.DroneState = ItemState.Broken;
        Fill(who, level);
        game.Visit(place, hour);
        var lines = new List<string>();
        while (GameStateManager.get.IsInHeartScene)
        {
            game.PlayUntil(() => game.IsTalking || !GameStateManager.get.IsInHeartScene, what: "The next moment");
            if (!game.IsTalking)
                break;
            lines.AddRange(game.ReadTalk());
            if (game.IsTalking && game.Answers() is [var first, ..])
                game.Answer(first);
        }
        Assert.Contains(lines, line => line.Contains(players));
        Assert.DoesNotContain(lines, line => line.StartsWith(drones));
    }

    [Fact]
    public void A_rider_gets_off_for_a_scene_and_the_rain_spares_the_drone_meanwhile()
    {
        using var game = StartAt(SceneType.Street_CityPort, 11);
        Fill(Xavier, Friend);
        GameStateManager.get.ChangeGameState(GameStateScooter.State);
        game.Play(0.5f);

        game.Visit(SceneType.Street_Beach, 11);
        game.PlayUntil(() => game.IsTalking);
        DataManager.get.saveGame.weather = Weather.Rain;
        Assert.Empty(game.Scenes.FindAll<Vehicle>());
        Watch(game);

        Assert.Equal(ItemState.Fine, DataManager.get.drone.DroneState);
    }

    [Fact]
    public void Drones_fly_and_the_player_walks_as_a_scene_directs_until_it_ends()
    {
        using var game = StartAt(SceneType.Street_CityCenter, 11);
        var scene = (HeartSceneGraph)
            game.Assets.ReadText(
                """
                <HeartSceneGraph name='air_show' npcs='Runa' at='4 0 2'>
                  <Fly to='6 0 2' />
                  <Fly look='item_drone_gull' from='0 0 2' to='3 0 2' />
                  <ShowNPCMessageAction clipcasterId='Runa' message='_iker_come_in' />
                  <PlayerControl />
                  <Curtain />
                </HeartSceneGraph>
                """
            )!;
        scene.PlayScene();
        game.PlayUntil(() => PlayerManager.get.Interactor!.Enabled, atMost: 8, what: "The player's turn");
        Assert.Equal([3, 6], game.Scenes.FindAll<Dron>().Select(drone => MathF.Round(drone.Object.Position.X)).Order());

        var before = PlayerManager.get.Player!.Position;
        game.Steer(Key.A, 1);
        Assert.True(Vector3.Distance(before, PlayerManager.get.Player.Position) > 0.5f);
        Assert.True(NPCManager.get.IsSomebodySpeaking);
        GameStateHeartScene.Instance.ResumeHeartScene();
        Assert.False(NPCManager.get.IsSomebodySpeaking);
        game.WaitForFreeRoam();
        game.Play(0.1f);

        Assert.False(Assert.Single(game.Scenes.FindAll<Dron>()).IsAIControlled);
    }

    [Fact]
    public void On_the_way_to_the_water_the_player_can_do_nothing_that_ends_the_date()
    {
        using var game = BringPicnic(Iker, SceneType.Street_Beach);
        game.PlayUntil(() => game.IsTalking);
        game.ReadTalk();
        var hands = PlayerManager.get.Interactor!;
        game.PlayUntil(() => hands.Enabled, what: "The player's turn");

        var bars = game.Scenes.FindAll<InteractiveExercise>().Find(machine => machine.Name == "Bars")!.Get<InteractiveSpot>()!;
        game.Steer(Key.A, 0.4f);
        game.Steer(Key.S, 1);
        Assert.InRange(bars.DistanceTo(PlayerManager.get.Player!.Position), 0, bars.reach);
        game.Press(Key.Space);
        game.Play(1);
        Assert.True(GameStateManager.get.IsInHeartScene && hands.Enabled);

        game.Steer(Key.W, 3);
        Assert.False(hands.Enabled);
        Assert.InRange(Watch(game), 4, 14);
    }

    [Fact]
    public void Whoever_comes_to_the_picnic_in_a_one_piece_wears_trousers_with_the_jacket_and_keeps_all_they_had()
    {
        using var game = BringPicnic(Noor, SceneType.Wedding_Garden, "item_legs_skirt", "item_dress_overall");
        Watch(game);

        Assert.Equal("item_torso_bomber item_legs_skirt", game.Clothes());
        Assert.NotNull(DataManager.get.inventory.GetItemInventory(new("item_dress_overall"), InventorySpace.CurrentDressing));
    }

    [Fact]
    public void Nobody_is_courted_without_a_picnic()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Noor, BestFriend);
        game.Visit(SceneType.Wedding_Garden, 11);
        DataManager.get.relations.ActivateDelayedHeartScenes();
        Assert.Equal((false, BestFriend), (SceneManager.get.IsActiveHeartScene(), Person(Noor).Row.relation_level));
        Assert.Equal("Picnic basket · Garden", SocivaPostDBDAO.InvitationOf(Noor)!.FirstNeed);
    }

    [Fact]
    public void Rewards_come_once_and_hold_nothing_back()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Fill(Teo, Acquaintance);
        Assert.Equal((Buddy, true), (Person(Teo).Row.relation_level, Db.ReactionUnlocked.IsUnlocked("FriendTeo")));
        Fill(Ziggy, GoodFriend);
        Assert.NotNull(Db.DancesUnlocked.First(row => row.dance_id == DanceID.Fabulous));

        Fill(Edgar, GoodFriend);
        Fill(Edgar, GoodFriend);
        Assert.Equal(1, game.Count("item_gift_shell", InventorySpace.Ordered));
        Person(Edgar).Row.IncrementRelation(1000);
        Assert.Equal((BestFriend, false), (Person(Edgar).Row.relation_level, Person(Edgar).Row.HasPendingLevel));
    }

    [Fact]
    public void Points_count_double_on_the_birthday_and_never_cost_a_level()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var paloma = Person(Paloma).Row;
        paloma.ModifyRelationLevel(Buddy);
        TimeManager.get.CheatForceSetTime(7.1f);
        paloma.ApplySocialInteraction(SocialInteraction.GiftLike);
        paloma.ApplySocialInteraction(SocialInteraction.GiftDislike);
        Assert.Equal(51 + 30 - 8, paloma.relation_points);
        paloma.IncrementRelation(-500);
        Assert.Equal((Buddy, 51), (paloma.relation_level, paloma.relation_points));
    }

    [Fact]
    public void A_housemate_who_gets_up_from_a_seat_does_not_stand_in_the_player()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var runa = Person(Runa);
        Db.Clipcaster.Marry(runa.Row);
        game.Visit(SceneType.Home_Basic, 21.3f);
        foreach (
            var seat in HouseEditor.Instance!.CompanionPosAnchors.Where(place => place.type != FurnitureItemType.WorkbenchBed).Select(place => place.posAnchor)
        )
        {
            runa.WarpTo(seat.Object, seat, null);
            game.Play(2);
            PlayerManager.get.ThirdPersonCharacter!.Warp(seat.StartPosition, Quaternion.Identity);

            runa.Talk();
            game.PlayUntil(() => game.IsTalking);

            Assert.InRange(Vector3.Distance(PlayerManager.get.Player!.Position, runa.Object.Position), 0.65f, 1.3f);
            game.ReadTalk();
            game.Play(1);
        }
    }

    [Fact]
    public void Whoever_clicks_on_through_the_talk_about_a_divorce_stays_married()
    {
        using var game = StartAt(SceneType.CityHall_Office, 11);
        Db.Clipcaster.Marry(Person(Iker).Row);
        Person(Alcaldesa).Row.ModifyRelationLevel(Buddy);
        game.TalkTo(Alcaldesa);
        game.Play(0.3f);
        game.Point("I want to end my marriage.");
        for (int clicks = 0; game.IsTalking && clicks < 60; clicks++)
        {
            game.ClickMouse();
            game.Play(0.1f);
        }
        DataManager.get.ApplyFlags();
        Assert.Equal(Married, Person(Iker).Row.relation_level);
    }

    [Fact]
    public void A_partner_moves_in_and_a_marriage_ends_at_the_mayors_desk()
    {
        using var game = StartAt(SceneType.Street_Beach, 11);
        var iker = Person(Iker).Row;
        iker.ModifyRelationLevel(Mate);
        game.TalkTo(Iker);
        game.Answer("Would you like to move in with me?");
        game.ReadTalk();
        Assert.Null(NPCManager.get.GetCompanion());
        DataManager.get.ApplyFlags();
        Assert.Equal(Person(Iker), NPCManager.get.GetCompanion());

        game.Visit(SceneType.Home_Basic, 21.5f);
        Assert.Matches("No fish|hall light on", game.TalkTo(Iker).Single());
        game.Visit(SceneType.Street_Beach, 11, day: 1);

        Db.Clipcaster.Marry(iker);
        Person(Alcaldesa).Row.ModifyRelationLevel(Buddy);
        game.Travel(SceneType.CityHall_Office);
        game.TalkTo(Alcaldesa);
        game.Answer("I want to end my marriage.");
        Assert.StartsWith("Iker would move out", game.ReadTalk()[0]);
        game.Answer("I am sure.");
        game.ReadTalk();
        Assert.Equal(Married, iker.relation_level);
        DataManager.get.ApplyFlags();
        Assert.Equal((Hater, None), (iker.relation_level, DataManager.get.saveGame.home_companion));

        game.Travel(SceneType.Street_Beach);
        Assert.StartsWith("Red flag", game.TalkTo(Iker).Single());
        iker.IncrementRelation(100);
        Assert.Equal(Acquaintance, iker.relation_level);
    }

    /// <summary>Finds somebody's invitation in the app, and accepts it if told to; tells what it needs.</summary>
    static string OpenInvitation(TestGame game, ClipcasterID host, string? button = null)
    {
        GameStateManager.get.ChangeGameState(SocivaStates.App);
        game.PlayUntil(() => game.Scenes.FindAll<UISocivaPost>().Exists(IsTheirs), what: "The invitation");
        var post = game.Scenes.FindAll<UISocivaPost>().Find(IsTheirs)!;
        game.Frames(2);
        string needs = post.Object.Find("Needs")!.Get<Label>()!.Text;
        Assert.Equal(button != null, post.Object.Find("Accept")!.ActiveSelf);
        if (button != null)
        {
            game.Click(post.Object.Find(button)!.Get<Area>()!);
            game.PlayUntil(() => GameStateManager.get.OrNull()?.IsInHeartScene == true, what: $"The date with {host}");
        }
        else
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        return needs;

        bool IsTheirs(UISocivaPost shown) => shown.IsInvitation && shown.Data.clipcaster == host;
    }

    static void AssertOnTheirFeet(TestGame game, StoryNPCController partner)
    {
        foreach (var body in new[] { PlayerManager.get.CharacterBase!, partner.CharBase })
        {
            Assert.False(body.IsOnOrMovingToAnchor, $"{body.Name} is not back from the scene with {partner.Name}.");
            Assert.True(NavigationWorld.SamplePosition(body.Object.Position, 0.2f, out _), $"{body.Name} is left where nobody can walk.");
        }
        Assert.False(PlayerManager.get.CharacterBase!.IsVanished);
        Assert.True(game.Steer(Key.A, 0.7f) + game.Steer(Key.S, 0.7f) > 0.5f, $"The player cannot walk after the scene with {partner.Name}.");
    }

    /// <summary>Starts where a friend waits for a picnic, with the basket in the bag and dressed in what is named.</summary>
    static TestGame BringPicnic(ClipcasterID friend, SceneType place, params string[] garments)
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        game.Wear(garments);
        Fill(friend, BestFriend);
        game.Give("item_picnic");
        game.Visit(place, 11);
        return game;
    }

    /// <summary>Fills the bar; the next morning brings the invitation.</summary>
    static void Fill(ClipcasterID who, SocialRelationLevel level)
    {
        Person(who).Row.ModifyRelationLevel(level);
        Person(who).Row.IncrementRelation(1000);
        Db.SocivaPostDB.ProcessDelayedPosts();
    }

    /// <summary>Reads a scene to its end, giving the first answer to each question; tells the number of lines.</summary>
    static int Watch(TestGame game, string? name = null)
    {
        int lines = 0;
        while (GameStateManager.get.IsInHeartScene)
        {
            game.PlayUntil(() => game.IsTalking || !GameStateManager.get.IsInHeartScene, what: $"The next moment of {name}");
            if (!game.IsTalking)
                break;
            Assert.NotEmpty(game.Line);
            float apart = Vector3.Distance(PlayerManager.get.Player!.Position, Person(GameStateHeartScene.Instance.Partner).Object.Position);
            Assert.True(apart > 0.7f && (apart < 4.5f || name == "Iker-Lover"), $"In {name} they stand {apart} metres apart at: {game.Line}");
            lines += game.ReadTalk().Count;
            if (game.IsTalking && game.Answers() is [var first, ..])
                game.Answer(first);
        }
        return lines;
    }
}
