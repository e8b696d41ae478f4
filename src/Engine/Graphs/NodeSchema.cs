using System.Collections.Concurrent;
using System.Reflection;

namespace Clipcaster.Engine.Graphs;

/// <summary>The ports of a class of nodes, found once per class, those of its base first.</summary>
sealed class NodeSchema
{
    const BindingFlags Own = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    static readonly ConcurrentDictionary<Type, NodeSchema> known = new();

    public sealed record Output(Type Type, Func<Node, object?> Get);

    public List<FieldInfo> Inputs { get; } = [];
    public List<FieldInfo> Flows { get; } = [];
    public Dictionary<string, Output> Outputs { get; } = [];

    public static NodeSchema Of(Type type) => known.GetOrAdd(type, static type => new NodeSchema().Add(type));

    NodeSchema Add(Type type)
    {
        if (type == typeof(Node))
            return this;
        Add(type.BaseType!);
        foreach (var field in type.GetFields(Own).OrderBy(field => field.MetadataToken))
            if (field.FieldType.IsAssignableTo(typeof(InPort)))
                Inputs.Add(field);
            else if (field.FieldType.IsAssignableTo(typeof(FlowPort)))
                Flows.Add(field);
            else if (field.IsDefined(typeof(OutputAttribute)))
                AddOutput(field.Name, field.FieldType, field.GetValue);
        foreach (var property in type.GetProperties(Own).Where(property => property.IsDefined(typeof(OutputAttribute))))
            AddOutput(property.Name, property.PropertyType, node => property.GetValue(node, BindingFlags.DoNotWrapExceptions, null, null, null));
        return this;
    }

    void AddOutput(string name, Type type, Func<Node, object?> get) => Outputs[name] = new(Nullable.GetUnderlyingType(type) ?? type, get);
}
