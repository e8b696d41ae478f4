using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Career;

public class DepotTests
{
    static DataManager Data => DataManager.get;
    static NetworkManager Network => Data.network;
    static int Today => (int)TimeManager.get.Time.Value;

    [Fact]
    public void A_room_is_paid_once_built_behind_a_shut_door_and_opened_with_a_ribbon()
    {
        using var game = StartInDepot();
        Data.money.SetMoney(20_000);
        if (Network.RequiredNetworkRoomMission is { } chapter)
            MissionManager.get.FinishMission(game.OpenMission(chapter.Name), success: true);
        game.Use("Ring for Xavier");
        game.ReadTalk();
        game.Answer("Can we make the place bigger?");
        game.ReadTalk();
        game.Answer("Call the builders.");
        game.ReadTalk();
        float left = Data.money.GetMoney();
        Assert.False(Network.BuyNextNetworkLevel() || Network.UpgradeNetworkLevel());
        Assert.Equal((left, 8000), (Data.money.GetMoney(), Data.saveGame.Network_worth));

        NextMorning();
        game.Visit(SceneType.Street_CityCenter, 12, Today);
        Assert.False(game.Scenes.FindAll<InteractiveSceneDoor>().Single(door => door.Name == "StreetCenter_Depot").IsOpen);
        Assert.Equal(1, Network.NetworkRoomLevel);

        NextMorning();
        game.Visit(SceneType.Network_Depot, 12, Today);
        Assert.Equal((2, 0), (Network.NetworkRoomLevel, Data.db.Variable.GetVariable(DepotVariables.ClosedForWorks)));
        game.Use("Cut the ribbon");
        Assert.NotEmpty(game.ReadTalk());
        Assert.Equal(0, Data.db.Variable.GetVariable(DepotVariables.ConstructionComplete));
    }

    [Fact]
    public void The_plans_take_money_only_for_what_can_be_built_and_say_why_not()
    {
        using var game = StartInDepot();
        var refusals = game.HearRefusals();
        Data.money.SetMoney(1200);
        game.Use("Look at the plans");
        game.WaitForScreen<UINetworkUpgrades>();
        game.Play(0.6f);

        game.ClickAndAnswer("VideoTerminal", "Yes");
        foreach (string refused in new[] { "VideoTerminal", "SkillTerminal", "ClipcasterSlot" })
            game.Click(refused);
        game.KeepPicture("plans");

        Assert.Equal(
            ["Ordered. It will be ready tomorrow.", "You need 750 coins for it.", "First build the Workshop for 8,000 coins: ring for Xavier."],
            refusals
        );
        Assert.False(Network.AddUpgradeToBuild(NetworkUpgradeId.SkillTerminal));
        Assert.Equal((700, 0), (Data.money.GetMoney(), Network.GetNetworkUpgradeLevel(NetworkUpgradeId.VideoTerminal)));
        NextMorning();
        Assert.Equal(1, Network.GetNetworkUpgradeLevel(NetworkUpgradeId.VideoTerminal));
    }

    [Theory]
    [InlineData("Could you order something?")]
    [InlineData("I need a desk back.")]
    public void Whoever_presses_on_at_Xaviers_questions_orders_nothing_and_lets_nobody_go(string wish)
    {
        using var game = StartInDepot();
        Data.money.SetMoney(20_000);
        Data.db.NetworkRoomUnlocked.Save(new NetworkRoomUnlocked { room_level = 2 });
        var teo = Data.db.Clipcaster.GetByID(ClipcasterID.Teo)!;
        teo.collaborator = 1;
        game.Use("Ring for Xavier");
        game.ReadTalk();
        game.Answer(wish);
        for (int presses = 0; game.IsTalking && presses < 100; presses++)
            game.PressAll(0.1f, Key.Space);
        Assert.Equal((20_000, 1), (Data.money.GetMoney(), teo.collaborator));
    }

