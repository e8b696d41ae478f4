using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Items;
using Clipcaster.Game.Logic;
using Clipcaster.Game.Missions;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Ui;

public class HurryTests
{
    /// <summary>The first press brings up an offer or a question, and the second is on its way already.</summary>
    [Fact]
    public void A_quick_second_press_agrees_to_nothing_unread_and_a_later_one_does()
    {
        using var game = TestGame.Start("Scenes/Shop_Arcadia");
        var data = DataManager.get;
        data.money.SetMoney(10_000);
        data.vidoraChannel.followers = 500;
        data.db.Clipcaster.GetByID(ClipcasterID.Alcaldesa)!.relation_level = SocialRelationLevel.Acquaintance;
        foreach (var place in new[] { TrendName.Fountain, TrendName.Quay })
            data.db.TrendData.GetByTrend(place)!.GetVariation()!.forced_quality = 3;
        Assert.True(game.DrawOrders().Count >= 2);
        int answers = 0;

        // Whoever knows the list by heart moves on in it at once.
        BrowseJobs();
        game.Play(0.2f);
        var first = EventSystem.Current.Selected;
        game.Press(Key.Down);
        Assert.NotSame(first, EventSystem.Current.Selected);
        game.GetBackToWalking();

        Action space = () => game.Press(Key.Space),
            south = () => game.Press(GamepadButton.South);
        foreach (var press in new[] { space, south })
        {
            Try("display", () => AskAtDisplay(press), press);
            Try("counter", BrowseShop, press);
            Try("jobs", BrowseJobs, press);
            Try("talk", AskInTalk, press);
        }
        Try("display by mouse", () => AskAtDisplay(() => game.Click("Buy")), () => game.Click("Yes"));

        void Try(string where, Action bringUp, Action agree)
        {
            var before = Deeds();
            bringUp();
            game.Play(0.15f);
            agree();
            game.Play(0.5f);
            Assert.Equal((where, before), (where, Deeds()));
            agree();
            game.Play(0.5f);
            Assert.NotEqual((where, before), (where, Deeds()));
            game.GetBackToWalking();
        }

        (float, int, int) Deeds() => (data.money.GetMoney(), MissionManager.get.GetOpenedMissions(MissionType.Order).Count, answers);

        void AskAtDisplay(Action press)
        {
            game.StandAt(game.Scenes.FindAll<InteractiveBuyItem>().First(display => display.CanEnter).Get<InteractiveSpot>()!);
            press();
        }

        void BrowseShop()
        {
            UIStoreData.Of(ItemStates.Store).Catalogue = game.Assets.Load<StoreCatalogue>("Faro");
            GameStateManager.get.ChangeGameState(ItemStates.Store);
        }

        void BrowseJobs() => GameStateManager.get.ChangeGameState(MissionStates.Orders);

        void AskInTalk()
        {
            GameStateDialogue.Instance.Initialize("Reme", "Another coffee?", null, [new Answer("Yes", () => answers++)]);
            GameStateManager.get.ChangeGameState(GameStateDialogue.AssetName);
            game.PlayUntil(() => game.Answers().Length == 1);
        }
    }

    /// <summary>Where the HUD has its button, the bag has the hint "Eat".</summary>
    [Fact]
    public void A_double_click_opens_the_bag_and_eats_nothing()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_food_sandwich");
        game.Play(0.5f);
        game.Point("BagButton");
        for (int clicks = 0; clicks < 2; clicks++)
        {
            game.ClickMouse();
            game.Play(0.2f);
        }
        game.WaitForScreen<UIInventory>();
        Assert.Equal(1, game.Count("item_food_sandwich"));
        game.Play(0.3f);
        game.ClickMouse();
        game.Play(0.5f);
        Assert.Equal(0, game.Count("item_food_sandwich"));
    }
}
