/*
 * Adds a ball to the painter's mesh around the local origin.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A ball or egg around its place.</summary>
public sealed class Ball : Shape
{
    [Authored]
    public Vector3 Radius { get; set; } = new(0.5f);

    [Authored]
    public int Sides { get; set; } = 14;

    /// <summary>
    /// Integer division gives 8 for 14 sides; the floor of 4 holds for low counts.
    /// </summary>
    protected internal override void Build(ShapePainter painter) => painter.Mesh.Ball(Vector3.Zero, Radius, Sides, Math.Max(4, Sides * 4 / 7));
}
