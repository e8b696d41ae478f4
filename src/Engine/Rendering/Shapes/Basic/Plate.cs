using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A thin upright piece that looks along +Z, for pictures, screens and panes.</summary>
public sealed class Plate : Shape
{
    [Authored]
    public Vector2 Size { get; set; } = Vector2.One;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Plate(Vector3.Zero, Size.X, Size.Y);
}
