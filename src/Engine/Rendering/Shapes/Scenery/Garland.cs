/*
 * Hangs a cable from From to To and sets bulbs, pennants or both along it. The local function At
 * gives the point for a share of the way, and cable, bulbs and pennants use it, so they follow the
 * same curve. A count of 0 leaves out its kind, and colours repeat in the order of their arrays.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A cable with coloured bulbs or pennants that hangs between two points.</summary>
public sealed class Garland : Shape
{
    static readonly SKColor[] bulbs = [SKColor.Parse("#FFD07A"), SKColor.Parse("#FF9A7A"), SKColor.Parse("#FFE7B0"), SKColor.Parse("#FFB0C4")];
    static readonly SKColor[] cloths =
    [
        SKColor.Parse("#F0523F"),
        SKColor.Parse("#FFB531"),
        SKColor.Parse("#1FA592"),
        SKColor.Parse("#FFF1DC"),
        SKColor.Parse("#6C5CE0"),
    ];

    [Authored]
    public Vector3 From { get; set; }

    [Authored]
    public Vector3 To { get; set; } = new(4, 0, 0);

    /// <summary>How far the middle hangs down.</summary>
    [Authored]
    public float Sag { get; set; } = 0.6f;

    [Authored]
    public int Bulbs { get; set; } = 12;

    [Authored]
    public int Pennants { get; set; }

    /// <summary>Strength of the soft discs around the bulbs.</summary>
    [Authored]
    public float Shine { get; set; } = 0.4f;

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        var cable = new Vector3[15];
        // Both ends are included: 15 points make 14 pieces, and the float divisor keeps the share
        // from being cut to a whole number.
        for (int i = 0; i < cable.Length; i++)
            cable[i] = At(i / (cable.Length - 1f));
        mesh.Finish = SKColor.Parse("#33283F");
        mesh.Tube(cable, [0.010f], 4, round: false);
        for (int i = 0; i < Bulbs; i++)
        {
            var place = At((i + 0.5f) / Bulbs) - new Vector3(0, 0.08f, 0);
            var colour = bulbs[i % bulbs.Length];
            mesh.Finish = new Finish(colour, Glow: 0.5f, NightGlow: 1.4f);
            mesh.Ball(place, new Vector3(0.055f, 0.07f, 0.055f), 8, 5);
            mesh.Glow(place, 0.30f, colour, Shine);
        }
        for (int i = 0; i < Pennants; i++)
        {
            // A pennant takes the middle 80 percent of its share, which leaves gaps between
            // neighbours; both upper corners lie on the cable.
            var (left, right) = (At((i + 0.1f) / Pennants), At((i + 0.9f) / Pennants));
            var tip = (left + right) / 2 - new Vector3(0, Vector3.Distance(left, right) * 1.2f, 0);
            // For a cable along +x this points to +z. The second triangle swaps left and right and
            // negates the normal, so the cloth shows from behind too.
            var front = Vector3.Normalize(Vector3.Cross(tip - left, right - left));
            mesh.Finish = cloths[i % cloths.Length];
            mesh.Triangle(left, tip, right, front);
            mesh.Triangle(right, tip, left, -front);
        }

        // The drop is Sag at share 0.5 and nothing at the ends: with 0.6 it is 0.45 at a quarter.
        Vector3 At(float share) => Vector3.Lerp(From, To, share) - new Vector3(0, Sag * 4 * share * (1 - share), 0);
    }
}
