using System.Xml.Linq;

namespace Clipcaster.Game.Tests.WholeGame;

/// <summary>The content as its authors wrote it, for asking who names what. The testers' tools and the skipped story do not count.</summary>
sealed class WrittenContent
{
    readonly ILookup<string, XElement> elements;

    public WrittenContent(string folder) =>
        elements = Directory
            .EnumerateFiles(folder, "*.xml", SearchOption.AllDirectories)
            .Where(file => !file.Contains("DevTools") && !file.EndsWith("SkippedStory.xml"))
            .SelectMany(file => XElement.Load(file).DescendantsAndSelf())
            .ToLookup(element => ClassOf(element.Name.LocalName));

    /// <summary>The names in these fields, each written as "Class.field", or as "*.field" for any class.</summary>
    public HashSet<string> Named(params string[] fields) =>
        [
            .. from field in fields
            let parts = field.Split('.')
            from element in parts[0] == "*" ? elements.SelectMany(kind => kind) : elements[ClassOf(parts[0])]
            from attribute in element.Attributes()
            where attribute.Name.LocalName.TrimStart('_').Equals(parts[1], StringComparison.OrdinalIgnoreCase)
            from name in attribute.Value.Split(',', StringSplitOptions.TrimEntries)
            select name[(name.LastIndexOf('/') + 1)..],
        ];

    /// <summary>Scripts may leave out the ending of a node's class.</summary>
    static string ClassOf(string element) => element.EndsWith("Node") ? element[..^4] : element;
}
