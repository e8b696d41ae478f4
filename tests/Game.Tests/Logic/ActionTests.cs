using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Input;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Tests.Logic;

public class ActionTests
{
    const string Sandwich = "item_food_sandwich";

    static int Held(InventorySpace space) => DataManager.get.db.Inventory.GetRows(Sandwich).Where(row => row.space == space).Sum(row => row.amount);

    static void AssertThePlayerCanWalk(TestGame game) => Assert.True(game.Steer(Key.S, 0.7f) > 0.2f);

    [Fact]
    public void A_gift_comes_in_its_amount_and_by_parcel_when_the_bag_is_full()
    {
        using var game = Noting.Start();
        int before = Held(InventorySpace.Bag);
        game.RunSteps(
            $"<GiveItemAction amount='3' equipInHands='true'><item><ItemValue value='{Sandwich}' /></item></GiveItemAction><GiveItemAction item='{Sandwich}' amount='2' />"
        );
        Assert.Equal(before + 5, Held(InventorySpace.Bag));
        Assert.Equal(Sandwich, PlayerManager.get.EquippedItem?.id.ToString());

        game.RunSteps($"<GiveItemAction amount='40' message='_dialogue_thanks'><item><ItemValue value='{Sandwich}' /></item></GiveItemAction>");
        int inBag = Held(InventorySpace.Bag);
        Assert.Equal(before + 45, inBag + Held(InventorySpace.Ordered));
        Assert.Contains(DataManager.get.inventory.GetInventory(InventorySpace.Ordered), parcel => parcel.package_message == "_dialogue_thanks");

        game.RunSteps("<RemoveItemAction removeFromHands='true'><item><EquippedItemValue /></item></RemoveItemAction>");
        Assert.Equal((inBag - 1, null), (Held(InventorySpace.Bag), PlayerManager.get.EquippedItem));
    }

    [Fact]
    public void Spending_takes_the_branch_that_the_purse_allows()
    {
        using var game = Noting.Start();
        DataManager.get.money.SetMoney(50);
        DataManager.get.db.Variable.SetVariable(Gates.WorkTires, 1);
        game.RunSteps(
            """
            <SpendMoneyAction amount='50'><Noting what='paid' /></SpendMoneyAction>
            <SpendMoneyAction amount='1' is='not_enough_money'><Noting what='broke' /></SpendMoneyAction>
            <SpendEnergyAction amount='500' spendAnyway='true' is='not_enough_energy'><Noting what='spent' /></SpendEnergyAction>
            """
        );
        Assert.Equal(("paid broke spent", 0, 0), (Noting.Taken(), DataManager.get.money.GetMoney(), DataManager.get.energy.CurrentEnergy));
    }

    [Fact]
    public void Garments_that_come_by_chance_are_new_ones_until_the_player_owns_all()
    {
        using var game = Noting.Start();
        string[] hats = [.. DataManager.get.db.ItemData.All(item => item is { type: InventoryItemType.Hat, price: > 0 }).Select(item => item.id)];
        for (int i = 0; i <= hats.Length; i++)
            game.RunSteps("<UnlockAnyDressItemAction type='Hat'><Noting what='new' /></UnlockAnyDressItemAction>");
        Assert.Equal(string.Join(' ', hats.Select(_ => "new")), Noting.Taken());
        Assert.All(hats, hat => Assert.Equal(1, DataManager.get.db.Inventory.GetOwnedAmount(new ItemID(hat))));
    }

    [Fact]
    public void The_clock_leaps_to_a_later_hour_of_today_only()
    {
        using var game = Noting.Start();
        game.RunSteps("<TimeLeapAction hour='14' minutes='30' /><TimeLeapAction hour='9' />");
        Assert.Equal(6.5 / 24, TimeManager.get.Time.realTimeValue, 4);
    }

    [Fact]
    public void A_delay_for_a_free_player_counts_from_when_the_screen_is_closed()
    {
        using var game = Noting.Start();
        GameStateManager.get.ChangeGameState(FreeRoamStates.Settings);
        game.RunSteps("<DelayAction /><Noting what='soon' /><DelayAction timeDelaySeconds='0.5' waitForIdle='true' /><Noting what='free' />");
        Assert.Equal("", Noting.Taken());
        game.Play(1);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
        game.Play(0.3f);
        Assert.Equal("soon", Noting.Taken());
        game.Play(0.3f);
        Assert.Equal("free", Noting.Taken());
    }

