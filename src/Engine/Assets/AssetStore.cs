using System.Xml;
using System.Xml.Linq;
using Clipcaster.Engine.Platform;

namespace Clipcaster.Engine.Assets;

/// <summary>
/// Everything the content folder holds, by key: the path below the folder without its ending ("GameStates/GameStateIdle").
/// A name without folders works too where it is unique. Files are read when first asked for.
/// </summary>
public sealed class AssetStore
{
    readonly GameHost host;
    readonly Dictionary<string, Entry> index = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, string?> shortNames = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, object?> loaded = new(StringComparer.OrdinalIgnoreCase);
    readonly Dictionary<string, Func<string, object?>> readers = new(StringComparer.OrdinalIgnoreCase)
    {
        [".png"] = Interface.Sprite.Read,
        [".jpg"] = Interface.Sprite.Read,
    };

    readonly HashSet<string> reading = new(StringComparer.OrdinalIgnoreCase);
    readonly HashSet<ContentError> told = [];

    sealed record Entry(string File, string[] Labels, string? Part);

    internal AssetStore(GameHost host)
    {
        this.host = host;
        if (Directory.Exists(host.Folders.Content))
            Index(host.Folders.Content);
    }

    /// <summary>Keys and short names, for messages.</summary>
    public IEnumerable<string> Names => index.Keys.Concat(shortNames.Where(name => name.Value != null).Select(name => name.Key));

    public IEnumerable<string> Keys => index.Keys;

    /// <summary>Set while all content is checked.</summary>
    internal Func<object, string?>? FindProblem { get; private set; }

    /// <summary>Files with this ending are read by <paramref name="read"/>, which gets the file's path.</summary>
    public void AddReader(string extension, Func<string, object?> read) => readers[extension] = read;

    public bool Has(string key) => Resolve(key) != null;

    /// <summary>The asset, or null when there is none of this key or it is of another class.</summary>
    public T? Load<T>(string key)
        where T : class => Load(key, typeof(T)) as T;

    public object? Load(string key, Type type)
    {
        if (Resolve(key) is not { } full)
            return null;
        if (!loaded.TryGetValue(full, out var asset))
            asset = Read(full);
        return type.IsInstanceOfType(asset) ? asset : null;
    }

    /// <summary>All assets of this class below a folder, in the order of their keys.</summary>
    public List<T> LoadAll<T>(string folder)
        where T : class =>
        [.. KeysBelow(folder).Select(Load<T>).OfType<T>()];

    public List<string> KeysBelow(string folder) =>
        [.. index.Keys.Where(key => key.StartsWith(folder.TrimEnd('/') + "/", StringComparison.OrdinalIgnoreCase)).Order(StringComparer.Ordinal)];

    /// <summary>Keys of the assets that carry every one of these labels.</summary>
    public List<string> KeysLabelled(params string[] labels) =>
        [.. index.Where(entry => labels.All(entry.Value.Labels.Contains)).Select(entry => entry.Key).Order(StringComparer.Ordinal)];

    /// <summary>Makes an asset known that no file holds.</summary>
    public void Put(string key, object asset, params string[] labels)
    {
        Register(key, new Entry("", labels, null));
        loaded[key] = asset;
    }

    /// <summary>Forgets the read copy, so the next request reads the file again.</summary>
    public void Forget(string key)
    {
        if (Resolve(key) is not { } full || index[full].File == "")
            return;
        loaded.Remove(full);
        told.RemoveWhere(error => error.File == NameOf(index[full].File));
    }

    /// <summary>Reads everything there is and answers every slip.</summary>
    /// <param name="findProblem">What is wrong with a value that reads well, such as the name of something that is not there.</param>
    public List<ContentError> CheckAll(Func<object, string?>? findProblem = null)
    {
        FindProblem = findProblem;
        foreach (string key in index.Keys.ToArray())
            switch (Load(key, typeof(object)))
            {
                case Template template:
                    template.Root.Check();
                    break;
                case SceneAsset scene:
                    scene.Check();
                    break;
            }
        FindProblem = null;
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
    internal bool IsBeingRead(string key) => Resolve(key) is { } full && reading.Contains(full);

    internal void Report(ContentError error)
    {
        // One broken file may hold many assets, and one template be made many times.
        if (told.Add(error))
            Log.Error(error.ToString());
    }

    void Index(string folder)
    {
        foreach (string file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            string path = Path.GetRelativePath(folder, file).Replace('\\', '/');
            string key = path[..^Path.GetExtension(path).Length];
            if (!path.EndsWith(".xml"))
                // Pictures and sounds may share their name with an XML asset, so they keep their ending out of its way.
                Register(index.ContainsKey(key) ? path : key, new Entry(file, [], null));
            else
                IndexXml(file, key);
        }
    }

    void IndexXml(string file, string key)
    {
        try
        {
            using var reader = XmlReader.Create(file, new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true });
            reader.MoveToContent();
            if (reader.LocalName != "Assets")
            {
                Register(key, new Entry(file, Labels(reader), null));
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
                    Register(folder + name, new Entry(file, [.. shared, .. Labels(reader)], name));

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
        index[key] = entry;
        string name = key[(key.LastIndexOf('/') + 1)..];
        if (name != key)
            // Two assets of one name are reached by their full keys only.
            shortNames[name] = shortNames.TryGetValue(name, out var other) && other != key ? null : key;
    }

    string? Resolve(string key) => index.ContainsKey(key) ? key : shortNames.GetValueOrDefault(key);

    object? Read(string key)
    {
        var entry = index[key];
        object? asset = null;
        reading.Add(key);
        try
        {
            if (entry.File.EndsWith(".xml"))
                return ReadXml(key, entry);
            if (readers.TryGetValue(Path.GetExtension(entry.File), out var read))
                asset = read(entry.File);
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

    object? ReadXml(string key, Entry entry)
    {
        var element = ParsedFiles.Read(entry.File);
        if (entry.Part != null)
            element = element.Elements().First(child => (string?)child.Attribute("name") == entry.Part);
        var errors = new List<ContentError>();
        var asset = ReadElement(element, key, NameOf(entry.File), errors);
        foreach (var error in errors.OrderBy(error => error.Line))
            Report(error);
        return loaded[key] = asset;
    }

    object? ReadElement(XElement element, string key, string file, List<ContentError> errors)
    {
        var compiler = new ContentCompiler(this, file, errors);
        string kind = element.Name.LocalName;
        string name = (string?)element.Attribute("name") ?? key[(key.LastIndexOf('/') + 1)..];
        if (kind == "Scene")
            return compiler.Scene(element, name);
        if (kind == "Object")
        {
            var root = compiler.Object(element);
            root.Name = name;
            return new Template(key, root);
        }
        if (ContentTypes.Find(kind, typeof(DataAsset)) is not { } type)
        {
            compiler.Error(element, $"There is no class '{kind}'.{ContentError.Suggest(kind, ContentTypes.Names)}");
            return null;
        }
        var asset = (DataAsset)Activator.CreateInstance(type, nonPublic: true)!;
        (asset.Name, asset.Key) = (name, key);
        // Known before its fields are read, so that two assets may refer to each other.
        loaded[key] = asset;
        compiler.Asset(element, type, asset);
        host.Guard(asset.WhenLoaded);
        return asset;
    }
}
