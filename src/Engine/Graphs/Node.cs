namespace Clipcaster.Engine.Graphs;

/// <summary>
/// One step or value of a graph. The class is its schema: fields of <see cref="InPort{T}"/> take values, fields of
/// <see cref="FlowPort"/> lead on, and members marked <see cref="OutputAttribute"/> give values to others.
/// </summary>
public abstract class Node
{
    readonly List<(string Name, InPort Port)> dynamicInputs = [];
    List<FlowPort>? mainPorts;

    public NodeGraph Graph { get; internal set; } = null!;

    /// <summary>Its place in the graph, counted in the order of writing.</summary>
    public int Index { get; internal set; }

    /// <summary>Empty unless the author wrote one.</summary>
    public string Id { get; internal set; } = "";

    /// <summary>Whether other nodes can lead to it.</summary>
    public virtual bool TakesFlow => false;

    /// <summary>Whether it has something to tell without having run, and so may stand within a port.</summary>
    public virtual bool IsValue => !TakesFlow;

    /// <summary>The ports that the nodes written within it follow: the first, unless the author named others.</summary>
    public IReadOnlyList<FlowPort> MainPorts => mainPorts ??= [.. Flows.Take(1).Select(flow => flow.Port)];

    /// <summary>The inputs that the author added to those of the class, in their order.</summary>
    public IReadOnlyList<(string Name, InPort Port)> DynamicInputs => dynamicInputs;

    public virtual IEnumerable<(string Name, Type Type)> Outputs => Schema.Outputs.Select(output => (output.Key, output.Value.Type));

    public IEnumerable<(string Name, FlowPort Port)> Flows => Schema.Flows.Select(port => (port.Name, (FlowPort)port.GetValue(this)!));

    internal IEnumerable<(string Name, InPort Port)> Inputs => Schema.Inputs.Select(port => (port.Name, (InPort)port.GetValue(this)!));

    /// <summary>Inputs that depend on the node's fields, such as the parameters of what it calls.</summary>
    protected internal virtual IEnumerable<(string Name, Type Type)> PossibleInputs => [];

    NodeSchema Schema => NodeSchema.Of(GetType());

    /// <summary>What an output tells now; null for nothing.</summary>
    public virtual object? GetValue(string output) => Schema.Outputs.GetValueOrDefault(output)?.Get(this);

    public override string ToString() => Id == "" ? $"{GetType().Name} (node {Index})" : $"{GetType().Name} '{Id}'";

    /// <summary>What the author got wrong, asked once the whole graph is linked.</summary>
    protected internal virtual string? FindProblem() => null;

    protected InPort? DynamicInput(string name) => dynamicInputs.Find(input => input.Name == name).Port;

    internal InPort AddInput(string name, Type type)
    {
        var port = InPort.Of(type);
        dynamicInputs.Add((name, port));
        return port;
    }

    internal void SetMainPorts(IEnumerable<FlowPort> ports) => mainPorts = [.. ports];

    /// <summary>Takes over the values and links of its original, with each linked node replaced by that one's copy.</summary>
    internal void CopyPortsOf(Node original)
    {
        var copies = Graph.Nodes;
        foreach (var (own, other) in Inputs.Zip(original.Inputs))
            own.Port.CopyFrom(other.Port, copies);
        foreach (var (name, port) in original.dynamicInputs)
            AddInput(name, port.Type).CopyFrom(port, copies);
        mainPorts = [];
        foreach (var (own, other) in Flows.Zip(original.Flows))
        {
            own.Port.CopyFrom(other.Port, copies);
            if (original.MainPorts.Contains(other.Port))
                mainPorts.Add(own.Port);
        }
    }
}