    [Fact]
    public void After_a_turn_or_a_warp_the_player_walks_again()
    {
        using var game = Noting.Start();
        game.RunSteps(
            "<RotateActionTo which='you' target='Drone' pausePlayerInputs='true' /><Noting what='turned' /><RotateActionTo which='you' target='you' /><Noting what='never' />"
        );
        Assert.False(InputManager.inputs.Walking.enabled);
        game.Play(2.2f);
        Assert.Equal("turned", Noting.Taken());
        AssertThePlayerCanWalk(game);

        game.RunSteps("<WarpPlayerAction destinationWalkpoint='Home_Basic_Exit' />");
        game.Frames(2);
        AssertThePlayerCanWalk(game);
    }

    [Fact]
    public void A_question_hands_on_what_was_typed_and_gives_the_keys_back()
    {
        using var game = Noting.Start();
        game.Author<StringEvent>("<StringEvent name='Named' />");
        var graph = game.RunSteps(
            """
            <EntryEvent eventTriggered='Named'><DroneNameAction droneName='@entry.Text' /></EntryEvent>
            <ShowPopupAlertAction type='UIAlertInputText' message='_dialogue_not_now' label_Ok='_dialogue_yes' textEvent='Named' />
            <Noting what='named' />
            """
        );
        graph.StartListeningEvents();
        game.Play(0.5f);
        game.Press(Key.Enter);
        game.TypeIn("Pip");
        game.Play(0.3f);
        game.Click("Yes.");
        game.Play(0.5f);
        Assert.Equal(("named", "Pip"), (Noting.Taken(), DataManager.get.drone.DroneName));
        Assert.False(UIManager.get.popups.IsPopupActive(PopupType.UIAlertInputText));
        AssertThePlayerCanWalk(game);
    }

    [Fact]
    public void The_drone_shows_every_emotion_with_its_own_body_and_says_its_line()
    {
        using var game = Noting.Start();
        var drone = ReferencesManager.GetCharacter(Clipcaster.Game.Npcs.ClipcasterID.Drone)!;
        foreach (var emotion in game.Assets.LoadAll<Clipcaster.Game.Dialogues.DialogueEmotion>("Dialogues"))
        {
            game.RunSteps($"<ShowNPCMessageAction clipcasterId='Drone' message='_dialogue_thanks' emotion='{emotion.Name}' />");
            Assert.Equal("AC_Drone", drone.animator!.Controller!.Name);
        }
        game.PlayUntil(() => game.Scenes.FindAll<Engine.Interface.Label>().Exists(label => label.Text == "Thank you!"), atMost: 2);
    }

    [Fact]
    public void A_warped_player_stays_in_sight_and_takes_a_bench_but_no_house_door()
    {
        using var game = Noting.Start("Scenes/Street_CityCenter");
        game.RunSteps("<WarpPlayerAction destinationWalkpoint='StreetCenter_Molino_Door' />");
        game.Play(2);
        Assert.False(PlayerManager.get.CharacterBase!.IsVanished || PlayerManager.get.CharacterBase.IsOnOrMovingToAnchor);
        AssertThePlayerCanWalk(game);

        game.Play(0.5f);
        game.RunSteps("<WarpPlayerAction destinationWalkpoint='StreetCenter_Bench_1' />");
        game.Play(2);
        Assert.Equal((false, true), (PlayerManager.get.CharacterBase.IsVanished, PlayerManager.get.CharacterBase.isAnchored));
    }

    [Fact]
    public void The_flow_waits_for_an_emotion_and_ends_when_nobody_is_there_to_show_it()
    {
        using var game = Noting.Start();
        foreach (string who in new[] { "you", "Drone", "Edgar" })
            game.RunSteps($"<PlayEmotionAction><emotion character='{who}' emotion='surprised' delay='1' /></PlayEmotionAction><Noting what='{who}' />");
        game.Play(0.5f);
        Assert.Equal("", Noting.Taken());
        game.Play(1.5f);
        Assert.Equal("you Drone", Noting.Taken());
        AssertThePlayerCanWalk(game);
    }
}
