/*
 * Proves that buying a badge improves the figure it stands for, tier by tier. The test maps each
 * badge type to a function that measures its figure in the running game, takes it without the
 * badge, then buys one tier after another and demands a strict rise each time. The helpers below
 * do the measuring. They are called again and again on the same game, so they put back whatever
 * they depend on, such as followers, energy, trends, the random seed or an open screen.
 */
using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.Channels;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Tests.Videos;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Career;

public class BadgeTests
{
    /// <summary>
    /// The day number for StartAt and Visit, and the whole part of the time set in PublishAtNight.
    /// </summary>
    const int Friday = 4;

    static DataManager Data => DataManager.get;
    static DAO Db => Data.db;
    static Screenplay Chat => Screenplay.Load("JustChatting")!;

    [Fact]
    public void Every_tier_of_every_badge_on_sale_moves_the_figure_that_it_promises()
    {
        // Prices, costs and durations are negated below: a price falling from 100 to 90 counts as
        // a rise from -100 to -90. The dictionary keeps the order of its entries, which matters
        // because the last ones change the place and the time.
        using var game = TestGame.StartAt(SceneType.Home_Basic, hour: 12, Friday);
        // More is better in each. Those that go out come last, in the order of their hours.
        OrderedDictionary<BadgeType, Func<float>> gains = new()
        {
            [BadgeType.Glutony] = () => -Db.ItemData.All(item => item.type == InventoryItemType.Food).Sum(item => PriceOf(item.id)),
            [BadgeType.Gamer] = () => -PriceOf(Db.ItemData.First(item => item.type == InventoryItemType.Console)!.id),
            [BadgeType.Tech] = () => -PriceOf("item_gpu_studio"),
            [BadgeType.Fashionist] = () => -PriceOf("item_torso_hoodie"),
            [BadgeType.Hacker] = () => -UIDronStoreSection.PriceOf(Inventory.LoadItemPrefab("item_dronefeature_memory1")!),
            [BadgeType.Cool] = () => -PriceOf("item_song_glitter_ball"),
            [BadgeType.AsNew] = () => -PriceOf("item_clock_stopped"),
            [BadgeType.HomeLoving] = () => -PriceOf("item_table_dining"),
            [BadgeType.Geek] = () => -Data.inventory.GetNextBagPrice()!.Value,
            [BadgeType.Editor] = () => -VideoEffectUtility.GetEffectPurchaseCost(VideoEffect.Wipe),
            [BadgeType.Handyman] = () => -Data.house.UpgradePrice!.Value,
            [BadgeType.ReSell] = () => InventoryManager.GetSellPrice(100),
            [BadgeType.Homely] = () => Db.TrendData.GetByTrend(TrendName.Home)!.GetPopularity(),
            [BadgeType.Ilusionist] = () => Data.inventory.RenderPoints,
            [BadgeType.Unstoppable] = () => -Chat.CurrentLevel!.GetEnergyCost(),
            [BadgeType.TwentyFourSeven] = () => -Data.energy.GetEnergyToExercise(),
            [BadgeType.Crupier] = () => new VODGame(Chat, Chat.CurrentLevel!).reactionTime,
            [BadgeType.Emoji] = SmallestBoost,
            [BadgeType.ExtraLife] = ViewersAfterMiss,
            [BadgeType.Friendly] = PointsForTalk,
            [BadgeType.MissionImposible] = () => game.Assets.LoadAll<ChallengeLogic>("Missions").Sum(challenge => challenge.GetVexoTicketsReward()),
            [BadgeType.OnRoute] = PayOfOrder,
            [BadgeType.Prime] = () => EngagementFrom(() => Data.subs.RegisterAction(EngagementAction.NoDailyAction)),
            [BadgeType.Informant] = () => EngagementFrom(() => Publish(Db.ItemData.GetByID("item_usb_holiday")!.trend_0)),
            [BadgeType.Fan] = () => Publish().likes,
            [BadgeType.Bait] = () => BaitsOffered(game),
            [BadgeType.Fitness] = () => -TimeOfExercise(game),
            [BadgeType.Nocturnal] = () => EngagementFrom(PublishAtNight),
            [BadgeType.PartyGuy] = () => EngagementFrom(() => PostFromDisco(game)),
        };
        // A badge type in the data without a measure here fails the test, and so does a measure
        // without a badge.
        Assert.Equal(Db.Badges.Fill().Select(badge => badge.badge_type).Distinct().Order(), gains.Keys.Order());

        foreach (var (type, gain) in gains)
        {
            float before = gain();
            // Measures a second time and compares exactly. A figure that drifts by itself could
            // otherwise pass for the effect of the badge.
            Assert.True(gain() == before, $"The figure of {type} moves without the badge");
            foreach (var tier in Db.Badges.All(badge => badge.badge_type == type))
            {
                // Takes just the type, so each call buys the next tier, and the tiers of a type
                // are bought on top of each other.
                Data.vexoTicketsManager.BuyBadge(type);
                float after = gain();
                Assert.True(after > before, $"{type} {tier.tier}: {after} after {before}");
                before = after;
            }
            // Takes the badges away again, so that the next type is measured without them.
            Db.CurrentBadges.DeleteData();
        }
    }

