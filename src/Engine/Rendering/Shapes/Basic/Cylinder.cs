/*
 * Hands its authored sizes to the painter's mesh in a single call at the local origin. An unset
 * Top is passed on as null, not replaced by Radius here.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Stands on its place.</summary>
public sealed class Cylinder : Shape
{
    [Authored]
    public float Radius { get; set; } = 0.5f;

    /// <summary>Radius at the top, where it differs.</summary>
    [Authored]
    public float? Top { get; set; }

    [Authored]
    public float Height { get; set; } = 1;

    [Authored]
    public float Bevel { get; set; }

    [Authored]
    public int Sides { get; set; } = 16;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Cylinder(Vector3.Zero, Radius, Height, Sides, Top, Bevel);
}
