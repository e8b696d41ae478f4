using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A soft disc of light, seen in the dark.</summary>
public sealed class Halo : Shape
{
    [Authored]
    public float Radius { get; set; } = 0.5f;

    [Authored]
    public float Strength { get; set; } = 0.5f;

    [Authored]
    public bool Always { get; set; }

    /// <summary>Lies on the ground like the spot of a lamp, instead of facing the viewer.</summary>
    [Authored]
    public bool OnGround { get; set; }

    protected internal override void Build(ShapePainter painter) =>
        painter.Mesh.Glow(Vector3.Zero, Radius, painter.Mesh.Finish.Colour, Strength, nightOnly: !Always, OnGround);
}