    [Fact]
    public void Whoever_clicks_on_when_Xavier_asks_whose_desk_lets_nobody_go_however_large_the_crew()
    {
        using var game = StartInDepot();
        ClipcasterID[] crew = [ClipcasterID.Teo, ClipcasterID.Noor, ClipcasterID.Ziggy];
        for (int size = 1; size <= crew.Length; size++)
        {
            Data.db.Clipcaster.GetByID(crew[size - 1])!.collaborator = 1;
            game.Use("Ring for Xavier");
            game.ReadTalk();
            game.Play(0.3f);
            game.Point("I need a desk back.");
            for (int clicks = 0; game.IsTalking && clicks < 30; clicks++)
            {
                game.ClickMouse();
                game.Play(0.1f);
            }
            Assert.Equal(size, Network.GetAllCollaborators().Count);
            if (game.IsTalking)
                game.Answer("Nobody's.");
            game.WaitForFreeRoam();
        }
    }

    [Fact]
    public void A_pad_orders_from_the_plans_asks_the_crew_and_buys_with_tickets()
    {
        using var game = StartInDepot();
        Data.money.SetMoney(1200);
        Data.db.Clipcaster.GetByID(ClipcasterID.Teo)!.collaborator = 1;
        Data.vexoTicketsManager.SetVexoTickets(10);
        void Work<T>(string state, params GamepadButton[] buttons)
            where T : UIScreen
        {
            game.OpenScreen<T>(state);
            game.PressAll(0.5f, [.. buttons, GamepadButton.South, GamepadButton.South, GamepadButton.East]);
            game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle, what: $"The way out of {state}");
        }

        Work<UINetworkUpgrades>("GameStateUINetworkUpgrades", GamepadButton.Down, GamepadButton.Up);
        Work<UINetworkCreators>("GameStateUINetworkCreators");
        Work<UIScreen>("GameStateUINetworkVexotickets", GamepadButton.RightShoulder);

