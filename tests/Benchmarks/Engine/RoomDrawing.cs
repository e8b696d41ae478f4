using System.Numerics;
using BenchmarkDotNet.Attributes;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game;
using Raylib_cs;
using Camera = Clipcaster.Engine.Rendering.Camera;
using PlainMaterial = Raylib_cs.Material;

namespace Clipcaster.Benchmarks.Engine;

/// <summary>
/// A frame of the furnished room, empty and with 60 dressed people in it who walk on the spot, beside the window
/// library's own loop with as many triangles as the room has, without light. Needs a screen:
/// <c>xvfb-run -a -s "-screen 0 1280x720x24 -noreset" dotnet run -c Release ...</c>.
/// </summary>
public class RoomDrawing
{
    WindowHost host = null!;
    Mesh mesh;
    PlainMaterial material;

    [Params(0, 2)]
    public int Quality { get; set; }

    [Params(0, 60)]
    public int People { get; set; }

    [GlobalSetup]
    public void Open()
    {
        host = WindowHost.Open("Benchmark", out string problem) ?? throw new InvalidOperationException(problem);
        host.Device.Quality = Quality;
        host.Device.TargetFrameRate = 0;
        ClipcasterGame.SetUp();
        host.Scenes.Load("HomeRoom");
        var camera = new SceneObject("Viewer").Add<Camera>();
        camera.Object.MoveTo(host.Scenes.Persistent);
        camera.Object.Position = new(2.35f, 2.55f, 5.15f);
        camera.Object.LookAt(new(-0.22f, 1.12f, -0.62f));
        host.PlayFrame(1f / 30);
        Crowd.Add(host, People);
        // The window takes in one body in each frame.
        for (int i = 0; i < 30 + 2 * People; i++)
            host.PlayFrame(1f / 30);
        mesh = Raylib.GenMeshSphere(1, 200, 200);
        material = Raylib.LoadMaterialDefault();
    }

    [GlobalCleanup]
    public void Close() => host.Dispose();

    [Benchmark(Baseline = true)]
    public void BareLoop()
    {
        Raylib.BeginDrawing();
        Raylib.ClearBackground(Color.White);
        Raylib.BeginMode3D(new Camera3D(new(0, 0, 2.2f), Vector3.Zero, Vector3.UnitY, 40, CameraProjection.Perspective));
        Raylib.DrawMesh(mesh, material, Matrix4x4.Identity);
        Raylib.EndMode3D();
        Raylib.EndDrawing();
    }

    [Benchmark]
    public void Room() => host.PlayFrame(1f / 30);
}
