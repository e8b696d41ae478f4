using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.WholeGame;

public class LossTests
{
    [Fact]
    public void Whatever_goes_away_the_game_says_so()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var data = DataManager.get;

        // A broken drone cannot tell of the thief, so the player does.
        (data.drone.DroneState, data.saveGame.theft_Asleep) = (ItemState.Broken, true);
        data.db.Variable.SetVariable("theft_lost_money", 123);
        GameStateManager.get.ChangeGameState(FreeRoamStates.NoControl);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        Expect("Coins gone: 123");
        game.GetBackToWalking();

        data.db.Clipcaster.GetByID(ClipcasterID.Runa)!.living_with_player = true;
        data.db.Clipcaster.Marry(data.db.Clipcaster.GetByID(ClipcasterID.Xavier)!);
        Expect("moved out");

        var spouse = data.db.Clipcaster.GetByID(ClipcasterID.Xavier)!;
        spouse.collaborator = 1;
        data.db.Clipcaster.Divorce();
        Expect("cleared my desk");

        data.money.AddMoney(1000);
        HomeOffer.AskToBuy(Inventory.LoadItemPrefab("item_wall_pastel")!, () => { });
        Expect("goes for good: " + new ItemID("item_wall_panelled").Locale);

        game.OpenMission("side_scooter").Complete();
        data.db.Inventory.GetSlot(ScooterPermit.Item, InventorySpace.Wallet)!.purchase_date = -1000;
        ScooterPermit.Expire();
        game.OpenMission("story_clerk");
        TimeManager.get.EventDayStarts!.Broadcast();
        Assert.Contains(
            NotificationManager.get.GetNotifications(NotificationQueueType.NotificationHUD),
            message => MessageNews.Of(message).Words.Contains("Your scooter permit ran out")
        );

        void Expect(string words) =>
            game.PlayUntil(() => game.Scenes.FindAll<Engine.Interface.Label>().Exists(label => label.Text.Contains(words)), what: words);
    }
}
