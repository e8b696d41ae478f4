using System.Numerics;
using Clipcaster.Engine.Assets;
using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering.Shapes;

/// <summary>Puts the shapes of one model into a mesh, and knows the colours of its parts.</summary>
public sealed class ShapePainter(GameHost host, MeshBuilder mesh, IReadOnlyDictionary<string, SKColor> parts)
{
    /// <summary>Printed on cloth; the drawing of each is named so, after "Cloth".</summary>
    public static readonly IReadOnlyList<string> Patterns = ["Dots", "Stripes", "Checks", "Flowers"];

    /// <summary>Models in the colours of this one: a wallpaper or a frieze uses the same one a hundred times.</summary>
    readonly Dictionary<string, MeshData?> inSameColours = [];

    public MeshBuilder Mesh { get; private set; } = mesh;

    /// <summary>Place in the nearest row of repeated shapes; chooses among several colours.</summary>
    public int Number { get; private set; }

    /// <summary>Whether a model within this one changes with the seasons.</summary>
    public bool UsedSeasons { get; private set; }

    /// <summary>Chance that is the same every time a model is built.</summary>
    public Random Random { get; } = new(7);

    public void Add(IEnumerable<Shape> shapes)
    {
        foreach (var shape in shapes)
            Add(shape);
    }

    /// <summary>Adds what shows only near by.</summary>
    public void AddDetail(IEnumerable<Shape> shapes)
    {
        var whole = Mesh;
        Mesh = new MeshBuilder { Finish = whole.Finish };
        Add(shapes);
        whole.AddDetail(Mesh.Build());
        Mesh = whole;
    }

    /// <summary>Adds a child as the given one of a row.</summary>
    public void Add(Shape shape, int number)
    {
        int before = Number;
        Number = number;
        Add(shape);
        Number = before;
    }

    public void Add(Shape shape)
    {
        var before = Mesh.Finish;
        bool wasCloth = Mesh.IsCloth;
        var finish = FinishOf(shape, before);
        // A part without a colour is left out, as the skin of a garment that nobody wears.
        if (finish.Colour.Alpha == 0)
            return;
        (Mesh.Finish, Mesh.IsCloth) = (finish, shape.Patterned);
        Mesh.Push(Matrix4x4.CreateScale(shape.Scale) * Matrix4x4.CreateFromQuaternion(shape.Turn) * Matrix4x4.CreateTranslation(shape.At));
        shape.Build(this);
        Mesh.Pop();
        if (shape.Mirror)
        {
            Mesh.Push(
                Matrix4x4.CreateScale(shape.Scale)
                    * Matrix4x4.CreateFromQuaternion(shape.Turn)
                    * Matrix4x4.CreateTranslation(shape.At)
                    * Matrix4x4.CreateScale(-1, 1, 1)
            );
            shape.Build(this);
            Mesh.Pop();
        }
        (Mesh.Finish, Mesh.IsCloth) = (before, wasCloth);
    }

    /// <summary>The colour of a part that not every model has.</summary>
    public SKColor? PartOrNone(string name) => parts.TryGetValue(name, out var colour) ? colour : null;

    public SKColor Colour(Paint paint, int number) => paint.Colour(number, parts);

    /// <param name="inherits">Whether parts that the model in hand has too, by the same names, take its colours.</param>
    public MeshData? MeshOf(string model, IReadOnlyList<PartColour> colours, bool inherits = false)
    {
        bool isUsual = inherits && colours.Count == 0;
        if (isUsual && inSameColours.TryGetValue(model, out var known))
            return known;
        var found = host.Assets.Load<Model>(model);
        if (found == null)
            Log.Error($"There is no model '{model}'.{ContentError.Suggest(model, host.Assets.Names)}");
        if (inherits && found != null)
            colours = [.. colours, .. from part in found.Parts where parts.ContainsKey(part.Name) select new PartColour(part.Name, parts[part.Name])];
        var mesh = found?.Mesh(colours);
        UsedSeasons |= found is { IsSeasonal: true };
        if (isUsual)
            inSameColours[model] = mesh;
        return mesh;
    }

    Finish FinishOf(Shape shape, Finish inherited)
    {
        var finish = inherited;
        if (shape.Paint is { } paint)
            finish = finish with { Colour = Colour(paint, Number), Gloss = 0, Glow = 0, NightGlow = null, WetGloss = null };
        if (shape.Shade != 1)
            finish = finish with { Colour = finish.Colour.Brighter(shape.Shade) };
        if (shape.Vary > 0)
            finish = finish with { Colour = finish.Colour.Brighter(1 + shape.Vary * (2 * Random.NextSingle() - 1)) };
        if (shape.Gloss is { } gloss)
            finish = finish with { Gloss = gloss };
        if (shape.WetGloss is { } wetGloss)
            finish = finish with { WetGloss = wetGloss };
        if (shape.Glow is { } glow)
            finish = finish with { Glow = glow };
        if (shape.NightGlow is { } nightGlow)
            finish = finish with { NightGlow = nightGlow };
        if (shape.Water)
            finish = finish with { IsWater = true };
        if (shape.Grain is { } grain)
            finish = finish with { Grain = grain };
        if (shape.Picture.Count > 0)
            finish = finish with { Picture = Picture(shape.Picture) };
        if (shape.Patterned && Patterns.FirstOrDefault(pattern => PartOrNone(pattern) is { Alpha: > 0 }) is { } cloth)
            finish = finish with { Picture = host.Get<PictureAtlas>().Find("Cloth" + cloth) };
        if (shape.NightPicture.Count > 0)
            finish = finish with { NightPicture = Picture(shape.NightPicture) };
        return finish;
    }

    PictureArea Picture(List<AssetName<Drawing>> names) => host.Get<PictureAtlas>().Find(names[Number % names.Count]);
}
