using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Rendering;
using Clipcaster.Game.Career;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Videos;
using Clipcaster.Game.World;
using Material.Icons;
using static Clipcaster.Game.Tests.TestGame;

namespace Clipcaster.Game.Tests.House;

public class EditingTests
{
    static DAO Db => DataManager.get.db;

    /// <summary>Whether the sign over the piece in hand tells, without its colour, that it can't be put down there.</summary>
    static bool IsCrossedOut(TestGame game) => game.Scenes.Find<UIHousingPin>()!.Object.GetInChildren<Icon>()!.Glyph == MaterialIconKind.CloseThick;

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_table_takes_its_things_along_and_people_walk_around_its_new_place(bool byPad)
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        var (table, mug) = (Piece("item_table_coffee"), Piece("item_deco_mug"));
        var before = table.AnchorCosmetic!.Position;
        Home.Hand.MoveTo(21, 6, Room.A);

        Press(Key.Space, GamepadButton.South);
        for (int i = 0; i < 6; i++)
            Press(Key.Left, GamepadButton.Left);
        Press(Key.Down, GamepadButton.Down);
        Press(Key.E, GamepadButton.RightShoulder);
        Press(Key.Space, GamepadButton.South);
        Press(Key.Escape, GamepadButton.East);
        game.Play(0.5f);

        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
        Assert.Equal((15, 7, 1), (table.config.x, table.config.y, table.Rotation));
        Assert.Equal((17, 9, table), (mug.config.x, mug.config.y, mug.parentFurniture));
        Assert.True(NavigationWorld.SamplePosition(before, 0.05f, out _));
        Assert.False(NavigationWorld.SamplePosition(table.AnchorCosmetic.Position, 0.05f, out _));
        Assert.True(game.Steer(Key.Left, 0.5f) > 0.3f);

