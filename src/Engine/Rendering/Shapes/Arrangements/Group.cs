using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Shapes that are placed, turned and painted together.</summary>
public sealed class Group : Shape
{
    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    protected internal override void Build(ShapePainter painter) => painter.Add(Shapes);
}
