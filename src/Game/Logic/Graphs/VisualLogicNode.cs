using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Items;

namespace Clipcaster.Game.Logic;

/// <summary>A node of a logic graph, with the parts of the game at hand that most of them need.</summary>
public abstract class VisualLogicNode : Node
{
    protected VisualLogic Logic => (VisualLogic)Graph;

    /// <summary>Under which it stands.</summary>
    internal EntryNode? Entry => Graph.Nodes.Take(Index).OfType<EntryNode>().LastOrDefault();

    protected static DataManager Data => DataManager.get;

    protected static GameDateTime Now => TimeManager.get.Time;

    /// <summary>Whole days since the game began.</summary>
    protected static int Today => (int)Math.Floor(Now.realTimeValue);

    protected static GameRandom Chance => GameHost.Current.Random;

    /// <summary>What the catalogue knows of an item; none without one.</summary>
    protected static ItemData? RowOf(ItemID? id) => id is null ? null : Data.db.ItemData.GetByID(id.GetPrefID());

    protected void ExecutePort(SentencePort? port)
    {
        if (port != null)
            Logic.Pass(port);
    }

    /// <summary>The problem of a node that lacks what it works on.</summary>
    protected string? Needs(bool isThere, string what) => isThere ? null : $"{GetType().Name} needs {what}.";
}

/// <summary>A way on from one step to the next.</summary>
public sealed class SentencePort : FlowPort;

/// <summary>A step: flow comes to it, and it decides where and when the flow goes on.</summary>
public abstract class SentenceNode : VisualLogicNode
{
    public override bool TakesFlow => true;

    public abstract void Execute();
}

/// <summary>A step that changes the game and goes on at once.</summary>
public abstract class ActionNode : SentenceNode
{
    internal readonly SentencePort next = new();

    /// <summary>Whether a conversation puts it off until its end.</summary>
    public virtual bool WaitsForEndOfTalk => true;

    public abstract void ExecuteAction();

    public sealed override void Execute()
    {
        ExecuteAction();
        ExecutePort(next);
    }
}

/// <summary>A step that holds the flow for some frames. It keeps waiting when the player goes to another place.</summary>
public abstract class WaitingNode : SentenceNode
{
    readonly SentencePort next = new();

    protected static GameStateManager States => GameStateManager.get;

    protected void GoOn() => ExecutePort(next);

    protected IEnumerator<Wait?> GoOnWhenIdle()
    {
        while (!States.IsInIdleState)
            yield return null;
        GoOn();
    }

    protected static void Start(IEnumerator<Wait?> steps) => TimeManager.get.Run(steps);
}

/// <summary>A step that tests something and takes one of its ports. The first port is the one for "yes".</summary>
public abstract class ConditionNode : SentenceNode
{
    public override bool IsValue => true;

    /// <summary>Lets the test stand where true or false is wanted, such as on an answer.</summary>
    [Output]
    public bool holds => Choose() is { } outcome && MainPorts.Contains(outcome);

    public sealed override void Execute() => ExecutePort(Choose());

    /// <summary>None ends the flow.</summary>
    protected abstract SentencePort? Choose();
}

/// <summary>Tells a constant, or something about the game as it is now.</summary>
public abstract class BaseVariableNode : VisualLogicNode;

/// <summary>Makes a value out of others.</summary>
public abstract class OperatorNode : VisualLogicNode;
