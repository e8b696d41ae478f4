namespace Clipcaster.Engine.Graphs;

/// <summary>A way out of a node. What it means to go there is up to the kind of graph.</summary>
public class FlowPort
{
    readonly List<Node> targets = [];

    /// <summary>Where it leads, in the order of writing.</summary>
    public IReadOnlyList<Node> Targets => targets;

    /// <summary>The nodes written within are alternatives, each a target of its own, instead of following one another.</summary>
    public bool HoldsAlternatives { get; init; }

    /// <summary>Whether the author gave it a branch of its own. Without one it leads to what stands below its node.</summary>
    public bool IsWritten { get; internal set; }

    /// <summary>Whether the author said that nothing follows.</summary>
    public bool IsStopped { get; internal set; }

    internal void Connect(Node target) => targets.Add(target);

    internal void CopyFrom(FlowPort original, IReadOnlyList<Node> copies)
    {
        (IsWritten, IsStopped) = (original.IsWritten, original.IsStopped);
        targets.AddRange(original.targets.Select(target => copies[target.Index]));
    }
}
