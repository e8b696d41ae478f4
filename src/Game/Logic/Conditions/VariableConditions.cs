using Clipcaster.Engine.Graphs;

namespace Clipcaster.Game.Logic;

/// <summary>Compares a game variable, as A, with a value.</summary>
public sealed class GlobalVarLogicCondition : OrderingCondition
{
    readonly InPort<int> value = new();

    [Authored]
    GlobalVars activeConditionFlag = new();

    protected override SentencePort? Choose() => Compare(Data.db.Variable.GetVariable(activeConditionFlag.ToString()), value.Value);

    protected override string? FindProblem() => Needs(activeConditionFlag.ToString() != "", "its activeConditionFlag");
}

/// <summary>Lets the flow through once and remembers that in a game variable, which is named after its graph and its id.</summary>
public abstract class GateCondition : ConditionNode
{
    readonly SentencePort first = new(),
        already = new();

    /// <summary>A name for the variable, so that several gates can be one.</summary>
    protected abstract string? WrittenID { get; }

    /// <summary>What the variable holds while the gate is shut.</summary>
    protected abstract int Mark { get; }

    public string GetID() => WrittenID ?? $"FirstTime_{Graph.Name}_{Id}";

    /// <summary>Whether no other graph can be using its variable.</summary>
    internal bool IsLocal => WrittenID == null;

    // Its position cannot name the variable: a step added above would shift it and open the gate again in every save.
    protected override string? FindProblem() => Needs(Id != "" || WrittenID != null, "an id, which the save remembers");

    protected abstract bool IsShutBy(int value);

    protected sealed override SentencePort Choose()
    {
        if (Data.db.Variable.GetByID(GetID()) is { } variable && IsShutBy(variable.value))
            return already;
        Data.db.Variable.SetVariable(GetID(), Mark);
        return first;
    }
}

/// <summary>Opens once in a game.</summary>
public sealed class FirstTimeCondition : GateCondition
{
    [Authored]
    string? _firstTimeID;

    protected override string? WrittenID => _firstTimeID;
    protected override int Mark => 1;

    protected override bool IsShutBy(int value) => value != 0;
}

/// <summary>Opens once a day.</summary>
public sealed class FirstTimeDayCondition : GateCondition
{
    [Authored]
    string? _firstTimeDayID;

    protected override string? WrittenID => _firstTimeDayID;
    protected override int Mark => Today;

    protected override bool IsShutBy(int value) => value == Today;
}

/// <summary>Counts one more use of the fountain today.</summary>
public sealed class AddTimesDayAction : ActionNode
{
    public override void ExecuteAction() => Data.db.FountainAmount.AddTimes(new(), 1);
}

/// <summary>Whether the fountain has been used no more than so many times today.</summary>
public sealed class NumberTimesDayCondition : ConditionNode
{
    readonly SentencePort notYet = new(),
        already = new();

    [Authored]
    int timesPerDay;

    protected override SentencePort Choose() => timesPerDay < Data.db.FountainAmount.GetAmounts() ? already : notYet;
}
