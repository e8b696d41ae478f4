using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using Clipcaster.Engine.Rendering.Shapes;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>A thing made of simple shapes. Its named parts can be given other colours; things in the same colours share their mesh.</summary>
public sealed class Model : DataAsset, IChecksItsValues
{
    /// <summary>Kept only while something shows them: a town's clothes and houses in all their colours are tens of megabytes.</summary>
    readonly Dictionary<string, WeakReference<MeshData>> recoloured = [];
    MeshData? usual;
    Season builtFor;
    GameHost host = null!;

    /// <summary>What may be recoloured, with its usual colour.</summary>
    [Authored]
    public List<ModelPart> Parts { get; set; } = [];

    [Authored]
    public List<Shape> Shapes { get; set; } = [];

    /// <summary>Whether it or a model within it changes its colours with the seasons; known once it has been built.</summary>
    public bool IsSeasonal { get; private set; }

    Season Now => host.Get<RenderWorld>().Surroundings.Season;

    /// <summary>The mesh in its usual colours, or with those of some parts replaced.</summary>
    public MeshData Mesh(IReadOnlyList<PartColour>? colours = null)
    {
        if (IsSeasonal && builtFor != Now)
        {
            usual = null;
            recoloured.Clear();
        }
        builtFor = Now;
        if (colours is not { Count: > 0 })
            return usual ??= Build(null);
        string mix = string.Join(' ', colours);
        if (!recoloured.TryGetValue(mix, out var known) || !known.TryGetTarget(out var mesh))
            recoloured[mix] = new(mesh = Build(colours));
        return mesh;
    }

    /// <summary>Names a part among these that the model does not have; null when it has all.</summary>
    public string? FindMissingPart(IEnumerable<PartColour> colours) =>
        colours.FirstOrDefault(colour => !Parts.Exists(part => part.Name.Equals(colour.Part, StringComparison.OrdinalIgnoreCase))) is { } stray
            ? $"Model {Name} has no part '{stray.Part}'.{ContentError.Suggest(stray.Part, Parts.Select(part => part.Name))}"
            : null;

    string? IChecksItsValues.FindProblem(object value) => (value as Paint)?.FindProblem(Colours(null, Season.Spring));

    protected internal override void WhenLoaded() => host = GameHost.Current;

    MeshData Build(IReadOnlyList<PartColour>? colours)
    {
        var builder = new MeshBuilder();
        var painter = new ShapePainter(host, builder, Colours(colours, Now));
        painter.Add(Shapes);
        IsSeasonal |= painter.UsedSeasons || Parts.Exists(static part => part.Summer != null || part.Autumn != null || part.Winter != null);
        return builder.Build();
    }

    Dictionary<string, SKColor> Colours(IReadOnlyList<PartColour>? replaced, Season season)
    {
        var colours = Parts.ToDictionary(part => part.Name, part => part.Colour, StringComparer.OrdinalIgnoreCase);
        foreach (var (part, colour) in replaced ?? [])
            if (colours.ContainsKey(part))
                colours[part] = colour;
            else
                Log.Error($"Model {Name} has no part '{part}'.{ContentError.Suggest(part, colours.Keys)}");
        // Whatever blooms in a bed of its own colours, snow lies on it all the same.
        foreach (var part in Parts)
            if (part.ColourIn(season) is { } own)
                colours[part.Name] = own;
        return colours;
    }
}

public sealed class ModelPart
{
    [Authored]
    public string Name { get; set; } = "";

    [Authored]
    public SKColor Colour { get; set; }

    /// <summary>What it turns to in these seasons; without one it stays as it is.</summary>
    [Authored]
    public SKColor? Summer { get; set; }

    [Authored]
    public SKColor? Autumn { get; set; }

    [Authored]
    public SKColor? Winter { get; set; }

    public SKColor? ColourIn(Season season) =>
        season switch
        {
            Season.Summer => Summer,
            Season.Autumn => Autumn,
            Season.Winter => Winter,
            _ => null,
        };
}

/// <summary>Another colour for one part, written "Fabric #2FA79A".</summary>
public sealed record PartColour(string Part, SKColor Colour)
{
    public static PartColour Parse(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var part, var colour] ? new(part, SKColor.Parse(colour)) : throw new FormatException();
}
