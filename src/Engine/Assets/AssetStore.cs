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
    readonly Dictionary<string, Entry> index = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, List<string>> shortNames = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, object?> loaded = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<string> reading = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, ObjectNode?> outlines = [];
    readonly Dictionary<string, List<string>> folders = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<ContentError> told = [];

    /// <param name="Element">What it is written as, which tells its class without reading it; none for what no file holds.</param>
    sealed record Entry(string File, string[] Labels, string? Part, string? Element = null);

    internal AssetStore(GameHost host)
    {
        this.host = host;
        if (Directory.Exists(host.Folders.Content))
            Index(host.Folders.Content);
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
            foreach (var root in ElementOf(index[key]).Elements())
                Outline(root).Locate(typeof(T), Matrix4x4.Identity, found);
        return found;
    }

    /// <summary>Makes an asset known that no file holds.</summary>
    public void Put(string key, object asset, params string[] labels)
    {
        Register(key, new Entry("", labels, null));
        loaded[key] = asset;
    }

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
        var result = ReadElement(XElement.Parse(xml, LoadOptions.SetLineInfo), key, key, errors);
        foreach (var error in errors.OrderBy(error => error.Line))
            Report(error);
        return result;
    }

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

    internal ObjectNode? OutlineOf(string template)
    {
        if (Resolve(template, typeof(Template)) is not { } key || index[key].Element == null)
            return null;
        // Known as nothing while it is read, in case it contains itself.
        if (outlines.TryAdd(key, null))
            outlines[key] = Outline(ElementOf(index[key]), ShortName(key));
        return outlines[key];
    }

    /// <summary>Its slips are told when it is really read.</summary>
    ObjectNode Outline(XElement element, string? name = null)
    {
        var node = new ContentCompiler(this, "", []) { IsOutline = true }.Object(element);
        node.Name = (string?)element.Attribute("name") ?? name ?? node.Name;
        return node;
    }

    internal void Report(ContentError error)
    {
        // One broken file may hold many assets, and one template be made many times.
        if (told.Add(error))
            Log.Error(error.ToString());
    }

    void Index(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            Index(file, key: Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'));
    }

    void Index(string file, string key)
    {
        try
        {
            using var reader = XmlReader.Create(file, new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true });
            reader.MoveToContent();
            if (reader.LocalName != "Assets")
            {
                Register(key, new Entry(file, Labels(reader), null, reader.LocalName));
                return;
            }
            string folder = key.Contains('/') ? key[..(key.LastIndexOf('/') + 1)] : "";
            string[] shared = Labels(reader);
            reader.Read();
            while (reader.NodeType == XmlNodeType.Element)
            {
                string? name = reader.GetAttribute("name");
                if (name == null)
                    Slip($"This {reader.LocalName} needs a name.");
                else if (index.TryGetValue(folder + name, out var other))
                    Slip($"There is a '{folder + name}' already, in {NameOf(other.File)}.");
                else
                    Register(folder + name, new Entry(file, [.. shared, .. Labels(reader)], name, reader.LocalName));

                void Slip(string message) => Report(new ContentError(NameOf(file), ((IXmlLineInfo)reader).LineNumber, message));
                reader.Skip();
            }
        }
        catch (XmlException exception)
        {
            Report(new ContentError(NameOf(file), exception.LineNumber, exception.Message));
        }
    }

    string NameOf(string file) => Path.GetRelativePath(host.Folders.Content, file);

    static string[] Labels(XmlReader reader) =>
        reader.GetAttribute("labels")?.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];

    void Register(string key, Entry entry)
    {
        string name = ShortName(key);
        if (name != key && !index.ContainsKey(key))
            shortNames[name] = [.. shortNames.GetValueOrDefault(name) ?? [], key];
        index[key] = entry;
        folders.Clear();
    }

    static string ShortName(string key) => key[(key.LastIndexOf('/') + 1)..];

    List<string> KeysNamed(string name) => index.ContainsKey(name) ? [name] : shortNames.GetValueOrDefault(name) ?? [];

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

    static XElement ElementOf(Entry entry)
    {
        var root = ParsedFiles.Read(entry.File);
        return entry.Part == null ? root : root.Elements().First(child => (string?)child.Attribute("name") == entry.Part);
    }

    object? Read(string key)
    {
        var entry = index[key];
        object? asset = null;
        reading.Add(key);
        try
        {
            var errors = new List<ContentError>();
            asset = ReadElement(ElementOf(entry), key, NameOf(entry.File), errors);
            foreach (var error in errors.OrderBy(error => error.Line))
                Report(error);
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

    object? ReadElement(XElement element, string key, string file, List<ContentError> errors)
    {
        var compiler = new ContentCompiler(this, file, errors);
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
        if (ClassNamed(kind) is not { } type)
        {
            compiler.Error(element, $"There is no class '{kind}'.{ContentError.Suggest(kind, ContentTypes.Names)}");
            return null;
        }
        object made = Activator.CreateInstance(type, nonPublic: true)!;
        if (made is not DataAsset asset)
            return compiler.Asset(element, type, made);
        (asset.Name, asset.Key) = (name, key);
        // Known before its fields are read, so that two assets may refer to each other.
        loaded[key] = asset;
        compiler.Asset(element, type, asset);
        host.Guard(asset.WhenLoaded);
        return asset;
    }
}
