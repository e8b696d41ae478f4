using Clipcaster.Engine.Input;
using Clipcaster.Game.Characters;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Items;

/// <summary>Belongings in a first home that is furnished through its editor.</summary>
public class ThingsAtHomeTests
{
    [Theory]
    [InlineData("Workbench_Cooking", "_ui_shortcuts_start_cooking", "GameStateUIInventoryCooking")]
    [InlineData("Workbench_Cooking", "_ui_shortcuts_open_fridge", "GameStateUIInventoryFridge")]
    [InlineData("Workbench_Fashion", "_ui_shortcuts_dressing_corner", "GameStateUIContextualMenu")]
    [InlineData("Workbench_Gaming", "_ui_shortcuts_show_videogames", "GameStateUIInventoryGaming")]
    [InlineData("Workbench_Chest", "_ui_shortcuts_open_chest", "GameStateUIStorage")]
    public void A_corner_finds_a_place_and_can_be_used_at_once(string corner, string hint, string state)
    {
        using var game = StartWith(corner);
        game.Use(LocaleManager.getLiteral(hint));
        game.PlayUntil(() => GameStateManager.get.currentState!.Name == state);
    }

    [Fact]
    public void Whoever_puts_a_game_beside_the_wrong_console_is_told_the_right_one()
    {
        using var game = StartWith("Workbench_Gaming");
        game.Give("item_console_sagadream_01", InventorySpace.WorkbenchConsole);
        game.Give("item_videogame_madducks_01");
        PlayerManager.get.EquipItem(DataManager.get.inventory.GetItemInventory(new ItemID("item_videogame_madducks_01"), InventorySpace.Bag)!.LoadItem()!);
        game.Use("Put away");
        game.PlayUntil(() => game.Shows("Puddle Hop only runs on the Tostada console."), atMost: 5);
        Assert.Equal(1, game.Count("item_videogame_madducks_01", InventorySpace.WorkbenchGaming));
    }

    [Fact]
    public void The_bag_opens_on_what_a_mission_sends_the_player_to_somebody_with()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_food_bun");
        game.Give("item_unique_edgars_parcel");
        Assert.Equal("item_food_bun", Selected());
        game.OpenMission("onboarding_parcel").SetProgress(1);
        Assert.Equal("item_unique_edgars_parcel", Selected());

        string? Selected()
        {
            var selected = game.OpenScreen<UIInventory>(ItemStates.Bag).GetSelectedItem()?.Item?.id.ToString();
            game.StopEditing();
            return selected;
        }
    }

    [Fact]
    public void Of_two_equal_toys_the_one_picked_up_leaves_its_room_and_is_placed_again_from_the_bag()
    {
        const string Toy = "item_toy_robot";
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (left, taken) = (game.Furnish(Toy, 8, 12).config, game.Furnish(Toy, 14, 14));
        game.StopEditing();
        game.StandAt(taken.Object.GetInChildren<PickHomeItem>()!.Get<InteractiveSpot>()!);
        game.Press(Key.Space);
        game.Play(3);
        Assert.Same(left, TestGame.Home.Pieces.Single(piece => piece.id.val == Toy).config);
        Assert.Equal((1, 1), (game.Count(Toy), game.Count(Toy, InventorySpace.HomeSpace)));

        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(DataManager.get.inventory.GetItemInventory(new ItemID(Toy), InventorySpace.Bag)!);
        game.Click("Place");
        PutDown(game);
        Assert.Equal((0, 2), (game.Count(Toy), TestGame.Home.Pieces.Count(piece => piece.id.val == Toy)));
    }

    /// <summary>The first home with a corner in it. The sofa makes way, since the wide corners need its wall.</summary>
    public static TestGame StartWith(string corner)
    {
        var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.db.Inventory.DeleteData(row => row is { space: InventorySpace.HomeSpace, x: >= 13, y: < 10, parent_id: <= 0 });
        game.Travel(SceneType.Home_Basic);
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(corner)!, -1, purchaseFree: true);
        PutDown(game);
        return game;
    }

    static void PutDown(TestGame game)
    {
        game.WaitForScreen<UIHousingHUD>();
        game.Press(Key.Space);
        Assert.Null(TestGame.Home.SelectItem);
        game.StopEditing();
    }
}
