using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Missions;

/// <summary>The day's orders: what is offered, and that each kind can be done and pays once.</summary>
public class OrderTests
{
    static MissionManager Missions => MissionManager.get;
    static DataManager Game => DataManager.get;

    static TestGame Start(int followers)
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        Game.vidoraChannel.followers = followers;
        Game.db.Clipcaster.GetByID(ClipcasterID.Alcaldesa)!.relation_level = SocialRelationLevel.Acquaintance;
        foreach (var place in new[] { TrendName.Fountain, TrendName.Quay })
            Game.db.TrendData.GetByTrend(place)!.GetVariation()!.forced_quality = 3;
        return game;
    }

    static Video Publish(TestGame game, TrendName about)
    {
        var video = new Video { state = VideoPublishState.Published };
        Game.db.Video.Save(video);
        Game.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = about });
        game.Assets.Load<VideoStatusChangedEvent>("VideoPublished")!.Broadcast(new VideoStatusChangedEventData(video));
        return video;
    }

    [Theory]
    [InlineData(false, 0)]
    [InlineData(true, 1)]
    public void An_order_that_the_pointer_only_crosses_is_taken_by_key_and_not_by_a_click_on_the_hint(bool byKey, int taken)
    {
        using var game = Start(followers: 10);
        ScreenOpeners.GameStateUINetworkOrders(game);
        game.Play(1);
        var entries = game.Scenes.FindAll<UIQuestsItem>();
        game.Point(entries[0].Get<Area>()!);
        game.Play(0.5f);
        game.Input.MoveMouse(entries[1].Get<Area>()!.Centre);
        var wanted = entries[taken].Mission.missionState;
        // Also on a slow computer, in the very frame in which the pointer comes there.
        if (byKey)
            game.Press(Key.Enter);
        else
            game.Click("Accept");
        game.Play(0.5f);
        Assert.Equal(wanted, Assert.Single(Missions.GetOpenedMissions(MissionType.Order)).missionState);
    }

    [Theory]
    [InlineData(10)]
    [InlineData(1999)]
    [InlineData(2000)]
    [InlineData(99_999)]
    [InlineData(999_999)]
    [InlineData(5_000_000)]
    public void Offers_read_well_and_old_ones_leave_nothing_behind(int followers)
    {
        using var game = Start(followers);
        Game.money.SetMoney(5000);
        int others = Game.db.MissionState.Count;
        for (int day = 0; day < 4; day++)
        {
            var offers = game.DrawOrders();
            Assert.InRange(offers.Count, 2, Missions.MaxTerminalOrdersGapAmount);
            Assert.All(offers, order => Assert.Equal(0, order.MoneyReward % 10));
            Assert.All(offers, order => Assert.DoesNotMatch("[{_]", order.GetTitle() + order.GetDescription()));
            Assert.Equal((offers.Count, offers.Count), (Game.db.DailyOrders.Count, Game.db.MissionState.Count - others));
            Assert.Empty(Game.db.MissionStateParams.All(row => Game.db.MissionState.GetByID(row.mission_id) == null));
        }
    }

    [Fact]
    public void The_pay_grows_with_the_channel_within_a_band_and_beyond()
    {
        using var game = Start(10);
        (int Followers, string Band)[] channels =
        [
            (10, "small"),
            (1999, "small"),
            (2000, "medium"),
            (99_999, "medium"),
            (100_000, "large"),
            (999_999, "large"),
            (1_000_000, "famous"),
            (5_000_000, "famous"),
        ];
        float least = 0;
        foreach (var (followers, band) in channels)
        {
            Game.vidoraChannel.followers = followers;
            var order = (OrderLogic)Missions.GetMissionByName("order_vidora_" + band)!;
            Assert.True(order.FitsChannelAndDay && order.InitializeOrder(), $"{band} with {followers} followers");
            Assert.True(order.MoneyReward > least, $"{followers} followers: {order.MoneyReward} after {least}");
            least = order.MoneyReward;
            order.DeleteOrder();
        }
    }

    [Fact]
    public void A_large_channel_fills_its_list_with_several_people_who_ask_for_the_same()
    {
        using var game = Start(1_000_000);
        Game.money.SetMoney(50_000);
        foreach (var trend in Game.db.TrendData.All(row => row.type == TrendType.Location))
            trend.GetVariation()!.forced_quality = 3;
        var offers = game.DrawOrders();
        Assert.Equal(Missions.MaxTerminalOrdersGapAmount, offers.Count);
        Assert.Single(offers.OfType<DeliveryLogic>());
        var twins = offers.GroupBy(offer => offer.Name).First(kind => kind.Count() > 1).Take(2).ToArray();
        Assert.NotEqual(twins[0].Applicant, twins[1].Applicant);

        foreach (var offer in twins)
            Missions.AcceptOrder(offer);
        game.Reload();
        var open = Missions.GetOpenedMissions(MissionType.Order).Cast<OrderLogic>().ToArray();
        Assert.Equal(twins.SelectMany(offer => offer.trendsRequired), open.SelectMany(order => order.trendsRequired));
        float money = Game.money.GetMoney();
        open[1].Complete();
        Assert.Equal((false, true), (open[0].missionState!.complete, open[1].missionState!.successful));
        Assert.Equal(money + open[1].GetTotalMoneyReward(), Game.money.GetMoney());
    }

    [Fact]
    public void Several_may_ask_for_the_same_but_nobody_twice()
    {
        using var game = Start(1_000_000);
        Game.money.SetMoney(50_000);
        foreach (var trend in Game.db.TrendData.All(row => row.type == TrendType.Location).Take(2))
            trend.GetVariation()!.forced_quality = 3;
        List<(ClipcasterID, TrendName)> done = [];
        for (int day = 0; day < 10; day++)
        {
            var offers = game.DrawOrders();
            Assert.Distinct(offers.SelectMany(Wishes));
            Assert.Empty(offers.SelectMany(Wishes).Intersect(done));
            if (offers.OfType<VideoRequestLogic>().FirstOrDefault() is not { } offer || !Missions.AcceptOrder(offer))
                continue;
            done.AddRange(Wishes(offer));
            ((VideoRequestLogic)Missions.GetOpenMissionByName(offer.Name)!).Complete();
        }
        Assert.InRange(done.Count, 3, 10);

        static IEnumerable<(ClipcasterID, TrendName)> Wishes(OrderLogic order) => order.trendsRequired.Select(trend => (order.Applicant, trend));
    }

    [Fact]
    public void Only_one_parcel_is_under_way_at_a_time()
    {
        // On a Friday somebody short of money might be asked for three.
        using var game = Start(500_000);
        TimeManager.get.CheatForceSetTime(4.1f);
        Game.money.SetMoney(100);
        int offered = 0;
        for (int draw = 0; draw < 40; draw++)
        {
            int parcels = game.DrawOrders().Count(order => order is DeliveryLogic);
            Assert.InRange(parcels, 0, 1);
            offered += parcels;
        }
        Assert.InRange(offered, 10, 40);
        game.AcceptOrder<DeliveryLogic>();
        for (int draw = 0; draw < 10; draw++)
            Assert.DoesNotContain(game.DrawOrders(), order => order is DeliveryLogic);
    }

    [Fact]
    public void What_was_asked_for_yesterday_is_not_asked_for_again_today()
    {
        using var game = Start(500);
        foreach (var trend in Game.db.TrendData.All(row => row.type == TrendType.Location))
            trend.GetVariation()!.forced_quality = 3;
        List<TrendName> yesterday = [];
        for (int day = 0; day < 6; day++)
        {
            List<TrendName> today = [.. game.DrawOrders().SelectMany(order => order.trendsRequired)];
            Assert.NotEmpty(today);
            Assert.Empty(yesterday.Intersect(today));
            Assert.Distinct(today);
            yesterday = today;
        }
    }

    [Fact]
    public void What_the_player_has_just_done_for_somebody_is_not_asked_for_again_though_little_else_is_in()
    {
        using var game = Start(500);
        var order = game.AcceptOrder<VideoRequestLogic>();
        var (kind, trend) = (order.Name, order.trendsRequired[0]);
        order.Complete();
        for (int day = 0; day < 6; day++)
            Assert.DoesNotContain(game.DrawOrders(), offer => offer.Name == kind && offer.trendsRequired.Contains(trend));
    }

    [Fact]
    public void Orders_left_undone_keep_their_places_and_the_empty_app_says_so()
    {
        using var game = Start(500);
        foreach (var offer in game.DrawOrders().ToList())
            Missions.AcceptOrder(offer);
        Assert.Empty(game.DrawOrders());
        Assert.All(Missions.Opened.OfType<DeliveryLogic>(), parcel => Assert.InRange(parcel.missionState!.date_expiry, 0, 1));
        GameStateManager.get.ChangeGameState(MissionStates.Orders);
        game.WaitForScreen<UINetworkOrders>();
        Assert.True(game.Shows("Finish one, and tomorrow there's room for another."));
    }

    [Fact]
    public void An_offer_is_the_same_after_a_reload_and_is_taken_on_in_the_app()
    {
        using var game = Start(500);
        string[] offers = [.. game.DrawOrders().Select(order => order.GetDescription() + order.MoneyReward)];
        game.Reload();
        Assert.Equal(offers, Missions.NewDailyOrders.Select(order => order.GetDescription() + order.MoneyReward));
        Assert.Empty(Missions.GetOpenedMissions(MissionType.Order));

        GameStateManager.get.ChangeGameState(MissionStates.Orders);
        game.WaitForScreen<UINetworkOrders>();
        for (int press = 0; press < 2; press++)
        {
            game.Press(Key.Space);
            game.Play(0.5f);
        }
        var taken = Assert.Single(Missions.GetOpenedMissions(MissionType.Order));
        Assert.Equal(offers[0], taken.GetDescription() + taken.PromisedMoney);
        for (int draws = 0; draws < 5; draws++)
            Assert.DoesNotContain(game.DrawOrders(), order => order.Name == taken.Name);
    }

    [Fact]
    public void After_a_click_beside_the_offers_the_key_still_accepts_the_one_that_shows()
    {
        using var game = Start(5000);
        var last = Enumerable.Range(0, 30).Select(_ => game.DrawOrders().ToList()).First(offers => offers.Count > 1)[^1];
        GameStateManager.get.ChangeGameState(MissionStates.Orders);
        game.WaitForScreen<UINetworkOrders>();
        game.Click(LocaleManager.StripTags(last.GetTitle()));
        game.Input.MoveMouse(Vector2.One);
        game.ClickMouse();
        game.Press(Key.Enter);
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.Equal([last.Name], Missions.GetOpenedMissions(MissionType.Order).Select(taken => taken.Name));
    }

    [Fact]
    public void Once_what_a_stream_is_to_show_is_captured_the_way_leads_home()
    {
        using var game = Start(5000);
        Game.db.Variable.SetVariable(Gates.StreamingAtBenches, 1);
        var order = Enumerable
            .Range(0, 90)
            .SelectMany(_ => game.DrawOrders())
            .OfType<VideoRequestLogic>()
            .First(offer => offer is { channelType: ChannelType.streemo, CurrentSpot: not EMapSpot.None });
        Assert.NotEqual(EMapSpot.home_port, order.CurrentSpot);
        Game.trends.AddDailyTrend([.. order.trendsRequired]);
        Assert.Equal(SceneType.Home_Basic, MissionPlaces.SceneOf(order.CurrentSpot));
        Assert.Contains("go live today", order.GetNextStep());
    }

    [Fact]
    public void A_package_is_fetched_goes_back_overnight_and_pays_when_delivered()
    {
        using var game = Start(10);
        var package = Game.relations.key_item_delivery_mission;
        var order = game.AcceptOrder<DeliveryLogic>();
        var shop = Game.db.WorldMapSpot.GetByID(order.CurrentSpot)!.scene;
        game.Travel(shop);
        Assert.Equal((true, 1), (Game.inventory.HasItem(package, InventorySpace.Bag), order.value));

        game.DrawOrders();
        Assert.Equal((false, 0), (Game.inventory.HasItemInAnySpace(package), order.value));

        float money = Game.money.GetMoney();
        Game.inventory.ItemDelivered(order.Applicant, Inventory.LoadItemPrefab(package)!);
        Game.inventory.ItemDelivered(order.Applicant, Inventory.LoadItemPrefab(package)!);
        Assert.Equal(money + 50, Game.money.GetMoney());
    }

    [Fact]
    public void The_arrow_leads_to_the_shop_and_the_recipient_takes_the_package()
    {
        using var game = Start(10);
        TimeManager.get.TimeLeap(5 / 24f);
        var order = game.AcceptOrder<DeliveryLogic>();
        Missions.SetTrackingMission(order, true, Missions.CanMissionBeTrackedManually);
        PlayerManager.get.ThirdPersonCharacter!.Warp(Vector3.Zero, Quaternion.Identity);
        game.Play(1);
        Assert.Equal("Home_Basic_Exit", game.Scenes.Find<MissionSignpost>()!.Marked?.Name);

        game.Travel(MissionPlaces.SceneOf(order.CurrentSpot));
        game.Travel(MissionPlaces.SceneOf(MissionPlaces.SpotOf(order)));
        Assert.Equal(SceneType.CityHall_Office, SceneManager.get.currentScene);
        // Whoever only talks, with the package in the bag, hears how to hand it over.
        game.TalkTo(order.Applicant);
        Assert.Contains(NotificationManager.get.GetNotifications(NotificationQueueType.DroneTalk), news => news.text == "_order_delivery_clue");
        game.HandTo(order.Applicant, "item_order_package");
        game.PlayUntil(() => order.missionState!.successful, atMost: 10);
    }

    [Fact]
    public void Nobody_who_can_record_for_an_order_here_is_led_away_to_wait_elsewhere()
    {
        using var game = Start(10);
        TimeManager.get.CheatForceSetTime(1f / 24);
        game.OpenMission("bar", "missionType='Main'", "<MissionStep text='_app_map' spot='port_ancla' />");
        game.Play(1);
        Assert.NotNull(game.Scenes.Find<MissionSignpost>()!.Followed);
        var order = game.AcceptOrder<VideoRequestLogic>();
        Missions.SetTrackingMission(order, true, Missions.CanMissionBeTrackedManually);
        Game.trends.AddDailyTrend([.. order.trendsRequired]);
        game.Play(1);
        Assert.Null(game.Scenes.Find<MissionSignpost>()!.Followed);
    }

    [Fact]
    public void Parcels_wait_only_in_shops_that_let_the_drone_in()
    {
        using var game = Start(10);
        var shops = Enumerable.Range(0, 40).SelectMany(_ => game.DrawOrders()).OfType<DeliveryLogic>().Select(offer => offer.CurrentSpot).ToHashSet();
        Assert.Contains(EMapSpot.center_lumen, shops);
        Assert.DoesNotContain(EMapSpot.center_tomos, shops);
    }

    [Fact]
    public void A_sight_that_was_filmed_today_is_marked_and_captured_again_for_whoever_asks_for_it()
    {
        using var game = Start(500);
        var wanted = game.AcceptOrder<VideoRequestLogic>().trendsRequired[0];
        var screen = ((Template)game.Assets.ReadText("<Object name='Screen'><Canvas /><Object name='Chip' template='TrendChip' /></Object>")!).Instantiate();
        var chip = screen.GetInChildren<UICommonTrendingPanelTrend>()!;
        foreach (var trend in new[] { wanted, TrendName.snacks })
        {
            Game.trends.AddPhotoUsedTrendToday(trend);
            Game.trends.PublishTrends([trend]);
            chip.SetTrend(trend, show_combo: true, forced_popularity: 3, showCapturedAsWasted: true);
            Assert.Equal(trend == wanted, chip.Object.Find("Capture")!.ActiveSelf);
            Assert.True(chip.IsSpent);
            Game.trends.AddDailyTrend(trend);
        }
        Assert.Equal([wanted], Game.trends.DailyTrends);
    }

    [Fact]
    public void No_order_asks_for_what_cannot_be_filmed_today()
    {
        using var game = Start(500);
        foreach (var row in Game.db.TrendData.Fill())
            (row.GetVariation().current_quality, row.GetVariation().forced_quality) = (0, -1);
        TrendName[] places = [TrendName.Fountain, TrendName.Buenaluz, TrendName.Depot, TrendName.Tomos];
        foreach (var trend in places.Concat([TrendName.RedAbyss, TrendName.ArmoredNucleus, TrendName.SagaDream]))
            Game.db.TrendData.GetByTrend(trend)!.GetVariation().current_quality = 3;

        Game.money.SetMoney(5000);
        Game.db.Variable.SetVariable(DepotVariables.Open, 0);
        Assert.Equal([TrendName.Fountain, TrendName.Buenaluz], Asked());

        game.Give("Workbench_Gaming", InventorySpace.HomeSpace);
        Game.db.Variable.SetVariable(DepotVariables.Open, 1);
        Assert.Equal([TrendName.Fountain, TrendName.Buenaluz, TrendName.Depot, TrendName.ArmoredNucleus, TrendName.SagaDream], Asked());

        // Enough for a game, but not for its console as well. The console alone is no use either.
        Game.money.SetMoney(200);
        Assert.Equal([TrendName.Fountain, TrendName.Buenaluz, TrendName.Depot], Asked());

        // Games are streamed only by who has learnt it.
        Game.money.SetMoney(5000);
        Game.vidoraChannel.followers = 5000;
        Game.db.Variable.SetVariable(Gates.StreamingAtBenches, 1);
        Assert.Equal([TrendName.Fountain, TrendName.Buenaluz, TrendName.Depot], Asked("order_streemo"));

        // Nothing can be edited, but a stream needs no editing.
        var parts = Game.db.Inventory.GetInventory(InventorySpace.WorkbenchComputer).ToList();
        parts.ForEach(part => part.item_state = ItemState.Broken);
        Assert.Empty(Asked("order_vidora"));
        Assert.NotEmpty(Asked("order_streemo"));
        parts.ForEach(part => part.item_state = ItemState.Fine);

        // The drone would not live through the way there.
        TimeManager.get.CheatForceSetTime(10);
        Game.db.MissionState.DeleteData(row => row.mission_name == "onboarding_rain");
        Game.db.Inventory.DeleteData(row => row.id_item == "item_dronefeature_waterproof");
        Game.db.DroneFeatureUnlocked.Clean();
        Assert.Equal(Weather.Rain, WeatherManager.get.Forecast);
        Assert.Equal([TrendName.Buenaluz], Asked());

        Game.drone.DroneState = ItemState.Broken;
        Assert.Empty(Asked());

        HashSet<TrendName> Asked(string by = "") =>
            [.. Enumerable.Range(0, 40).SelectMany(_ => game.DrawOrders()).Where(order => order.Name.Contains(by)).SelectMany(order => order.trendsRequired)];
    }

    [Theory]
    [InlineData(VideoPublishState.Project)]
    [InlineData(VideoPublishState.EditVideoEnd)]
    public void Whoever_has_the_wanted_video_at_home_is_not_sent_to_film_it_again(VideoPublishState state)
    {
        using var game = Start(500);
        var order = game.AcceptOrder<VideoRequestLogic>();
        var video = new Video { state = state };
        Game.db.Video.Save(video);
        Game.db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = order.trendsRequired[0] });
        Assert.Contains("on film", order.GetNextStep());
    }

    [Fact]
    public void Only_a_video_with_the_trend_fulfils_a_request_pleases_whoever_asked_and_pays_an_expert_more()
    {
        using var game = Start(10);
        var order = game.AcceptOrder<VideoRequestLogic>();
        // About a game, of whose genre the player knows everything.
        Game.db.MissionStateParams.First(row => row.mission_id == order.missionState!.id && row.trend != TrendName.None)!.trend = TrendName.MadDucks;
        order.LoadOrder(order.missionState!.id);
        Game.db.TrendInvestigation.GetByTrend(TrendName.Platformer)!.AddScore(120);
        float money = Game.money.GetMoney();
        var asked = Game.db.Clipcaster.GetByID(order.Applicant)!;
        int liking = asked.relation_points;
        Publish(game, TrendName.Cats);
        Assert.False(order.missionState.complete);
        Publish(game, TrendName.MadDucks);
        Assert.True(order.missionState.successful);
        Assert.Equal(money + order.MoneyReward * 1.5f, Game.money.GetMoney());
        Assert.InRange(asked.relation_points, liking + 1, liking + 20);
        Assert.Contains(
            NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD),
            message => message.owner == order.Applicant && message.text.StartsWith("_order_thanks_")
        );
    }

    [Fact]
    public void A_views_order_remembers_its_videos_and_its_goal_across_a_reload()
    {
        using var game = Start(1500);
        var order = game.AcceptOrder<VideoRequestViewsLogic>();
        Assert.Equal(0, order.RequiredViews % 100);
        Publish(game, TrendName.Cats).views = 100_000;
        var video = Publish(game, order.trendsRequired[0]);
        video.views = order.RequiredViews / 2;
        game.Assets.Load<GenericEvent>("ChannelChanged")!.Broadcast();
        Assert.False(Game.trends.IsWanted(order.trendsRequired[0]));

        game.Reload();
        var resumed = Missions.GetOpenMissionByName(order.Name)!;
        Assert.Equal(0.5f, resumed.progress);
        Game.db.Video.GetByID(video.id)!.views = order.RequiredViews;
        game.Assets.Load<GenericEvent>("ChannelChanged")!.Broadcast();
        Assert.True(resumed.missionState!.successful);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void The_views_of_its_last_night_count_for_an_order_and_fill_a_heart_in_time_for_the_morning(bool staysUp)
    {
        using var game = Start(1500);
        var order = game.AcceptOrder<VideoRequestViewsLogic>();
        var video = Publish(game, order.trendsRequired[0]);
        (video.views_organic, video.publish_time, video.endvideo_time) = (3 * order.RequiredViews, 0.7f, 1);
        Game.videosQueue.Add(video);
        order.missionState!.date_expiry = 20 / 24f;
        var asked = TestGame.Person(order.Applicant);
        asked.Row.ModifyRelationLevel(asked.Get<StoryNPCHeartScenes>()!.GetSocialRelationLevels(HeartSceneType.HeartScene)[0]);
        asked.Row.IncrementRelation(ClipcasterRow.PointsOf(asked.Row.relation_level)!.relation_points_max - asked.Row.relation_points - 1);
        TimeManager.get.CheatForceSetTime(0.7f);
        TimeManager.get.TimeScale = ETimeScale.X0;
        if (staysUp)
        {
            TimeManager.get.CheatForceSetTime(20.01f / 24);
            game.Assets.Load<TimeEvent>("HourChanged")!.Broadcast();
        }

        game.SleepThroughNight();

        Assert.Equal((true, true), (order.missionState.complete, order.missionState.successful));
        Assert.NotNull(SocivaPostDBDAO.InvitationOf(order.Applicant));
    }

    [Fact]
    public void A_package_waits_until_there_is_room_in_the_bag()
    {
        using var game = Start(10);
        var order = game.AcceptOrder<DeliveryLogic>();
        var shop = Game.db.WorldMapSpot.GetByID(order.CurrentSpot)!.scene;
        var package = Game.relations.key_item_delivery_mission;
        game.FillBag();
        game.Travel(shop);
        Assert.Equal((false, 0), (Game.inventory.HasItemInAnySpace(package), order.value));
        game.PlayUntil(() => game.Shows("Your bag is full. Make room in it for the parcel."), atMost: 5, what: "A word about it");
        Assert.True(Game.inventory.RemoveItem(Game.db.Inventory.GetInventory(InventorySpace.Bag)[0], 1));
        Assert.Equal((true, 1), (Game.inventory.HasItem(package, InventorySpace.Bag), order.value));
    }

    [Fact]
    public void A_package_is_handed_over_at_once_to_who_takes_the_order_in_its_shop()
    {
        using var game = Start(10);
        var offer = Enumerable.Range(0, 30).SelectMany(_ => game.DrawOrders()).OfType<DeliveryLogic>().First();
        game.Travel(MissionPlaces.SceneOf(offer.CurrentSpot));
        Missions.AcceptOrder(offer);
        Assert.Equal(1, game.Count("item_order_package"));
    }

    [Fact]
    public void A_promotion_is_never_drawn_but_one_that_is_made_keeps_its_terms_and_pays()
    {
        using var game = Start(10);
        var promotion = game.Author<PromotionLogic>(
            "<PromotionLogic name='promo' localeGoal='_order_video' orderRequirements='1'><TrendValueNode /></PromotionLogic>",
            "Missions/"
        );
        Assert.False(promotion.CanBeGenerated());
        var offer = (PromotionLogic)promotion.Copy();
        Assert.True(offer.InitializeOrder());
        Missions.AddMission(offer, sendNotif: false, offer.missionState);

        game.Reload();
        var resumed = (PromotionLogic)Missions.GetOpenMissionByName("promo")!;
        Assert.Equal(
            (offer.Applicant, offer.BrandIdReward, offer.trendsRequired.Single()),
            (resumed.Applicant, resumed.BrandIdReward, resumed.trendsRequired[0])
        );
        float money = Game.money.GetMoney();
        resumed.Complete();
        Assert.True(offer.MoneyReward > 0);
        Assert.Equal(money + offer.MoneyReward, Game.money.GetMoney(), 1f);
    }
}
