using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Tests.Items;

public class InventoryTests
{
    [Fact]
    public void Ingredients_fill_stacks_and_other_things_take_a_slot_each()
    {
        using var game = new ItemGame();
        Assert.True(game.Rows.AddItem(new("test_tomato"), 18));
        Assert.True(game.Rows.AddItem(new("test_tomato"), 5));
        Assert.True(game.Rows.AddItem(new("test_game"), 3, variant: 2, itemState: ItemState.Broken));

        Assert.Equal([20, 3, 1, 1, 1], game.Items.GetInventory(InventorySpace.Bag).Select(row => row.amount));
        Assert.Equal([0, 1, 2, 3, 4], game.Items.GetInventory(InventorySpace.Bag).Select(row => row.position));
        Assert.All(game.Rows.GetRows("test_game"), row => Assert.Equal((2, ItemState.Broken), (row.skin_variant, row.item_state)));
    }

    [Fact]
    public void What_finds_no_room_is_told_and_not_paid_for()
    {
        using var game = new ItemGame();
        DataManager.get.money.SetMoney(1000);
        var item = Inventory.LoadItemPrefab("test_sofa")!;
        Assert.False(game.Rows.AddItem(new("test_game"), 12, out int added));
        Assert.Equal(10, added);

        game.Items.RemoveItem(new ItemID("test_game"), InventorySpace.Bag, 2);
        Assert.Equal(EPurchaseStatus.Inventory_full, game.Items.BuyItem(item, InventorySpace.Bag, 3, 0));
        Assert.Equal((2, 400), (game.Rows.GetOwnedAmount(new("test_sofa")), DataManager.get.money.GetMoney()));
    }

    [Theory]
    [InlineData("test_card", InventorySpace.Bag, InventorySpace.Wallet)]
    [InlineData("test_shirt", InventorySpace.Storage, InventorySpace.CurrentDressing)]
    [InlineData("test_bench", InventorySpace.Storage, InventorySpace.WorkbenchUnused)]
    [InlineData("test_sofa", InventorySpace.Storage, InventorySpace.Storage)]
    public void Things_go_where_they_belong(string item, InventorySpace wanted, InventorySpace found)
    {
        using var game = new ItemGame();
        Assert.True(game.Rows.AddItem(new(item), space: wanted));
        Assert.Equal(found, game.Rows.GetRows(item)[0].space);
    }

    [Fact]
    public void A_new_stack_takes_the_lowest_free_slot_even_where_two_share_one()
    {
        using var game = new ItemGame();
        foreach (int position in (int[])[0, 1, 1, 4])
            game.Rows.Save(
                new Inventory
                {
                    id_item = "test_game",
                    amount = 1,
                    position = position,
                }
            );
        Assert.Equal(2, game.Rows.GetSpaceFirstEmptySlotPosition(InventorySpace.Bag, 10));
        Assert.Equal(-1, game.Rows.GetSpaceFirstEmptySlotPosition(InventorySpace.Bag, 2));
    }

    [Fact]
    public void A_parcel_is_due_after_its_delay()
    {
        using var game = new ItemGame();
        game.Now = 4.25f;
        game.Items.AddItem(Inventory.LoadItemPrefab("test_sofa"), 1, InventorySpace.Ordered, purchaseDateDelay: 2);
        var parcel = game.Row("test_sofa", InventorySpace.Ordered);
        Assert.Equal((6.25f, PurchaseState.Delivering), (parcel.purchase_date, parcel.purchase_state));
    }

    [Fact]
    public void Storage_grows_while_it_is_full()
    {
        using var game = new ItemGame();
        Assert.True(game.Rows.AddItem(new("test_game"), 55, InventorySpace.Storage));
        Assert.Equal(60, game.Items.GetCurrentstorageSize());
        Assert.False(game.Rows.AddItem(new("test_game"), 600, out int added, InventorySpace.Storage));
        Assert.Equal((545, 600), (added, game.Items.GetCurrentstorageSize()));
    }

    [Fact]
    public void A_removal_takes_from_further_rows_or_not_at_all()
    {
        using var game = new ItemGame();
        game.Rows.AddItem(new("test_tomato"), 25);
        game.Rows.AddItem(new("test_tomato"), 5, InventorySpace.Fridge);
        Assert.False(game.Items.RemoveItem(new ItemID("test_tomato"), InventorySpace.Bag, 26));
        Assert.True(game.Items.RemoveItem(new ItemID("test_tomato"), InventorySpace.Bag, 22));
        Assert.Equal([3, 5], game.Rows.GetRows("test_tomato").Select(row => row.amount));
    }

