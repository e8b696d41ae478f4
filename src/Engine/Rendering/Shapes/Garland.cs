/*
 * Samples one sagging curve twice, for the cable and for the bulbs, so that the bulbs follow the
 * cable. Finish is state on the mesh and must be set before the geometry it colours.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A cable with coloured bulbs that hangs between two points.</summary>
public sealed class Garland : Shape
{
    static readonly SKColor[] bulbs = [SKColor.Parse("#FFD07A"), SKColor.Parse("#FF9A7A"), SKColor.Parse("#FFE7B0"), SKColor.Parse("#FFB0C4")];

    [Authored]
    public Vector3 From { get; set; }

    [Authored]
    public Vector3 To { get; set; } = new(4, 0, 0);

    /// <summary>How far the middle hangs down.</summary>
    [Authored]
    public float Sag { get; set; } = 0.6f;

    [Authored]
    public int Bulbs { get; set; } = 12;

    /// <summary>Strength of the soft discs around the bulbs.</summary>
    [Authored]
    public float Shine { get; set; } = 0.4f;

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        var cable = new Vector3[15];
        for (int i = 0; i < cable.Length; i++)
            cable[i] = At(i / (cable.Length - 1f));
        mesh.Finish = SKColor.Parse("#33283F");
        mesh.Tube(cable, [0.010f], 4, round: false);
        for (int i = 0; i < Bulbs; i++)
        {
            // Half steps keep bulbs off the ends: 12 of them run from 1/24 to 23/24. Each hangs
            // 0.08 below the cable.
            var place = At((i + 0.5f) / Bulbs) - new Vector3(0, 0.08f, 0);
            var colour = bulbs[i % bulbs.Length];
            mesh.Finish = new Finish(colour, Glow: 0.5f, NightGlow: 1.4f);
            mesh.Ball(place, new Vector3(0.055f, 0.07f, 0.055f), 8, 5);
            mesh.Glow(place, 0.30f, colour, Shine);
        }

        // A parabola that is zero at both ends and the full Sag at one half; a quarter along, 0.6
        // gives 0.45.
        Vector3 At(float share) => Vector3.Lerp(From, To, share) - new Vector3(0, Sag * 4 * share * (1 - share), 0);
    }
}
