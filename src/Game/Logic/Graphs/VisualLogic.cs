using System.Runtime.CompilerServices;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Dialogues;

namespace Clipcaster.Game.Logic;

/// <summary>
/// A script that the game runs: when it starts, when an event is heard, when the player uses its object. Flow is
/// depth-first and takes no time, unless a node holds it. Its public operations can be called by <see cref="ObjectCustomAction"/>.
/// </summary>
public class VisualLogic : NodeGraph, IGameEventListener
{
    /// <summary>Tells in the log what it does: see <c>./play --log</c>.</summary>
    [Authored]
    protected bool DEBUG;

    /// <summary>The variables that are remembered, each with its first value.</summary>
    [Authored]
    protected StringFloatDictionary defaultLocalVariables = [];

    /// <summary>What the names of its variables begin with in a save. Written only to keep them when the graph is renamed.</summary>
    [Authored]
    string? _visualLogicID;

    IReadOnlyDictionary<string, SceneObject>? bindedGameObjects;

    public StringFloatDictionary localVariables { get; private set; } = [];

    /// <summary>Puts the local variables back to their first values.</summary>
    public void Init()
    {
        InitLogic();
        localVariables = new(defaultLocalVariables);
    }

    /// <param name="isNew">True only for a mission that has just been given.</param>
    public virtual void Run(bool isNew)
    {
        Trace("RUN");
        RestoreVariables();
        StartLogic(isNew);
        GetNodes<EntryInitLogicNode>().FirstOrDefault()?.Execute();
    }

    /// <summary>Starts it for an object of the scene. Such a graph outlives a game, so it first forgets what it held.</summary>
    public void RunFor(SceneObject owner)
    {
        Init();
        SetGameObject(owner);
        Run(isNew: false);
    }

    public float GetLocalVariable(string name) => localVariables.GetValueOrDefault(name);

    /// <summary>A save keeps only the whole part.</summary>
    public void SetLocalVariable(string name, float value)
    {
        localVariables[name] = value;
        DataManager.get.db.Variable.SetVariable(SavedName(name), LogicNumbers.Whole(value));
    }

    /// <summary>Takes its local variables and its gates out of the save, so that it can run again from the start.</summary>
    public void ForgetVariables()
    {
        var names = localVariables.Keys.Select(SavedName).ToHashSet();
        names.UnionWith(GetNodes<GateCondition>().Where(gate => gate.IsLocal).Select(gate => gate.GetID()));
        DataManager.get.db.Variable.DeleteData(row => names.Contains(row.id));
    }

    public List<GameEvent> GetGameEvents() => [.. GetNodes<EntryEventNode>().Select(node => node.eventTriggered).OfType<GameEvent>()];

    public void StartListeningEvents() => GetGameEvents().ForEach(channel => channel.AddListener(this));

    public void StopListeningEvents() => GetGameEvents().ForEach(channel => channel.RemoveListener(this));

    public void OnBroadcast(GameEventData data) => EventRaised(data.GetEvent());

    public void EventRaised(GameEvent? gameEvent)
    {
        foreach (var node in GetNodes<EntryEventNode>())
            if (node.eventTriggered == gameEvent)
            {
                Trace($"{gameEvent}");
                node.Execute();
            }
    }

    public string GetObjectName()
    {
        if (!IsDestroyed)
            return Name;
        Log.Error("Visual Logic was null");
        return "";
    }

    public void Interaction(InteractionType type) =>
        GetNodes<EntryInteractionNode>().FindAll(node => node.interactionType == type).ForEach(node => node.Execute());

    public void InitHappnHandle() => GetNodes<EntryInitHappnHandleNode>().FirstOrDefault()?.Execute();

    public void SetBindedGameObjects(IReadOnlyDictionary<string, SceneObject>? _bindedGameObjects) => bindedGameObjects = _bindedGameObjects;

    public SceneObject? GetBindedGameobject(string key) => bindedGameObjects?.GetValueOrDefault(key).OrNull();

    public void SetBindedGameObjectActive(string key, bool active)
    {
        Trace($"SET ACTIVE {key} {active}");
        GetBindedGameobject(key)?.SetActive(active);
    }

    public void DestroyBindedGameObject(string key) => GetBindedGameobject(key)?.Destroy();

    /// <summary>Tells it the object that runs it. Only the kinds that act on theirs keep it.</summary>
    public virtual void SetGameObject(SceneObject? go) { }

    public virtual void SetGameObjectActive(bool active) { }

    public virtual void DestroyGameObject() { }

    /// <summary>Goes on with each node that the port leads to, one whole chain after the other.</summary>
    internal void Pass(FlowPort port)
    {
        foreach (var target in port.Targets)
            Enter((SentenceNode)target);
    }

    internal void Enter(SentenceNode node) =>
        Guard(
            node,
            () =>
            {
                // A loop without a wait must end as an error, not take the whole game down.
                RuntimeHelpers.EnsureSufficientExecutionStack();
                Execute(node);
            }
        );

    /// <summary>A node that fails ends its own flow and nothing else.</summary>
    internal void Guard(Node node, Action work)
    {
        try
        {
            work();
        }
        catch (Exception exception)
        {
            Log.Error($"The graph {Name} failed at {node}: {exception}", this);
        }
    }

    /// <summary>Null if the variable is among those that it remembers.</summary>
    internal string? FindVariableProblem(string name)
    {
        InitLogic();
        return defaultLocalVariables.ContainsKey(name)
            ? null
            : $"'{name}' is not among the defaultLocalVariables of {Name}.{ContentError.Suggest(name, defaultLocalVariables.Keys)}";
    }

    /// <summary>Adds the variables that every graph of this kind has.</summary>
    protected virtual void InitLogic() { }

    protected virtual void StartLogic(bool isNew) { }

    protected virtual void Execute(SentenceNode node) => node.Execute();

    protected void RestoreVariables()
    {
        foreach (string name in localVariables.Keys.ToArray())
            if (DataManager.get.db.Variable.GetByID(SavedName(name)) is { } saved)
            {
                localVariables[name] = saved.value;
                Trace($"Start Variable = {name} = {saved.value}");
            }
    }

    protected string SavedName(string variable) => $"{_visualLogicID ?? "VisualLogic_" + Name}_{variable}";

    protected override string? FindProblem(Node node) =>
        node is DialogueNode ? "This belongs in a conversation, which a DialogueAction can open." : FindNameProblem(node);

    /// <summary>A save finds what it remembers of a graph by the graph's name.</summary>
    protected string? FindNameProblem(Node node) =>
        IsNamedByOrder && (node is GateCondition { IsLocal: true } or ResumePointNode || defaultLocalVariables.Count > 0)
            ? $"Saves remember this under the name of its graph, which would change with the order. Write name=\"{Name}\" on the graph."
            : null;

    protected override void WhenLoaded() => Init();

    protected override void WhenDestroyed() => GetNodes<DestroyEventNode>().ForEach(node => node.Execute());

    protected void Trace(string text)
    {
        if (DEBUG)
            Log.Info($"Logic{Name} => {text}", this);
    }
}
