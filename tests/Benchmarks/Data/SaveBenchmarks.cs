using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Data;
using Clipcaster.Game.Items;

namespace Clipcaster.Benchmarks.Data;

/// <summary>Writing and loading a save of 20,000 rows, cipher included. Each may take 0.2 seconds.</summary>
public class SaveBenchmarks
{
    GameHost host = null!;
    DAO db = null!;
    byte[] slot = [];

    [GlobalSetup]
    public void Start()
    {
        host = new GameHost();
        db = DAOLoader.CreateNewDB();
        for (int i = 0; i < 20_000; i++)
            db.Inventory.Save(
                new Inventory
                {
                    id_item = "item_" + i % 400,
                    amount = i % 20,
                    space = InventorySpace.Storage,
                    position = i,
                    purchase_date = i / 7f,
                }
            );
        slot = DAOLoader.SaveDB(db);
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    [Benchmark]
    public int Write() => DAOLoader.SaveDB(db).Length;

    [Benchmark]
    public int Load() => DAOLoader.LoadDB(slot)!.Inventory.Count;
}