    [Fact]
    public void A_dish_keeps_its_name_until_the_last_of_it_is_gone()
    {
        using var game = new ItemGame();
        var food = Inventory.LoadItemPrefab("test_stew")!.Get<ItemActionFood>();
        var dish = game.db.ItemDynamicData.AddDynItem(food, "Monday soup", 12, [TrendName.None])!;
        string id = dish.ToString();
        Assert.Matches("^dinitem_test_stew_keynum[0-9]{9}$", id);
        game.Rows.AddItem(dish);

        Assert.True(game.Items.Move(game.Row(id), InventorySpace.Fridge, false));
        var loaded = game.Row(id, InventorySpace.Fridge).LoadItem()!;
        Assert.Equal(("Monday soup", 12, 5), (loaded.id.overwritedLocale, loaded.Get<ItemActionFood>()!.energyIncrement, food!.energyIncrement));

        Assert.True(game.Items.RemoveAnyItem(dish, InventorySpace.Fridge, 1));
        Assert.Empty(game.db.ItemDynamicData.Fill());
    }

    [Fact]
    public void No_two_dishes_share_an_id()
    {
        // Both games draw the same numbers.
        string[] taken;
        using (var game = new ItemGame())
            taken = [.. Enumerable.Range(0, 20).Select(_ => game.db.ItemDynamicData.GenDynamicItemID("test_stew"))];
        using var other = new ItemGame();
        foreach (string id in taken)
            other.db.ItemDynamicData.Save(new() { dyn_item_id_ = id });
        Assert.DoesNotContain(other.db.ItemDynamicData.GenDynamicItemID("test_stew"), taken);
    }

    [Fact]
    public void Clothes_change_places_without_a_slot_held_twice()
    {
        using var game = new ItemGame();
        game.Rows.DeleteData();
        game.Rows.AddItem(new("test_shirt"), equipped: true, variant: 3);
        game.Rows.AddItem(new("test_coat"), variant: 4);
        game.Items.EquipCloth(Scene("test_coat"));
        Assert.Equal(
            [("test_coat", true, 4), ("test_shirt", false, 3)],
            game.Items.GetInventory(InventorySpace.CurrentDressing).Select(row => (row.id_item, row.equiped, row.skin_variant))
        );

        Item Scene(string id)
        {
            var item = new Engine.Scenes.SceneObject(id).Add<Item>();
            item.id = new ItemID(id);
            return item;
        }
    }

    [Fact]
    public void Parts_stay_with_their_workbench_and_the_lost_ones_find_another()
    {
        using var game = new ItemGame();
        Assert.True(game.Items.PurchaseFurniture(Inventory.LoadItemPrefab("test_bench")!, -1, purchaseFree: true));
        Assert.True(game.Items.PurchaseFurniture(Inventory.LoadItemPrefab("test_bench")!, -1, purchaseFree: true));
        var benches = game.Rows.GetRows("test_bench");
        Inventory Part(int bench) =>
            new()
            {
                id_item = "test_seat",
                amount = 1,
                space = InventorySpace.HomeSpace,
                type = InventoryItemType.Chair,
                parent_id = bench,
            };
        game.Rows.Save(Part(benches[0].id));
        game.Rows.Save(Part(benches[1].id));
        game.Rows.Save(Part(999));
        game.Rows.AddItem(new("test_seat"));

        game.Items.FixBrokenWorkbenchParts();
        var parts = game.Rows.GetRows("test_seat").Where(row => row.space == InventorySpace.HomeSpace).ToList();
        Assert.Equal(benches.Select(row => row.id).Order(), parts.Select(row => row.parent_id).Order());
        Assert.All(parts, row => Assert.True(row.equiped));
        Assert.Equal(3, game.Rows.GetOwnedAmount(new("test_seat")));
    }

    [Fact]
    public void A_part_without_a_date_ages_from_the_day_the_game_goes_on()
    {
        string saves = Directory.CreateTempSubdirectory("clipcaster-saves").FullName;
        using (var game = new ItemGame(saves))
        {
            game.Rows.AddItem(new("item_ram_8"), space: InventorySpace.WorkbenchComputer);
            TimeManager.get.TimeLeap(200);
            Assert.True(game.Save());
        }
        using (var game = new ItemGame(saves))
            Assert.True(game.Rows.GetRows("item_ram_8")[^1].obsolescence_date > 200);
        Directory.Delete(saves, recursive: true);
    }

    [Fact]
    public void One_old_part_of_the_computer_may_break_in_a_day()
    {
        using var game = new ItemGame();
        game.Rows.DeleteData();
        game.Now = 3;
        var disk = Inventory.LoadItemPrefab("test_disk")!;
        DataManager.get.money.SetMoney(1000);
        for (int i = 0; i < 3; i++)
            Assert.Equal(EPurchaseStatus.Success, game.Items.BuyItem(disk, InventorySpace.WorkbenchComputer, 1, 0));
        Assert.All(game.Items.GetInventory(InventorySpace.WorkbenchComputer), row => Assert.InRange(row.obsolescence_date, 13, 23));
        game.Items.UpdateRenderPoints();
        int whole = game.Items.RenderPoints;

        game.Now = 200;
        for (int i = 0; i < 20 && !game.Items.computerComponentBrokenFlag; i++)
            game.Items.CheckingAllObsolescenceItems();
        game.Items.CheckingAllObsolescenceItems();
        Assert.Single(game.Rows.GetRows("test_disk"), row => row.item_state == ItemState.Broken);
        game.Items.UpdateRenderPoints();
        Assert.Equal(whole - 7, game.Items.RenderPoints);
    }
}
