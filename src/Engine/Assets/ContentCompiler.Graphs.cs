using System.Xml;
using System.Xml.Linq;
using Clipcaster.Engine.Graphs;

namespace Clipcaster.Engine.Assets;

/// <summary>Where the reading of fields and the <see cref="GraphReader"/> meet.</summary>
sealed partial class ContentCompiler
{
    /// <summary>The value of an attribute or element; false when it has a slip, which is noted.</summary>
    public bool TryRead(XObject part, Type type, out object? value)
    {
        var source = part is XAttribute attribute ? FromText(attribute, attribute.Value, type) : FromElement((XElement)part, type);
        value = source?.Item1(null);
        return source != null;
    }

    /// <summary>Has the content check ask about a value, once all it may refer to is read.</summary>
    public void CheckLater(object value, IXmlLineInfo place)
    {
        if (!IsOutline)
            Store.Audit?.Note(value, asset, file, place.LineNumber);
    }

    static bool IsScriptOf(Type type, XElement child) => type.IsAssignableTo(typeof(NodeGraph)) && GraphReader.IsStep(child);

    /// <summary>A graph that begins as the copy of another and has no script of its own takes that one's.</summary>
    void ReadScript(NodeGraph graph, XElement element)
    {
        string source = file;
        var seen = new HashSet<XElement>();
        while (!element.Elements().Any(GraphReader.IsStep) && seen.Add(element) && element.Attribute("template") is { } original)
            (element, source) = Store.SourceOf(original.Value, graph.GetType()) ?? (element, source);
        // A graph within a template is read when its object is made, long after the slips of the file were told.
        var slips = new List<ContentError>();
        var node = new AssetNode(graph.GetType(), graph.Name) { Checked = graph };
        new GraphReader(new ContentCompiler(source, slips) { asset = node }, graph).Read(element.Elements().Where(GraphReader.IsStep));
        foreach (var slip in slips.OrderBy(slip => slip.Line))
            Store.Report(slip);
    }

    /// <summary>Saves know a graph by its name, so one that is written inline is called after where it stands: "side_parcel_extraDialogue2".</summary>
    string NameByPlace(XElement element)
    {
        var owner = NamedAround(element);
        string fileName = Path.GetFileNameWithoutExtension(file);
        string? ownerName = (string?)owner.Attribute("name");
        // Objects of different files may share a name.
        string place =
            ownerName == null ? fileName
            : owner.Name.LocalName == "Object" ? $"{fileName}_{ownerName}"
            : ownerName;
        int before = owner.Descendants(element.Name).TakeWhile(other => other != element).Count();
        return $"{place}_{element.Name.LocalName}{(before == 0 ? "" : before + 1)}";
    }

    static bool IsNamedByOrder(XElement graph) => graph.Attribute("name") == null && NamedAround(graph).Descendants(graph.Name).Skip(1).Any();

    static XElement NamedAround(XElement element) =>
        element.Ancestors().FirstOrDefault(ancestor => ancestor.Attribute("name") != null) ?? element.AncestorsAndSelf().Last();
}
