using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.House;

public class CatalogueTests
{
    static DAO Db => DataManager.get.db;
    static float Money => DataManager.get.money.GetMoney();

    [Fact]
    public void A_piece_costs_what_is_shown_comes_in_the_chosen_colour_and_is_never_paid_twice()
    {
        using var game = Start("Scenes/Home_Basic");
        Db.ItemDiscounts.CreateSpecificItemDiscount(new ItemID("item_armchair_classic"), 30, 9);
        float before = Money;
        game.OpenScreen<UIHousingDecoration>(HouseStates.Furniture);
        game.Press(Key.Down);
        game.Press(Key.Down);
        game.Press(Key.Right);
        game.Press(Key.Right);
        Assert.NotNull(game.Get<InterfaceStage>().Find("67"));
        Buy(game);
        game.WaitForScreen<UIHousingHUD>();
        Assert.Equal((67, "item_armchair_classic", 1), (before - Money, Home.SelectItem!.Data.id, Home.SelectItem.config.skin_variant));

        game.Press(Key.Escape);
        game.OpenScreen<UIHousingDecoration>(HouseStates.Furniture);
        game.Click("1 put away");
        game.Press(Key.Space);
        game.WaitForScreen<UIHousingHUD>();
        Assert.Equal((67, 1, 0), (before - Money, Home.SelectItem!.config.skin_variant, game.Count("item_armchair_classic", InventorySpace.FurnitureUnused)));
    }

    [Fact]
    public void A_part_that_is_only_tried_on_leaves_no_trace_and_a_locked_one_cannot_be_bought()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.money.AddMoney(5000);
        var (money, worth, points) = (Money, Db.GoalsMilestonesUnlocked.SetupWorth, DataManager.get.saveGame.current_home_points);
        OpenParts(game, "Workbench_PC");
        game.Click("Studio desk");
        Assert.False(Home.WorkbenchItems[InventoryItemType.Desk].Object.ActiveSelf);
        game.Press(Key.E);
        Assert.True(Home.WorkbenchItems[InventoryItemType.Desk].Object.ActiveSelf);
        game.Press(Key.E);
        game.Play(0.3f);
        game.Click("Screens with ring light");
        game.Press(Key.Space);
        Assert.False(UIManager.get.popups.IsAsking);
        game.StopEditing();