        Assert.Equal((1, 2, 1), (Data.db.NetworkUpgradeUnlocked.Count, Data.db.NetworkVideo.Count, Data.db.CurrentBadges.Count));
    }

    [Theory]
    [InlineData("Video terminal", "GameStateUINetworkCreators")]
    [InlineData("Skill terminal", "GameStateUISkills")]
    [InlineData("Karma terminal", "GameStateUIDialogue")]
    [InlineData("Merchandise stand", "GameStateUINetworkVexotickets")]
    [InlineData("Take a selfie", "GameStateTakePhoto")]
    public void What_is_built_can_be_used(string hint, string state)
    {
        using var game = StartInDepot(isFinished: true);
        game.Use(hint);
        game.WaitForState(state);
    }

    [Fact]
    public void Each_machine_feeds_once_a_day()
    {
        using var game = StartInDepot(isFinished: true);
        Data.energy.ModifyEnergy(-60);
        float before = Data.energy.CurrentEnergy;

        foreach (string machine in new[] { "Drinks machine", "Snack machine", "Drinks machine" })
        {
            game.Use(machine);
            game.ReadTalk();
            game.Play(0.5f);
        }

        Assert.InRange(Data.energy.CurrentEnergy - before, 38, 40);
    }

    [Fact]
    public void The_badge_hires_a_friend_once_and_stays_with_the_player_when_refused()
    {
        using var game = StartInDepot(isFinished: true, hour: 13);
        void Offer()
        {
            game.HandTo(ClipcasterID.Xavier, "item_crew_badge");
            game.PlayUntil(() => game.IsTalking);
            game.ReadTalk();
            game.Play(0.5f);
        }

        game.Give("item_crew_badge");
        game.Give("item_crew_badge");
        Offer();
        Assert.Equal((false, 2), (Network.IsCollaborator(ClipcasterID.Xavier), game.Count("item_crew_badge")));
        Data.db.Clipcaster.GetByID(ClipcasterID.Xavier)!.relation_level = SocialRelationLevel.Friend;
        Offer();
        Assert.Equal((true, 1), (Network.IsCollaborator(ClipcasterID.Xavier), game.Count("item_crew_badge")));
        Offer();
        Assert.Equal(1, game.Count("item_crew_badge"));
        Assert.False(Network.AddCollaborator(ClipcasterID.Reme));
    }

    [Theory]
    [InlineData(40_000, 110)]
    [InlineData(3_000_000, 3200)]
    public void The_crew_keeps_up_with_the_channel(int followers, float gained)
    {
        using var game = StartInDepot(isFinished: true);
        Data.vidoraChannel.followers = followers;
        Network.MakeVideo(Data.db.Clipcaster.GetByID(ClipcasterID.Teo)!);
        Assert.Equal(gained, Data.db.NetworkVideo.Fill().Single().followers);
    }

    [Fact]
    public void The_crew_sits_at_its_desks_and_its_videos_bring_followers_also_after_a_load()
    {
        using var game = StartInDepot(isFinished: true);
        Data.db.Clipcaster.GetByID(ClipcasterID.Teo)!.collaborator = 3;
        game.Visit(SceneType.Street_CityCenter, 17, day: 7);
        game.Visit(SceneType.Network_Depot, 17, day: 7);
        game.PlayUntil(() => TestGame.Person(ClipcasterID.Teo).Object.Position.X > 10, what: "Teo at the third desk");
        Assert.False(NavigationWorld.SamplePosition(TestGame.Person(ClipcasterID.Teo).Object.Position, 0.2f, out _), "One walks through the chair.");
        Assert.NotEmpty(game.TalkTo(ClipcasterID.Teo));
        var refusals = game.HearRefusals();
        game.OpenScreen<UINetworkCreators>("GameStateUINetworkCreators");
        for (int press = 0; press < 3; press++)
            game.Click("CrewTeo");
        game.KeepPicture("crew");
        Assert.Single(refusals);
        Assert.True(game.Shows("Next video in 16H 00M"));
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        var first = Data.db.NetworkVideo.Fill()[0];
        first.finish_time = TimeManager.get.Time.Value;
        var (before, each) = (Data.vidoraChannel.followers, (int)first.followers);

        game.Play(0.1f);
        Assert.Equal(before + each, Data.vidoraChannel.followers);
        game.Reload();
        TimeManager.get.CheatForceSetTime(8.1f);
        game.Play(0.1f);

        Assert.Equal((before + 2 * each, 0), (Data.vidoraChannel.followers, Data.db.NetworkVideo.Count));
    }

    [Fact]
    public void What_the_crew_did_overnight_is_one_message_and_stands_in_the_summary_of_that_day_only()
    {
        using var game = StartInDepot(isFinished: true);
        // Few enough to reach no milestone.
        Data.vidoraChannel.followers = 50;
        ClipcasterID[] crew = [ClipcasterID.Teo, ClipcasterID.Ziggy];
        foreach (var (desk, person) in crew.Index())
        {
            var row = Data.db.Clipcaster.GetByID(person)!;
            row.collaborator = desk + 1;
            Assert.True(Network.MakeVideo(row));
        }
        game.Visit(SceneType.Home_Basic, 12, Today);

        GameStateManager.get.ChangeGameState(FreeRoamStates.DayEnds);
        game.PlayUntil(() => game.Shows("Your crew brought 20 followers"));
        game.KeepPicture("crew-summary");
        var message = NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD).Single(news => crew.Contains(news.owner));
        Assert.Equal("20", message.param1);
        game.ReadSummary(until: () => Network.CrewFollowersToday == 0);
        Assert.Equal(20, NetworkManager.CrewFollowers);
    }

    static List<string> Speak(TestGame game, int sofa)
    {
        var seat = game.Scenes.FindAll<BrandDealerController>().Single(seat => seat.sofa == sofa);
        Assert.True(seat.Person!.charBase.isAnchored);
        Assert.True(game.StandAt(seat.Object.Find("Offer")!.Get<InteractiveSpot>()!));
        game.Press(Key.Space);
        game.PlayUntil(() => game.IsTalking);
        Assert.False(seat.Person.charBase.isAnchored);
        return game.ReadTalk();
    }

    [Fact]
    public void The_odd_socks_dealer_has_brought_what_is_to_be_filmed()
    {
        using var game = StartInDepot(isFinished: true);
        Data.db.TrendData.GetByTrend(TrendName.Fountain)!.GetVariation()!.forced_quality = 3;
        Network.CurrentBrandDealers[0] = BrandID.Tamerli;
        game.Visit(SceneType.Network_Depot, 12);
        game.Play(2);
        Speak(game, 1);
        game.Answer("Deal.");
        game.ReadTalk();
        game.ChooseScreenplay("FirstVlog");
        Assert.Contains(TrendName.Fountain, game.Assets.Load<VideoCreationData>("VideoBeingMade")!.trends);
    }

    [Fact]
    public void Each_dealer_has_one_order_to_give_which_waits_in_the_app_until_the_night()
    {
        using var game = StartInDepot(isFinished: true);
        var missions = MissionManager.get;
        foreach (var place in new[] { TrendName.Fountain, TrendName.Quay })
            Data.db.TrendData.GetByTrend(place)!.GetVariation()!.forced_quality = 3;
        PromotionLogic Hear(int sofa)
        {
            var said = Speak(game, sofa);
            var job = missions.NewDailyOrders.OfType<PromotionLogic>().Single(offer => offer.BrandIdReward == Network.CurrentBrandDealers[sofa - 1]);
            string brand = LocaleManager.getLiteral(Data.db.Brand.GetByID(job.BrandIdReward)!.brand_name);
            Assert.Contains(brand, said[0]);
            Assert.Contains(LocaleManager.formatNumber((int)job.GetTotalMoneyReward()), said[1]);
            var box = UIManager.get.currentScreen!.Object;
            Assert.Equal(("Rep for " + brand, true), (box.Find("SpeakerName")!.Get<Label>()!.Text, box.Find("FaceFrame")!.ActiveSelf));
            return job;
        }
        void Publish(TrendName trend)
        {
            var video = new Video { state = VideoPublishState.Published };
            Data.db.Video.Save(video);
            Data.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = trend });
            game.Assets.Load<VideoStatusChangedEvent>("VideoPublished")!.Broadcast(new VideoStatusChangedEventData(video));
            game.Play(0.2f);
        }
        game.Play(2);
        float before = Data.money.GetMoney();

        var first = Hear(1);
        game.Answer("Deal.");
        game.ReadTalk();
        game.Play(2);
        Assert.True(missions.IsActiveMission(first));
        Publish(first.trendsRequired[0]);
        Publish(first.trendsRequired[0]);
        Assert.Equal((before + first.GetTotalMoneyReward(), 1), (Data.money.GetMoney(), Network.GetBrandLevel(first.BrandIdReward)));
        Assert.Single(Speak(game, 1));
        game.Play(2);

        var second = Hear(2);
        game.Answer("Not today.");
        game.Play(2);
        Assert.Same(second, Hear(2));
        game.Answer("Not today.");
        game.Play(2);
        Assert.True(missions.AcceptOrder(second));
        Assert.Single(Speak(game, 2));
    }

    [Fact]
    public void A_job_from_before_dealers_had_orders_to_give_is_still_paid()
    {
        using var game = StartInDepot(isFinished: true);
        Data.db.Variable.SetVariable("sponsor_brand", (int)BrandID.Honey);
        Data.db.MissionState.Save(new MissionState { mission_name = "side_sponsor", date_created = Today });
        game.Reload();
        var job = MissionManager.get.Opened.OfType<PromotionLogic>().Single();
        Assert.Single(job.trendsRequired);
        float before = Data.money.GetMoney();
        job.Complete();
        Assert.Equal((before + 1000, 1), (Data.money.GetMoney(), Network.GetBrandLevel(BrandID.Honey)));
    }

    [Fact]
    public void The_sofas_are_taken_on_a_morning_that_was_loaded()
    {
        using var game = StartInDepot(isFinished: true);
        Data.saveGame.time = Today;
        game.Reload();
        Assert.Equal(2, Network.CurrentBrandDealers.Count);
    }

    [Fact]
    public void Xavier_pays_when_both_corners_of_post_production_have_worked()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var lesson = game.OpenMission("side_post");
        lesson.IncrementProgress();
        float before = Data.money.GetMoney();
        void Change(VideoPublishState state) =>
            game.Assets.Load<VideoStatusChangedEvent>("VideoChanged")!.Broadcast(new VideoStatusChangedEventData(new Video { state = state }));

        Change(VideoPublishState.EditingAudio);
        Change(VideoPublishState.EditingAudio);
        Assert.True(MissionManager.get.IsActiveMission(lesson));
        Change(VideoPublishState.EditingVideo);

        Assert.Equal((true, before + 400), (MissionManager.get.IsCompletedMission(lesson), Data.money.GetMoney()));
    }

    [Fact]
    public void Xavier_does_not_repeat_a_notice_until_there_is_more_to_order()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Data.db.Variable.SetVariable(DepotVariables.Open, 1);
        Data.money.SetMoney(600);

        Network.ProcessEndDay();
        int notices = NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD).Count;
        Network.ProcessEndDay();

        Assert.Equal((1, 1), (notices, NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD).Count));

        NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.NotificationHUD, null, removedCallback: false);
        NextMorning();
        Assert.Empty(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD));
        Data.money.SetMoney(200_000);
        NextMorning();
        Assert.NotEmpty(NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD));
    }

    [Fact]
    public void Xavier_tells_of_the_dealers_on_the_sofas_only_when_there_are_more_than_yesterday()
    {
        using var game = StartInDepot(isFinished: true);
        Assert.False(IsToldNextMorning());
        // They were not let in while the builders were there.
        Data.db.Variable.SetVariable(DepotVariables.ClosedForWorks, 1);
        Assert.True(IsToldNextMorning());

        static bool IsToldNextMorning()
        {
            NotificationManager.get.RemoveNotificationQueue(NotificationQueueType.NotificationHUD, null, removedCallback: false);
            NextMorning();
            return NotificationManager
                .get.GetNotifications(NotificationQueueType.NotificationHUD)
                .Exists(news => news.text.StartsWith("_network_notification_available_brand_dealer"));
        }
    }

    [Fact]
    public void Every_brand_has_a_name()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Assert.All(Network.GetAvailableBrandDealers(), brand => Assert.DoesNotContain('_', LocaleManager.getLiteral(Data.db.Brand.GetByID(brand)!.brand_name)));
    }

    static void NextMorning()
    {
        TimeManager.get.CheatForceSetTime(Today + 1.05f);
        Network.ProcessEndDay();
    }

    /// <param name="isFinished">With every room and upgrade, each bought as a player would.</param>
    static TestGame StartInDepot(bool isFinished = false, float hour = 11)
    {
        var game = TestGame.StartAt(isFinished ? SceneType.Street_CityCenter : SceneType.Network_Depot, hour);
        Data.db.Variable.SetVariable(DepotVariables.Open, 1);
        if (!isFinished)
            return game;
        Data.money.SetMoney(200_000);
        while (Today < 7)
        {
            Network.BuyNextNetworkLevel();
            Network.GetAvailableUpgrades().ForEach(id => Network.AddUpgradeToBuild(id));
            NextMorning();
        }
        Assert.Equal(Data.db.NetworkUpgradeLevel.Count, Data.db.NetworkUpgradeUnlocked.Count);
        Data.db.Variable.SetVariable(DepotVariables.ConstructionComplete, 0);
        // Brands ask only for what the drone can film today, whatever the weather is.
        Data.drone.AddFeature(Inventory.LoadItemPrefab("item_dronefeature_waterproof"));
        game.Visit(SceneType.Network_Depot, hour, Today);
        return game;
    }
}
