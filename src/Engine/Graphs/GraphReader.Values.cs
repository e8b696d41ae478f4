using System.Xml;
using System.Xml.Linq;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Graphs;

/// <summary>The fields and inputs of a node: a plain value, nodes within the port's name, or "@id.output".</summary>
sealed partial class GraphReader
{
    const string EntryId = "entry";

    static string NameOf(XObject part) => (part is XAttribute attribute ? attribute.Name : ((XElement)part).Name).LocalName;

    void ReadValues(Node node, XElement element)
    {
        var fields = AuthoredFields.Of(node.GetType()).Values;
        var inputs = new List<XObject>();
        var attributes = element.Attributes().Where(attribute => attribute.Name.LocalName is not ("id" or "is" or "out"));
        var children = element.Elements().Where(child => !IsStep(child) && FlowNamed(node, child.Name.LocalName) == null);
        foreach (var part in attributes.Concat<XObject>(children))
            if (fields.FirstOrDefault(field => IsNamed(field.Name, NameOf(part))) is not { } field)
                inputs.Add(part);
            else if (compiler.TryRead(part, field.Type, out object? value))
                field.Set(node, value);

        // Which inputs there are may depend on the fields.
        foreach (var part in inputs)
            if (InputNamed(node, NameOf(part)) is { } port)
                ReadInput(port, part);
            else
            {
                var known = node
                    .Inputs.Select(input => input.Name)
                    .Concat(node.PossibleInputs.Select(input => input.Name))
                    .Concat(node.Flows.Select(flow => flow.Name))
                    .Concat(fields.Select(field => field.Name))
                    .Concat(part is XElement ? ContentTypes.Names : []);
                string kinds = part is XElement ? "port or field, and there is no node," : "port or field";
                compiler.Error(part, $"{node.GetType().Name} has no {kinds} '{NameOf(part)}'.{ContentError.Suggest(NameOf(part), known)}");
            }
    }

    static InPort? InputNamed(Node node, string name) =>
        node.Inputs.Concat(node.DynamicInputs).FirstOrDefault(input => IsNamed(input.Name, name)).Port
        ?? node.PossibleInputs.Where(input => IsNamed(input.Name, name)).Select(input => node.AddInput(input.Name, input.Type)).FirstOrDefault();

    void ReadInput(InPort port, XObject part)
    {
        if (part is XAttribute { Value: ['@', ..] } references)
            foreach (string reference in references.Value.Split(',', StringSplitOptions.TrimEntries))
                ReadReference(port, references, reference.TrimStart('@'));
        else if (part is XElement element && HoldsValueNodes(element, port))
            foreach (var child in element.Elements())
                ReadInline(port, child);
        else if (compiler.TryRead(part, port.Type == typeof(object) ? typeof(string) : port.Type, out object? value))
            port.Write(value);
    }

    /// <summary>Steps within a port that takes a graph are the script of that graph.</summary>
    static bool HoldsValueNodes(XElement element, InPort port) =>
        element.Elements().Select(ClassOf).OfType<Type>().ToList() is { Count: > 0 } classes
        && !(port.Type.IsAssignableTo(typeof(NodeGraph)) && classes.Exists(type => NodeSchema.Of(type).Flows.Count > 0));

    void ReadReference(InPort port, IXmlLineInfo place, string reference)
    {
        string[] names = reference.Split('.', 2);
        var above = names[0] == EntryId ? entry : null;
        links.Add(() =>
        {
            if ((above ?? Find(place, names[0])) is { } source)
                Link(port, place, source, names.ElementAtOrDefault(1));
        });
    }

    void ReadInline(InPort port, XElement element)
    {
        if (Make(element) is not { } source)
            return;
        if (!source.IsValue || element.Elements().Any(child => IsStep(child) || FlowNamed(source, child.Name.LocalName) != null))
            compiler.Error(element, $"Within a port this {source.GetType().Name} would never run. Make it a step with an id, and write @id here.");
        links.Add(() => Link(port, element, source, (string?)element.Attribute("out")));
    }

    /// <param name="name">May be left out where only one output fits the port.</param>
    void Link(InPort port, IXmlLineInfo place, Node source, string? name)
    {
        var meant = source.Outputs.Where(output => name == null || IsNamed(output.Name, name)).ToList();
        var fitting = meant.FindAll(output => port.Accepts(output.Type));
        if (fitting is [var only])
            port.Connect(source, only.Name);
        else if (fitting.Count > 1)
            compiler.Error(place, $"Say which output of {source.GetType().Name} is meant: {string.Join(", ", fitting.Select(output => output.Name))}.");
        else if (meant.Count == 0 && name != null)
            compiler.Error(place, $"{source.GetType().Name} has no output '{name}'.{ContentError.Suggest(name, source.Outputs.Select(output => output.Name))}");
        else
        {
            string given = meant.Count == 0 ? "nothing" : string.Join(", ", meant.Select(output => output.Type.Name).Distinct());
            compiler.Error(place, $"This port takes {port.Type.Name}, but {source.GetType().Name} gives {given}.");
        }
    }
}
