using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Graphs;

/// <summary>An asset of linked nodes. Those of its child elements that name a class of nodes are its script.</summary>
public abstract class NodeGraph : DataAsset
{
    readonly List<Node> nodes = [];

    /// <summary>All nodes, also those within ports, in the order of writing.</summary>
    public IReadOnlyList<Node> Nodes => nodes;

    /// <summary>Leads to the first step that stands in no other node.</summary>
    public FlowPort Top { get; } = new();

    /// <summary>Whether it is played from <see cref="Top"/>; otherwise only from nodes that take no flow.</summary>
    protected internal virtual bool BeginsAtTop => false;

    /// <summary>It has no name of its own and stands beside others like it, so its name would change with their order.</summary>
    public bool IsNamedByOrder { get; internal set; }

    public List<T> GetNodes<T>() => [.. nodes.OfType<T>()];

    public Node? FindNode(string id) => nodes.Find(node => node.Id == id);

    /// <summary>Why this node has no place in this kind of graph.</summary>
    protected internal virtual string? FindProblem(Node node) => null;

    protected override void CopyRestInto(DataAsset copy)
    {
        var graph = (NodeGraph)copy;
        foreach (var node in nodes)
            graph.Add((Node)AuthoredFields.Copy(node)!, node.Id);
        foreach (var node in nodes)
            graph.nodes[node.Index].CopyPortsOf(node);
        graph.Top.CopyFrom(Top, graph.nodes);
    }

    internal void Add(Node node, string id)
    {
        (node.Graph, node.Index, node.Id) = (this, nodes.Count, id);
        nodes.Add(node);
    }
}
