using Clipcaster.Engine.Input;
using Clipcaster.Game.Career;
using Clipcaster.Game.FreeRoam;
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
        game.OpenScreen<UIChallenges>(MissionStates.Challenges);
        game.Click("Badges");
        game.Play(0.2f);

        game.ClickAndAnswer("GlutonyBadge", "No");
        game.ClickAndAnswer("GlutonyBadge", "Yes");
        game.KeepPicture("badges");
        game.ClickAndAnswer("GlutonyBadge", "Yes");
        game.Click("GlutonyBadge");
        game.Click("BaitBadge");

        Assert.False(UIManager.get.popups.IsAsking);
        Assert.Equal(["_tickets_not_enough"], refusals);
        game.Reload();
        Assert.Equal((2, 2, 1), (Tickets.GetVexoTickets(), Tickets.GetOwnedBadgeTier(BadgeType.Glutony), Data.db.CurrentBadges.Count));
    }

    [Theory]
    [InlineData(SceneType.Network_Depot, "GameStateUINetworkVexotickets", "TramCrewPack", "Brisa", "item_hat_conductor")]
    [InlineData(SceneType.Network_Depot, "GameStateUINetworkVexotickets", "NeonRoomPack", "HomeFurnishings", "item_neon_ring")]
    [InlineData(SceneType.Shop_Brisa, "GameStateUINetworkVexoticketsTerminal", "SardineSuitPack", "Brisa", "item_dress_sardine")]
    public void A_pack_puts_its_things_on_sale_only_when_it_is_paid(SceneType scene, string screen, string pack, string shop, string item)
    {
        using var game = TestGame.StartAt(scene, 12);
        bool IsOnSale() => game.Assets.Load<StoreCatalogue>(shop)!.IsItemInCatalogue(new ItemID(item));
        Data.db.Variable.SetVariable(Gates.ChallengesApp, 1);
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

    [Theory]
    [InlineData("item_drone_bee")]
    [InlineData("item_drone_disco")]
    public void A_skin_for_tickets_waits_in_the_workshop_once_it_is_unlocked(string skin)
    {
        using var game = TestGame.StartAt(SceneType.Shop_Lumen, hour: 12, day: 7);
        bool IsInWorkshop()
        {
            GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
            game.WaitForFreeRoam();
            game.Use(LocaleManager.getLiteral("_ui_dron_store_skins"), Key.Digit2);
            game.WaitForScreen<UIDronStore>();
            game.Play(0.6f);
            return game.Scenes.FindAll<UIDronBox>().Exists(box => box.Name == skin);
        }
        Assert.False(IsInWorkshop());
        Tickets.SetVexoTickets(7);
        game.OpenScreen<UIScreen>("GameStateUINetworkVexotickets");

        game.ClickAndAnswer(skin, "Yes");
        game.KeepPicture("ticket-skin");

        Assert.True(IsInWorkshop());
        game.Click(skin);
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.Play(0.5f);
        Assert.Equal((1, skin), (Tickets.GetVexoTickets(), Data.drone.GetDrone()!.GetDroneItem()!.id.ToString()));
    }
}