        Assert.Equal((money, worth, points), (Money, Db.GoalsMilestonesUnlocked.SetupWorth, DataManager.get.saveGame.current_home_points));
        Assert.Equal(7, Piece("Workbench_PC").Object.GetAllInChildren<Item>().Count());
    }

    [Fact]
    public void Bought_parts_count_and_are_there_at_the_next_visit_even_the_first_of_a_kind()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.money.AddMoney(5000);
        int points = DataManager.get.saveGame.current_home_points;
        OpenParts(game, "Workbench_PC");
        game.Press(Key.Down);
        Buy(game);
        for (int tab = 0; tab < 6; tab++)
            game.Press(Key.E);
        Buy(game);
        game.StopEditing();
        game.Travel(SceneType.Home_Basic);

        Assert.Equal(
            ("item_desk_studio", "item_micro_arm"),
            (Home.WorkbenchItems[InventoryItemType.Desk].Data.id, Home.WorkbenchItems[InventoryItemType.Micro].Data.id)
        );
        Assert.Equal(points + 22 - 4 + 10, DataManager.get.saveGame.current_home_points);
    }

    [Theory]
    [InlineData(1, "_ui_housing_lamps")]
    [InlineData(2, "_ui_housing_pictures")]
    [InlineData(3, "_ui_housing_seats")]
    public void The_catalogue_opens_on_what_the_story_wants_for_the_home(int step, string section)
    {
        using var game = Start("Scenes/Home_Basic");
        game.OpenMission("onboarding_home").SetProgress(step);
        game.StartEditing();
        game.Press(Key.E);
        game.Play(0.5f);
        game.Click("Furniture catalogue");
        game.WaitForScreen<UIHousingDecoration>();
        game.Play(0.5f);
        Assert.True(game.Shows(LocaleManager.getLiteral(section)));
    }

    [Theory]
    [InlineData("Workbench_Gaming")]
    [InlineData("Workbench_Cooking")]
    [InlineData("Workbench_Fashion")]
    public void A_corner_with_one_part_of_each_kind_can_still_be_used(string corner)
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseC;
        game.Travel(SceneType.Home_Basic);
        DataManager.get.money.AddMoney(50_000);
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(corner)!, -1, purchaseFree: true);
        Assert.True(game.PutDownAnywhere());
        var bench = Piece(corner);
        foreach (
            var part in Db
                .ItemData.All(part => part.sub_type == HomeRows.GetPartType(bench.furnitureType) && part.home_points > 0)
                .DistinctBy(part => part.type)
        )
            if (!Db.Inventory.GetRows(part.id).Any())
                DataManager.get.inventory.PurchaseWorkbenchFurniture(Inventory.LoadItemPrefab(part.id)!, bench.config.id);
        game.Travel(SceneType.Home_Basic);
        var spots = Piece(corner).Object.GetAllInChildren<InteractiveSpot>();
        Assert.NotEmpty(spots);
        Assert.All(spots, spot => Assert.True(game.StandAt(spot), spot.Object.Path));
    }

    [Fact]
    public void A_workbench_that_was_put_away_comes_back_with_its_parts_by_pad()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.money.AddMoney(5000);
        game.Furnish("Workbench_Gaming", 13, 0);
        Press(GamepadButton.West, GamepadButton.RightShoulder, GamepadButton.Down, GamepadButton.Right, GamepadButton.South, GamepadButton.South);
        Press(GamepadButton.East, GamepadButton.South, GamepadButton.West);
        Assert.Null(Home.GetCurrentWorkbenchPart(InventoryItemType.Cabinet));
        int rows = Db.Inventory.Count;

        Press(GamepadButton.RightShoulder, GamepadButton.Down, GamepadButton.South, GamepadButton.South, GamepadButton.South);
        Assert.Equal((rows, "item_cabinet_glow"), (Db.Inventory.Count, Home.GetCurrentWorkbenchPart(InventoryItemType.Cabinet)!.Data.id));
        Assert.Equal(0, Db.Inventory.GetRows("item_cabinet_glow").Single().skin_variant);
        Assert.Contains(Home.Pieces, piece => piece.Data.id == "Workbench_Gaming");

        void Press(params GamepadButton[] buttons) => game.PressAll(0.5f, buttons);
    }

    [Fact]
    public void New_wallpaper_uses_up_the_old()
    {
        using var game = Start("Scenes/Home_Basic");
        int points = DataManager.get.saveGame.current_home_points;
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("item_wall_pastel")!, 1);
        game.WaitForScreen<UIHousingHUD>();
        Assert.Equal((0, points - 2 + 10), (game.Count("item_wall_panelled", InventorySpace.HomeSpace), DataManager.get.saveGame.current_home_points));

        var wall = game.Scenes.FindObject("BackWall")!;
        Assert.Equal("Stripes", Pattern());
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("item_wall_panelled")!, 0);
        game.Frames(1);
        Assert.Equal("Wall", Pattern());

        string Pattern() => wall.Children.Single(child => child.Name == "Pattern").Get<ModelRenderer>()!.Model!.Parts.Single().Name;
    }

    [Fact]
    public void Whatever_is_hung_up_or_put_down_stays_below_the_scallops_under_the_ceiling()
    {
        using var game = WithoutScene();
        float scallops = 3.05f + game.Assets.Load<Model>("HomeFrieze")!.Mesh().Bounds.Min.Y;
        Assert.All(
            Db.ItemData.All(row => row.type == InventoryItemType.Furniture),
            row => Assert.InRange(Inventory.LoadItemPrefab(row.id)!.Instantiate().Object.MeasureModels().Max.Y, 0, scallops - 0.1f)
        );
    }

    [Fact]
    public void Room_in_the_computer_is_bought_step_by_step()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.money.AddMoney(5000);
        OpenParts(game, "Workbench_PC");
        game.Press(Key.Y);
        game.WaitForScreen<UIHousingHUD_StorageUpgrade>();
        game.Click("Motherboard III");
        game.Press(Key.Space);
        Assert.False(UIManager.get.popups.IsAsking);

        foreach (string step in new[] { "Motherboard II", "Motherboard III" })
        {
            game.Click(step);
            Agree(game);
        }
        Assert.Equal(7, Db.Inventory.GetCurrentStorageSize(InventorySpace.WorkbenchComputer));
        game.Press(Key.Escape);
        game.WaitForScreen<UIHousingHUD>();
        Assert.Equal(Piece("Workbench_PC"), Home.FocusItem);
    }

    [Fact]
    public void The_shelf_of_games_leads_to_more_room_for_them_and_back()
    {
        using var game = Start("Scenes/Home_Basic");
        game.Furnish("Workbench_Gaming", 13, 0);
        game.StopEditing();
        int slots = Db.Inventory.GetCurrentStorageSize(InventorySpace.WorkbenchGaming);
        game.OpenScreen<UIInventory>(new StateName("GameStateUIInventoryGaming"));
        game.Click("Room for games");
        game.WaitForScreen<UIHousingHUD_StorageUpgrade>();
        Buy(game);
        game.Press(Key.Escape);
        game.WaitForScreen<UIInventory>();
        Assert.True(Db.Inventory.GetCurrentStorageSize(InventorySpace.WorkbenchGaming) > slots);
        game.Press(Key.Escape);
        Assert.True(GameStateManager.get.IsInIdleState);
    }

    [Fact]
    public void Putting_the_chest_away_tells_what_becomes_of_its_contents()
    {
        using var game = Start("Scenes/Home_Basic");
        game.Furnish("Workbench_Chest", 13, 0);
        var refusals = game.HearRefusals();
        Home.Select();
        Home.StoreSelected();
        Assert.Equal([LocaleManager.getLiteral("_error_home_storage_missing")], refusals);
    }

    [Fact]
    public void Of_each_corner_that_is_put_away_the_player_is_told_where_it_waits()
    {
        using var game = Start("Scenes/Home_Basic");
        foreach (string corner in new[] { "Workbench_Gaming", "Workbench_Unboxing" })
        {
            DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(corner)!, -1, purchaseFree: true);
            game.WaitForScreen<UIHousingHUD>();
            game.Click("Put away");
            game.Play(0.2f);
        }
        foreach (string corner in new[] { "Gaming corner", "Unboxing table" })
            game.PlayUntil(() => game.Shows($"Now under “Corners”: {corner}."), what: corner);
    }

    [Fact]
    public void The_chest_finds_a_place_among_all_workbenches_and_room_for_parts_counts_in_the_homes_worth()
    {
        using var game = Start("Scenes/Home_Basic");
        while (DataManager.get.house.HasPlaceForWorkbench())
            game.Give("Workbench_Unboxing", InventorySpace.HomeSpace);
        game.Give("Workbench_Chest", InventorySpace.HomeSpace);
        Assert.False(DataManager.get.house.HasPlaceForWorkbench());
        Db.Inventory.DeleteData(row => row.id_item == "Workbench_Unboxing");
        Assert.True(DataManager.get.house.HasPlaceForWorkbench());

        float worth = Db.GoalsMilestonesUnlocked.SetupWorth;
        game.Give("item_room_parts_2", InventorySpace.HomeSpace);
        game.StartEditing();
        Home.FinishEdit();
        Assert.Equal(worth + 600, Db.GoalsMilestonesUnlocked.SetupWorth);
    }

    [Fact]
    public void The_hint_for_the_lights_names_what_a_press_would_do()
    {
        using var game = Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(14f / 24);
        game.Play(0.3f);
        game.StartEditing();
        foreach (var (hint, fade) in new[] { ("Lights off", 1f), ("Lights on", 0), ("Lights off", 1) })
        {
            game.KeepPicture(hint);
            game.Click(hint);
            game.Play(1);
            Assert.Equal(fade, game.Scenes.Find<HomeIllumination>()!.LightFade);
        }
    }

    [Fact]
    public void An_arrow_in_the_frame_after_a_change_of_tab_counts()
    {
        using var game = Start("Scenes/Home_Basic");
        OpenParts(game, "Workbench_PC");
        foreach (var key in new[] { Key.E, Key.Down })
        {
            game.Input.KeyDown(key);
            game.Input.KeyUp(key);
            game.Frames(1);
        }
        game.Play(0.3f);
        Assert.Equal("item_chair_racing", game.Scenes.FindAll<UIHousingList>().Single().Chosen!.Item.Data.id);
    }

    [Fact]
    public void A_part_under_the_pointer_is_shown_until_the_pointer_leaves()
    {
        using var game = Start("Scenes/Home_Basic");
        OpenParts(game, "Workbench_PC");
        game.Point("Studio desk");
        Assert.False(Home.WorkbenchItems[InventoryItemType.Desk].Object.ActiveSelf);
        game.Point("Desks");
        Assert.True(Home.WorkbenchItems[InventoryItemType.Desk].Object.ActiveSelf);
    }

    [Fact]
    public void A_piece_that_the_purse_cannot_pay_is_refused_and_the_catalogue_goes_on()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.money.SpendMoney(Money - 30);
        var refusals = game.HearRefusals();
        game.OpenScreen<UIHousingDecoration>(HouseStates.Furniture);
        game.Press(Key.Down);
        game.Press(Key.Space);
        Assert.Equal(["_error_not_enough_money"], refusals);
        game.Press(Key.Up);
        game.Press(Key.Right);
        Buy(game);
        Assert.Equal(("item_stool_wood", 0, 5), (Home.SelectItem!.Data.id, Home.SelectItem.config.skin_variant, Money));
    }

    static void OpenParts(TestGame game, string workbench)
    {
        game.StartEditing();
        Home.Hand.FocusOn(Piece(workbench));
        game.Press(Key.X);
        game.Play(0.5f);
    }

    static void Buy(TestGame game)
    {
        game.Press(Key.Space);
        Agree(game);
    }

    static void Agree(TestGame game)
    {
        game.Play(0.4f);
        game.Click("Yes");
        game.Play(0.5f);
    }
}
