using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Another model as part of this one.</summary>
public sealed class Use : Shape, IChecked
{
    [Authored]
    public string Model { get; set; } = "";

    [Authored]
    public List<PartColour> Colours { get; set; } = [];

    public string? FindProblem() =>
        GameHost.Current.Assets.Load<Model>(Model) is { } model ? model.FindMissingPart(Colours) : GameHost.Current.Assets.WhyMissing(Model, typeof(Model));

    protected internal override void Build(ShapePainter painter)
    {
        if (painter.MeshOf(Model, Colours) is { } mesh)
            painter.Mesh.Add(mesh);
    }
}
