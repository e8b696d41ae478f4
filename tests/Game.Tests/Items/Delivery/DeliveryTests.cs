using System.Numerics;
using Clipcaster.Engine.Input;
using Clipcaster.Engine.Interface;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Videos;
using Clipcaster.Game.Characters;
using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.House;
using Clipcaster.Game.Items;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Ui;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Tests.Items;

public class DeliveryTests
{
    static OpenPackagePoint Door(TestGame game) => game.Scenes.Find<OpenPackagePoint>()!;

    static void OpenParcel(TestGame game)
    {
        game.StandAt(Door(game).Get<InteractiveSpot>()!);
        game.Press(Key.Space);
    }

    [Theory]
    [InlineData(HouseLevel.HouseA, 16, 10)]
    [InlineData(HouseLevel.HouseB, 42, 6)]
    public void A_parcel_makes_way_for_furniture_and_returns_when_that_has_gone(HouseLevel home, int x, int y)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.HomeUpgradeFlag = DataManager.get.saveGame.house_level = home;
        game.Travel(SceneType.Home_Basic);
        var usual = Door(game).Object.Position;
        var piano = HouseEditorGrid.GetFootprint(game.Furnish("item_piano_grand", x, y));
        Assert.True(IsUnderPiano());
        game.StopEditing();
        Assert.False(IsUnderPiano());
        game.Travel(SceneType.Home_Basic);
        Assert.False(IsUnderPiano());
        Assert.InRange(Vector3.Distance(usual, Door(game).Object.Position), 0.25f, 2.5f);

        game.StartEditing();
        TestGame.Home.Hand.FocusOn(TestGame.Home.Plan.Middle.GetMapCell(x, y)!);
        TestGame.Home.Select();
        TestGame.Home.StoreSelected();
        game.StopEditing();
        Assert.InRange(Vector3.Distance(usual, Door(game).Object.Position), 0, 0.01f);

