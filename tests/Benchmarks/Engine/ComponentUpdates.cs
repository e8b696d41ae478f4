/*
 * Measures what host.Step costs for 5,000 components that only count their frames. Loop is the
 * baseline: it makes as many calls through an abstract method, without a host. MemoryDiagnoser
 * reports allocations too.
 */
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Benchmarks.Engine;

/// <summary>A frame of 5,000 components beside a plain loop over as many virtual calls.</summary>
[MemoryDiagnoser]
public class ComponentUpdates
{
    sealed class Counter : Component
    {
        public int Frames;

        protected override void EachFrame() => Frames++;
    }

    abstract class Bare
    {
        public abstract void Update();
    }

    sealed class BareCounter : Bare
    {
        public int Frames;

        public override void Update() => Frames++;
    }

    readonly Bare[] bare = [.. Enumerable.Range(0, 5000).Select(_ => new BareCounter())];
    GameHost host = null!;

    [GlobalSetup]
    public void Setup()
    {
        // One empty folder serves for both arguments, so no game content is there to load.
        string empty = Directory.CreateTempSubdirectory("clipcaster-benchmark").FullName;
        host = new GameHost(new GameFolders(empty, empty), seed: 1);
        for (int i = 0; i < 5000; i++)
            new SceneObject("Counter").Add<Counter>();
        // One step ahead of the measuring, so that work done for new components in their first
        // frame is not timed.
        host.Step(0.01f);
    }

    [Benchmark(Baseline = true)]
    public void Loop()
    {
        foreach (var item in bare)
            item.Update();
    }

    [Benchmark]
    public void Frame() => host.Step(0.01f);

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();
}
