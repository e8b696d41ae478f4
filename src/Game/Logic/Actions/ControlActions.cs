using System.Globalization;
using System.Reflection;
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Missions;

namespace Clipcaster.Game.Logic;

/// <summary>Runs a template with the values of its parameters, which are this node's inputs. They hold until the template first waits.</summary>
public sealed class ExecuteLogicAction : ActionNode
{
    [Authored]
    TemplateLogic _template = null!;

    /// <summary>The last code that the template returned.</summary>
    [Output]
    int ReturnCode = -1;

    /// <summary>A template that is told of an item gives it.</summary>
    [Provides]
    IEnumerable<ItemID> ItemsPassed => DynamicInputs.Select(input => input.Port).OfType<InPort<ItemID>>().Select(port => port.Own).OfType<ItemID>();

    protected override IEnumerable<(string Name, Type Type)> PossibleInputs =>
        _template.GetNodes<BaseLogicParam>().Select(parameter => (parameter.Id, parameter.GetValueType()));

    public override void ExecuteAction()
    {
        var before = _template.GetNodes<BaseLogicParam>().ToDictionary(parameter => parameter, parameter => parameter.ParamValue);
        _template.SetCallback(code => ReturnCode = code);
        try
        {
            foreach (var (name, port) in DynamicInputs)
                ((BaseLogicParam)_template.FindNode(name)!).ParamValue = port.Read();
            _template.Init();
            _template.Run(isNew: false);
        }
        finally
        {
            foreach (var (parameter, value) in before)
                parameter.ParamValue = value;
            _template.SetCallback(null);
        }
    }
}

/// <summary>Calls a public operation of its own graph. The parameters are this node's inputs.</summary>
public sealed class ObjectCustomAction : ActionNode
{
    [Authored]
    string methodName = "";

    protected override IEnumerable<(string Name, Type Type)> PossibleInputs =>
        (Operation?.GetParameters() ?? []).Select(parameter => (parameter.Name!, parameter.ParameterType));

    IEnumerable<MethodInfo> Operations =>
        Graph.GetType().GetMethods(BindingFlags.Public | BindingFlags.Instance).Where(method => !method.IsSpecialName && !method.IsGenericMethod);

    [Provides]
    MovedMission? Moved => methodName == nameof(MissionLogic.IncrementProgress) ? new(Graph.Name) : null;

    MethodInfo? Operation => Operations.FirstOrDefault(method => method.Name == methodName);

    public override void ExecuteAction()
    {
        if (Operation is { } operation)
            operation.Invoke(
                Graph,
                BindingFlags.DoNotWrapExceptions,
                null,
                [.. operation.GetParameters().Select(parameter => DynamicInput(parameter.Name!)?.Read())],
                null
            );
    }

    protected override string? FindProblem() =>
        Operation != null
            ? null
            : $"{Graph.GetType().Name} has no operation '{methodName}'.{ContentError.Suggest(methodName, Operations.Select(method => method.Name))}";
}

/// <summary>Raises an event. Its inputs are the fields of the payload; those left out keep what they held.</summary>
public sealed class RaiseEventAction : ActionNode
{
    [Authored]
    GameEvent gameEvent = null!;

    protected override IEnumerable<(string Name, Type Type)> PossibleInputs =>
        EntryEventNode.PayloadFields(gameEvent).Select(member => (member.Name, member.FieldType));

    public override void ExecuteAction()
    {
        // A payload of its own, since the last one may still be on its way to listeners.
        var payload = (GameEventData)Activator.CreateInstance(gameEvent.GetDataType() ?? typeof(GameEventData))!;
        var last = ScriptableObjectsPool.AddScriptableObjectToPool(gameEvent)!.data;
        foreach (var field in EntryEventNode.PayloadFields(gameEvent))
            field.SetValue(payload, DynamicInput(field.Name)?.Read() ?? last?.GetValue(field.Name));
        gameEvent.Broadcast(payload);
    }
}

/// <summary>Draws a number from min up to, but not including, max. Its output keeps that number until the step runs again.</summary>
public sealed class RandomValueAction : ActionNode
{
    [Authored]
    int min,
        max;

    [Authored, Output]
    int value;

    public override bool WaitsForEndOfTalk => false;

    public override void ExecuteAction() => value = Chance.Range(min, max);
}

/// <summary>Takes one of the steps within it, by chance, but none again before all others have had their turn.</summary>
public sealed class OneOfNode : SentenceNode
{
    readonly SentencePort options = new() { HoldsAlternatives = true };

    public override void Execute()
    {
        List<int> turns = [.. Enumerable.Range(0, options.Targets.Count)];
        int next = Wordings.Next($"{Graph.Name}_{Index}", turns, turn => turn.ToString(CultureInfo.InvariantCulture));
        Logic.Enter((SentenceNode)options.Targets[next]);
    }

    protected override string? FindProblem() => Needs(options is { IsWritten: true, Targets.Count: > 0 }, "steps within it");
}

public sealed class ChangeStateAction : ActionNode
{
    [Authored]
    StateName gameState;

    public override void ExecuteAction() => GameStateManager.get.ChangeGameState(gameState);
}
