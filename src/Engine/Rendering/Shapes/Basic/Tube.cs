using System.Numerics;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>A bent pipe through its points, with one radius or one for each.</summary>
public sealed class Tube : Shape
{
    [Authored]
    public List<Vector3> Points { get; set; } = [];

    [Authored]
    public List<float> Radius { get; set; } = [0.02f];

    [Authored]
    public int Sides { get; set; } = 8;

    [Authored]
    public bool Round { get; set; } = true;

    protected internal override void Build(ShapePainter painter) => painter.Mesh.Tube(Points.ToArray(), Radius.ToArray(), Sides, round: Round);
}
