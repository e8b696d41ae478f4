using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A round bar with round ends.</summary>
public sealed class Bar : Shape
{
    [Authored]
    public Vector3 From { get; set; }

    [Authored]
    public Vector3 To { get; set; } = Vector3.UnitY;

    [Authored]
    public float Radius { get; set; } = 0.02f;

    /// <summary>Radius at the far end, where it differs.</summary>
    [Authored]
    public float? End { get; set; }

    [Authored]
    public int Sides { get; set; } = 8;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Capsule(From, To, Radius, End, Sides);
}
