using System.Xml.Linq;

namespace Clipcaster.Engine.Assets;

/// <summary>
/// Content files as XML, parsed once however many assets one holds and games a test run starts. Nobody changes what it
/// hands out.
/// </summary>
static class ParsedFiles
{
    sealed record Parsed(DateTime Written, long Length, XElement Root);

    // Elements are not safe to read on two threads at once, and neither is a game.
    [ThreadStatic]
    static Dictionary<string, Parsed>? known;

    public static void Forget() => known = null;

    public static XElement Read(string path)
    {
        known ??= [];
        var file = new FileInfo(path);
        if (known.TryGetValue(path, out var parsed) && parsed.Written == file.LastWriteTimeUtc && parsed.Length == file.Length)
            return parsed.Root;
        var root = XElement.Load(path, LoadOptions.SetLineInfo);
        known[path] = new(file.LastWriteTimeUtc, file.Length, root);
        return root;
    }
}
