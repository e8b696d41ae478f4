using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Characters;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.Npcs;

/// <summary>Small things that go on in town between two missions.</summary>
public class SurpriseTests
{
    const SceneType Square = SceneType.Street_CityHall;

    [Fact]
    public void A_place_has_one_surprise_a_day_and_none_beside_a_festival_or_where_the_story_leads()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var calendar = game.Assets.Load<SurpriseCalendar>("Surprises")!;
        calendar.Clear();
        foreach (string name in new[] { "juggler", "piper" })
            calendar.AddHappn(game.Author<HappnConfig>($"<HappnConfig name='{name}' scene='Street_CityHall' />"));

        Assert.Equal("juggler", OnSquare(day: 8));
        Assert.Equal("", OnSquare(day: 111)); // the last tram of the year
        MissionManager.get.AddMission(
            game.Author<MissionLogic>("<MissionLogic name='speech' missionType='Main' worldMapSpot='town_hall' />"),
            sendNotif: false
        );
        Assert.Equal("", OnSquare(day: 9));
        // What was there in the morning stays when the story comes there at noon.
        MissionManager.get.FinishMission(MissionManager.get.GetOpenMissionByName("speech")!, success: true);
        Assert.Equal("juggler", OnSquare(day: 10));
        game.OpenMission("speech");
        Assert.Equal("juggler", OnSquare(day: 10));

