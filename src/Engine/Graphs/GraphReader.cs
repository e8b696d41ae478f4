using System.Xml;
using System.Xml.Linq;
using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Graphs;

/// <summary>
/// Reads the script of a graph. Order and nesting give the flow: a step leads to the one below it, and the branches
/// within a step meet again there. This part reads the flow, the other the values.
/// </summary>
sealed partial class GraphReader(ContentCompiler compiler, NodeGraph graph)
{
    const string Stop = "Stop";
    const string GoTo = "GoTo";

    readonly Dictionary<Node, XElement> places = [];

    /// <summary>Links are made when all nodes stand, since they may point ahead.</summary>
    readonly List<Action> links = [];

    /// <summary>The nodes that flow must reach, or that it begins at.</summary>
    readonly List<Node> steps = [];

    /// <summary>The node without a way in below which the reading is.</summary>
    Node? entry;

    public static bool IsStep(XElement element) => element.Name.LocalName is Stop or GoTo || ClassOf(element) != null;

    public void Read(IEnumerable<XElement> script)
    {
        Sequence(script, [graph.Top]);
        links.ForEach(link => link());
        foreach (var node in graph.Nodes)
            if ((graph.FindProblem(node) ?? node.FindProblem()) is { } problem)
                compiler.Error(places[node], problem);
        ReportUnreached();
    }

    /// <summary>The ending "Node" of a class may be left out.</summary>
    static Type? ClassOf(XElement element) =>
        ContentTypes.Find(element.Name.LocalName, typeof(Node)) ?? ContentTypes.Find(element.Name.LocalName + "Node", typeof(Node));

    static bool IsNamed(string member, string written) => member.AsSpan().Trim('_').Equals(written.AsSpan().Trim('_'), StringComparison.OrdinalIgnoreCase);

    static FlowPort? FlowNamed(Node node, string name) => node.Flows.FirstOrDefault(flow => IsNamed(flow.Name, name)).Port;

    /// <param name="open">The ports that lead to the first step.</param>
    /// <returns>The ports that lead to whatever follows the last.</returns>
    List<FlowPort> Sequence(IEnumerable<XElement> script, List<FlowPort> open)
    {
        foreach (var step in script)
            if (step.Name.LocalName == Stop)
            {
                open.ForEach(port => port.IsStopped = true);
                open = [];
            }
            else if (step.Name.LocalName == GoTo)
            {
                Connect(open, () => JumpTarget(step));
                open = [];
            }
            else if (Make(step) is { } node)
            {
                steps.Add(node);
                if (node.TakesFlow)
                {
                    Connect(open, () => node);
                    open = Branches(node, step);
                    continue;
                }
                var outer = entry;
                entry = node;
                Branches(node, step);
                entry = outer;
            }
        return open;
    }

    /// <returns>The ports that lead on below the node.</returns>
    List<FlowPort> Branches(Node node, XElement element)
    {
        var open = new List<FlowPort>();
        var within = element.Elements().Where(IsStep).ToList();
        if (within.Count > 0 && node.MainPorts.Count == 0)
            compiler.Error(within[0], $"Nothing can follow within a {node.GetType().Name}.");
        else if (within.Count > 0)
            Branch([.. node.MainPorts], within);
        foreach (var child in element.Elements().Except(within))
            if (FlowNamed(node, child.Name.LocalName) is { } port)
                Branch([port], child.Elements());
        open.AddRange(node.Flows.Select(flow => flow.Port).Where(port => !port.IsWritten));
        return [.. open.Distinct()];

        void Branch(List<FlowPort> ports, IEnumerable<XElement> script)
        {
            ports.ForEach(port => port.IsWritten = true);
            open.AddRange(ports[0].HoldsAlternatives ? script.SelectMany(step => Sequence([step], ports)) : Sequence(script, ports));
        }
    }

    Node? Make(XElement element)
    {
        if (ClassOf(element) is not { } type)
        {
            compiler.Error(element, $"There is no node '{element.Name.LocalName}'.{ContentError.Suggest(element.Name.LocalName, ContentTypes.Names)}");
            return null;
        }
        var node = (Node)Activator.CreateInstance(type, nonPublic: true)!;
        string id = (string?)element.Attribute("id") ?? "";
        if (id != "" && graph.FindNode(id) != null)
            compiler.Error(element, $"There is a node '{id}' already.");
        graph.Add(node, id);
        places[node] = element;
        if (element.Attribute("is") is { } outcomes)
            ChooseMainPorts(node, outcomes);
        ReadValues(node, element);
        compiler.CheckLater(node, element);
        return node;
    }

    void ChooseMainPorts(Node node, XAttribute outcomes)
    {
        var ports = new List<FlowPort>();
        foreach (string name in outcomes.Value.Split(',', StringSplitOptions.TrimEntries))
            if (FlowNamed(node, name) is { } port)
                ports.Add(port);
            else
                compiler.Error(outcomes, $"{node.GetType().Name} has no outcome '{name}'.{ContentError.Suggest(name, node.Flows.Select(flow => flow.Name))}");
        if (ports.Count > 0)
            node.SetMainPorts(ports);
    }

    void Connect(List<FlowPort> ports, Func<Node?> target) =>
        links.Add(() =>
        {
            if (target() is { } node)
                ports.ForEach(port => port.Connect(node));
        });

    Node? JumpTarget(XElement jump)
    {
        var target = Find(jump, (string?)jump.Attribute("node") ?? "");
        if (target is not { TakesFlow: false })
            return target;
        compiler.Error(jump, $"Nothing can lead to {target}.");
        return null;
    }

    Node? Find(IXmlLineInfo place, string id)
    {
        var node = id == "" ? null : graph.FindNode(id);
        if (node == null)
            compiler.Error(
                place,
                $"There is no node with the id '{id}'.{ContentError.Suggest(id, graph.Nodes.Select(other => other.Id).Where(other => other != ""))}"
            );
        return node;
    }

    void ReportUnreached()
    {
        var reached = new HashSet<Node>();
        foreach (var node in steps.Where(step => !step.TakesFlow).Concat(graph.BeginsAtTop ? graph.Top.Targets : []))
            Reach(node);
        foreach (var node in steps.Where(step => !reached.Contains(step)))
        {
            compiler.Error(places[node], $"Nothing leads to this {node.GetType().Name}.");
            // Counts as reached, so that the steps after it are not reported as well.
            Reach(node);
        }

        void Reach(Node node)
        {
            if (reached.Add(node))
                foreach (var target in node.Flows.SelectMany(flow => flow.Port.Targets))
                    Reach(target);
        }
    }
}
