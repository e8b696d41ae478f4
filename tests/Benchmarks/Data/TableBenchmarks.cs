/*
 * Builds a large ItemData table as text from the rows of a new database, then times db.Load on it
 * against a bare walk over the cells with Sep. Both benchmarks get the same cells; only the one
 * for db.Load has the line with the table's name before them.
 */
using System.Text;
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Platform;
using Clipcaster.Game.Data;
using nietras.SeparatedValues;

namespace Clipcaster.Benchmarks.Data;

/// <summary>Reading a catalogue of thousands of items, beside a plain read of the same cells. It may take three times as long.</summary>
public class TableBenchmarks
{
    const string Name = "###ItemData\n";

    GameHost host = null!;
    DAO db = null!;
    string cells = "";
    string table = "";

    [GlobalSetup]
    public void Start()
    {
        host = new GameHost();
        db = DAOLoader.CreateNewDB();
        string text = db.FormatData(onlyDynamic: false);
        int start = text.IndexOf(Name, StringComparison.Ordinal) + Name.Length;
        string[] lines = text[start..text.IndexOf("\n\n", start, StringComparison.Ordinal)].Split('\n');
        var many = new StringBuilder(lines[0]).Append('\n');
        // Each copy puts its number before the first cell, so a line starting with abc becomes
        // 0abc to 49abc.
        for (int i = 0; i < 50; i++)
            foreach (string line in lines.Skip(1))
                many.Append(i).Append(line).Append('\n');
        cells = many.ToString();
        table = Name + cells;
    }

    [GlobalCleanup]
    public void End() => host.Dispose();

    [Benchmark(Baseline = true)]
    public int Read_cells_only()
    {
        int letters = 0;
        using var reader = Sep.New('\t').Reader().FromText(cells);
        foreach (var row in reader)
            for (int i = 0; i < row.ColCount; i++)
                letters += row[i].ToString().Length;
        return letters;
    }

    [Benchmark]
    public int Read_the_table()
    {
        // Cleaned first, so that rows from the run before do not add up.
        db.ItemData.Clean();
        db.Load(table);
        return db.ItemData.Count;
    }
}
