using System.Numerics;
using System.Reflection;
using System.Xml;
using System.Xml.Linq;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Assets;

/// <summary>
/// Everything that the XML files of the content folder describe, by key: the path below the folder without its ending ("GameStates/GameStateIdle").
/// A name without folders works too where only one asset of the wanted class has it. Files are read when first asked for.
/// </summary>
public sealed class AssetStore
{
    readonly GameHost host;
    readonly ContentLibrary? library;
    readonly Dictionary<string, ContentLibrary.Entry> index;
    readonly Dictionary<string, string[]> shortNames;
    readonly Dictionary<string, object?> loaded = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> reading = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, ObjectNode[]> outlines = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<string>> folders = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<ContentError> told = [];

    /// <summary>Whether it holds more than the files, so that what they name may mean something else here.</summary>
    bool hasOwn;

    /// <summary>The check wants to hear of every value while it is compiled.</summary>
    bool CompilesForAll => !hasOwn && Audit == null;

    internal AssetStore(GameHost host)
    {
        this.host = host;
        if (Directory.Exists(host.Folders.Content))
            library = ContentLibrary.Of(host.Folders.Content);
        index = new(library?.Entries ?? [], StringComparer.OrdinalIgnoreCase);
        shortNames = new(library?.ShortNames ?? [], StringComparer.OrdinalIgnoreCase);
        library?.Slips.ForEach(Report);
    }

    /// <summary>Keys and short names, for messages.</summary>
    public IEnumerable<string> Names => index.Keys.Concat(shortNames.Keys);

    public IEnumerable<string> Keys => index.Keys;

    /// <summary>The content check, while it runs.</summary>
    internal ContentAudit? Audit { get; private set; }

    public bool Has(string key) => index.ContainsKey(key) || shortNames.ContainsKey(key);

    /// <summary>Whether the name means exactly one asset of this class.</summary>
    public bool Has(string key, Type type) => Resolve(key, type) != null;

    /// <summary>Tells an author why a name means no asset of this class.</summary>
    public string WhyMissing(string name, Type type)
    {
        string wanted = type == typeof(Template) ? "template" : type.Name;
        var named = KeysNamed(name);
        if (named.Where(key => Is(key, type)).ToList() is { Count: > 1 } several)
            return $"'{name}' may mean {string.Join(" or ", several.Select(key => $"'{key}'"))}. Write its folder too.";
        if (named is [var other, ..])
            return Is(other, type) || ClassOf(other) is not { } found
                ? $"The {wanted} '{name}' cannot be read."
                : $"'{name}' is a {found.Name}, not a {wanted}.";
        var fitting = index.Keys.Where(key => Is(key, type)).ToList();
        // A name with a folder is compared with whole keys.
        string[] known = [.. name.Contains('/') ? fitting : fitting.Select(ShortName)];
        return $"There is no {wanted} '{name}'.{ContentError.SuggestOrList(name, known)}";
    }

    /// <summary>The asset, or null when there is none of this key or it is of another class.</summary>
    public T? Load<T>(string key)
        where T : class => Load(key, typeof(T)) as T;

    public object? Load(string key, Type type)
    {
        if (Resolve(key, type) is not { } full)
            return null;
        if (!loaded.TryGetValue(full, out var asset))
            asset = Read(full);
        return type.IsInstanceOfType(asset) ? asset : null;
    }

    /// <summary>All assets of this class below a folder, in the order of their keys.</summary>
    public List<T> LoadAll<T>(string folder)
        where T : class => [.. KeysBelow(folder).Select(Load<T>).OfType<T>()];

