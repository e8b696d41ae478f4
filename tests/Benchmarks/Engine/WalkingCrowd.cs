using System.Numerics;
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Platform;
using Clipcaster.Game;

namespace Clipcaster.Benchmarks.Engine;

/// <summary>
/// A frame in which 60 dressed people walk, without drawing, beside the least that any skeleton costs: one product of
/// matrices for each of their bones.
/// </summary>
[MemoryDiagnoser]
public class WalkingCrowd
{
    const int People = 60;

    readonly Matrix4x4[] bones = [.. Enumerable.Range(0, People * BoneNames.Count).Select(i => Matrix4x4.CreateRotationY(i))];
    readonly Matrix4x4[] products = new Matrix4x4[People * BoneNames.Count];
    GameHost host = null!;

    [GlobalSetup]
    public void Setup()
    {
        string empty = Directory.CreateTempSubdirectory("clipcaster-benchmark").FullName;
        host = new GameHost(new GameFolders(empty, GameFolders.FindContent()), seed: 1);
        ClipcasterGame.SetUp();
        Crowd.Add(host, People);
        for (int i = 0; i < 100; i++)
            host.Step(1f / 60);
    }

    [Benchmark(Baseline = true)]
    public void Matrices()
    {
        var turn = Matrix4x4.CreateRotationX(1);
        for (int i = 0; i < bones.Length; i++)
            products[i] = turn * bones[i];
    }

    [Benchmark]
    public void Frame() => host.Step(1f / 60);

    [GlobalCleanup]
    public void Cleanup() => host.Dispose();
}
