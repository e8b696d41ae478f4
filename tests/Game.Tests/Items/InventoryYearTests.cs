/*
 * Puts the inventory through long runs of use and checks that no item is lost, doubled or altered.
 * One test plays 112 days with PlayDay, saves, opens a second game on the same folder and compares
 * the text that Describe gives before and after. The other makes 3000 random moves and checks the
 * tables after each against simple counts. Only the first test uses the save folder.
 */
using Clipcaster.Game.Items;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Tests.Items;

public sealed class InventoryYearTests : IDisposable
{
    const int Days = 112;

    readonly string saves = Directory.CreateTempSubdirectory("clipcaster-saves").FullName;

    /// <summary>
    /// xunit makes a new instance for each test, so each has its own folder. It can go here because
    /// the games opened on it are disposed by then.
    /// </summary>
    public void Dispose() => Directory.Delete(saves, recursive: true);

    [Fact]
    public void After_a_year_everything_is_where_the_player_left_it()
    {
        string[] before;
        // The block ends before the second game opens, so the two never hold the same folder at
        // once, and what the second one knows must come from disk.
        using (var game = new ItemGame(saves))
        {
            DataManager.get.money.SetMoney(100_000);
            for (int day = 0; day < Days; day++)
                PlayDay(game, day);
            Assert.InRange(game.Items.GetInventory(InventorySpace.Storage).Length, 60, 600);
            // At most one dish a day is cooked and flour comes in daily, yet exactly 30 rows
            // remain: a full fridge has to refuse further dishes.
            Assert.Equal(30, game.Items.GetInventory(InventorySpace.Fridge).Length);
            before = Describe(game);
            Assert.True(game.Save());
        }
        using (var game = new ItemGame(saves))
        {
            Assert.Equal(before, Describe(game));
            var dish = game.Items.GetInventoryByType(InventorySpace.Fridge, InventoryItemType.Food)[0];
            // The name was made up while playing and is no part of the catalogue, so this shows
            // that dynamic data survives loading. The day is left open, since the test doesn't
            // settle which dish comes first.
            Assert.StartsWith("Soup of day ", dish.LoadItem()!.id.overwritedLocale);
        }
    }

    static void PlayDay(ItemGame game, int day)
    {
        string[] garments = ["item_torso_hoodie", "item_legs_shorts", "item_shoes_boots", "item_hat_beanie"];
        game.Now = day + 0.3f;
        var items = game.Items;
        var tomato = new ItemID("item_ingredient_tomato");
        game.Rows.AddItem(tomato, 3);
        game.Rows.AddItem(new("item_ingredient_flour"), 2, InventorySpace.Fridge);
        // Three tomatoes come in and two go into the dish, so a day on which both steps succeed
        // leaves one more in the bag.
        if (items.RemoveItem(tomato, InventorySpace.Bag, 2))
        {
            var dish = game.db.ItemDynamicData.AddDynItem(
                Inventory.LoadItemPrefab("item_food_sandwich")!.Get<ItemActionFood>(),
                $"Soup of day {day}",
                day,
                [TrendName.None]
            )!;
            // Move is tried only once the dish is in the bag. If the fridge refuses it, the dish
            // is thrown away, so that leftovers don't pile up in the bag.
            if (game.Rows.AddItem(dish) && !items.Move(game.Row(dish.ToString()), InventorySpace.Fridge, false))
                items.RemoveAnyItem(dish, InventorySpace.Bag, 1);
        }
        // Steps of three run through all 28 pairs of garment and colour within 84 days. Day 9, for
        // example, gives garments[1], the shorts, in variant 2.
        if (day % 3 == 0)
            game.Rows.AddItem(new(garments[day % garments.Length]), variant: day % 7, isItemBought: true);
        items.BuyItem(Inventory.LoadItemPrefab("item_table_coffee")!, InventorySpace.Storage, 1, 0.1f);
        // True on days 9, 19 and so on to 109, eleven times in all; day % 4 is then either 1 or 3.
        if (day % 10 == 9)
        {
            items.Sort(InventorySpace.Storage);
            items.MoveFurnitureToHomeSpace(Inventory.LoadItemPrefab("item_table_coffee")!, InventorySpace.Storage, day % 4);
        }
    }

    /// <summary>All there is to say about each stack, as the player could see it.</summary>
    static string[] Describe(ItemGame game) =>
        [
            .. game
                .Rows.Fill()
                .Select(row =>
                    $"{row.id} {row.id_item} x{row.amount} {row.space} {row.position} colour {row.skin_variant} bought {row.purchase_date:F3} {row.is_item_bought} "
                    + $"{row.item_state} {row.equiped} {row.is_new} {row.isNewCloth} {row.type} "
                    + string.Join(
                        ',',
                        game.db.ItemDynamicData.All(property => property.dyn_item_id_ == row.id_item)
                            .Select(property => $"{property.string_val}{property.int_val}")
                    )
                ),
        ];

