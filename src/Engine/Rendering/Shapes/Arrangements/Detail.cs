using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Small things on a larger one, such as a carpet's pattern. They show near by, and not at the lowest quality.</summary>
public sealed class Detail : Shape
{
    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    protected internal override void Build(ShapePainter painter) => painter.AddDetail(Shapes);
}
