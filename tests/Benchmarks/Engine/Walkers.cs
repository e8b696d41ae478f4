/*
 * Times one simulated frame of a room in which agents find their way between a hundred pieces of
 * furniture, with the bare addition of sixty vectors as baseline. Setup builds the scene once, and
 * the benchmark then goes on from wherever the last call left the walkers.
 */
using System.Numerics;
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Navigation;
using Clipcaster.Engine.Physics;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;

namespace Clipcaster.Benchmarks.Engine;

/// <summary>A frame of sixty agents with capsules who walk around furniture and each other, beside moving sixty bare points.</summary>
[MemoryDiagnoser]
public class Walkers
{
    readonly Vector3[] points = new Vector3[60];
    readonly Random random = new(1);
    readonly List<NavAgent> agents = [];
    GameHost host = null!;
    int frame;

    [GlobalSetup]
    public void Setup()
    {
        string empty = Directory.CreateTempSubdirectory("clipcaster-benchmark").FullName;
        host = new GameHost(new GameFolders(empty, empty), seed: 1);
        new SceneObject("Floor").Add(new NavArea { Size = new(40, 40) });
        for (int i = 0; i < 100; i++)
        {
            var item = new SceneObject("Furniture") { Position = new(i % 10 * 4 - 18, 0, i / 10 * 4 - 18) };
            // The obstacle is there for path finding and the collider for the capsules, so both
            // need the same size.
            item.Add(new NavObstacle { Size = new(1, 2, 1) });
            item.Add(new BoxCollider { Size = new(1, 2, 1) });
        }
        for (int i = 0; i < 60; i++)
        {
            // Two metres off the furniture's raster in both directions, so nobody starts inside a
            // piece.
            var item = new SceneObject("Walker") { Position = new(i % 10 * 4 - 16, 0, i / 10 * 4 - 16) };
            item.Add<CapsuleCollider>();
            agents.Add(item.Add<NavAgent>());
        }
    }

    [Benchmark(Baseline = true)]
    public void Points()
    {
        for (int i = 0; i < points.Length; i++)
            points[i] += new Vector3(0.01f, 0, 0.01f);
    }

    [Benchmark]
    public void Frame()
    {
        // Each chooses a new goal every four seconds.
        var agent = agents[frame++ / 4 % 60];
        // The counter has already moved on: calls 3, 7 and 11, counted from 0, send agents 0, 1
        // and 2. A round of 60 agents takes 240 frames.
        if (frame % 4 == 0)
            agent.SetDestination(new(random.Next(-18, 18), 0, random.Next(-18, 18)));
        host.Step(1f / 60);
    }

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();
}
