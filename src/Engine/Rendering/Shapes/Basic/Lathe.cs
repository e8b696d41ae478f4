using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Turned on a lathe: "radius height, radius height, ..." from the bottom up. A pair written twice is a hard edge.</summary>
public sealed class Lathe : Shape
{
    [Authored]
    public List<Vector2> Profile { get; set; } = [];

    [Authored]
    public int Sides { get; set; } = 18;

    protected internal override void Build(ShapePainter painter) =>
        painter.Mesh.Lathe(Vector3.Zero, Sides, [.. Profile.SelectMany(pair => new[] { pair.X, pair.Y })]);
}
