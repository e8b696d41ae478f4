using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Missions;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Trends;

public sealed class FestivalTests
{
    static DataManager Data => DataManager.get;

    [Fact]
    public void Each_is_on_where_and_when_its_trend_is_with_a_crowd_a_spot_and_locals_to_walk_up_to()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (var festival in game.Assets.Load<HappnHandle>("Festivals")!.Happns)
        {
            int day = Assert.Single(Enumerable.Range(112, 112), day => festival.HappensOn(day, festival.scene));
            int hour = festival.scene == SceneType.Bar_Ancla ? 21 : 15;
            game.Visit(SceneType.Home_Basic, hour, day);
            Assert.All(festival.guests, guest => Assert.Equal(festival.scene, TestGame.Person(guest).Walk.GetScene()));
            game.Visit(festival.scene, hour, day);
            SendPassersbyHome();
            var things = HappnManager.get.Find(festival.Name)!.Instance!;
            var trend = Data.db.TrendData.GetByTrend(things.Find("FestivalSight")!.Get<InterestObject>()!.trends!.Single())!;
            TimeManager.get.CheatForceSetTime(day - day % 7);
            trend.UpdateVariation(reloadCurve: false);
            TimeManager.get.CheatForceSetTime(day + 0.3f);
            NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.NotificationHUD, null, removedCallback: false);
            trend.UpdateDailyCurve(day, isFirstTime: false);

