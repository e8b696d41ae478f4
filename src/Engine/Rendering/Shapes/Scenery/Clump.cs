/*
 * Hands a leafy ball to the mesh builder, adding the place in a row to Seed so that repeated
 * clumps differ.
 */
using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>An uneven ball of leaves.</summary>
public sealed class Clump : Shape
{
    [Authored]
    public float Radius { get; set; } = 0.2f;

    [Authored]
    public int Seed { get; set; }

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Clump(Vector3.Zero, Radius, Seed + painter.Number);
}
