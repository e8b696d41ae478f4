using System.Numerics;
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Scenes;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>Shows a model at its object.</summary>
public sealed class ModelRenderer : Component, IDrawn, IChecked
{
    static readonly MeshData placeholder = MakePlaceholder();

    Model? model;
    List<PartColour> colours = [];
    MeshInstance? instance;
    MeshData? mesh;
    int moves = -1;
    Season shownIn;

    /// <summary>Whoever carries it. Then it is never merged with still things: it rests only for moments, and merging costs milliseconds.</summary>
    Skeleton? carrier;

    /// <summary>Without one, a plain box shows.</summary>
    [Authored]
    public Model? Model
    {
        get => model;
        set
        {
            model = value;
            Rebuild();
        }
    }

    /// <summary>Other colours for named parts: "Fabric #2FA79A, Legs #3B2740".</summary>
    [Authored]
    public List<PartColour> Colours
    {
        get => colours;
        set
        {
            colours = value;
            Rebuild();
        }
    }

    /// <summary>Gives the model another form before it is shown.</summary>
    public Func<MeshData, MeshData>? Form
    {
        get;
        set
        {
            field = value;
            Rebuild();
        }
    }

    /// <summary>Multiplies all colours.</summary>
    [Authored]
    public SKColor Tint { get; set; } = SKColors.White;

    [Authored]
    public ShadowMode Shadow { get; set; }

    /// <summary>Hides the picture, not the object.</summary>
    [Authored]
    public bool Visible { get; set; } = true;

    /// <summary>0 is there, 1 is gone.</summary>
    [Authored]
    public float Vanish { get; set; }

    /// <summary>Left out while the viewer stands behind it, at its own -Z; for the walls of a room.</summary>
    [Authored]
    public bool Cutaway { get; set; }

    /// <summary>Moves now and then, as a door does; merging it with its neighbours in between would cost more than it saves.</summary>
    [Authored]
    public bool Restless { get; set; }

    public bool Highlighted { get; set; }

    /// <summary>The upright box around the model in the world.</summary>
    public Bounds Bounds => Mesh.Bounds.Moved(Object.World);

    /// <summary>What shows, in its colours and form.</summary>
    public MeshData Mesh => mesh ??= Make();

    /// <summary>What is drawn of it now.</summary>
    internal MeshInstance? Shown => instance;

    string? IChecked.FindProblem() => Model?.FindMissingPart(Colours);

    /// <summary>Whether a straight way through the world meets the model, give or take a hand's breadth.</summary>
    public bool Crosses(Vector3 from, Vector3 to) =>
        Bounds.Crosses(from, to - from, 1, out _)
        && Matrix4x4.Invert(Object.World, out var back)
        && Mesh.Cells.Cross(Vector3.Transform(from, back), Vector3.Transform(to, back));

    /// <summary>Whether it turns to glass for who looks from here, since it hides what the picture is about, see <see cref="Camera.Focus"/>.</summary>
    public bool GivesWay(Vector3 eye, Vector3 focus) => Gpu.Viewer.Hides(Mesh, Object.World, Bounds, eye, focus);

    public void SetColour(string part, SKColor colour)
    {
        colours = [.. colours.Where(other => other.Part != part), new PartColour(part, colour)];
        Rebuild();
    }

    protected override void WhenEnabled() => Host.Get<RenderWorld>().Add(this);

    protected override void WhenDisabled()
    {
        Host.Get<RenderWorld>().Remove(this);
        if (instance != null)
            Host.Get<RenderWorld>().Remove(instance);
        instance = null;
    }

    void IDrawn.Refresh(RenderWorld world)
    {
        if (shownIn != world.Surroundings.Season)
        {
            shownIn = world.Surroundings.Season;
            if (model is { IsSeasonal: true })
                Rebuild();
        }
        // A new one for new colours, so that the graphics card can forget the old mesh.
        if (instance != null && instance.Mesh != Mesh)
        {
            world.Remove(instance);
            instance = null;
        }
        if (instance == null)
        {
            instance = new MeshInstance(Mesh);
            moves = -1;
            carrier = Object.GetInParents<Skeleton>();
            world.Add(instance);
        }
        if (moves != Object.Moves)
        {
            moves = Object.Moves;
            instance.World = Object.World;
        }
        instance.Layer = Object.Layer;
        instance.Tint = Tint;
        instance.Shadow = Shadow;
        instance.Cutaway = Cutaway;
        instance.Restless = Restless || carrier != null;
        instance.Carrier = carrier?.Shown;
        instance.Visible = Visible;
        instance.Vanish = Vanish;
        instance.Highlighted = Highlighted;
    }

    void Rebuild() => mesh = null;

    MeshData Make()
    {
        var usual = model?.Mesh(colours) ?? placeholder;
        return Form?.Invoke(usual) ?? usual;
    }

    static MeshData MakePlaceholder()
    {
        var builder = new MeshBuilder { Finish = SKColor.Parse("#EBDDCF") };
        builder.Box(new(0, 0.25f, 0), new(0.5f), 0.04f);
        return builder.Build();
    }
}