            // The player hears of it on waking.
            Assert.EndsWith("_today", Assert.Single(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD)).text);
            Assert.Equal((festival.scene, 5), (Data.db.WorldMapSpot.GetByID(trend.map_spot)!.scene, trend.GetPopularity()));
            Assert.Contains(trend.trend, Data.trends.GetSceneTrends(things.Position, screenplay: null));
            Assert.NotNull(things.GetInChildren<MapPin>());
            var present = things.GetAllInChildren<NPCSpawner>().ConvertAll(spawner => spawner.GetNPCSpawnedCharacterBase()!);
            // On the beach one more greets at the gate.
            Assert.InRange(present.Count(body => body.Get<StoryNPCController>() == null), 6, 7);
            var locals = present.Select(body => body.Get<StoryNPCController>()).OfType<StoryNPCController>().ToList();
            Assert.Equal(festival.guests.Order(), locals.Select(local => local.clipcasterID).Order());
            foreach (var local in locals)
                game.StandBefore(local.Object);
        }
    }

    [Fact]
    public void The_mayor_holds_on_to_the_minute_hand_every_year()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 21, day: 222);
        Data.db.Variable.SetVariable("festival_minute_let_go", 1);
        game.ProcessNight();
        Assert.True(game.Assets.Load<HappnConfig>("last_tram_held_minute")!.HappensOn(223, SceneType.Street_CityHall));
    }

    [Fact]
    public void The_morning_names_the_festival_of_the_day()
    {
        using var game = TestGame.StartAt(SceneType.Home_Basic, 21, day: 46);
        game.GoToBed();
        game.ReadSummary(until: () => game.Shows("Today in town: #TidyTide"));
    }

    [Fact]
    public void Whoever_waits_there_sees_a_festival_open_and_end_with_its_hour()
    {
        const int SardineBall = 33;
        using var game = Attend(SceneType.Street_Beach, hour: 11.6f, SardineBall);
        var ziggy = TestGame.Person(ClipcasterID.Ziggy);
        game.Use("Sit down");
        game.WaitForState("GameStateSitting");
        Assert.Null(HappnManager.get.Find("festival_sardine_ball"));

        game.PlayUntil(() => HappnManager.get.Find("festival_sardine_ball") != null, 30, "The opening");
        game.Play(3);
        Assert.Equal("GameStateSitting", GameStateManager.get.currentState!.Name);
        game.Press(Key.Space);
        game.Play(1);
        Assert.Equal((SceneType.Street_Beach, false), (ziggy.Walk.GetScene(), ziggy.CharBase.IsHiding));
        Assert.Equal(1, game.Scenes.FindObject("SardineBallFestival")!.Children[0].LocalScale.X, 0.01f);
        game.TalkTo(ClipcasterID.Ziggy);

        TimeManager.get.CheatForceSetTime(SardineBall + 15.95f / 24);
        game.PlayUntil(() => game.Scenes.FindObject("SardineBallFestival") == null, 30, "The end");
        game.PlayUntil(() => ziggy.Walk.GetScene() != SceneType.Street_Beach, 60, "Her way home");
        Assert.Null(game.Scenes.Find<NPCSpawnerCustom>());
    }

    [Fact]
    public void The_queue_makes_the_game_cheaper()
    {
        using var game = Attend(SceneType.Shop_Arcadia, hour: 12, day: 13);
        game.TalkTo(ClipcasterID.Teo);
        game.Answer("Who's last?");
        game.ReadTalk();
        Assert.NotEmpty(Data.db.ItemDiscounts.Fill());
    }

    [Fact]
    public void Palomas_sunflowers_are_given_once_and_please_whoever_gets_them()
    {
        using var game = Attend(SceneType.Street_CityCenter, hour: 12, day: 20);
        game.TalkTo(ClipcasterID.Paloma);
        game.TalkTo(ClipcasterID.Paloma);
        Assert.Equal(1, game.Count("item_gift_sunflowers"));
        game.TalkTo(ClipcasterID.Reme);
        Assert.Equal(0, game.Count("item_gift_sunflowers"));
        Assert.NotNull(
            Data.db.ClipcasterSocialInteractions.First(row => row is { id_clipcaster: ClipcasterID.Reme, interaction: SocialInteraction.GiftEvent })
        );
    }

    [Fact]
    public void Iker_pays_once_and_only_for_all_five_pieces_of_litter()
    {
        // The litter lies there from the morning on.
        using var game = Attend(SceneType.Street_Beach, hour: 8, day: 47);
        float money = Data.money.GetMoney();
        foreach (var litter in game.Scenes.FindAll<PickItem>().Where(spot => spot.Name == "Litter"))
        {
            game.TalkTo(ClipcasterID.Iker);
            Assert.Equal(money, Data.money.GetMoney());
            game.StandAt(litter.Get<InteractiveSpot>()!);
            game.Press(Key.Space);
            game.Play(2.5f);
        }
        game.TalkTo(ClipcasterID.Iker);
        game.TalkTo(ClipcasterID.Iker);
        Assert.Equal(money + 100, Data.money.GetMoney());
    }

    [Fact]
    public void A_sign_over_somebody_goes_once_they_were_heard_and_comes_back_with_news()
    {
        using var game = Attend(SceneType.Street_Beach, hour: 12, day: 47);
        Assert.Equal("Balta Iker Paloma", Marked());
        game.TalkTo(ClipcasterID.Iker);
        game.TalkTo(ClipcasterID.Balta);
        Assert.Equal("Paloma", Marked());
        game.Visit(SceneType.Street_Beach, 13, day: 47);
        Assert.Equal("Paloma", Marked());
        Data.db.Variable.SetVariable("festival_litter", 4);
        game.StandAt(game.Scenes.FindAll<PickItem>().First(spot => spot.Name == "Litter").Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.Play(2.5f);
        Assert.Equal("Iker Paloma", Marked());

        string Marked()
        {
            PlayerManager.get.ThirdPersonCharacter!.Warp(new Vector3(-14, 0, 3), Quaternion.Identity);
            game.Play(3);
            var signs = game.Scenes.FindAll<UIWorldTooltipsStoryUnknown>().Where(sign => sign.IsActive).Select(sign => sign.Position.PivotWorldPoint!.Value);
            var people = new[] { ClipcasterID.Balta, ClipcasterID.Iker, ClipcasterID.Paloma };
            return string.Join(' ', people.Where(who => signs.Any(at => Vector3.Distance(at with { Y = 0 }, TestGame.Person(who).Object.Position) < 0.5f)));
        }
    }

    [Fact]
    public void Teo_pays_for_a_photo_of_the_cup()
    {
        using var game = Attend(SceneType.Shop_Arcadia, hour: 12, day: 62);
        float money = Data.money.GetMoney();
        game.TalkTo(ClipcasterID.Teo);
        Assert.Equal(money, Data.money.GetMoney());
        game.PostPhoto();
        game.TalkTo(ClipcasterID.Teo);
        Assert.Equal(money + 100, Data.money.GetMoney());
    }

    [Fact]
    public void The_cups_prize_is_for_a_win_at_the_cabinet_and_is_paid_once()
    {
        using var game = Attend(SceneType.Shop_Arcadia, hour: 12, day: 62);
        float money = Data.money.GetMoney();
        foreach (var (wins, paid) in new[] { (false, 0), (true, 150), (true, 150) })
        {
            game.PlayUntil(() => FightGameAFKController.Instance!.Get<InteractiveContextual>()!.CanEnter, 60, "The cabinet's being free");
            game.Use("Play Chip Fight");
            var match = FightGameAFKController.Instance!.fightGame!;
            game.PlayUntil(() => match.IsActive);
            match.EndGame(player1Won: wins);
            game.WaitForFreeRoam();
            game.TalkTo(ClipcasterID.Teo);
            Assert.Equal(money + paid, Data.money.GetMoney());
        }
    }

    [Fact]
    public void Ziggy_leaves_the_ball_for_a_duel_and_comes_back_to_it()
    {
        using var game = Attend(SceneType.Street_Beach, hour: 12, day: 33);
        var ziggy = TestGame.Person(ClipcasterID.Ziggy).Object;
        var atTheBall = ziggy.Position;
        Data.db.Variable.SetVariable("Dancing_Challenge_tutorial_seen", 1);
        game.Use("Duel Ziggy");
        game.WaitForScreen<UIBeachDanceGame>();
        Assert.True(Vector3.Distance(ziggy.Position, atTheBall) > 2);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.PlayUntil(() => Vector3.Distance(ziggy.Position, atTheBall) < 0.6f, 30, "Her return");
        game.TalkTo(ClipcasterID.Ziggy);
        Assert.Contains(Data.db.DancesUnlocked.Fill(), row => row.dance_id == DanceID.Swish);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void One_soup_for_the_pot_brings_a_meal_whether_bought_or_home_made(bool homeMade)
    {
        using var game = Attend(SceneType.Street_CityPort, hour: 12, day: 96);
        Data.energy.ModifyEnergy(-90);
        float hungry = Data.energy.CurrentEnergy;
        game.TalkTo(ClipcasterID.Reme);
        Assert.Equal(hungry, Data.energy.CurrentEnergy);
        if (homeMade)
        {
            var food = Inventory.LoadItemPrefab(new ItemID("item_food_soup"))!.Get<ItemActionFood>();
            var dish = Data.db.ItemDynamicData.AddDynItem(food, "Garden soup", 20, [])!;
            Data.db.Inventory.AddItem(dish);
            game.HandTo(ClipcasterID.Reme, dish.ToString());
            game.Play(3);
        }
        game.Give("item_food_soup", InventorySpace.Bag, 2);
        game.TalkTo(ClipcasterID.Reme);
        game.TalkTo(ClipcasterID.Reme);
        Assert.Equal((hungry + 60, homeMade ? 2 : 1), (Data.energy.CurrentEnergy, game.Count("item_food_soup")));
    }

    [Fact]
    public void Ziggy_teaches_her_dance_only_to_a_costume()
    {
        using var game = Attend(SceneType.Bar_Ancla, hour: 22, day: 82);
        game.TalkTo(ClipcasterID.Ziggy);
        Assert.Empty(Data.db.DancesUnlocked.Fill());
        game.TalkTo(ClipcasterID.Balta);
        Assert.True(Data.inventory.HasItemInAnySpace(new ItemID("item_mask_hero")));
        Data.db.Inventory.AddItem(new ItemID("item_mask_hero"), 1, InventorySpace.CurrentDressing, equipped: true, checkClothDuplication: false);
        game.TalkTo(ClipcasterID.Ziggy);
        Assert.Equal(DanceID.ExageratedRunning, Assert.Single(Data.db.DancesUnlocked.Fill()).dance_id);
    }

    [Fact]
    public void The_mayors_group_photo_takes_itself_and_those_in_it_are_pleased()
    {
        using var game = Attend(SceneType.Street_CityHall, hour: 12, day: 111);
        game.TalkTo(ClipcasterID.Alcaldesa);
        game.Answer("Everybody say Buenaluz!");
        game.WaitForScreen<UISocivaEditor>();
        game.Play(0.5f);
        game.Click("Publish");
        game.WaitForScreen<UISociva>();
        Assert.Contains(TrendName.LastTram, Data.trends.DailyTrends);
        Assert.Equal(
            1,
            Data.db.ClipcasterSocialInteractions.First(row =>
                row is { id_clipcaster: ClipcasterID.Alcaldesa, interaction: SocialInteraction.TagOnShotlyn }
            )?.times_day
        );
    }

    [Fact]
    public void Somebody_near_poses_along_and_is_let_go_afterwards()
    {
        using var game = Attend(SceneType.Street_CityPort, hour: 12, day: 96);
        var (near, far) = (TestGame.Person(ClipcasterID.Reme), TestGame.Person(ClipcasterID.Ziggy));
        game.StandBefore(near.Object);
        far.WarpToPosition(new Vector3(-10, 0, 0), Quaternion.Identity);
        game.RaiseCamera();
        game.Press(Key.C);
        game.Play(2);
        Assert.Equal((true, false), (near.CharBase.currentEmotion != null, far.CharBase.currentEmotion != null));
        game.Press(Key.Escape);
        game.Press(Key.Escape);
        game.Play(1);
        Assert.Null(near.CharBase.currentEmotion);
    }

    [Fact]
    public void Somebody_in_the_cameras_way_steps_to_the_players_side_poses_there_and_goes_back()
    {
        using var game = Attend(SceneType.Street_CityPort, hour: 12, day: 96);
        var (ziggy, player) = (TestGame.Person(ClipcasterID.Ziggy), PlayerManager.get.Player!);
        var before = ziggy.Object.Position;
        PlayerManager.get.ThirdPersonCharacter!.Warp(before + new Vector3(-1.5f, 0, -1.4f), Quaternion.Identity);
        game.RaiseCamera();
        game.Press(Key.C);
        game.PlayUntil(() => ziggy.CharBase.currentEmotion != null, 8, "Her pose");
        var beside = ziggy.Object.Position - player.Position;
        Assert.InRange(beside.Z, -0.4f, 0.4f);
        Assert.InRange(beside.Length(), 0.5f, 1.2f);
        game.Press(Key.Escape);
        game.Press(Key.Escape);
        game.PlayUntil(() => Vector3.Distance(ziggy.Object.Position, before) < 0.4f, 2.8f, "Her return");
    }

    [Fact]
    public void A_dancer_is_overheard_and_worth_filming_and_the_limelight_goes_with_Ziggy()
    {
        using var game = Attend(SceneType.Street_Beach, hour: 12, day: 33);
        game.PlayUntil(() => game.Scenes.FindAll<UIWorldTooltipsText>().Exists(Says("_overheard_sardine_ball")), atMost: 10);
        var ziggy = TestGame.Person(ClipcasterID.Ziggy);
        Assert.Contains(TrendName.Dancing, Data.trends.GetSceneTrends(ziggy.Object.Position - Vector3.UnitX * 2, screenplay: null));

        ziggy.WarpToPosition(ziggy.Object.Position + Vector3.UnitZ * 2, Quaternion.Identity);
        game.Frames(2);
        Assert.Equal(ziggy.Object.Position, game.Scenes.FindObject("Limelight")!.Position);

        static Predicate<UIWorldTooltipsText> Says(string key) => bubble => bubble.Object.GetInChildren<Label>()?.Text == LocaleManager.getLiteral(key);
    }

    [Fact]
    public void To_the_premiere_come_the_guests_who_were_won_over_an_inspector_and_somebody_late()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.MissionState.Save(
            new MissionState
            {
                mission_name = "guest_mudo_interview",
                complete = true,
                successful = true,
            }
        );
        game.Visit(SceneType.Home_Basic, hour: 22);
        Assert.NotEqual(SceneType.Street_CityHall, TestGame.Person(ClipcasterID.Edgar).Walk.GetScene());
        game.OpenMission("story_premiere");
        game.Visit(SceneType.Home_Basic, hour: 22);
        Assert.Equal(SceneType.Street_CityHall, TestGame.Person(ClipcasterID.Edgar).Walk.GetScene());
        new StoryRunner(game).Visit(SceneType.Street_CityHall, hour: 22);
        Assert.All(HappnManager.get.Find("premiere_night")!.guests, guest => game.StandBefore(TestGame.Person(guest).Object));
        var guest = Assert.Single(NPCManager.get.talentNPC.Present);
        Assert.Equal((ClipcasterID.Mudo, false), (guest.ClipcasterId, guest.CharBase.interactive!.Enabled));

        var sail = game.Scenes.FindObject("Film")!.Position;
        game.PlayUntil(() => Vector3.Distance(PersonAt("Latecomer").Position, sail) < 8, atMost: 20, "The latecomer's arrival");
        game.StandBefore(PersonAt("Inspector"), 0.7f);
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking, atMost: 6);
        Assert.StartsWith("Tram company", game.ReadTalk()[0]);

        SceneObject PersonAt(string spawner) => game.Scenes.FindObject(spawner)!.Get<NPCSpawner>()!.GetNPCSpawnedCharacterBase()!.Object;
    }

    [Theory]
    [InlineData(15, true, "festival_last_tram")]
    [InlineData(22, true, "premiere_night")]
    [InlineData(22, false, "festival_last_tram")]
    public void The_last_tram_makes_room_for_the_premiere(float hour, bool hasPremiere, string shown)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        if (hasPremiere)
            game.OpenMission("story_premiere");
        game.Visit(SceneType.Street_CityHall, hour, day: 111);
        Assert.Equal([shown], new[] { "festival_last_tram", "premiere_night" }.Where(name => HappnManager.get.Find(name) != null));

        // Those of the one that has given way are not all left where they would have met.
        var shownHere = NPCManager.get.StoryNPCs.Where(person => !person.CharBase.IsHiding).ToList();
        foreach (var person in shownHere)
            Assert.DoesNotContain(shownHere, other => other != person && Vector3.Distance(other.Object.Position, person.Object.Position) < 0.45f);
    }

    static TestGame Attend(SceneType place, float hour, int day)
    {
        var game = TestGame.StartAt(place, hour, day);
        SendPassersbyHome();
        return game;
    }

    /// <summary>By chance one of them would stand between the player and whom the test speaks to.</summary>
    static void SendPassersbyHome() => NPCManager.get.randomNPC.PauseRandomNPC();
}