        string OnSquare(int day)
        {
            game.Visit(Square, 12, day);
            return string.Join(' ', calendar.Happns.Where(HappnManager.get.IsActiveHappn).Select(happn => happn.Name));
        }
    }

    [Fact]
    public void Nobody_of_a_surprise_stands_where_others_stop()
    {
        const float Elbowroom = 0.45f;
        using var game = TestGame.Start("Scenes/Home_Basic");
        var all = game.Assets.Load<SurpriseCalendar>("Surprises")!.Happns.Concat(game.Assets.Load<HappnHandle>("Fame")!.Happns);
        foreach (var surprises in all.GroupBy(happn => happn.scene))
        {
            game.Visit(surprises.Key, 12);
            var stops = game.Scenes.FindAll<WalkPoint>().FindAll(point => point.isForNPC);
            var spots = game.Scenes.FindAll<MapPin>();
            foreach (var surprise in surprises)
            {
                HappnManager.get.ShowHappn(surprise.Name);
                foreach (var place in HappnManager.get.Find(surprise.Name)!.Instance!.GetAllInChildren<NPCSpawner>())
                {
                    var at = place.Object.Position;
                    Assert.All(stops, stop => Assert.True(Vector3.Distance(stop.Object.Position, at) > Elbowroom, $"{surprise.Name}: {stop.Name}"));
                    Assert.All(spots, spot => Assert.True(Vector3.Distance(spot.Object.Position, at) > 1, $"{surprise.Name}: {spot.Name}"));
                    Assert.True(NavigationWorld.SamplePosition(at, 0.1f, out _), $"{surprise.Name}: somebody at {at} stands in something");
                }
                HappnManager.get.HideHappn(surprise.Name);
            }
        }
    }

    [Fact]
    public void On_a_birthday_there_is_cake_and_a_friend_looks_in_who_knows_the_player()
    {
        const int NoorsBirthday = 57;
        using var game = TestGame.StartAt(SceneType.Shop_Brisa, 18, NoorsBirthday);
        Assert.NotNull(HappnManager.get.Find("birthday_noor"));
        Assert.False(Person(ClipcasterID.Edgar).IsInscene(SceneType.Shop_Brisa));

        Person(ClipcasterID.Edgar).Row.relation_level = SocialRelationLevel.Acquaintance;
        game.Visit(SceneType.Shop_Brisa, 18, NoorsBirthday);
        Assert.Equal("Brisa_Birthday", Person(ClipcasterID.Edgar).Walk.GetActiveCalendar()!.WalkPoint.ToString());
        Assert.Contains("She mended my hat. Shh.", game.TalkTo(ClipcasterID.Edgar));
        game.Visit(SceneType.Shop_Brisa, 18, NoorsBirthday + 1);
        Assert.Null(HappnManager.get.Find("birthday_noor"));
    }

    [Fact]
    public void Beside_whoever_has_a_birthday_the_drone_whispers_of_presents()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Brisa, 12, day: 57);
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("drone_remarks"), sendNotif: false);
        foreach (var (person, whispers) in new[] { (ClipcasterID.Edgar, false), (ClipcasterID.Noor, true) })
        {
            Person(person).Row.relation_level = SocialRelationLevel.Acquaintance;
            NPCManager.get.RaiseOnEnterStoryNPCDetectionRadius(person);
            var remarks = NotificationManager.get.GetNotifications(NotificationQueueType.DroneTalk);
            Assert.Equal(whispers, remarks.Exists(remark => remark.text.StartsWith("_birthday_whisper")));
        }
    }

    [Fact]
    public void An_attic_lends_a_box_to_unpack_on_camera_and_opens_its_list_of_furniture()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.DaysFrameHappns.Save(new DaysFrameHappns { id = "attic_sale", occurrences = "9" }, autoinc: false);
        game.Visit(SceneType.Street_CityPort, 12, day: 9);
        var attic = HappnManager.get.Find("attic_sale")!.Instance!;
        // At the first look the wardrobe's pigeon shows a duck, and at the second it lets go of it.
        var wardrobe = attic.Find("Wardrobe")!;
        Assert.True(game.StandAt(wardrobe.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        Assert.Single(wardrobe.Find("Shelf")!.Children);
        game.Press(Key.Space);
        game.Play(0.1f);
        Assert.Null(wardrobe.Find("Shelf"));
        Assert.True(DataManager.get.inventory.HasItem(new ItemID("item_gift_rubber_duck"), InventorySpace.Bag));

        // Nobody takes it for the parcel of a mission.
        var parcel = game.OpenMission("side_lost_parcel");
        parcel.SetProgress(2);
        Assert.True(game.StandAt(attic.Find("Box")!.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.ChooseScreenplay("Unboxing");
        game.PlayTake();
        Assert.Equal("Unboxing", game.SaveTake().screenplay);
        Assert.Equal("open", parcel.CurrentStep!.id);

        var clock = DataManager.get.db.ItemData.GetByID("item_clock_stopped")!;
        Assert.False(clock.IsAvailableInStore(TimeManager.get.Time));
        Assert.True(game.StandAt(attic.Find("Heir")!.GetInChildren<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking);
        game.ReadTalk();
        game.WaitForFreeRoam();
        Assert.True(clock.IsAvailableInStore(TimeManager.get.Time));
    }

    [Fact]
    public void The_drone_remarks_on_each_thing_once_and_on_one_a_day()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("drone_remarks"), sendNotif: false);
        Assert.Equal(["_noticed_bench"], Remarks(10, "PlayerTakesPlace", "HouseMoved"));
        Assert.Equal(["_noticed_moved"], Remarks(11, "PlayerTakesPlace", "HouseMoved"));
        Assert.Empty(Remarks(12, "PlayerTakesPlace", "HouseMoved"));

        List<string> Remarks(int day, params string[] events)
        {
            TimeManager.get.CheatForceSetTime(day + 0.2f);
            NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.DroneTalk, null, removedCallback: false);
            foreach (string name in events)
                game.Assets.Load<GenericEvent>(name)!.Broadcast();
            return NotificationManager.get.GetNotifications(NotificationQueueType.DroneTalk).ConvertAll(remark => remark.text);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_letter_in_a_bottle_leads_to_an_old_lady_who_sees_again(bool findsGlassesFirst)
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 12, day: 20);
        var bottle = game.Scenes.FindObject("BottleFind")!;
        game.PlayUntil(() => game.Scenes.Find<UIWorldTooltipsArrow>() != null, what: "The arrow over the bottle");
        game.Play(40);
        Assert.NotNull(game.Scenes.Find<UIWorldTooltipsArrow>());
        game.StandAt(bottle.Get<InteractiveSpot>()!);
        game.Play(0.5f);
        Assert.Null(game.Scenes.Find<UIWorldTooltipsArrow>());
        Use(bottle);
        Assert.True(DataManager.get.inventory.HasItem(new ItemID("item_unique_letter"), InventorySpace.Bag));
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("side_bottle"), sendNotif: false);
        foreach (
            var (place, who, toAsk) in new[]
            {
                (SceneType.Shop_Tomos, ClipcasterID.Dimitri, "Dimitri, Reme and Edgar"),
                (SceneType.Street_CityPort, ClipcasterID.Edgar, "Reme and Edgar"),
                (SceneType.Street_CityCenter, ClipcasterID.Reme, "Reme"),
            }
        )
        {
            Assert.StartsWith($"Ask {toAsk} whose", MissionManager.get.GetOpenMissionByName("side_bottle")!.GetNextStep());
            game.Visit(place, 11, day: 21);
            if (findsGlassesFirst && place == SceneType.Street_CityCenter)
            {
                Use(game.Scenes.FindObject("BenitasGlasses")!);
                game.Play(3);
            }
            game.TalkTo(who);
            game.WaitForFreeRoam();
        }
        if (!findsGlassesFirst)
            Use(game.Scenes.FindObject("BenitasGlasses")!);
        // Asked for elsewhere, she does not come there.
        game.Travel(SceneType.Shop_Arcadia);
        HappnManager.get.ShowHappn("benita_waits");
        Assert.Null(NPCManager.get.randomNPC.GetRandomNPC("benita"));
        game.Visit(SceneType.Street_CityCenter, 11, day: 21);
        game.Play(1);
        Assert.Contains(
            game.Scenes.FindAll<UIWorldTooltipsQuest>(),
            sign =>
                sign.Position.PivotWorldPoint is { } at
                && Vector3.Distance(at with { Y = 0 }, NPCManager.get.randomNPC.GetRandomNPC("benita")!.Object.Position) < 0.5f
        );
        // Her glasses are still in the player's bag.
        Assert.Contains("At the oven, as always", game.TalkTo(ClipcasterID.Reme)[0]);
        Use(NPCManager.get.randomNPC.GetRandomNPC("benita")!.Object);
        Assert.Equal("Benita", game.Scenes.FindObject("SpeakerName")!.Get<Label>()!.Text);
        game.ReadTalk();
        // A word on the way does not keep her from her door.
        game.Play(4);
        Use(NPCManager.get.randomNPC.GetRandomNPC("benita")!.Object);
        game.ReadTalk();
        game.PlayUntil(() => MissionManager.get.IsCompletedMission("side_bottle"), atMost: 60);
        Assert.True(DataManager.get.inventory.HasItem(new ItemID("item_gift_scarf"), InventorySpace.Ordered));

        void Use(SceneObject thing)
        {
            Assert.True(game.StandAt(thing.Get<InteractiveSpot>()!));
            game.Press(Key.Space);
            game.Play(1.5f);
        }
    }

    [Fact]
    public void A_letter_in_a_bottle_that_does_not_fit_into_the_bag_waits_at_home()
    {
        using var game = TestGame.StartAt(SceneType.Street_Beach, 12, day: 20);
        game.FillBag();
        var refusals = game.HearRefusals();
        Assert.True(game.StandAt(game.Scenes.FindObject("BottleFind")!.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.Play(3);
        Assert.Equal(["_error_message_item_bag_full"], refusals);
        Assert.Null(game.Scenes.FindObject("BottleFind"));
        game.Travel(SceneType.Home_Basic);
        Assert.Equal("item_unique_letter", game.Scenes.Find<OpenPackagePoint>()!.arriveItem?.id_item);
    }

    [Fact]
    public void Balta_claims_the_letter_anew_whenever_he_is_shown_it()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 21, day: 21);
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("side_bottle"), sendNotif: false);
        // He need not be asked, so no sign leads to him as to Edgar.
        game.Play(1);
        Assert.Equal((true, false), (IsSought(ClipcasterID.Edgar), IsSought(ClipcasterID.Balta)));
        var letter = game.Give("item_unique_letter");
        var claims = new HashSet<string>();
        for (int i = 0; i < 2; i++)
        {
            PlayerManager.get.EquipItem(letter.LoadItem()!);
            game.StandBefore(Person(ClipcasterID.Balta).Object);
            game.Press(Key.Space);
            game.PlayUntil(() => game.IsTalking);
            Assert.True(claims.Add(game.ReadTalk()[0]));
            game.WaitForFreeRoam();
        }

        static bool IsSought(ClipcasterID who) => Person(who).Object.Get<InteractiveSpot>()!.IsSought;
    }

    [Fact]
    public void The_fountain_grants_three_wishes_a_day_and_tells_a_friend()
    {
        using var game = TestGame.StartAt(Square, 12, day: 9);
        Person(ClipcasterID.Runa).Row.relation_level = SocialRelationLevel.Buddy;
        float money = DataManager.get.money.GetMoney();
        Assert.True(game.StandAt(game.Scenes.FindObject("FountainWishes")!.Get<InteractiveSpot>()!));
        for (int i = 0; i < 4; i++)
        {
            game.Press(Key.Space);
            game.Play(0.5f);
        }
        Assert.Equal(money - 3, DataManager.get.money.GetMoney());

        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("drone_remarks"), sendNotif: false);
        DataManager.get.db.Variable.SetVariable("fountain_ears", (int)ClipcasterID.Runa);
        TimeManager.get.EventDayStarts!.Broadcast(new TimeEventData(TimeManager.get.Time));
        Assert.Contains(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD), news => news.owner == ClipcasterID.Runa);
    }

    [Fact]
    public void The_gull_on_the_quay_poses_for_food_and_leaves_when_somebody_runs_at_it()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 12, day: 9);
        var gull = game.Scenes.FindObject("GullWithOpinions")!;
        Assert.True(game.StandAt(gull.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        Assert.False(gull.Find("Sight")!.ActiveInHierarchy);

        PlayerManager.get.EquipItem(game.Give("item_food_bun").LoadItem()!);
        game.Play(0.5f);
        game.Press(Key.Space);
        game.Play(0.5f);
        Assert.True(gull.Find("Sight")!.ActiveInHierarchy);
        Assert.False(DataManager.get.inventory.HasItemInAnySpace(new ItemID("item_food_bun")));

        var perch = gull.Find("Bird")!.Position;
        PlayerManager.get.ThirdPersonCharacter!.Object.LookAt(gull.Position);
        game.Hold(Key.W, 1.5f);
        Assert.True((gull.Find("Bird")!.Position - perch).Length() > 1);
    }

    [Fact]
    public void The_cat_at_the_depot_is_stroked_and_takes_a_bite()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 12, day: 9);
        var cat = game.Scenes.FindObject("DepotCat")!;
        Assert.True(game.StandAt(cat.Get<InteractiveSpot>()!));
        Assert.True(game.Shows("Stroke the cat"));
        game.Press(Key.Space);
        Assert.Contains(NotificationManager.get.GetNotifications(NotificationQueueType.DroneTalk), news => news.text.StartsWith("_cat_stroked"));

        game.Play(3);
        PlayerManager.get.EquipItem(game.Give("item_food_sardines").LoadItem()!);
        game.Play(0.5f);
        game.Press(Key.Space);
        game.Play(0.5f);
        Assert.False(DataManager.get.inventory.HasItemInAnySpace(new ItemID("item_food_sardines")));
    }

    [Fact]
    public void The_cat_on_the_window_seat_at_home_is_stroked_too()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 12);
        Assert.True(game.StandAt(game.Scenes.FindObject("Cat")!.Get<InteractiveSpot>()!));
        Assert.True(game.Shows("Stroke the cat"));
    }

    [Fact]
    public void Whoever_stands_in_for_a_dummy_walks_on_after_a_while()
    {
        using var game = TestGame.StartAt(SceneType.Shop_Brisa, 12, day: 9);
        Assert.True(game.StandAt(game.Scenes.FindObject("EmptyPodium")!.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.PlayUntil(() => PlayerManager.get.CharacterBase is { isAnchored: true }, atMost: 5);
        game.Play(14);
        Assert.False(PlayerManager.get.CharacterBase!.isAnchored);
        Assert.Equal("GameStateIdle", GameStateManager.get.currentState?.Name);
    }

    [Fact]
    public void Baltas_longest_tale_goes_on_for_seven_evenings_and_leaves_a_tune()
    {
        using var game = TestGame.StartAt(SceneType.Bar_Ancla, 21, day: 9);
        Person(ClipcasterID.Balta).Row.relation_level = SocialRelationLevel.Acquaintance;
        var told = new HashSet<string>();
        for (int evening = 0; evening < 7; evening++)
        {
            game.Visit(SceneType.Bar_Ancla, 21, day: 9 + evening);
            string opening = game.TalkTo(ClipcasterID.Balta)[0];
            Assert.True(told.Add(opening), opening);
            if (evening < 6)
                game.WaitForFreeRoam();
        }
        // The end takes the rest of the night, which nobody has to give.
        game.Answer("Another night, Balta.");
        game.ReadTalk();
        game.WaitForFreeRoam();
        Assert.Equal(13, TimeManager.get.Time.Hour);
        game.Visit(SceneType.Bar_Ancla, 21, day: 16);
        game.TalkTo(ClipcasterID.Balta);
        game.Answer("I'm staying to the end.");
        game.ReadTalk();
        game.WaitForFreeRoam();
        Assert.True(DataManager.get.db.AudioPlayables.IsUnlocked("Harbour Lights"));
        Assert.Equal(17, TimeManager.get.Time.Hour);
    }

    [Fact]
    public void Whoever_pulls_Edgars_net_has_sardines_in_their_hands_once_a_day()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityPort, 9, day: 9);
        float energy = DataManager.get.energy.CurrentEnergy;
        // Whoever lets go of it may try again.
        Assert.True(game.StandAt(game.Scenes.FindObject("EdgarsNet")!.Get<InteractiveSpot>()!));
        // What it costs, they know before.
        Assert.True(game.Shows("Pull (15 energy, until 10am)"));
        game.Press(Key.Space);
        game.Play(1);
        game.Press(Key.Escape);
        foreach (int day in new[] { 9, 10 })
        {
            PlayerManager.get.UnEquipItem();
            game.Visit(SceneType.Street_CityPort, 9, day);
            var net = game.Scenes.FindObject("EdgarsNet")!;
            Assert.True(game.StandAt(net.Get<InteractiveSpot>()!));
            game.Press(Key.Space);
            game.Play(5);
            Assert.Equal("item_food_sardines", PlayerManager.get.EquippedItem?.id.ToString());
            Assert.Equal(10, TimeManager.get.Time.Hour + TimeManager.UIHourOffset);
            Assert.False(net.Get<InteractiveLogicInteraction>()!.CanEnter);
        }
        Assert.Equal(energy - 30, DataManager.get.energy.CurrentEnergy, 1);
    }

    [Fact]
    public void On_song_nights_whoever_records_on_the_stage_has_the_microphone()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Assert.True(HasMicrophone(day: 10)); // a Thursday
        Assert.False(HasMicrophone(day: 11));

        bool HasMicrophone(int day)
        {
            game.Visit(SceneType.Bar_Ancla, 21, day);
            Assert.True(game.StandAt(game.Scenes.FindObject("SpotStage")!.Get<InteractiveSpot>()!));
            game.BeginTake();
            return PlayerManager.get.HooksManager!.Object.Find("MicrophoneProp") != null;
        }
    }

    [Fact]
    public void Whoever_sits_down_with_the_signer_of_napkins_is_held_one_out_until_they_get_up()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 13, day: 12); // a Saturday
        var signer = HappnManager.get.Find("napkin_hour")!.Instance!.GetInChildren<NPCSpawner>()!.GetNPCSpawnedCharacterBase()!.animator!;
        Assert.True(game.StandAt(game.Scenes.FindObject("NapkinChair")!.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.PlayUntil(() => signer.IsPlaying("HoldOut"));
        game.Press(Key.Space);
        game.PlayUntil(() => !signer.IsPlaying("HoldOut"));

        // At four the table goes, and whoever still sits at it gets up.
        game.Visit(SceneType.Street_CityCenter, 15.7f, day: 12);
        Assert.True(game.StandAt(game.Scenes.FindObject("NapkinChair")!.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.PlayUntil(() => PlayerManager.get.CharacterBase!.isAnchored);
        game.PlayUntil(() => !game.Scenes.FindObject("NapkinChair").Exists(), atMost: 60);
        Assert.False(PlayerManager.get.CharacterBase!.isAnchored);
    }

    [Fact]
    public void The_wall_at_the_beach_has_another_picture_every_week()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("drone_remarks"), sendNotif: false);
        int last = -1;
        for (int week = 0; week < 5; week++)
        {
            game.Visit(SceneType.Street_Beach, 12, day: 9 + 7 * week);
            int shown = game.Scenes.FindObject("Pictures")!.Children.ToList().FindIndex(picture => picture.ActiveSelf);
            Assert.NotEqual(last, shown);
            last = shown;
            game.Assets.Load<TimeEvent>("WeekChanged")!.Broadcast();
        }
    }

    [Fact]
    public void Reme_calls_after_somebody_she_knows()
    {
        using var game = TestGame.StartAt(SceneType.Street_CityCenter, 11, day: 9);
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("drone_remarks"), sendNotif: false);
        Person(ClipcasterID.Reme).Row.relation_level = SocialRelationLevel.Buddy;
        Assert.True(game.StandAt(Person(ClipcasterID.Reme).Get<InteractiveSpot>()!));
        game.PlayUntil(() => game.Scenes.FindAll<Engine.Interface.Label>().Exists(label => label.Text.Contains(" grams")));
    }

    [Fact]
    public void On_Sunday_at_the_fountain_friends_call_one_after_another()
    {
        const int Sunday = 13;
        using var game = TestGame.StartAt(Square, 12, Sunday);
        MissionManager.get.AddMission(MissionManager.get.GetMissionByName("drone_remarks"), sendNotif: false);
        foreach (var friend in NPCManager.get.StoryNPCs)
            friend.Row.relation_level = SocialRelationLevel.Buddy;
        game.Visit(Square, 12, Sunday);
        var heard = new HashSet<string>();
        Assert.True(game.StandAt(Person(ClipcasterID.Iker).Get<InteractiveSpot>()!));
        for (int moment = 0; moment < 60; moment++)
        {
            game.Play(0.25f);
            var speaking = game.Scenes.FindAll<UIWorldTooltipsText>().FindAll(line => line.Object.ActiveInHierarchy);
            Assert.InRange(speaking.Count, 0, 1);
            heard.UnionWith(speaking.Select(line => line.Object.GetInChildren<Engine.Interface.Label>()!.Text));
        }
        Assert.InRange(heard.Count, 2, 4);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(300_000)]
    [InlineData(1_500_000)]
    public void A_year_brings_two_or_three_surprises_a_week_whatever_the_size_of_the_channel_and_two_attics_a_season(int followers)
    {
        const int Season = 28,
            Year = 4 * Season;
        using var game = TestGame.Start("Scenes/Home_Basic");
        var calendar = game.Assets.Load<SurpriseCalendar>("Surprises")!;
        var came = new List<(string Name, int Day)>();
        for (int day = 1; day < Year; day++)
        {
            DataManager.get.vidoraChannel.AddFollowers(followers - DataManager.get.vidoraChannel.followers);
            game.ProcessNight();
            foreach (var happn in calendar.Happns)
                if (happn.HappensOn(day, happn.scene) && calendar.Allows(happn, happn.scene, day))
                    came.Add((happn.Name, day));
        }
        // What lies there until it is found counts once.
        int surprises = came.Count(surprise => surprise.Name != "bottle_on_beach") + 1;
        Assert.InRange(surprises * 7f / Year, 1.5f, 3);
        Assert.Equal([2, 2, 2, 2], came.FindAll(surprise => surprise.Name == "attic_sale").CountBy(attic => attic.Day / Season).Select(season => season.Value));
        // The nine signs of fame have the first turns. Rain, festivals and the story may keep one of them away for the whole year.
        if (followers > 1_000_000)
            Assert.InRange(came.Select(surprise => surprise.Name).Distinct().Count(name => name.StartsWith("fame_")), 8, 9);
    }
}