    public List<string> KeysBelow(string folder)
    {
        string start = folder.TrimEnd('/') + "/";
        if (!folders.TryGetValue(start, out var keys))
            folders[start] = keys = [.. index.Keys.Where(key => key.StartsWith(start, StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal)];
        return [.. keys];
    }

    /// <summary>All assets of this class, wherever they lie.</summary>
    public List<T> LoadAll<T>()
        where T : class => [.. index.Keys.Where(key => Is(key, typeof(T))).ToList().Select(Load<T>).OfType<T>()];

    /// <summary>Keys of the assets that carry every one of these labels.</summary>
    public List<string> KeysLabelled(params string[] labels) =>
        [.. index.Where(entry => labels.All(entry.Value.Labels.Contains)).Select(entry => entry.Key).Order(StringComparer.Ordinal)];

    /// <summary>The objects of a scene that carry a component of this class, and where they stand, without loading the scene.</summary>
    public List<(string Name, Vector3 Position)> Locate<T>(string scene)
    {
        var found = new List<(string, Vector3)>();
        if (Resolve(scene, typeof(SceneAsset)) is { } key)
            foreach (var root in OutlineOf(key))
                root.Locate(typeof(T), Matrix4x4.Identity, found);
        return found;
    }

    /// <summary>Makes an asset known that no file holds.</summary>
    public void Put(string key, object asset, params string[] labels)
    {
        string name = ShortName(key);
        if (name != key && !index.ContainsKey(key))
            shortNames[name] = [.. shortNames.GetValueOrDefault(name) ?? [], key];
        index[key] = new ContentLibrary.Entry("", labels, null);
        folders.Clear();
        loaded[key] = asset;
        hasOwn = true;
    }

    /// <summary>
    /// What players can come by, as fields with a <see cref="ProvidesAttribute"/> tell: each thing with the line that provides it, or
    /// none where code does. Complete once the content check has read everything, and empty without one.
    /// </summary>
    public IEnumerable<(object Thing, string File, int Line)> FindProvided(Assembly code) =>
        [.. Audit?.Provided ?? [], .. ProvidedThings.Of(code).Select(thing => (thing, File: "", Line: 0))];

    /// <summary>Whether the content check has seen other assets begin as the copy of this one.</summary>
    public bool IsCopied(DataAsset asset) => Audit?.IsCopied(asset.Name) == true;

    /// <summary>Reads everything there is and answers every slip.</summary>
    /// <param name="findProblem">What else is wrong with a value that reads well, beside what it says itself as an <see cref="IChecked"/>.</param>
    public List<ContentError> CheckAll(Func<object, string?>? findProblem = null)
    {
        Audit = new ContentAudit(host, findProblem);
        Audit.Run();
        Audit = null;
        return [.. told];
    }

    /// <summary>Reads one template, scene or asset from text; for tests and tools.</summary>
    public object? ReadText(string xml, string key = "text")
    {
        var errors = new List<ContentError>();
        var result = Make(Compile(XElement.Parse(xml, LoadOptions.SetLineInfo), key, key, errors), key);
        foreach (var error in errors.OrderBy(error => error.Line))
            Report(error);
        return result;
    }

    /// <summary>Gives back the memory of files that were read; what is asked for later is read again.</summary>
    internal void ForgetFiles() => library?.Forget();

    /// <summary>Whether this asset asks for others just now, and so cannot be had itself.</summary>
    internal bool IsBeingRead(string key, Type type) => Resolve(key, type) is { } full && reading.Contains(full);

    /// <summary>The name with the beginning that content may leave out for this class, see <see cref="NamePrefixAttribute"/>.</summary>
    internal string WithPrefix(string name, Type type) =>
        type.GetCustomAttribute<NamePrefixAttribute>() is { } family && !name.Contains(family.Prefix, StringComparison.Ordinal) && !Has(name, type)
            ? family.Prefix + name
            : name;

    /// <summary>The XML of an asset of this class or of one that it derives from, and the file that holds it.</summary>
    internal (XElement Element, string File)? SourceOf(string name, Type type)
    {
        for (var level = type; level != null && level != typeof(object) && level != typeof(DataAsset); level = level.BaseType)
            if (Resolve(name, level) is { } key && index[key] is { Element: not null } entry && ClassOf(key) == level)
                return (ElementOf(entry), NameOf(entry.File));
        return null;
    }

    internal ObjectNode? OutlineOfTemplate(string name) =>
        Resolve(name, typeof(Template)) is { } key && index[key].Element != null ? OutlineOf(key).FirstOrDefault() : null;

    /// <summary>The objects of a template or scene. Their slips are told when it is really read.</summary>
    ObjectNode[] OutlineOf(string key)
    {
        if (outlines.TryGetValue(key, out var known))
            return known;
        if (CompilesForAll && library!.FindOutline(key) is { } shared)
            return outlines[key] = shared;
        // Known as nothing while it is read, in case it contains itself.
        outlines[key] = [];
        var element = ElementOf(index[key]);
        outlines[key] = element.Name.LocalName == "Scene" ? [.. element.Elements().Select(root => Outline(root))] : [Outline(element, ShortName(key))];
        if (CompilesForAll)
            library!.KeepOutline(key, outlines[key]);
        return outlines[key];

        ObjectNode Outline(XElement element, string? name = null)
        {
            var node = new ContentCompiler("", []) { IsOutline = true }.Object(element);
            node.Name = (string?)element.Attribute("name") ?? name ?? node.Name;
            return node;
        }
    }

    internal void Report(ContentError error)
    {
        // One broken file may hold many assets, and one template be made many times.
        if (told.Add(error))
            Log.Error(error.ToString());
    }

    string NameOf(string file) => Path.GetRelativePath(host.Folders.Content, file);

    static string ShortName(string key) => ContentLibrary.ShortName(key);

    string[] KeysNamed(string name) => index.ContainsKey(name) ? [name] : shortNames.GetValueOrDefault(name) ?? [];

    /// <summary>The full key of the one asset of this class that the name may mean. Two of one name and class need their folders.</summary>
    string? Resolve(string name, Type type)
    {
        if (index.ContainsKey(name) && Is(name, type))
            return name;
        if (!shortNames.TryGetValue(name, out var keys))
            return null;
        string? found = null;
        foreach (string key in keys)
            if (Is(key, type))
            {
                if (found != null)
                    return null;
                found = key;
            }
        return found;
    }

    bool Is(string key, Type type) => type == typeof(object) || type.IsAssignableFrom(ClassOf(key));

    Type? ClassOf(string key) =>
        loaded.GetValueOrDefault(key)?.GetType()
        ?? index[key].Element switch
        {
            "Object" => typeof(Template),
            "Scene" => typeof(SceneAsset),
            { } element => ClassNamed(element),
            null => null,
        };

    /// <summary>A data asset, or else a record that stands in a file of its own for others to copy.</summary>
    static Type? ClassNamed(string element) =>
        ContentTypes.Find(element, typeof(DataAsset))
        ?? (ContentTypes.Find(element) is { } type && !type.IsAssignableTo(typeof(Scenes.Component)) ? type : null);

    XElement ElementOf(ContentLibrary.Entry entry) => library!.ElementOf(entry);

    object? Read(string key)
    {
        var entry = index[key];
        object? asset = null;
        reading.Add(key);
        try
        {
            var errors = new List<ContentError>();
            object? node = CompilesForAll ? library!.FindCompiled(key) : null;
            bool isNew = node == null;
            node ??= Compile(ElementOf(entry), key, NameOf(entry.File), errors);
            asset = Make(node, key);
            foreach (var error in errors.OrderBy(error => error.Line))
                Report(error);
            if (isNew && node != null && errors.Count == 0 && CompilesForAll)
                library!.KeepCompiled(key, node);
        }
        catch (Exception exception) when (exception is IOException or XmlException or FormatException)
        {
            Report(new ContentError(NameOf(entry.File), (exception as XmlException)?.LineNumber ?? 0, exception.Message));
        }
        finally
        {
            reading.Remove(key);
        }
        return loaded[key] = asset;
    }

    /// <summary>What an element says, for <see cref="Make"/>; null when there is no such class.</summary>
    static object? Compile(XElement element, string key, string file, List<ContentError> errors)
    {
        var compiler = new ContentCompiler(file, errors);
        string kind = element.Name.LocalName;
        string name = (string?)element.Attribute("name") ?? ShortName(key);
        if (kind == "Scene")
            return compiler.Scene(element, name);
        if (kind == "Object")
        {
            var root = compiler.Object(element);
            root.Name = name;
            return new Template(key, root);
        }
        if (ClassNamed(kind) is { } type)
            return compiler.Asset(element, type, name);
        compiler.Error(element, $"There is no class '{kind}'.{ContentError.Suggest(kind, ContentTypes.Names)}");
        return null;
    }

    /// <summary>Objects are made of a template whenever one is wanted, but a data asset is made here, for this game alone.</summary>
    object? Make(object? node, string key)
    {
        if (node is not AssetNode data)
            return node;
        object made = Activator.CreateInstance(data.Type, nonPublic: true)!;
        if (made is DataAsset asset)
        {
            (asset.Name, asset.Key) = (data.Name, key);
            // Known before its fields are set, so that two assets may refer to each other.
            loaded[key] = asset;
        }
        data.Fill(made);
        if (made is DataAsset whole)
            host.Guard(whole.WhenLoaded);
        return made;
    }
}