        bool IsUnderPiano() =>
            HouseEditorGrid.GetCellAt(Door(game).Object.Position - TestGame.Home.Plan.Origin) is var cell && piano.Contains((int)cell.X, (int)cell.Y);
    }

    [Fact]
    public void A_parcel_hides_behind_no_furniture()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var usual = Door(game).Object.Position;
        game.Furnish("item_bookshelf_tall", 18, 14);
        game.StopEditing();
        game.Travel(SceneType.Home_Basic);
        Assert.NotNull(WhatHides(usual));
        Assert.Null(WhatHides(Door(game).Object.Position));

        static Item? WhatHides(Vector3 place) =>
            new HandPointer(TestGame.Home).GetPointedItem(place + new Vector3(0, 0.2f, 0), Camera.Main!.Object.Position - place);
    }

    [Fact]
    public void An_order_from_the_phone_arrives_in_time_as_one_parcel()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.money.SetMoney(100);
        game.OpenScreen<UIOnlineStoreSelection>(ItemStates.ShopApp);
        game.Click("Groceries");
        game.WaitForScreen<UIStore>();
        game.Scenes.FindAll<UIStoreButton>().Single(entry => entry.Item.id.val == "item_ingredient_flour").Get<Selectable>()!.Select();
        for (int orders = 0; orders < 3; orders++)
            game.PressAll(0.4f, Key.Space, Key.Space);
        var notice = Assert.Single(DataManager.get.db.Notification.All(news => news.owner == ClipcasterID.Reme));
        Assert.Equal("Give it 2h at most, and your parcel will be at your door.", MessageNews.Of(notice).Words);
        // It never comes after the parcel.
        Assert.Equal(DataManager.get.inventory.GetInventory(InventorySpace.Ordered)[0].purchase_date, notice.expiry_date, 0.001f);
        GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);

        TimeManager.get.TimeLeap(1.5f / 24);
        Assert.Null(Door(game).arriveItem);
        // Ordered this late, one more comes by itself.
        DataManager.get.db.Inventory.AddItem(new ItemID("item_ingredient_flour"), space: InventorySpace.Ordered, purchaseDateDelay: 2f / 24);
        TimeManager.get.TimeLeap(0.5f / 24);
        OpenParcel(game);
        game.Press(Key.Space);
        game.Play(4);
        Assert.Equal((3, 1), (game.Count("item_ingredient_flour"), game.Count("item_ingredient_flour", InventorySpace.Ordered)));
        Assert.Null(Door(game).arriveItem);
    }

    /// <summary>The bed stands beside it, and in the afternoon nobody asks before the day is slept away.</summary>
    [Fact]
    public void Pressing_again_at_an_open_parcel_sends_nobody_to_bed()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        TimeManager.get.TimeLeap(7f / 24);
        game.Give("item_ram_16", InventorySpace.Ordered);
        TimeManager.get.TimeLeap(0.01f);
        OpenParcel(game);
        game.Play(1.5f);
        game.Press(Key.Space);
        game.Play(1);
        Assert.IsType<GameStateIdle>(GameStateManager.get.currentState);
    }

    [Fact]
    public void What_a_mission_waits_for_lies_on_top_of_the_other_parcels()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_trophy_gold", InventorySpace.Ordered);
        TimeManager.get.TimeLeap(0.1f);
        game.Give("item_unique_overdue_book", InventorySpace.Ordered);
        game.Travel(SceneType.Home_Basic);
        Assert.Equal("item_unique_overdue_book", Door(game).arriveItem?.id_item);
    }

    [Fact]
    public void Furniture_that_finds_no_room_in_the_bag_goes_to_the_storage()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.FillBag();
        game.Give("item_trophy_gold", InventorySpace.Ordered);
        TimeManager.get.TimeLeap(0.01f);
        OpenParcel(game);
        game.PlayUntil(() => Door(game).arriveItem == null);
        Assert.Equal(1, game.Count("item_trophy_gold", InventorySpace.Storage));
    }

    [Fact]
    public void Furniture_of_the_catalogue_leaves_the_bag_to_other_things()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.Give("item_plant_palm", InventorySpace.Ordered);
        TimeManager.get.TimeLeap(0.01f);
        OpenParcel(game);
        game.PlayUntil(() => Door(game).arriveItem == null);
        Assert.Equal((0, 1), (game.Count("item_plant_palm"), game.Count("item_plant_palm", InventorySpace.FurnitureUnused)));
    }

    [Fact]
    public void A_parcel_waits_for_room_and_its_letter_is_read()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var refusals = game.HearRefusals();
        game.FillBag();
        var parcel = game.Give("item_ring", InventorySpace.Ordered);
        (parcel.message_author, parcel.package_message) = ("_store_lumen", "_store_lumen_motto");
        TimeManager.get.TimeLeap(0.01f);
        OpenParcel(game);
        Assert.Equal(["_error_parcel_needs_room"], refusals);
        Assert.Same(parcel, Door(game).arriveItem);

        DataManager.get.inventory.RemoveItem(new ItemID("item_gift_comic"), InventorySpace.Bag, 1);
        OpenParcel(game);
        game.WaitForScreen<UIMessage>();
        game.Click("Accept");
        // The letter covered the news of it.
        game.PlayUntil(() => game.Shows("You got: " + new ItemID("item_ring").Locale), 12, "What was in the parcel");
        Assert.Same(Inventory.LoadItemPrefab(new ItemID("item_ring"))!.icon, game.Scenes.FindObject("DroneFace")!.Get<Picture>()!.Sprite);
        game.PlayUntil(() => Door(game).arriveItem == null);
        Assert.Equal(1, game.Count("item_ring"));
        game.Press(Key.I);
        game.WaitForScreen<UIInventory>();
    }

    [Fact]
    public void Nobody_leaves_before_they_have_read_the_letter_in_a_parcel()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var parcel = game.Give("item_ring", InventorySpace.Ordered);
        (parcel.message_author, parcel.package_message) = ("_store_lumen", "_store_lumen_motto");
        TimeManager.get.TimeLeap(0.01f);
        OpenParcel(game);
        // The door is within reach of it, and so are the map and the phone.
        game.StandAt(game.Scenes.FindObject("Home_Basic_Exit")!.Get<InteractiveSpot>()!);
        game.PressAll(0.1f, Key.Space, Key.M, Key.F);
        Assert.Equal(FreeRoamStates.Idle.ToString(), GameStateManager.get.currentState!.Name);
        game.WaitForScreen<UIMessage>();
        Assert.Equal("Home_Basic", SceneManager.get.currentScene.ToString());
        game.Click("Accept");
        game.PlayUntil(() => game.Shows("You got: " + new ItemID("item_ring").Locale), 12, "What was in the parcel");
    }

    [Fact]
    public void What_rises_from_a_second_parcel_has_a_size_too()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (string item in new[] { "item_trophy_gold", "item_deco_vase" })
        {
            game.Give(item, InventorySpace.Ordered);
            TimeManager.get.TimeLeap(0.01f);
            // For one who stands at the door the key still leads out.
            game.StandAt(game.Scenes.FindObject("Sleeper")!.Get<InteractiveSpot>()!);
            OpenParcel(game);
            game.Play(1.5f);
            Assert.InRange(game.Scenes.FindObject("Contents")!.GetInChildren<Item>()!.Object.LocalScale.X, 0.01f, 1);
            game.PlayUntil(() => Door(game).arriveItem == null);
        }
    }

    [Fact]
    public void The_key_that_opens_a_parcel_offers_nothing_else_until_the_last_is_open()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        foreach (string item in new[] { "item_trophy_gold", "item_deco_vase" })
            game.Give(item, InventorySpace.Ordered);
        TimeManager.get.TimeLeap(0.01f);
        OpenParcel(game);
        game.Play(1);
        Assert.Same(Door(game).Object, PlayerManager.get.Player!.GetInChildren<Interactor>()!.CurrentIteractive);
        game.Press(Key.Space);
        game.PlayUntil(() => Door(game).arriveItem == null, what: "Both parcels");
        Assert.Equal((1, 1), (game.Count("item_trophy_gold"), game.Count("item_deco_vase", InventorySpace.FurnitureUnused)));
    }

    [Fact]
    public void A_parcel_without_an_item_holds_up_no_other_and_a_drone_is_installed_at_once()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var rows = DataManager.get.db.Inventory;
        rows.Delete(rows.GetInventory(InventorySpace.Drones)[0]);
        rows.Save(
            new Inventory
            {
                id_item = "item_that_is_gone",
                amount = 1,
                space = InventorySpace.Ordered,
                purchase_date = -1,
            }
        );
        game.Give("item_drone_starter", InventorySpace.Ordered);
        game.FillBag();
        TimeManager.get.TimeLeap(0.01f);
        Assert.NotEmpty(game.TakeErrors());
        OpenParcel(game);
        Assert.Equal((1, 0), (game.Count("item_drone_starter", InventorySpace.Drones), game.Count("item_drone_starter", InventorySpace.Ordered)));
    }

    [Fact]
    public void A_find_is_picked_once_a_day_and_stays_where_the_bag_is_full()
    {
        using var game = TestGame.Start("Scenes/Street_Beach");
        Pick();
        Assert.Equal((4, 1), (Litter().Count, DataManager.get.inventory.GetInventoryByType(InventorySpace.Bag, InventoryItemType.Trash).Count));
        Assert.False(((GameStateIdle)GameStateManager.get.currentState!).lockInput);

        game.Travel(SceneType.Street_Beach);
        DataManager.get.inventory.UseUp(DataManager.get.inventory.GetInventoryByType(InventorySpace.Bag, InventoryItemType.Trash)[0]);
        game.FillBag();
        var refusals = game.HearRefusals();
        Pick();
        Assert.Equal(4, Litter().Count);
        Assert.Equal(["_error_inventory_full"], refusals);

        DataManager.get.ClearPickedItems();
        game.Travel(SceneType.Street_Beach);
        Assert.Equal(5, Litter().Count);

        List<PickItem> Litter() => game.Scenes.FindAll<PickItem>().FindAll(spot => spot is { Name: "Litter", hasObject: true });

        void Pick()
        {
            game.StandAt(Litter()[0].Get<InteractiveSpot>()!);
            game.Press(Key.Space);
            game.Play(3);
        }
    }

    [Fact]
    public void A_find_that_the_bag_has_no_room_for_may_come_home_a_day_later()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        game.FillBag();
        const string Spot = "<Object template='FindSpot'><PickItem items='item_gift_shell' alwaysShow='true' sendHomeIfNoSpace='true' /></Object>";
        var find = ((Template)game.Assets.ReadText(Spot)!).Instantiate<PickItem>()!;
        game.Frames(2);
        find.Pick();
        var parcel = Assert.Single(DataManager.get.inventory.GetInventory(InventorySpace.Ordered));
        Assert.Equal(("item_gift_shell", false, null), (parcel.id_item, find.hasObject, Door(game).arriveItem));
        Assert.Equal(TimeManager.get.Time.Value + 1, parcel.purchase_date, 0.01f);
    }

    [Fact]
    public void A_stick_changes_places_with_the_one_in_the_computer_though_the_bag_is_full()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        var (old, held) = (game.Give("item_usb_holiday", InventorySpace.WorkbenchComputer), game.Give("item_usb_holiday"));
        game.FillBag();
        PlayerManager.get.EquipItem(held.LoadItem()!);
        game.Use("Plug in");
        game.WaitForState(Game.Videos.RecordingStates.Prepare);
        Assert.Equal((InventorySpace.Bag, InventorySpace.WorkbenchComputer, null), (old.space, held.space, PlayerManager.get.EquippedItem));
        Assert.NotNull(UIManager.get.monitorScreens.currentScreen);
    }

    [Theory]
    [InlineData("item_usb_beach_reel", "BeachReelFilm")]
    [InlineData("item_usb_holiday", null)]
    public void The_monitor_shows_the_film_that_is_on_a_stick(string stick, string? film)
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        PlayerManager.get.EquipItem(game.Give(stick).LoadItem()!);
        game.Use("Plug in");
        SceneObject Part(string name) => UIManager.get.monitorScreens.currentScreen!.Object.Find(name)!;
        game.PlayUntil(
            () => UIManager.get.monitorScreens.currentScreen.Exists() && (Part("Film").ActiveSelf || Part("Pictures").ActiveSelf),
            what: "What is on it"
        );
        game.Play(0.1f);
        Assert.Equal((film, film == null), (Part("Film").Get<VideoPlayer>()!.Movie?.Name, Part("Pictures").ActiveSelf));
    }
}
