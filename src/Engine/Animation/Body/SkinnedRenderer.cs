using Clipcaster.Engine.Animation.Shapes;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Rendering;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Animation;

/// <summary>
/// Shows a model that bends with the bones of the body it is on: a garment, hair, the head. All of one body are drawn as
/// one thing.
/// </summary>
public sealed class SkinnedRenderer : Component
{
    Model? model;
    List<PartColour> colours = [];
    MeshData? mesh;
    Skeleton? body;
    bool visible = true;

    [Authored]
    public Model? Model
    {
        get => model;
        set
        {
            model = value;
            Changed();
        }
    }

    /// <summary>Other colours for named parts: "Main #2FA79A, Accent #FFF1DC".</summary>
    [Authored]
    public List<PartColour> Colours
    {
        get => colours;
        set
        {
            colours = value;
            Changed();
        }
    }

    [Authored]
    public bool Visible
    {
        get => visible;
        set
        {
            if (visible == value)
                return;
            visible = value;
            body?.SkinChanged();
        }
    }

    /// <summary>A hat over this hair, which then lies flat below it.</summary>
    public Model? Hat
    {
        get;
        set
        {
            field = value;
            Changed();
        }
    }

    /// <summary>The body it follows: the nearest one above.</summary>
    public Skeleton? Body => body;

    /// <summary>What can be recoloured, in its present colours.</summary>
    public IEnumerable<PartColour> Parts => model?.Parts.Select(part => new PartColour(part.Name, ColourOf(part.Name) ?? part.Colour)) ?? [];

    /// <summary>In its colours, as the body wears it.</summary>
    public MeshData? Mesh => mesh ??= Make();

    internal bool IsCoat => Trunks.Any(static trunk => trunk.Covers);

    /// <summary>Whether it is one of the clothes that a coat hides.</summary>
    internal bool GoesBelowCoats => Trunks.Any() && !IsCoat;

    IEnumerable<Trunk> Trunks => model?.Shapes.OfType<Trunk>() ?? [];

    /// <summary>Whether its mesh, or the coarse one, is there already.</summary>
    internal bool IsMade(bool far) => model == null || (far ? mesh is { HasFar: true } : mesh != null);

    public SKColor? ColourOf(string part)
    {
        foreach (var colour in colours)
            if (colour.Part.Equals(part, StringComparison.OrdinalIgnoreCase))
                return colour.Colour;
        return model?.Parts.Find(known => known.Name.Equals(part, StringComparison.OrdinalIgnoreCase))?.Colour;
    }

    /// <summary>Recolours every part whose name contains the text; answers whether there was one.</summary>
    public bool Recolour(string fragment, SKColor colour)
    {
        var meant = model?.Parts.FindAll(part => part.Name.Contains(fragment, StringComparison.OrdinalIgnoreCase)) ?? [];
        if (meant.Count == 0 || meant.TrueForAll(part => ColourOf(part.Name) == colour))
            return meant.Count > 0;
        Colours =
        [
            .. colours.Where(other => !meant.Exists(part => part.Name.Equals(other.Part, StringComparison.OrdinalIgnoreCase))),
            .. meant.Select(part => new PartColour(part.Name, colour)),
        ];
        return true;
    }

    protected override void WhenEnabled()
    {
        body = Object.GetInParents<Skeleton>();
        body?.Add(this);
    }

    protected override void WhenDisabled()
    {
        body?.Remove(this);
        body = null;
    }

    MeshData? Make()
    {
        var usual = model?.Mesh(colours);
        var shell = Hat?.Shapes.OfType<OnHead>().SelectMany(static worn => worn.Shapes).OfType<HeadShell>().FirstOrDefault();
        return usual != null && shell != null ? shell.Press(usual) : usual;
    }

    void Changed()
    {
        mesh = null;
        body?.SkinChanged();
    }
}
