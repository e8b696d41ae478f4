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

    /// <summary>Whether its parts take the colours that the surrounding model gives to parts of the same names.</summary>
    [Authored]
    public bool SameColours { get; set; }

    public string? FindProblem() =>
        GameHost.Current.Assets.Load<Model>(Model) is { } model ? model.FindMissingPart(Colours) : GameHost.Current.Assets.WhyMissing(Model, typeof(Model));

    protected internal override void Build(ShapePainter painter)
    {
        if (painter.MeshOf(Model, Colours, SameColours) is { } mesh)
            painter.Mesh.Add(mesh);
    }
}
