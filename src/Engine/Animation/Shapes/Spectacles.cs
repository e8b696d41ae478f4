/*
 * Builds glasses in the head's own space from tubes, capsules and flat fans, mirrored by the sign
 * of the side. Build lays out each rim point across and up and asks Front how far forward it lies,
 * so rims, side pieces, lenses and bridge keep to one curve.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Rendering.Shapes;

namespace Clipcaster.Engine.Animation.Shapes;

/// <summary>Glasses on the nose. Belongs into <see cref="OnHead"/>.</summary>
public sealed class Spectacles : Shape
{
    const int Around = 20;

    /// <summary>Half the width and height of a rim.</summary>
    [Authored]
    public Vector2 Size { get; set; } = new(0.040f, 0.038f);

    /// <summary>1 is round, less comes near a box.</summary>
    [Authored]
    public float Roundness { get; set; } = 1;

    /// <summary>How much the outer corners rise.</summary>
    [Authored]
    public float Lift { get; set; }

    [Authored]
    public float Thickness { get; set; } = 0.0042f;

    /// <summary>Colour of dark glasses; none are clear.</summary>
    [Authored]
    public Paint? Lenses { get; set; }

    protected internal override void Build(ShapePainter painter)
    {
        var mesh = painter.Mesh;
        var frame = mesh.Finish;
        foreach (int side in (ReadOnlySpan<int>)[1, -1])
        {
            // The last point falls on the first, which closes the rim and gives the lens's last
            // triangle its second corner.
            var rim = new Vector3[Around + 1];
            for (int i = 0; i <= Around; i++)
            {
                var (sin, cos) = MathF.SinCos(i * MathF.Tau / Around);
                var (across, up) = (Oval.At(cos, Roundness) * Size.X, Oval.At(sin, Roundness) * Size.Y);
                // Only the outer half has a cosine above 0, so the inner half stays level. The
                // outermost point rises by 0.4 of Lift, where the side piece begins; at 45 degrees
                // it is about 0.58.
                rim[i] = new(side * (0.056f + across), -0.018f + up + Lift * Math.Max(0, cos) * (0.4f + 0.6f * Math.Max(0, sin)), Front(0.056f + across));
            }
            mesh.Tube(rim, [Thickness], 7, round: false, up: Vector3.UnitZ);
            mesh.Capsule(
                new(side * (0.056f + Size.X), -0.012f + Lift * 0.4f, Front(0.056f + Size.X)),
                new(side * 0.150f, -0.008f, 0),
                Thickness * 0.95f,
                sides: 6
            );
            if (Lenses is not { } paint)
                continue;
            // Borrowed for the lens only; the next rim and the bridge need the frame's finish
            // back.
            mesh.Finish = new Finish(painter.Colour(paint, 0), Gloss: 0.9f);
            int hub = mesh.Corner(new(side * 0.056f, -0.018f, Front(0.056f) + 0.002f), Vector3.UnitZ);
            for (int i = 0; i < Around; i++)
                mesh.Triangle(hub, mesh.Corner(rim[i], new(side * 0.2f, 0, 1)), mesh.Corner(rim[i + 1], new(side * 0.2f, 0, 1)));
            mesh.Finish = frame;
        }
        // A Size.X of 0.040 leaves a bridge from -0.016 to 0.016; at 0.056 the rims meet.
        mesh.Capsule(new(-0.056f + Size.X, -0.010f, Front(0.018f)), new(0.056f - Size.X, -0.010f, Front(0.018f)), Thickness * 0.95f, sides: 6);
    }

    /// <summary>Bent around the face.</summary>
    static float Front(float across) => 0.161f - 2.6f * across * across;
}