    static float PriceOf(string id) => Db.ItemDiscounts.GetShopPrice(Inventory.LoadItemPrefab(id)!);

    static float PointsForTalk()
    {
        var friend = Db.Clipcaster.GetByID(ClipcasterID.Teo)!;
        // Forgets earlier talks, so that repeated measurements start alike.
        Db.ClipcasterSocialInteractions.DeleteData();
        friend.ModifyRelationLevel(SocialRelationLevel.Buddy);
        int before = friend.relation_points;
        friend.ApplySocialInteraction(SocialInteraction.Talk);
        return friend.relation_points - before;
    }

    static float SmallestBoost()
    {
        var card = new ReactionState(ReactionUnlockedDAO.Cards.First());
        card.BuffAmount(1, onlyOneRound: true);
        return card.extraAmount;
    }

    static float ViewersAfterMiss()
    {
        var audience = new StreamAudience(1000, ChannelMode.None);
        audience.WrongAnswer();
        return audience.currentViewers;
    }

    static float PayOfOrder()
    {
        Data.vidoraChannel.followers = 1500;
        Db.Clipcaster.GetByID(ClipcasterID.Teo)!.relation_level = SocialRelationLevel.Friend;
        var order = (OrderLogic)MissionManager.get.GetMissionByName("order_delivery_small")!;
        Assert.True(order.InitializeOrder());
        float pay = order.MoneyReward;
        // Removes the order after its pay is read, so that the next measurement can initialize it
        // again.
        order.DeleteOrder();
        return pay;
    }

    static float EngagementFrom(Action deed)
    {
        // Each deed counts only so often in a day.
        Data.subs.ProcessEndDay();
        // Set after the end of the day has been processed, so that whatever this does to the
        // engagement stays out of the difference. An engagement of 53 after the deed returns 3.
        Data.subs.SubsEngagement = 50;
        deed();
        return Data.subs.SubsEngagement - 50;
    }

    static Video Publish(TrendName trend = TrendName.Home)
    {
        (Data.vidoraChannel.followers, Data.subs.SubsEngagement, Data.saveGame.luck) = (50_000, 50, 40);
        Data.trends.ResetDailyTrends();
        // Seeded last, right before publishing, so that the video meets the same random numbers
        // each time, whatever was drawn before.
        GameHost.Current.Random.Seed(1);
        return Projects.Published(video => Db.VideoTrend.Save(new VideoTrend { id_video = video.id, trend = trend }));
    }

    static void PublishAtNight()
    {
        // Time is counted in days, with the hours as a fraction. Setting it anew brings repeated
        // measurements to the same moment.
        TimeManager.get.CheatForceSetTime(Friday + 0.6f);
        Publish();
    }

    static float BaitsOffered(TestGame game)
    {
        var video = Projects.Edited();
        UIPublishVideo.Open(video, video.videoClips, MonitorScreenID.PC);
        var screen = game.WaitForScreen<UIPublishVideo>();
        game.Click("Thumbnail1");
        game.Play(0.5f);
        bool isOffered = screen.Object.Find("Bait1")!.ActiveInHierarchy;
        // Leaves the publishing screen, so that the next measurement can open it afresh.
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(0.5f);
        // The figure can rise just once, from 0 to 1, so this measure suits a badge with a single
        // tier.
        return isOffered ? 1 : 0;
    }

    /// <summary>In whole minutes of the game's day.</summary>
    static float TimeOfExercise(TestGame game)
    {
        if (SceneManager.get.currentScene != SceneType.Street_Beach)
            game.Visit(SceneType.Street_Beach, 13, Friday);
        // Refills what the previous exercise used up, as this one costs 50.
        Data.energy.ModifyEnergy(100);
        game.Use("Lift weights (50 energy)");
        var screen = game.WaitForScreen<UIExercise>();
        float start = TimeManager.get.Time.Value;
        // Taps until the screen closes, but at most 60 times, so a screen that stays open cannot
        // hang the test.
        for (int tap = 0; tap < 60 && screen.Exists(); tap++)
        {
            game.Press(Key.Space);
            game.Play(0.1f);
        }
        // Read before waiting for free roam, so that time passing there is not counted.
        float days = TimeManager.get.Time.Value - start;
        game.WaitForFreeRoam();
        // Rounding removes small differences between the float times, which would break the exact
        // comparison of two measurements. 0.0625 days are 90 minutes.
        return MathF.Round(days * 24 * 60);
    }

    static void PostFromDisco(TestGame game)
    {
        // Travels on the first call; later ones find the player already there.
        if (SceneManager.get.currentScene != SceneType.Bar_Ancla)
            game.Visit(SceneType.Bar_Ancla, 23, Friday);
        Data.trends.ResetDailyTrends();
        game.PostPhoto();
    }
}
