using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A box around its place.</summary>
public sealed class Box : Shape
{
    [Authored]
    public Vector3 Size { get; set; } = Vector3.One;

    /// <summary>Rounding of the edges.</summary>
    [Authored]
    public float Bevel { get; set; }

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Box(Vector3.Zero, Size, Bevel);
}
