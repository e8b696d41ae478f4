using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>One of its shapes, by turns within a repeated row.</summary>
public sealed class OneOf : Shape
{
    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    protected internal override void Build(ShapePainter painter) => painter.Add(Shapes[painter.Number % Shapes.Count]);
}