        void Press(Key key, GamepadButton button)
        {
            if (byPad)
                game.Press(button);
            else
                game.Press(key);
            game.Frames(1);
        }
    }

    [Theory]
    [InlineData(HouseLevel.HouseA, 12, 12)]
    [InlineData(HouseLevel.HouseC, 44, 45)]
    public void The_player_goes_on_from_where_they_stood_or_from_the_door_if_furniture_is_there(HouseLevel home, int x, int y)
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = home;
        game.Travel(SceneType.Home_Basic);
        var player = PlayerManager.get.Player!;
        var door = player.Position;
        var here = Home.Plan.Origin + HouseEditorGrid.GetCellPosition(x + 1, y + 1);
        PlayerManager.get.ThirdPersonCharacter!.Warp(here, Quaternion.Identity);
        game.Play(0.3f);
        game.StartEditing();
        game.StopEditing();
        Assert.InRange(Vector3.Distance(here, player.Position), 0, 0.01f);

        game.Furnish("item_trophy_gold", x, y);
        game.StopEditing();
        Assert.InRange(Vector3.Distance(door, player.Position), 0, 0.01f);
    }

    [Fact]
    public void The_box_of_a_mission_hides_no_piece_that_is_pointed_at()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.OpenMission("side_room").SetProgress(1);
        game.StartEditing();
        var box = game.Scenes.FindObject("Task")!;
        foreach (var (piece, isShown) in new[] { ("item_seat_window", false), ("item_sofa_classic", true) })
        {
            TestGame.Home.Hand.FocusOn(TestGame.Piece(piece));
            Assert.Equal(isShown, box.ActiveSelf);
        }
    }

    [Fact]
    public void The_pointer_lifts_a_picture_and_hangs_it_on_the_wall_it_points_at()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        game.Play(1.5f);
        var poster = Piece("item_poster_shapes");
        game.PointIntoWorld(poster.Object.MeasureModels().Centre);
        game.ClickMouse();
        Assert.Equal((poster, null), (Home.FocusItem, Home.SelectItem));
        var advice = game.Scenes.Find<UIHousingHudAdviceBox>()!.Object.Find("Advice")!;
        Assert.True(advice.ActiveInHierarchy);
        game.ClickMouse();
        Assert.False(advice.ActiveInHierarchy);

        var refusals = game.HearRefusals();
        game.PointIntoWorld(Vector3.Zero);
        game.ClickMouse();
        Assert.Equal(["_ui_home_needs_wall"], refusals);

        game.PointIntoWorld(new Vector3(3.75f, 1.8f, 0));
        game.ClickMouse();
        Assert.Equal((29, 10, 3, null), (poster.config.x, poster.config.y, poster.Rotation, Home.SelectItem));
    }

    [Fact]
    public void Leaving_in_mid_carry_puts_a_piece_back_on_its_own_table()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        var cat = Piece("item_deco_cat");
        Home.Hand.FocusOn(cat);
        Home.Select();
        Home.Hand.MoveTo(12, 12, Room.A);
        Home.RotateSelected(right: true);
        game.StopEditing();

        Assert.Equal((0, 9, 1, Piece("item_seat_window")), (cat.config.x, cat.config.y, cat.Rotation, cat.parentFurniture));
        Assert.Equal(cat, Home.GetMapAtLayer(HouseLayer.Top).GetMapCell(1, 9));
    }

    [Fact]
    public void What_the_storage_cannot_take_stays_in_hand()
    {
        using var game = Start("Scenes/Home_Basic");
        var trophy = game.Furnish("item_trophy_gold", 12, 12);
        DataManager.get.inventory.maxStorageSize = 1;
        game.Give("item_gift_comic", InventorySpace.Storage);
        var refusals = game.HearRefusals();

        game.Press(Key.Space);
        game.Press(Key.X);

        Assert.Equal(["_error_inventory_full"], refusals);
        Assert.Equal(trophy, Home.SelectItem);

        // One that never stood anywhere is not lost either.
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("item_trophy_ruby")!, -1, purchaseFree: true);
        game.StopEditing();
        Assert.Equal(1, game.Count("item_trophy_ruby", InventorySpace.HomeSpace));
    }

    [Fact]
    public void A_new_gaming_corner_finds_the_free_wall_of_the_first_home()
    {
        using var game = Start("Scenes/Home_Basic");
        game.Give("Workbench_Gaming", InventorySpace.WorkbenchUnused);
        var placed = new List<string>();
        new SceneObject("Ear")
            .Add<GameEventListener>()
            .SetEvent(game.Assets.Load<ItemEvent>("ItemPlacedHome"), data => placed.Add(((ItemEventData)data).item!.id));
        game.StartEditing();
        Home.Hand.MoveTo(10, 12, Room.A);
        game.Press(Key.Space);
        game.Play(0.3f);
        game.Click("Corners");
        game.WaitForScreen<UIHousingDecoration>();
        game.Press(Key.Space);
        game.WaitForScreen<UIHousingHUD>();
        game.Press(Key.Space);

        Assert.Equal(["Workbench_Gaming"], placed);
        Assert.Equal((13, 0), (Piece("Workbench_Gaming").config.x, Piece("Workbench_Gaming").config.y));
        Assert.Equal(0, game.Count("Workbench_Gaming", InventorySpace.WorkbenchUnused));
    }

    [Fact]
    public void A_plant_makes_way_for_the_gaming_corner()
    {
        using var game = Start("Scenes/Home_Basic");
        var plant = game.Furnish("item_plant_leafy", 15, 1);
        Assert.True(Home.Plan.Middle.HasFurniture(plant));
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("Workbench_Gaming")!, -1, purchaseFree: true);
        game.WaitForScreen<UIHousingHUD>();
        Assert.False(IsCrossedOut(game));
        Assert.True(Home.Select());
        Assert.Equal((13, 0), (Piece("Workbench_Gaming").config.x, Piece("Workbench_Gaming").config.y));
        Assert.Equal(1, game.Count("item_plant_leafy", InventorySpace.FurnitureUnused));
        Assert.False(Home.Plan.Middle.HasFurniture(plant));
    }

    [Fact]
    public void A_corner_finds_its_place_though_a_palm_narrows_the_way_there()
    {
        using var game = Start("Scenes/Home_Basic");
        game.Furnish("Workbench_Gaming", 13, 0);
        game.Store("item_seat_window", "item_plant_sword", "item_lamp_studio", "item_plant_palm");
        game.Furnish("item_plant_palm", 18, 11);
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("Workbench_Fashion")!, -1, purchaseFree: true);
        Assert.True(Home.Select());
        Assert.Equal((0, 0), (Piece("Workbench_Fashion").config.x, game.Count("item_deco_cat", InventorySpace.FurnitureUnused)));
    }

    [Fact]
    public void Beside_a_gaming_corner_the_kitchen_fits_where_the_drone_says_once_seat_and_cat_have_gone()
    {
        using var game = Start("Scenes/Home_Basic");
        game.Furnish("Workbench_Gaming", 13, 0);
        game.StopEditing();
        game.Give("Workbench_Cooking", InventorySpace.WorkbenchUnused);
        game.StartEditing();
        game.Store("item_seat_window", "item_deco_cat");
        game.Press(Key.E);
        game.Play(0.5f);
        game.Click("Corners");
        game.WaitForScreen<UIHousingDecoration>();
        game.Click("Kitchen corner");
        game.Play(0.5f);
        game.Click("Place at home");
        game.WaitForScreen<UIHousingHUD>();
        game.Press(Key.Space);
        Assert.Equal(1, game.Count("Workbench_Cooking", InventorySpace.HomeSpace));
    }

    [Fact]
    public void A_small_lamp_is_offered_on_a_table_and_a_tall_one_on_the_floor()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        foreach (var (id, isOnTable) in new[] { ("item_lamp_table", true), ("item_lamp_floor", false) })
        {
            Home.Hand.MoveTo(18, 9, Room.A);
            DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(id)!, -1, purchaseFree: true);
            Assert.True(Home.Select());
            Assert.Equal((id, isOnTable), (id, Home.Pieces.Last(piece => piece.id == new ItemID(id)).parentFurniture != null));
        }
    }

    [Fact]
    public void Nothing_is_offered_right_before_the_front_door_while_there_is_another_place()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        var doorway = new GridArea(25, 3, 5, 4);
        foreach (string id in (string[])["Workbench_Unboxing", "item_lamp_floor", "item_wardrobe_plain", "Workbench_Gaming"])
        {
            Home.Hand.MoveTo(26, 4, Room.A);
            DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(id)!, -1, purchaseFree: true);
            Assert.False(Home.Hand.Area.Overlaps(doorway), $"{id} at {Home.Hand.Area}");
            Assert.True(Home.Select());
        }
    }

    [Theory]
    [InlineData(26, 4)]
    [InlineData(8, 7)]
    [InlineData(18, 16)]
    public void Pieces_put_down_where_they_are_offered_wall_nothing_off(int x, int y)
    {
        using var game = Start("Scenes/Home_Basic");
        var door = PlayerManager.get.Player!.Position;
        game.StartEditing();
        int placed = 0;
        foreach (string id in (string[])["Workbench_Gaming", "Workbench_PostpoAudio", .. Enumerable.Repeat("item_wardrobe_plain", 12)])
        {
            Home.Hand.MoveTo(x, y, Room.A);
            DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(id)!, -1, purchaseFree: true);
            if (!Home.Select())
                break;
            placed++;
            foreach (var bench in Home.Pieces.Where(piece => piece.itemType == InventoryItemType.Workbench))
                Assert.Contains(
                    bench.Object.GetAllInChildren<InteractiveSpot>(),
                    spot => spot.DistanceTo(NavigationWorld.FindPath(door, spot.Object.ToWorld(spot.centre) with { Y = 0 }).Corners[^1]) < spot.reach
                );
        }
        Assert.InRange(placed, 3, 13);
    }

    [Fact]
    public void What_is_in_the_way_of_a_corner_that_fits_nowhere_is_marked_and_cancelling_goes_on_furnishing()
    {
        using var game = Start("Scenes/Home_Basic");
        game.StartEditing();
        game.Furnish("Workbench_Gaming", 13, 0);
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("Workbench_Cooking")!, -1, purchaseFree: true);
        var marked = Marked();
        Assert.NotEmpty(marked);
        Assert.All(marked, piece => Assert.True(HouseEditorGrid.GetFootprint(piece).Overlaps(Home.Hand.Area)));

        game.Press(Key.Escape);
        Assert.Equal((1, 0), (game.Count("Workbench_Cooking", InventorySpace.WorkbenchUnused), Marked().Count));
        Assert.IsType<GameStateHouseEdit>(GameStateManager.get.currentState);
        game.Press(Key.Escape);
        game.Play(1);
        // The sofa beside the door does not hide the way out.
        Assert.Equal("Home_Basic_Exit", PlayerManager.get.Interactor!.CurrentIteractive?.Name);

        static List<Item> Marked() =>
            [.. Home.Pieces.Where(piece => piece != Home.FocusItem && piece.Object.GetAllInChildren<ModelRenderer>().Exists(model => model.Highlighted))];
    }

    [Fact]
    public void A_workbench_wants_a_wall_that_can_be_seen()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("Workbench_Gaming")!, -1, purchaseFree: true);
        game.WaitForScreen<UIHousingHUD>();
        var bench = Home.SelectItem!;
        while (bench.Rotation != 2)
            Home.RotateSelected(right: true);
        int free = Enumerable.Range(0, 30).First(x => Home.Plan.Fits(bench, x, 22 - bench.height));
        Home.Hand.MoveTo(free, 22 - bench.height, Room.A);

        Assert.True(IsCrossedOut(game));
        var refusals = game.HearRefusals();
        game.Press(Key.Space);
        Assert.Equal(["_ui_home_needs_wall"], refusals);
        Assert.Equal(bench, Home.SelectItem);
    }

    [Fact]
    public void Who_walls_off_their_bed_is_told_and_wakes_up_where_they_can_get_out()
    {
        using var game = Start("Scenes/Home_Basic");
        TimeManager.get.CheatForceSetTime(1);
        var door = PlayerManager.get.Player!.Position;
        Assert.NotNull(Home.BesideBed(door));
        game.StartEditing();
        foreach (var (x, y) in Home.GetRoomArea(Room.A).Cells.OrderByDescending(cell => cell.X))
        {
            if (Home.BesideBed(door) == null)
                break;
            if (Home.SelectItem == null)
                DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab("item_wardrobe_plain")!, -1, purchaseFree: true);
            Home.Hand.MoveTo(x, y, Room.A);
            if (Home.Hand.Fits)
                Home.Select();
        }
        Assert.Null(Home.BesideBed(door));
        game.StopEditing();
        Assert.True(IsTold());
        game.PlayUntil(() => !IsTold());

        SpawnerManager.get.PreferredAnchor = "";
        SceneManager.get.LoadScene(SceneType.Home_Basic);
        game.Play(2);
        Assert.True(Vector3.Distance(door, PlayerManager.get.Player!.Position) < 0.1f);
        Assert.True(IsTold());

        bool IsTold() => game.Shows(LocaleManager.getLiteral("_ui_home_bed_cut_off"));
    }

    [Fact]
    public void A_workbench_from_the_skills_app_lands_in_the_hand_and_works_once_placed()
    {
        using var game = Start("Scenes/Home_Basic");
        game.Give("Workbench_PostpoAudio", InventorySpace.WorkbenchUnused);
        GameStateManager.get.ChangeGameState(ItemStates.Skills);
        game.Play(0.5f);
        game.Assets.Load<WorkbenchTreeData>("AudioTree")!.InstallWorkbench();
        game.WaitForScreen<UIHousingHUD>();
        game.Press(Key.Space);
        game.Press(Key.Escape);
        game.Play(0.5f);

        game.Use(LocaleManager.getLiteral("_ui_bench_audio"));
        game.WaitForScreen<UIEditProjectSelection>();
    }

    [Fact]
    public void The_chest_comes_from_the_menu_and_a_toy_goes_back_into_the_bag()
    {
        using var game = Start("Scenes/Home_Basic");
        game.Furnish("item_toy_robot", 8, 12);
        game.Press(Key.E);
        game.Play(0.3f);
        game.Click("Chest");
        game.PlaceCarried(14, 14);
        game.StopEditing();

        game.Use("Put in bag");
        game.Play(3);
        Assert.Equal((1, 0), (game.Count("item_toy_robot"), game.Count("item_toy_robot", InventorySpace.HomeSpace)));
        game.Use("Open the chest");
        game.WaitForScreen<UIStorage>();
    }

    [Fact]
    public void A_toy_beside_the_computer_leaves_it_the_key()
    {
        using var game = Start("Scenes/Home_Basic");
        var desk = HouseEditorGrid.GetFootprint(Piece("Workbench_PC"));
        var toy = game.Furnish("item_toy_robot", desk.x + desk.width, desk.y + desk.height - 1);
        game.StopEditing();
        var (player, here) = (PlayerManager.get.ThirdPersonCharacter!, toy.Object.GetInChildren<InteractiveSpot>()!.HintPoint with { Y = 0 });
        player.Warp(here + new Vector3(-0.3f, 0, 0.6f), SceneObject.TurnAlong(-Vector3.UnitZ)!.Value);
        game.Play(0.5f);
        Assert.True(game.Shows("Record"));
        game.Use("Put in bag");
    }

    [Fact]
    public void Before_the_desk_chair_one_is_not_offered_the_sofa_beside_it()
    {
        using var game = Start("Scenes/Home_Basic");
        var desk = HouseEditorGrid.GetFootprint(Piece("Workbench_PC"));
        game.StartEditing();
        game.Store("item_seat_window", "item_deco_cat");
        game.Furnish("item_sofa_cane", desk.Centre.X - 9, desk.y + desk.height);
        game.StopEditing();
        var chair = Piece("Workbench_PC").Object.GetAllInChildren<InteractiveSpot>().Single(spot => spot.Name == "WorkbenchPC");
        PlayerManager.get.ThirdPersonCharacter!.Warp(
            chair.HintPoint with { Y = 0 } + new Vector3(-0.2f, 0, 1.4f),
            SceneObject.TurnAlong(-Vector3.UnitZ)!.Value
        );
        game.Play(0.5f);
        Assert.True(game.Shows("Record"));
    }

    [Fact]
    public void A_present_from_the_bag_stands_on_a_table_and_can_be_packed_again()
    {
        using var game = Start("Scenes/Home_Basic");
        InventoryItemType[] keepsakes =
        [
            InventoryItemType.Gift,
            InventoryItemType.Comic,
            InventoryItemType.BoardGame,
            InventoryItemType.VideoGame,
            InventoryItemType.Console,
        ];
        Assert.Empty(Db.ItemData.All(item => keepsakes.Contains(item.type) && item.width == 0).Select(item => item.id));
        game.Give("item_gift_rubber_duck");
        game.Give("item_gift_rubber_duck");
        game.OpenScreen<UIInventory>(HouseStates.FromBag);
        game.ClickSlot(DataManager.get.inventory.GetItemInventory(new ItemID("item_gift_rubber_duck"), InventorySpace.Bag)!);
        game.PlaceCarried(21, 9);
        game.StopEditing();
        Assert.Equal((1, Piece("item_table_coffee")), (game.Count("item_gift_rubber_duck"), Piece("item_gift_rubber_duck").parentFurniture));

        game.Use("Put in bag");
        game.Play(3);
        Assert.Equal(2, game.Count("item_gift_rubber_duck"));
    }

    [Fact]
    public void A_thing_from_the_bag_that_finds_no_place_counts_for_nothing()
    {
        using var game = Start("Scenes/Home_Basic");
        int points = DataManager.get.homeSetupManager.GetUnclampedHomePoints();
        game.Give("item_toy_robot");
        game.OpenScreen<UIInventory>(HouseStates.FromBag);
        game.ClickSlot(DataManager.get.inventory.GetItemInventory(new ItemID("item_toy_robot"), InventorySpace.Bag)!);
        game.Press(Key.Escape);
        game.StopEditing();
        Assert.Equal((1, points), (game.Count("item_toy_robot"), DataManager.get.homeSetupManager.GetUnclampedHomePoints()));
    }

    [Fact]
    public void Nothing_is_lost_doubled_or_stacked_whatever_the_player_does()
    {
        using var game = Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = HouseLevel.HouseD;
        game.Travel(SceneType.Home_Basic);
        var dice = new Random(21);
        string[] goods =
        [
            "item_table_dining",
            "item_deco_cat",
            "item_toy_robot",
            "item_poster_hills",
            "item_carpet_round",
            "item_trophy_gold",
            "item_shelf_blocks",
        ];
        var owned = Owned();
        int reloads = 0;
        game.StartEditing();

        for (int step = 0; step < 900; step++)
        {
            var room = Home.Rooms[dice.Next(4)];
            switch (dice.Next(100))
            {
                case < 20 when Home.SelectItem == null:
                    Home.Hand.FocusOn(Home.Pieces.ElementAt(dice.Next(Home.Pieces.Count())));
                    Home.Select();
                    break;
                case < 35:
                    Home.Hand.MoveTo(room.area.x + dice.Next(-4, 34), room.area.y + dice.Next(-4, 26), room.room);
                    break;
                case < 45 when Home.Pieces.Where(item => item.isTable).OrderBy(_ => dice.Next()).FirstOrDefault() is { config: var table }:
                    Home.Hand.MoveTo(table.x + dice.Next(2), table.y + dice.Next(2), table.current_room);
                    break;
                case < 55:
                    Home.MoveMarker(dice.Next(-1, 2), 0);
                    Home.MoveMarker(0, dice.Next(-1, 2));
                    break;
                case < 65:
                    Home.RotateSelected(dice.Next(2) == 0);
                    break;
                case < 86:
                    Home.Select();
                    break;
                case < 90 when Home.SelectItem?.CanStoreIt() == true:
                    Home.StoreSelected();
                    break;
                case < 97:
                    string id = goods[dice.Next(goods.Length)];
                    DataManager.get.inventory.PurchaseFurniture(Inventory.LoadItemPrefab(id)!, -1, purchaseFree: true);
                    owned = [.. owned.Append(id).Order()];
                    break;
                case var leaving:
                    game.StopEditing();
                    var places = Places();
                    int points = DataManager.get.saveGame.current_home_points;
                    if (leaving == 99 && reloads++ % 3 == 0)
                        game.Reload();
                    else if (leaving == 99)
                        game.Travel(SceneType.Home_Basic);
                    Assert.Equal(places, Places());
                    Assert.Equal(points, DataManager.get.saveGame.current_home_points);
                    Assert.Equal(Db.Inventory.All(row => row is { space: InventorySpace.HomeSpace, parent_id: 0 }).Count - 2, places.Count);
                    GameStateManager.get.ChangeGameState(HouseStates.Edit);
                    break;
            }
            Assert.Equal(owned, Owned());
            foreach (var grid in Enum.GetValues<HouseLayer>().Select(Home.GetMapAtLayer))
                Assert.All(grid.furnitures, item => Assert.Equal([item], grid.GetItemsInArea(HouseEditorGrid.GetFootprint(item))));
        }
        Assert.True(reloads > 3);

        static List<string> Owned() => [.. Db.Inventory.Fill().SelectMany(row => Enumerable.Repeat(row.id_item, row.amount)).Order()];

        static List<(int, int, int, int, int?)> Places() =>
            [.. Home.Pieces.Select(item => (item.config.id, item.config.x, item.config.y, item.Rotation, item.parentFurniture?.config.id)).Order()];
    }
}
