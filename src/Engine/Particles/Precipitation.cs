using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Particles;

/// <summary>
/// Rain or snow around the viewer. All drops are one mesh that falls through a box and begins again, so a downpour costs
/// no more than two things to draw.
/// </summary>
public sealed class Precipitation : Component, IDrawn
{
    /// <summary>Nothing falls so near to the viewer that it would cross the whole picture.</summary>
    const float Free = 3.5f;

    readonly List<MeshInstance> layers = [];
    float fallen;

    /// <summary>Where the viewer was last. While a photo is taken through the window's camera, there is none.</summary>
    Vector3 eye;

    [Authored]
    public int Count { get; set; } = 500;

    /// <summary>Width and length of a drop.</summary>
    [Authored]
    public Vector2 Size { get; set; } = new(0.006f, 0.3f);

    /// <summary>Metres per second.</summary>
    [Authored]
    public float Speed { get; set; } = 9;

    /// <summary>How far the wind carries it while it falls one metre.</summary>
    [Authored]
    public Vector2 Drift { get; set; } = new(0.08f, 0.03f);

    [Authored]
    public SKColor Colour { get; set; } = new(0xFFDCE8FF);

    /// <summary>Room around the viewer that it fills.</summary>
    [Authored]
    public Vector3 Room { get; set; } = new(18, 8, 18);

    protected override void WhenEnabled() => Host.Get<RenderWorld>().Add(this);

    protected override void WhenDisabled()
    {
        Host.Get<RenderWorld>().Remove(this);
        foreach (var layer in layers)
            Host.Get<RenderWorld>().Remove(layer);
        layers.Clear();
    }

    protected override void EachFrame() => fallen = (fallen + Speed * Host.Clock.Delta) % Room.Y;

    void IDrawn.Refresh(RenderWorld world)
    {
        if (layers.Count == 0)
        {
            var mesh = Make();
            for (int i = 0; i < 2; i++)
            {
                layers.Add(
                    new MeshInstance(mesh)
                    {
                        Restless = true,
                        Shadow = ShadowMode.None,
                        Layer = Object.Layer,
                    }
                );
                world.Add(layers[i]);
            }
        }
        eye = world.MainCamera?.Object.Position ?? eye;
        // The box follows the viewer in whole steps, so that the drops do not move along with the camera.
        var place = new Vector3(MathF.Round(eye.X / 2) * 2, MathF.Round((eye.Y - 1) / 2) * 2, MathF.Round(eye.Z / 2) * 2);
        for (int i = 0; i < 2; i++)
        {
            float height = i * Room.Y - fallen;
            layers[i].World = Matrix4x4.CreateTranslation(place + new Vector3(-Drift.X * height, height, -Drift.Y * height));
        }
    }

    MeshData Make()
    {
        // A fixed seed: each shower looks the same, which nobody notices.
        var random = new Random(Count);
        float Next(float size) => (random.NextSingle() - 0.5f) * size;
        var builder = new MeshBuilder { Finish = new Finish(Colour, Glow: 0.35f) };
        var fall = Vector3.Normalize(new Vector3(Drift.X, -1, Drift.Y)) * Size.Y / 2;
        for (int i = 0; i < Count; i++)
        {
            var at = new Vector3(Next(Room.X), Next(Room.Y), Next(Room.Z));
            if (at.X * at.X + at.Z * at.Z < Free * Free)
                continue;
            // The wind has carried it here by the time it falls past the viewer.
            at -= new Vector3(Drift.X, 0, Drift.Y) * at.Y;
            var (sin, cos) = MathF.SinCos(random.NextSingle() * MathF.PI);
            var side = new Vector3(cos, 0, sin) * Size.X / 2;
            var normal = new Vector3(-sin, 0, cos);
            // Seen from both sides.
            builder.Quad(at - fall - side, at - fall + side, at + fall + side, at + fall - side, normal);
            builder.Quad(at - fall + side, at - fall - side, at + fall - side, at + fall + side, -normal);
        }
        return builder.Build();
    }
}
