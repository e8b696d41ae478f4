/*
 * Fetches another model's mesh, by name and colours, through the painter and adds it to the
 * painter's own.
 */
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Another model as part of this one.</summary>
public sealed class Use : Shape
{
    [Authored]
    public string Model { get; set; } = "";

    [Authored]
    public List<PartColour> Colours { get; set; } = [];

    protected internal override void Build(ShapePainter painter)
    {
        // When no mesh comes back, this shape adds nothing.
        if (painter.MeshOf(Model, Colours) is { } mesh)
            painter.Mesh.Add(mesh);
    }
}
