using Clipcaster.Game.Career;
using Clipcaster.Game.Items;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Ui;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Career;

public class TicketTests
{
    static DataManager Data => DataManager.get;
    static VexoTicketsManager Tickets => Data.vexoTicketsManager;

    [Fact]
    public void The_app_sells_a_badge_tier_by_tier_until_the_tickets_run_out()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var refusals = game.HearRefusals();
        Tickets.SetVexoTickets(10);
        game.OpenScreen<UIChallenges>("GameStateUIChallenges");
        game.Click("Badges");
        game.Play(0.2f);

        game.ClickAndAnswer("GlutonyBadge", "No");
        game.ClickAndAnswer("GlutonyBadge", "Yes");
        game.KeepPicture("badges", (1280, 720));
        game.ClickAndAnswer("GlutonyBadge", "Yes");
        game.Click("GlutonyBadge");
        game.Click("BaitBadge");

        Assert.False(UIManager.get.popups.IsAsking);
        Assert.Equal(["_tickets_not_enough"], refusals);
        game.Reload();
        Assert.Equal((2, 2, 1), (Tickets.GetVexoTickets(), Tickets.GetOwnedBadgeTier(BadgeType.Glutony), Data.db.CurrentBadges.Count));
    }

    [Theory]
    [InlineData(SceneType.Network_Depot, "GameStateUINetworkVexotickets", "TramCrewPack", "item_hat_conductor")]
    [InlineData(SceneType.Network_Depot, "GameStateUINetworkVexotickets", "NeonRoomPack", "item_neon_ring")]
    [InlineData(SceneType.Shop_Brisa, "GameStateUINetworkVexoticketsTerminal", "SardineSuitPack", "item_dress_sardine")]
    public void A_pack_puts_its_things_on_sale_only_when_it_is_paid(SceneType scene, string screen, string pack, string item)
    {
        using var game = TestGame.StartAt(scene, 12);
        bool IsOnSale() => Data.db.ItemData.GetByID(item)!.IsAvailableInStore(TimeManager.get.Time);
        Data.db.Variable.SetVariable("challenges_working", 1);
        Tickets.SetVexoTickets(15);
        game.OpenScreen<UIScreen>(screen);

        game.Click(pack);
        game.Play(0.4f);
        Tickets.SetVexoTickets(14);
        game.Click("Yes");
        game.Play(0.6f);
        Assert.Equal((false, 14), (IsOnSale(), Tickets.GetVexoTickets()));

        Tickets.SetVexoTickets(16);
        game.ClickAndAnswer(pack, "Yes");
        Assert.Equal((true, 1), (IsOnSale(), Tickets.GetVexoTickets()));
    }

    [Fact]
    public void Every_tier_of_these_badges_moves_the_figure_that_it_promises()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        Dictionary<BadgeType, Func<float>> gains = new()
        {
            [BadgeType.Geek] = () => -Data.inventory.GetNextBagPrice()!.Value,
            [BadgeType.Ilusionist] = () => Data.inventory.RenderPoints,
            [BadgeType.Unstoppable] = () => -Screenplay.Load("JustChatting")!.CurrentLevel!.GetEnergyCost(),
            [BadgeType.TwentyFourSeven] = () => -Data.energy.GetEnergyToExercise(),
            [BadgeType.Friendly] = Data.db.Badges.GetRelationIncreaseMultiplier,
            [BadgeType.ReSell] = () => InventoryManager.GetSellPrice(100),
            [BadgeType.MissionImposible] = () => game.Assets.LoadAll<ChallengeLogic>("Missions").Sum(challenge => challenge.GetVexoTicketsReward()),
        };
        foreach (var type in new[] { BadgeType.Glutony, BadgeType.Gamer, BadgeType.Tech, BadgeType.Fashionist, BadgeType.HomeLoving })
            gains[type] = () =>
                Data.db.ItemData.All(item => item.badge_type == type).Sum(item => item.price * Data.db.Badges.GetBadgeDiscount(item.badge_type));

        foreach (var (type, gain) in gains)
        foreach (var tier in Data.db.Badges.All(badge => badge.badge_type == type))
        {
            float before = gain();
            Tickets.BuyBadge(type);
            Assert.True(gain() > before, $"{type} {tier.tier}");
        }
    }
}
