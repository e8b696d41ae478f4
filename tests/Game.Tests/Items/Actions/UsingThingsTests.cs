using Clipcaster.Engine.Input;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Items;

public class UsingThingsTests
{
    static DAO Db => DataManager.get.db;

    [Fact]
    public void A_manual_is_used_up_by_learning_and_a_guide_stays_when_it_is_read()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (manual, guide) = (game.Give("item_book_review"), game.Give("item_book_guide"));
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(guide);
        game.Click("Read");
        game.WaitForScreen<UIMessage>();
        game.Click("Accept");
        game.WaitForScreen<UIInventory>();
        game.ClickSlot(manual);
        game.Click("Learn");
        game.Play(0.5f);
        Assert.Equal((true, true), (Db.ReactionUnlocked.IsUnlocked("HalfAStar"), Db.ReadItems.IsRead(new("item_book_guide"))));
        Assert.Equal((0, 1), (game.Count("item_book_review"), game.Count("item_book_guide")));

        var refusals = game.HearRefusals();
        game.Give("item_book_review");
        Inventory.LoadItemPrefab("item_book_review")!.Get<ItemActionScreenplay>()!.Learn();
        Assert.Equal(("_error_lesson_known", 1), (refusals.Single(), game.Count("item_book_review")));
    }

    [Fact]
    public void A_garment_is_put_on_in_its_own_colouring()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var cap = new Inventory
        {
            id_item = "item_hat_cap",
            type = InventoryItemType.Hat,
            space = InventorySpace.Bag,
            amount = 1,
            skin_variant = 1,
        };
        Db.Inventory.Save(cap);
        game.OpenScreen<UIInventory>(ItemStates.Bag);
        game.ClickSlot(cap);
        game.Click(LocaleManager.getLiteral("_ui_inventory_equip"));
        game.Play(0.5f);
        var worn = Assert.Single(Db.Inventory.GetRows("item_hat_cap"));
        Assert.Equal((InventorySpace.CurrentDressing, true, 1), (worn.space, worn.equiped, worn.skin_variant));
    }

    [Fact]
    public void A_recipe_is_cooked_and_filmed_at_the_kitchen_corner()
    {
        using var game = ThingsAtHomeTests.StartWith("Workbench_Cooking");
        Db.ScreenplayDiscovery.Discover("Recipe");
        MixLemonade(game);
        game.Click("Record recipe");
        game.ChooseScreenplay("Recipe");
        game.PlayTake();
        Assert.Contains(TrendName.Lemonade, SavedTrends(game));
        Assert.Single(DataManager.get.inventory.GetInventoryByType(InventorySpace.Bag, InventoryItemType.Food));
    }

    [Theory]
    [InlineData(true, 100, "_error_no_dron_to_record")]
    [InlineData(false, 10, "_error_message_not_enough_energy")]
    public void No_ingredients_are_spent_on_a_video_that_cannot_be_made(bool isBroken, float energy, string why)
    {
        using var game = ThingsAtHomeTests.StartWith("Workbench_Cooking");
        var refusals = game.HearRefusals();
        MixLemonade(game);
        DataManager.get.energy.ModifyEnergy(energy - 100);
        if (isBroken)
            DataManager.get.drone.DroneState = ItemState.Broken;

        game.Click("Record recipe");
        game.Play(0.5f);

        Assert.Equal([why], refusals);
        Assert.IsType<UICooking>(UIManager.get.currentScreen);
        Assert.Equal(2, game.Count("item_ingredient_lemon", InventorySpace.CurrentRecipe));
    }

    [Fact]
    public void A_new_game_is_unboxed_at_the_unboxing_table()
    {
        using var game = ThingsAtHomeTests.StartWith("Workbench_Unboxing");
        Db.ScreenplayDiscovery.Discover("Unboxing");
        var box = game.Give("item_videogame_soupsiege_01");
        box.is_new = true;
        game.Use("Unbox on camera");
        game.WaitForScreen<UIInventory>();
        game.ClickSlot(box);
        game.ChooseScreenplay("Unboxing");
        game.PlayTake();
        Assert.Contains(TrendName.SoupSiege, SavedTrends(game));
    }

    [Fact]
    public void A_stream_from_the_kitchen_is_about_the_dish()
    {
        using var game = ThingsAtHomeTests.StartWith("Workbench_Cooking");
        Db.ScreenplayDiscovery.Discover("LiveCooking");
        MixLemonade(game);
        game.Click("Stream recipe");
        game.AnswerLines(game.ChooseStream("LiveCooking"));
        game.WaitForStreamResult();
        Assert.Contains(TrendName.Lemonade, DataManager.get.streaming.streamingInfo!.trends);
    }

    [Fact]
    public void A_lookbook_is_filmed_at_the_dressing_corner()
    {
        using var game = ThingsAtHomeTests.StartWith("Workbench_Fashion");
        Db.ScreenplayDiscovery.Discover("Lookbook");
        game.Use(LocaleManager.getLiteral("_ui_shortcuts_dressing_corner"));
        game.Play(0.6f);
        game.Click("Record");
        game.ChooseScreenplay("Lookbook");
        game.PlayTake();
        Assert.Contains(TrendName.Lookbook, SavedTrends(game));
    }

    [Fact]
    public void What_a_mission_sends_for_waits_for_room_and_is_there_only_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var lost = (Template)
            game.Assets.ReadText(
                """
                <Object name="Lost">
                  <InteractiveSpot />
                  <InteractiveContextual label="_ui_shortcuts_pick" onExecute="this.PickItem" />
                  <GrabMissionItem interact="this" item="item_unique_package_lost" itemGO="Parcel" />
                  <Object name="Parcel" />
                </Object>
                """
            )!;
        var spot = lost.Instantiate<InteractiveSpot>(null)!;
        game.FillBag();
        foreach (int carried in (int[])[0, 1, 1])
        {
            game.StandAt(spot);
            game.Press(Key.Space);
            Assert.Equal(carried, game.Count("item_unique_package_lost"));
            DataManager.get.inventory.RemoveItem(new ItemID("item_gift_comic"), InventorySpace.Bag, 1);
        }
        var again = lost.Instantiate<InteractiveSpot>(null)!;
        game.Play(0.2f);
        Assert.False(again.OffersAnything);
    }

    [Fact]
    public void Furniture_of_the_catalogue_leaves_the_bag_at_a_load_and_keepsakes_stay()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_plant_palm");
        game.Give("item_trophy_gold");
        game.Reload();
        Assert.Equal((0, 1, 1), (game.Count("item_plant_palm"), game.Count("item_plant_palm", InventorySpace.FurnitureUnused), game.Count("item_trophy_gold")));
    }

    static void MixLemonade(TestGame game)
    {
        game.Give("item_cookbook_quick");
        game.Give("item_ingredient_lemon", InventorySpace.WorkbenchCooking, 2);
        game.Give("item_ingredient_sugar", InventorySpace.WorkbenchCooking);
        game.Use("Start cooking");
        game.WaitForScreen<UIInventory>();
        game.Press(Key.X);
        game.WaitForScreen<UICooking>();
        foreach (string ingredient in (string[])["Lemon", "Lemon", "Sugar"])
            game.Click(ingredient);
    }

    static IEnumerable<TrendName> SavedTrends(TestGame game)
    {
        int video = game.SaveTake().id;
        return Db.VideoTrend.All(link => link.id_video == video).Select(link => link.trend);
    }
}
