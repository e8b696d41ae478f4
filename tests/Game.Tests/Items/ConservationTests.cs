using Clipcaster.Game.FreeRoam;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Tests.Items;

/// <summary>Keeps books of its own beside a player who does whatever comes to mind.</summary>
public class ConservationTests
{
    static readonly string[] goods =
    [
        "item_food_bun",
        "item_food_ice_cream",
        "item_ingredient_egg",
        "item_ingredient_tomato",
        "item_gift_toy_tram",
        "item_ram_16",
    ];
    static readonly InventorySpace[] shelves =
    [
        InventorySpace.Bag,
        InventorySpace.Bag,
        InventorySpace.Fridge,
        InventorySpace.WorkbenchCooking,
        InventorySpace.Storage,
    ];

    readonly Random chance = new(17);
    readonly Dictionary<string, int> owned = goods.ToDictionary(item => item, _ => 0);
    readonly Dictionary<string, int> done = [];
    int purse;

    static InventoryManager Belongings => DataManager.get.inventory;

    [Fact]
    public void No_unit_and_no_coin_is_lost_or_doubled()
    {
        using var game = TestGame.Start("Scenes/Home_Basic");
        DataManager.get.money.SetMoney(0);
        for (int step = 1; step <= 3600; step++)
        {
            string deed = Act(game);
            done[deed] = done.GetValueOrDefault(deed) + 1;
            if (step % 1200 == 0)
                game.Reload();
            Check();
        }
        Assert.All(
            (string[])["Success", "Not_enought_money", "Inventory_full", "moved", "not moved", "sold", "eaten", "unpacked"],
            deed => Assert.True(done.GetValueOrDefault(deed) > 5, deed)
        );
    }

    void Check()
    {
        Assert.Equal(purse, DataManager.get.money.GetMoney());
        Assert.Equal(owned, goods.ToDictionary(item => item, item => DataManager.get.db.Inventory.GetOwnedAmount(new(item))));
        Assert.InRange(Belongings.GetInventory(InventorySpace.Bag).Length, 0, 10);
    }

    string Act(TestGame game)
    {
        var rows = Belongings.GetInventory(shelves[chance.Next(shelves.Length)]);
        var row = rows.IsEmpty ? null : rows[chance.Next(rows.Length)];
        switch (chance.Next(40))
        {
            case 0:
                purse += 250;
                DataManager.get.money.AddMoney(250);
                return "earned";
            case 1:
                var door = game.Scenes.Find<OpenPackagePoint>()!;
                int waiting = Belongings.GetInventory(InventorySpace.Ordered).Length;
                door.UpdateAndCheck();
                door.OpenPackage();
                door.OpenPackage();
                // Long frames see the box off quickly.
                for (int frames = 0; frames < 16; frames++)
                    game.Step(0.25f);
                TimeManager.get.CheatForceSetTime(0.1f);
                return Belongings.GetInventory(InventorySpace.Ordered).Length < waiting ? "unpacked" : "no parcel";
            case < 22:
                var item = Inventory.LoadItemPrefab(goods[chance.Next(goods.Length)])!;
                var status = Belongings.BuyItemFor(item, chance.Next(12) == 0 ? InventorySpace.Ordered : InventorySpace.Bag, 1, item.price, delay: -1);
                if (status == EPurchaseStatus.Success)
                    (purse, owned[item.id.val!]) = (purse - item.price, owned[item.id.val!] + 1);
                return status.ToString();
            case < 31 when row != null:
                return Belongings.Move(row, shelves[chance.Next(shelves.Length)], false) ? "moved" : "not moved";
            case < 37 when row != null:
                purse += InventoryManager.GetSellPrice(row.LoadItem()!.price);
                owned[row.id_item]--;
                Belongings.Sell(row);
                return "sold";
            case >= 37 when row?.LoadItem()!.Get<ItemActionFood>() is { } food:
                owned[row.id_item]--;
                food.inv = row;
                food.Eat();
                GameStateManager.get.ChangeGameState(FreeRoamStates.Idle);
                return "eaten";
            default:
                return "nothing";
        }
    }
}