    /// <summary>Any sequence of operations, beside a model that only counts.</summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Nothing_appears_from_nowhere_or_vanishes(int seed)
    {
        using var game = new ItemGame();
        // The model starts with nothing owned, so the table has to be empty too.
        game.Rows.DeleteData();
        // A fixed seed makes a failing step repeatable. One more or one fewer draw in the loop
        // changes all the steps after it.
        var random = new Random(seed);
        string[] kinds = ["test_tomato", "test_flour", "test_game", "test_sofa", "test_shirt", "test_card", "test_bench"];
        InventorySpace[] spaces = [InventorySpace.Bag, InventorySpace.Fridge, InventorySpace.Storage, InventorySpace.Ordered, InventorySpace.CurrentDressing];
        var owned = kinds.ToDictionary(kind => kind, _ => 0);
        var dishes = new HashSet<string>();

        for (int step = 0; step < 3000; step++)
        {
            string kind = kinds[random.Next(kinds.Length)];
            var (id, space, amount) = (new ItemID(kind), spaces[random.Next(spaces.Length)], random.Next(1, 30));
            var rows = game.Rows.Fill();
            var row = rows.Count > 0 ? rows[random.Next(rows.Count)] : null;
            // A case whose guard fails does nothing, but Check still runs. Dishes are rare: 600
            // steps qualify and one draw in ten picks the case, so about 60 are tried.
            switch (random.Next(10))
            {
                case 0 or 1:
                    // A space may take less than was offered, so the model counts what was added
                    // and not the amount asked for.
                    game.Rows.AddItem(id, amount, out int added, space, variant: random.Next(-1, 3), itemState: (ItemState)random.Next(2));
                    owned[kind] += added;
                    break;
                case 2:
                    // Removal is all or nothing: on false the model stays as it was, and Check
                    // would notice a part that was taken anyway.
                    if (game.Items.RemoveItem(id, space, amount, forceDelete: true))
                        owned[kind] -= amount;
                    break;
                case 3 when row != null:
                    // Dishes have no entry in owned, and subtracting from a missing key would
                    // throw. The removal stands first so that it happens for dishes as well.
                    if (game.Rows.RemoveInv(row, amount) && !dishes.Contains(row.id_item))
                        owned[row.id_item] -= amount;
                    break;
                case 4 or 5 when row != null:
                    // The result can be ignored, because neither a move nor a refusal may change a
                    // total.
                    game.Items.Move(row, space, false);
                    break;
                case 6:
                    game.Items.Sort(space);
                    break;
                case 7 when kind == "test_sofa":
                    game.Items.MoveFurnitureToHomeSpace(Inventory.LoadItemPrefab(kind)!, space, -1);
                    break;
                case 8 when row is { type: InventoryItemType.Torso }:
                    game.Items.EquipExclusive(row);
                    break;
                case 9 when step % 5 == 0:
                    var dish = game.db.ItemDynamicData.AddDynItem(Inventory.LoadItemPrefab("test_stew")!.Get<ItemActionFood>(), "Soup", step, [])!;
                    // A dish that finds no room must lose its properties again, or they would
                    // outlive it and break the last comparison in Check.
                    if (game.Rows.AddItem(dish))
                        dishes.Add(dish.ToString());
                    else
                        game.db.ItemDynamicData.RemoveDynamicParameters(dish.ToString());
                    break;
            }
            Check();
        }
        // Without this the test would also pass if nothing were ever added, as zero equals zero.
        Assert.Contains(owned.Values, count => count > 50);

        void Check()
        {
            var all = game.Rows.Fill();
            foreach (var (kind, count) in owned)
                Assert.Equal(count, all.Where(row => row.id_item == kind).Sum(row => row.amount));
            foreach (var space in spaces)
            {
                var listed = game.Items.GetInventory(space);
                // The listing has to hold the same rows as the table, by position and without
                // empty stacks. The next line makes sure that no two share a position.
                Assert.Equal(all.Where(row => row.space == space && row.amount >= 1).OrderBy(row => row.position), listed);
                Assert.Equal(listed.Length, listed.Select(row => row.position).Distinct().Count());
            }
            // A dish has its properties exactly as long as there is some of it.
            dishes.RemoveWhere(dish => game.Rows.GetRows(dish).IsEmpty);
            // One dish may have several property rows, hence Distinct; both sides are sorted
            // because a HashSet promises no order.
            Assert.Equal(dishes.Order(), game.db.ItemDynamicData.Fill().Select(row => row.dyn_item_id_).Distinct().Order());
        }
    }
}
