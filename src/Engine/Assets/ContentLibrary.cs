using System.Collections.Concurrent;
using System.Xml;
using System.Xml.Linq;

namespace Clipcaster.Engine.Assets;

/// <summary>
/// What the files of a content folder say, read and compiled once for all games that a process plays: a test run starts
/// hundreds, on many threads. Nobody changes what it hands out; each game makes its own assets of it.
/// </summary>
sealed class ContentLibrary
{
    static readonly Dictionary<string, (int Stamp, Lazy<ContentLibrary> Library)> known = [];

    readonly string folder;
    readonly ConcurrentDictionary<string, (DateTime Written, XElement Root)> files = new();
    readonly ConcurrentDictionary<string, object> compiled = new(StringComparer.OrdinalIgnoreCase);
    readonly ConcurrentDictionary<string, ObjectNode[]> outlines = new(StringComparer.OrdinalIgnoreCase);

    ContentLibrary(string folder)
    {
        this.folder = folder;
        foreach (string file in Directory.EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
            Index(file, key: Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'));
    }

    /// <param name="Element">What it is written as, which tells its class without reading it; none for what no file holds.</param>
    public sealed record Entry(string File, string[] Labels, string? Part, string? Element = null);

    public Dictionary<string, Entry> Entries { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>The keys that end in a name.</summary>
    public Dictionary<string, string[]> ShortNames { get; } = new(StringComparer.OrdinalIgnoreCase);

    /// <summary>What keeps files or assets out of <see cref="Entries"/>.</summary>
    public List<ContentError> Slips { get; } = [];

    /// <summary>Does what takes longest on another thread, while the caller still opens its window.</summary>
    public static void ReadAhead(string folder) =>
        Task.Run(() =>
        {
            if (Directory.Exists(folder))
                Of(folder);
        });

    /// <summary>The one of this folder as its files are now.</summary>
    public static ContentLibrary Of(string folder)
    {
        int stamp = 0;
        foreach (var file in new DirectoryInfo(folder).EnumerateFiles("*.xml", SearchOption.AllDirectories))
            stamp += HashCode.Combine(file.FullName, file.LastWriteTimeUtc, file.Length);
        (int Stamp, Lazy<ContentLibrary> Library) found;
        lock (known)
            if (!known.TryGetValue(folder, out found) || found.Stamp != stamp)
            {
                // A test's own folder goes when the test ends.
                foreach (string gone in known.Keys.Where(other => !Directory.Exists(other)).ToList())
                    known.Remove(gone);
                known[folder] = found = (stamp, new Lazy<ContentLibrary>(() => new ContentLibrary(folder)));
            }
        // Read outside, so that nobody waits for another folder.
        return found.Library.Value;
    }

    public static string ShortName(string key) => key[(key.LastIndexOf('/') + 1)..];

    /// <summary>Gives back the memory of all that can be read again.</summary>
    public void Forget()
    {
        files.Clear();
        compiled.Clear();
        outlines.Clear();
    }

    public XElement ElementOf(Entry entry)
    {
        var root = Read(entry.File);
        return entry.Part == null ? root : root.Elements().First(child => (string?)child.Attribute("name") == entry.Part);
    }

    /// <summary>A <see cref="Template"/>, <see cref="SceneAsset"/> or <see cref="AssetNode"/>, if a game without slips has left it.</summary>
    public object? FindCompiled(string key) => compiled.GetValueOrDefault(key);

    public void KeepCompiled(string key, object node) => compiled.TryAdd(key, node);

    /// <summary>Its objects without their fields.</summary>
    public ObjectNode[]? FindOutline(string key) => outlines.GetValueOrDefault(key);

    public void KeepOutline(string key, ObjectNode[] roots) => outlines.TryAdd(key, roots);

    /// <summary>A file as XML, parsed once however many assets it holds.</summary>
    XElement Read(string path)
    {
        var written = File.GetLastWriteTimeUtc(path);
        if (files.TryGetValue(path, out var file) && file.Written == written)
            return file.Root;
        var root = XElement.Load(path, LoadOptions.SetLineInfo);
        files[path] = (written, root);
        return root;
    }

    void Index(string file, string key)
    {
        string name = Path.GetRelativePath(folder, file);
        try
        {
            using var reader = XmlReader.Create(file, new XmlReaderSettings { IgnoreComments = true, IgnoreWhitespace = true });
            reader.MoveToContent();
            if (reader.LocalName != "Assets")
            {
                Register(key, new Entry(file, Labels(reader), null, reader.LocalName));
                return;
            }
            string within = key.Contains('/') ? key[..(key.LastIndexOf('/') + 1)] : "";
            string[] shared = Labels(reader);
            reader.Read();
            while (reader.NodeType == XmlNodeType.Element)
            {
                string? part = reader.GetAttribute("name");
                if (part == null)
                    Slip($"This {reader.LocalName} needs a name.");
                else if (Entries.TryGetValue(within + part, out var other))
                    Slip($"There is a '{within + part}' already, in {Path.GetRelativePath(folder, other.File)}.");
                else
                    Register(within + part, new Entry(file, [.. shared, .. Labels(reader)], part, reader.LocalName));

                void Slip(string message) => Slips.Add(new ContentError(name, ((IXmlLineInfo)reader).LineNumber, message));
                reader.Skip();
            }
        }
        catch (XmlException exception)
        {
            Slips.Add(new ContentError(name, exception.LineNumber, exception.Message));
        }
    }

    void Register(string key, Entry entry)
    {
        Entries[key] = entry;
        if (ShortName(key) is var name && name != key)
            ShortNames[name] = [.. ShortNames.GetValueOrDefault(name) ?? [], key];
    }

    static string[] Labels(XmlReader reader) =>
        reader.GetAttribute("labels")?.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries) ?? [];
}
