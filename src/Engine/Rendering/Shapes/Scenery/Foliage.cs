using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Covers its shapes with small leaves, as a hedge or the crown of a tree has them. They show near by, and not at the lowest quality.</summary>
public sealed class Foliage : Shape
{
    /// <summary>Leaves on a square metre.</summary>
    [Authored]
    public float Density { get; set; } = 130;

    [Authored]
    public float Leaf { get; set; } = 0.13f;

    /// <summary>For what nobody sees from behind.</summary>
    [Authored]
    public bool FrontOnly { get; set; }

    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        int first = painter.Mesh.NextTriangle;
        painter.Add(Shapes);
        painter.Mesh.CoverWithLeaves(first, Density, Leaf, FrontOnly);
    }
}
