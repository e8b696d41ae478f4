using System.Xml;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Assets;

/// <summary>
/// One run of the content check. It reads every asset, builds every scene and template without waking it, so that
/// references and calls are followed, and in the end asks each value that it met whether it is sound.
/// </summary>
/// <param name="findProblem">What else is wrong with a value that reads well, beside what it says itself as an <see cref="IChecked"/>.</param>
sealed class ContentAudit(GameHost host, Func<object, string?>? findProblem)
{
    readonly List<(object Value, AssetNode? Asset, string File, int Line)> values = [];

    /// <summary>Values of templates that no other template includes, so they must be complete as they are.</summary>
    readonly List<(object Value, string File, int Line)> whole = [];
    readonly HashSet<Template> included = [];
    readonly HashSet<string> used = [];
    readonly HashSet<string> copied = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What included templates lack by themselves. It is excused where the same reference was followed within a whole.</summary>
    readonly List<(IXmlLineInfo Reference, ContentError Error)> lacks = [];
    readonly HashSet<IXmlLineInfo> followed = [];

    /// <summary>True while a template is built that others include: what it names and lacks may be theirs to bring.</summary>
    public bool IsWithinFragment { get; private set; }

    /// <param name="asset">The data asset in which it is written, if any.</param>
    public void Note(object value, AssetNode? asset, string file, int line)
    {
        if (value.GetType().IsPrimitive)
            return;
        values.Add((value, asset, file, line));
        if (!IsWithinFragment)
            whole.Add((value, file, line));
    }

    public void NoteIncluded(Template template) => included.Add(template);

    /// <summary>Something makes objects of this template as it is, so it must be whole even if others include it.</summary>
    public void NoteUsed(string template) => used.Add(template);

    /// <summary>Another asset begins as the copy of this one.</summary>
    public void NoteCopied(string asset) => copied.Add(asset);

    public void NoteLack(IXmlLineInfo reference, ContentError error) => lacks.Add((reference, error));

    public void NoteFollowed(IXmlLineInfo reference)
    {
        if (!IsWithinFragment)
            followed.Add(reference);
    }

    /// <summary>Whether others begin as the copy of this asset, so that it need not be used by itself.</summary>
    public bool IsCopied(string asset) => copied.Contains(asset);

    /// <summary>What the content provides, each with the line that does so.</summary>
    public IEnumerable<(object Thing, string File, int Line)> Provided =>
        values.SelectMany(value => ProvidedThings.Of(value.Value).Select(thing => (thing, value.File, value.Line)));

    public void Run()
    {
        var assets = host.Assets.Keys.ToList().ConvertAll(key => host.Assets.Load<object>(key));
        included.ExceptWith(used.Select(name => host.Assets.Load<Template>(name)).OfType<Template>());
        foreach (var asset in assets)
        {
            IsWithinFragment = asset is Template part && included.Contains(part);
            if (asset is Template template)
                host.Scenes.Rehearse(() => template.Instantiate());
            else if (asset is SceneAsset scene)
                host.Scenes.Rehearse(scene.Build);
        }
        foreach (var lack in lacks.Where(lack => !followed.Contains(lack.Reference)))
            host.Assets.Report(lack.Error);
        foreach (var (value, asset, file, line) in values.ToArray())
            if (FindProblem(value, asset) is { } problem)
                host.Assets.Report(new ContentError(file, line, problem));
        foreach (var (value, file, line) in whole)
            if ((FindUnsetField(value) ?? FindNegativeField(value)) is { } problem)
                host.Assets.Report(new ContentError(file, line, problem));
    }

    static string? FindUnsetField(object value) =>
        AuthoredFields.Of(value.GetType()).Values.FirstOrDefault(field => field.IsRequired && field.Get(value) == null) is { } unset
            ? $"{value.GetType().Name} needs its '{unset.Name}'."
            : null;

    static string? FindNegativeField(object value) =>
        AuthoredFields.Of(value.GetType()).Values.FirstOrDefault(field => field.IsNotNegative && Convert.ToDouble(field.Get(value)) < 0) is { } negative
            ? $"{value.GetType().Name} has a '{negative.Name}' of {negative.Get(value)}."
            : null;

    string? FindProblem(object value, AssetNode? asset)
    {
        try
        {
            return (value as IChecked)?.FindProblem() ?? (asset?.Checked as IChecksItsValues)?.FindProblem(value) ?? findProblem?.Invoke(value);
        }
        catch (Exception exception)
        {
            // Usually follows from another error, which must still be reported.
            return $"This {value.GetType().Name} cannot be checked: {exception.Message}";
        }
    }
}
