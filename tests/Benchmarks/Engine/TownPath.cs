/*
 * Times two ways of crossing the same made-up town: the engine's navigation, and as baseline an A*
 * search over a flat array of half-metre cells. Setup puts houses and small things into the scene
 * and marks the same rectangles in the array, so both searches meet the same obstacles. It then
 * makes sure that the navigation finds a way before anything is timed. A third benchmark shifts
 * the thing placed last and queries the navigation straight after.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Benchmarks.Engine;

/// <summary>
/// A walk from one corner to the other of a town of 30,000 square metres with 150 houses and 600 lamps and benches,
/// beside a plain search over a grid of half metres; and what moving one bench costs.
/// </summary>
[MemoryDiagnoser]
public class TownPath
{
    const int Side = 174;
    /// <summary>
    /// Two cells to a metre. The point (x, z) in metres has the index 2x + 2z * Cells.
    /// </summary>
    const int Cells = Side * 2;

    readonly bool[] blocked = new bool[Cells * Cells];
    readonly int[] cost = new int[Cells * Cells];
    readonly PriorityQueue<int, int> open = new();
    GameHost host = null!;
    SceneObject bench = null!;

    [GlobalSetup]
    public void Setup()
    {
        string empty = Directory.CreateTempSubdirectory("clipcaster-benchmark").FullName;
        host = new GameHost(new GameFolders(empty, empty), seed: 1);
        new SceneObject("Ground") { Position = new(Side / 2f, 0, Side / 2f) }.Add(new NavArea { Size = new(Side) });
        var random = new Random(4);
        for (int i = 0; i < 750; i++)
        {
            // House i stands on a raster of 13 metres, house 14 at (23, 23). No side is longer
            // than 10 metres, so at least 3 stay free between neighbours.
            var size = i < 150 ? new Vector2(6 + random.Next(5), 6 + random.Next(5)) : new Vector2(0.5f, 0.5f + random.Next(3) * 0.5f);
            var at = i < 150 ? new Vector2(10 + i % 13 * 13, 10 + i / 13 * 13) : new Vector2(random.Next(2, Side - 2), random.Next(2, Side - 2));
            bench = new SceneObject("Thing") { Position = new(at.X, 0, at.Y) };
            bench.Add(new NavObstacle { Size = new(size.X, 2, size.Y) });
            for (int x = (int)((at.X - size.X / 2) * 2); x <= (at.X + size.X / 2) * 2; x++)
            for (int z = (int)((at.Y - size.Y / 2) * 2); z <= (at.Y + size.Y / 2) * 2; z++)
                blocked[x + z * Cells] = true;
        }
        if (NavigationWorld.FindPath(new(1, 0, 1), new(Side - 1, 0, Side - 1)).Status != NavPathStatus.Complete)
            throw new InvalidOperationException("The town has no way through.");
    }

    [Benchmark(Baseline = true)]
    public int Grid()
    {
        Array.Fill(cost, int.MaxValue);
        open.Clear();
        int start = 2 + 2 * Cells;
        int goal = Cells - 3 + (Cells - 3) * Cells;
        cost[start] = 0;
        open.Enqueue(start, 0);
        while (open.TryDequeue(out int at, out _))
        {
            if (at == goal)
                return cost[at];
            for (int z = -1; z <= 1; z++)
            for (int x = -1; x <= 1; x++)
            {
                int next = at + x + z * Cells;
                if (next < 0 || next >= blocked.Length || blocked[next])
                    continue;
                int longer = cost[at] + (x != 0 && z != 0 ? 14 : 10);
                // Drops the cell itself too (x and z both 0), since 10 more is not cheaper.
                if (longer >= cost[next])
                    continue;
                cost[next] = longer;
                // Over open ground the rest takes near diagonal steps at 14 and far - near
                // straight ones at 10, together 10 * far + 4 * near. From the start both are 343,
                // which makes 4802.
                int far = Math.Max(Cells - 3 - next % Cells, Cells - 3 - next / Cells);
                int near = Math.Min(Cells - 3 - next % Cells, Cells - 3 - next / Cells);
                open.Enqueue(next, longer + 10 * far + 4 * near);
            }
        }
        return -1;
    }

    [Benchmark]
    public float Mesh() => NavigationWorld.FindPath(new(1, 0, 1), new(Side - 1, 0, Side - 1)).Length;

    [Benchmark]
    public bool MoveOneBench()
    {
        // Goes towards the middle and then to and fro across it, so the bench stays on the ground
        // however often this runs.
        bench.Position += new Vector3(bench.Position.X > Side / 2f ? -0.1f : 0.1f, 0, 0);
        return NavigationWorld.SamplePosition(new(1, 0, 1), 1, out _);
    }

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();
}
