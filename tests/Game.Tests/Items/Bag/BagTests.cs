using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Items;

public class BagTests
{
    static InventoryManager Belongings => DataManager.get.inventory;

    static string Menu(TestGame game) =>
        string.Join(", ", game.Scenes.FindAll<UICommonContextualMenuButton>().Select(entry => entry.Object.GetInChildren<Label>()!.Text));

    [Fact]
    public void Food_is_eaten_from_where_it_lies()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.energy.ModifyEnergy(-60);
        DataManager.get.energy.SetNewExerciseNumber(3);
        game.Give("item_food_pancakes");
        var stored = game.Give("item_food_pancakes", InventorySpace.Storage);
        game.OpenScreen<UIStorage>("GameStateUIStorage");
        game.ClickSlot(stored);
        game.Click("Eat");
        Assert.Contains("eating", game.ListenFor(0.5f));
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle);
        Assert.Equal((1, 0), (game.Count("item_food_pancakes"), game.Count("item_food_pancakes", InventorySpace.Storage)));
        Assert.Equal((68, 2), (DataManager.get.energy.CurrentEnergy, DataManager.get.energy.GetCurrentExercises));
    }

    [Fact]
    public void After_a_meal_the_bag_opens_where_it_was_left()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        string[] foods = ["item_food_bun", "item_food_pancakes", "item_food_sandwich"];
        var rows = foods.Select(food => game.Give(food)).ToList();
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(rows[1]);
        game.Click("Eat");
        game.PlayUntil(() => GameStateManager.get.currentState is GameStateIdle);
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        Assert.Equal(rows[2], game.Scenes.Find<UIInventory>()!.FocusItem?.Row);
    }

    [Fact]
    public void The_menu_offers_what_the_item_allows()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        (string Item, string Menu)[] cases =
        [
            ("item_food_bun", "Eat, Take in hand, Sell"),
            ("item_food_coffee", "Drink, Take in hand, Sell"),
            ("item_beach_trash_can", "Take in hand, Throw away"),
            ("item_plant_palm", "Take in hand, Place, Sell"),
            ("item_trophy_gold", "Take in hand, Place"),
        ];
        DataManager.get.energy.ModifyEnergy(-10);
        var rows = cases.Select(entry => game.Give(entry.Item)).ToList();
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        foreach (var (row, expected) in rows.Zip(cases))
        {
            game.ClickSlot(row);
            Assert.Equal(expected.Menu, Menu(game));
            // One press closes the menu and nothing else.
            game.Press(Key.Escape);
            game.Play(0.2f);
            Assert.Empty(game.Scenes.FindAll<UICommonContextualMenuButton>());
            Assert.IsType<UIInventory>(UIManager.get.currentScreen);
        }
        // Whoever is full means it as a present.
        DataManager.get.energy.ModifyEnergy(10);
        game.ClickSlot(rows[0]);
        Assert.Equal("Take in hand, Eat, Sell", Menu(game));
    }

    [Fact]
    public void The_piece_that_is_placed_is_the_one_that_leaves_the_bag()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var plain = game.Give("item_plant_palm");
        DataManager.get.db.Inventory.AddItem(new ItemID("item_plant_palm"), variant: 1);
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(Belongings.GetInventory(InventorySpace.Bag)[1]);
        game.Click("Place");
        game.Play(0.5f);
        Assert.Equal([plain], Belongings.GetInventory(InventorySpace.Bag));
        Assert.Equal(1, TestGame.Home.SelectItem!.config.skin_variant);
    }

    [Fact]
    public void Who_does_not_place_a_thing_from_the_bag_after_all_has_it_in_the_bag_again()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var row = game.Give("item_videogame_glitchball_01");
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(row);
        game.Click("Place");
        game.Play(0.5f);
        Assert.Equal(0, game.Count("item_videogame_glitchball_01"));
        game.Press(Key.Escape);
        game.Play(0.5f);
        Assert.Equal((1, 0), (game.Count("item_videogame_glitchball_01"), game.Count("item_videogame_glitchball_01", InventorySpace.HomeSpace)));
    }

    [Fact]
    public void Clothes_stay_in_the_wardrobe_and_what_is_worn_is_not_sold()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var top = Belongings.GetInventoryByType(InventorySpace.CurrentDressing, InventoryItemType.Torso).Single(row => row.equiped);
        var dress = game.Give("item_dress_apron", InventorySpace.CurrentDressing);
        string wear = LocaleManager.getLiteral("_ui_inventory_equip");
        foreach (var (chosen, other) in new[] { (dress, top), (top, dress) })
        {
            game.OpenScreen<UIInventory>(ItemStates.InventoryFashion);
            game.ClickSlot(other);
            Assert.Equal(wear, Menu(game));
            game.Press(Key.Escape);
            game.ClickSlot(chosen);
            Assert.Equal($"{wear}, Sell", Menu(game));
            game.Click(wear);
            game.Play(0.5f);
            Assert.Equal((true, false), (chosen.equiped, other.equiped));
        }
    }

    [Fact]
    public void A_sale_pays_what_was_shown_and_throwing_away_asks_first()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (tram, can) = (game.Give("item_gift_toy_tram"), game.Give("item_beach_trash_can"));
        DataManager.get.money.SetMoney(0);
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(tram);
        string shown = game.Scenes.FindAll<UICommonContextualMenuButton>()[^1].Object.GetAllInChildren<Label>()[^1].Text;
        game.Click("Sell");
        game.Play(0.3f);
        Assert.Equal((0, shown), (game.Count("item_gift_toy_tram"), LocaleManager.formatMoney(DataManager.get.money.GetMoney())));
        Assert.InRange(DataManager.get.money.GetMoney(), 1, 59);

        foreach (var (answer, left) in new[] { ("No", 1), ("Yes", 0) })
        {
            game.ClickSlot(can);
            game.Click("Throw away");
            game.Play(0.5f);
            game.Click(answer);
            game.Play(0.5f);
            Assert.Equal(left, game.Count("item_beach_trash_can"));
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Keys_and_pad_move_one_unit_for_each_press_and_the_focus_stays(bool pad)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_food_bun");
        game.Give("item_ingredient_egg", amount: 5);
        var screen = game.OpenScreen<UIInventory>(ItemStates.InventoryCooking);
        // The first step only shows the focus.
        for (int steps = 0; steps < 2 && screen.FocusItem?.Row?.id_item != "item_ingredient_egg"; steps++)
            Press(Key.Right, GamepadButton.Right);
        Press(Key.Enter, GamepadButton.South);
        Press(Key.Enter, GamepadButton.South);
        Assert.Equal(
            (3, 2, 1),
            (game.Count("item_ingredient_egg"), game.Count("item_ingredient_egg", InventorySpace.WorkbenchCooking), game.Count("item_food_bun"))
        );

        void Press(Key key, GamepadButton button)
        {
            if (pad)
                game.Press(button);
            else
                game.Press(key);
            game.Play(0.3f);
        }
    }

    [Fact]
    public void A_full_shelf_says_so_and_what_does_not_belong_there_is_not_moved()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_console_alari_01", InventorySpace.WorkbenchConsole);
        var (console, bun) = (game.Give("item_console_sagadream_01"), game.Give("item_food_bun"));
        var refusals = game.HearRefusals();
        game.OpenScreen<UIInventory>("GameStateUIInventoryGaming");
        game.ClickSlot(console);
        game.ClickSlot(bun);
        Assert.Equal(["_error_workbench_inventory_full"], refusals);
        Assert.Equal([console, bun], Belongings.GetInventory(InventorySpace.Bag));
    }

    [Fact]
    public void Rows_that_share_a_slot_or_have_none_are_shown_all_the_same()
    {
        Inventory[] rows = [new() { position = 1 }, new() { position = 1 }, new() { position = 2 }, new() { position = 9 }];
        Assert.Equal([rows[1], rows[0], rows[2], rows[3], null], UIStorageSpace.LayOut(rows, 5, ignorePositions: false));
    }

    [Theory]
    [InlineData(70, 51, 60)]
    [InlineData(60, 12, 40)]
    [InlineData(40, 40, 50)]
    [InlineData(600, 600, 600)]
    public void The_storage_fits_itself_to_what_it_holds_and_opens_with_the_slots_in_sight(int size, int rows, int fitted)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_food_bun", InventorySpace.Storage, rows);
        DataManager.get.saveGame.storage_space = size;
        GameStateManager.get.ChangeGameState("GameStateUIStorage");
        game.Frames(1);
        Assert.InRange(game.Scenes.FindAll<UIInventoryItem>().Count, 40, 100);
        game.Play(0.6f);
        Assert.Equal(fitted, Belongings.GetCurrentstorageSize());
        Assert.Equal(rows, game.Scenes.FindAll<UIInventoryItem>().Count(slot => !slot.IsEmpty));
    }

    [Fact]
    public void A_choice_keeps_each_trend_once_and_ends_with_the_visit()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var choice = UIInventorySelectionData.Shared;
        choice.ResetSelectedAndEvents();
        choice.AddEventTrend(TrendName.Retro);
        choice.AddSelectedItem(game.Give("item_videogame_madducks_01"));
        Assert.Equal([TrendName.MadDucks, TrendName.Platformer, TrendName.Alari, TrendName.Retro], choice.GetSelectedTrends());
        choice.ResetSelected();
        Assert.Equal([TrendName.Retro], choice.GetSelectedTrends());
        game.Travel(SceneType.Home_Basic);
        Assert.Empty(choice.GetSelectedTrends());
    }

    [Theory]
    [InlineData("en")]
    [InlineData("es")]
    public void Every_part_on_sale_gives_the_points_that_its_shop_names(string language)
    {
        using var game = TestGame.Start("Scenes/Home_Basic", language: language);
        DataManager.get.vidoraChannel.AddFollowers(1_000_000);
        DataManager.get.money.SetMoney(100_000);
        foreach (var row in Belongings.GetInventory(InventorySpace.WorkbenchComputer).ToList())
            Belongings.UseUp(row);
        int bare = Points();
        game.OpenShop("OnlineParts");
        foreach (var entry in game.Scenes.FindAll<UIStoreButton>())
        {
            entry.Selected();
            game.Frames(1);
            Assert.Equal(EPurchaseStatus.Success, Belongings.BuyItemFor(entry.Item, InventorySpace.Bag, 1, entry.discountedPrice));
            Assert.True(Belongings.MoveOrRefuse(Belongings.GetItem(entry.Item.id)!, InventorySpace.WorkbenchComputer));
            int gained = Points() - bare;
            Assert.True(gained > 0 && game.Shows(LocaleManager.formatNumber(gained)), $"{entry.Item.id}: {gained}");
            Belongings.UseUp(Belongings.GetItem(entry.Item.id));
        }

        static int Points()
        {
            Belongings.UpdateRenderPoints();
            return Belongings.RenderPoints;
        }
    }

    [Fact]
    public void A_new_part_waits_until_the_old_one_is_out_and_a_broken_one_is_thrown_away()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var refusals = game.HearRefusals();
        var (old, spare) = (Belongings.GetItem(new("item_gpu_starter"))!, game.Give("item_gpu_gamer"));
        int before = Belongings.RenderPoints;
        var smoke = game.Scenes.Find<WorkbenchPartParams>()!.Object.Find("Smoke")!;
        Belongings.SetItemState(old.LoadItem(), ItemState.Broken, old.space);
        Assert.True(smoke.ActiveSelf);
        game.OpenScreen<UIInventoryPC>(ItemStates.InventoryPC);
        game.ClickSlot(spare);
        Assert.Equal(("_error_computer_full", InventorySpace.Bag), (refusals.Single(), spare.space));

        game.ClickSlot(old);
        game.ClickSlot(spare);
        Assert.False(Belongings.HasItemInAnySpace(new("item_gpu_starter")));
        Assert.Equal((before - 15 + 28, false), (Belongings.RenderPoints, smoke.ActiveSelf));
        Assert.True(Belongings.GetItem(new("item_gpu_gamer"))!.obsolescence_date > 0);
    }
}
