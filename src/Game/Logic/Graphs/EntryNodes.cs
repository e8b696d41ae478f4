using System.Reflection;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>Where flow begins. Nothing leads to it.</summary>
public abstract class EntryNode : VisualLogicNode
{
    readonly SentencePort next = new();

    public override bool IsValue => false;

    public virtual void Execute() => ExecutePort(next);
}

/// <summary>Runs whenever the graph starts, which is also after every load. What must happen once stands behind a <see cref="FirstTimeCondition"/>.</summary>
public sealed class EntryInitLogicNode : EntryNode
{
    protected override string? FindProblem() => Graph.GetNodes<EntryInitLogicNode>()[0] == this ? null : "Only the first EntryInitLogicNode of a graph runs.";
}

/// <summary>Runs when its event is heard. Its outputs are the fields of the event's latest payload.</summary>
public sealed class EntryEventNode : EntryNode
{
    [Authored]
    public GameEvent eventTriggered = null!;

    public override IEnumerable<(string Name, Type Type)> Outputs => PayloadFields(eventTriggered).Select(member => (member.Name, member.FieldType));

    public override object? GetValue(string output) => ScriptableObjectsPool.GetScriptableObjectFromPool(eventTriggered)?.data?.GetValue(output);

    internal static FieldInfo[] PayloadFields(GameEvent? channel) => channel?.GetDataType()?.GetFields(BindingFlags.Public | BindingFlags.Instance) ?? [];
}

/// <summary>Runs when the player comes to the graph's object, uses it or leaves it.</summary>
public sealed class EntryInteractionNode : EntryNode
{
    [Authored]
    public InteractionType interactionType;
}

/// <summary>Runs at the end of a day, for a happening of the next.</summary>
public sealed class EntryInitHappnHandleNode : EntryNode;

/// <summary>Runs when the graph is destroyed.</summary>
public sealed class DestroyEventNode : EntryNode;

/// <summary>Runs when the graph is told that its character has reached this place.</summary>
public sealed class EntryNPCArrived : EntryNode
{
    readonly InPort<WalkPointName> anchorName = new();

    public string GetAnchorName() => anchorName.Value?.ToString() ?? "";
}

/// <summary>Sends the graph's character to a place, if the graph starts at the right time.</summary>
public sealed class EntryNPCPosition : EntryNode
{
    [Authored]
    TimeFrame timeFrame = new();

    [Authored]
    WalkPointName anchorName = null!;

    public override void Execute()
    {
        if (Graph is NPCLogic character && timeFrame.IsActiveIn(Now))
            character.WalkToAnchor(anchorName.ToString());
        base.Execute();
    }
}
