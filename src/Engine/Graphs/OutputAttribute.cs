namespace Clipcaster.Engine.Graphs;

/// <summary>Marks a field or property of a node that other nodes may read. It is asked anew at every read.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class OutputAttribute : Attribute;
