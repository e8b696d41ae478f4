using Clipcaster.Engine.Assets;

namespace Clipcaster.Engine.Graphs;

/// <summary>Where a node takes a value: from the outputs that are linked to it, or else the one written into it.</summary>
public abstract class InPort
{
    readonly List<(Node Node, string Output)> links = [];

    public abstract Type Type { get; }

    public bool IsConnected => links.Count > 0;

    /// <summary>Whether the author gave it a link or a value.</summary>
    public bool IsWritten { get; private set; }

    private protected abstract object? Written { get; set; }

    /// <summary>What the first link tells now, or the written value; null for nothing.</summary>
    public object? Read() => IsConnected ? Read(links[0]) : Written;

    /// <summary>Whether it can take the values of an output. A whole number serves as any number.</summary>
    public bool Accepts(Type output) => Type.IsAssignableFrom(output) || (output == typeof(int) && Type == typeof(float));

    internal static InPort Of(Type type) => (InPort)Activator.CreateInstance(typeof(InPort<>).MakeGenericType(type))!;

    internal void Write(object? value) => (Written, IsWritten) = (value, true);

    internal void Connect(Node node, string output)
    {
        links.Add((node, output));
        IsWritten = true;
    }

    internal void CopyFrom(InPort original, IReadOnlyList<Node> copies)
    {
        (Written, IsWritten) = (AuthoredFields.CopyValue(original.Written, null), original.IsWritten);
        links.AddRange(original.links.Select(link => (copies[link.Node.Index], link.Output)));
    }

    private protected IEnumerable<object?> ReadAll() => IsConnected ? links.Select(Read) : [Written];

    object? Read((Node Node, string Output) link)
    {
        object? value = link.Node.GetValue(link.Output);
        return value is int whole && Type == typeof(float) ? (float)whole : value;
    }
}

/// <inheritdoc cref="InPort"/>
public sealed class InPort<T>(T? usual) : InPort
{
    public InPort()
        : this(default) { }

    public override Type Type => typeof(T);

    /// <summary>What it tells while nothing is linked to it.</summary>
    public T? Own { get; set; } = usual;

    /// <summary>Nothing reads as zero or null.</summary>
    public T? Value => Read() is T value ? value : default;

    /// <summary>The values of all links, in their order.</summary>
    public List<T> All => [.. ReadAll().OfType<T>()];

    private protected override object? Written
    {
        get => Own;
        set => Own = value is T fitting ? fitting : default;
    }
}
