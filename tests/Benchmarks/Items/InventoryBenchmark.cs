/*
 * Measures the questions that screens put to an inventory, with a plain loop over all rows as
 * baseline. Setup saves the rows once, spread evenly over four spaces, and the benchmarks share
 * them, so one that changes a row has to put it back.
 */
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Core;
using Clipcaster.Game.Data;
using Clipcaster.Game.Items;

namespace Clipcaster.Benchmarks.Items;

/// <summary>What screens ask in every frame, of an inventory of 5,000 rows, beside one walk over all of them.</summary>
[MemoryDiagnoser]
public class InventoryBenchmark
{
    const int Rows = 5000;

    static readonly InventorySpace[] spaces = [InventorySpace.Bag, InventorySpace.Storage, InventorySpace.CurrentDressing, InventorySpace.Fridge];
    static readonly ItemID item = new("item 123");

    GameHost host = null!;
    InventoryDAO inventory = null!;

    [GlobalSetup]
    public void Start()
    {
        host = new GameHost(seed: 1);
        inventory = new DAO().Inventory;
        // As 400 is a multiple of 4, an item stays in one space: item 123 comes up 13 times (123,
        // 523 ... 4923), each time in the fridge. Each space is given 1250 rows at positions 0 to
        // 1249.
        for (int i = 0; i < Rows; i++)
            inventory.Save(
                new Inventory
                {
                    id_item = $"item {i % 400}",
                    amount = 1,
                    space = spaces[i % 4],
                    position = i / 4,
                    type = InventoryItemType.VideoGame,
                }
            );
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    [Benchmark(Baseline = true)]
    public int Walk_over_all_rows()
    {
        int amount = 0;
        foreach (var row in inventory.Fill())
            if (row.id_item == "item 123")
                amount += row.amount;
        return amount;
    }

    [Benchmark]
    public int Owned_amount_of_an_item() => inventory.GetOwnedAmount(item);

    [Benchmark]
    public Inventory? Row_of_an_item_in_a_space() => inventory.GetSlot(item, InventorySpace.Fridge);

    [Benchmark]
    public int Rows_of_a_space() => inventory.GetInventory(InventorySpace.Storage).Length;

    /// <summary>
    /// Storage has no gap, so the first free position, 1250, lies behind all its rows.
    /// </summary>
    [Benchmark]
    public int First_free_slot() => inventory.GetSpaceFirstEmptySlotPosition(InventorySpace.Storage, 2000);

    /// <summary>One stack emptied and filled again, and the space listed after each.</summary>
    [Benchmark]
    public int Change_and_list()
    {
        var row = inventory.GetInventory(InventorySpace.Storage)[600];
        // Changed on the row itself, without a call to Save.
        row.amount = 0;
        int left = inventory.GetInventory(InventorySpace.Storage).Length;
        // Back to the amount from Setup, so that the next run finds the same rows.
        row.amount = 1;
        return left + inventory.GetInventory(InventorySpace.Storage).Length;
    }
}
