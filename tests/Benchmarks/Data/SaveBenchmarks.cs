/*
 * Times DAOLoader and Disk on a real file in a temporary folder. Start fills a database, keeps its
 * saved bytes in slot and writes them to SlotFile; the benchmarks then work on these three, and
 * End deletes the folder. In each category the plain method is the baseline, so the ratio shows
 * what saving or loading costs beyond the file access.
 */
using BenchmarkDotNet.Attributes;
using BenchmarkDotNet.Configs;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Data;
using Clipcaster.Game.Items;

namespace Clipcaster.Benchmarks.Data;

/// <summary>
/// Writing a save of 20,000 rows to its file and loading it from there, cipher included, each beside the plain writing
/// or reading of the same bytes. Each may take 0.2 seconds.
/// </summary>
[GroupBenchmarksBy(BenchmarkLogicalGroupRule.ByCategory)]
public class SaveBenchmarks
{
    readonly Disk disk = new();
    GameHost host = null!;
    DAO db = null!;
    byte[] slot = [];
    string folder = "";

    string SlotFile => Path.Combine(folder, "slot.zr2");

    [GlobalSetup]
    public void Start()
    {
        folder = Directory.CreateTempSubdirectory("clipcaster-benchmark").FullName;
        host = new GameHost(new GameFolders(folder, GameFolders.FindContent()));
        db = DAOLoader.CreateNewDB();
        // Gives 400 item names, each in 50 rows; row 405, for example, is item_5 with amount 5.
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
        // Makes the file, as PlainRead and Load need it even when no write benchmark has run.
        PlainWrite();
    }

    [GlobalCleanup]
    public void End()
    {
        host.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Benchmark(Baseline = true), BenchmarkCategory("Write")]
    public void PlainWrite()
    {
        using var file = File.Create(SlotFile);
        file.Write(slot);
        // Waits for the disk itself, not just for the system's cache.
        file.Flush(flushToDisk: true);
    }

    [Benchmark, BenchmarkCategory("Write")]
    public void Write() => disk.Write(SlotFile, DAOLoader.SaveDB(db));

    [Benchmark(Baseline = true), BenchmarkCategory("Load")]
    public int PlainRead() => File.ReadAllBytes(SlotFile).Length;

    [Benchmark, BenchmarkCategory("Load")]
    public int Load() => DAOLoader.LoadDB(File.ReadAllBytes(SlotFile))!.Inventory.Count;
}
