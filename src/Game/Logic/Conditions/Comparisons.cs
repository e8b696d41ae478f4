using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.World;

namespace Clipcaster.Game.Logic;

/// <summary>A test with the outcomes truePort and falsePort.</summary>
public abstract class TrueFalseCondition : ConditionNode
{
    readonly SentencePort truePort = new(),
        falsePort = new();

    protected abstract bool IsTrue { get; }

    protected sealed override SentencePort Choose() => IsTrue ? truePort : falsePort;
}

/// <summary>A test with the outcomes true and false.</summary>
public abstract class YesNoCondition : ConditionNode
{
    readonly SentencePort true_ = new(),
        false_ = new();

    protected abstract bool IsTrue { get; }

    protected sealed override SentencePort Choose() => IsTrue ? true_ : false_;
}

/// <summary>Tells whether two values are the same or different.</summary>
public abstract class SamenessCondition : ConditionNode
{
    readonly SentencePort same = new(),
        different = new();

    protected abstract bool AreSame { get; }

    protected sealed override SentencePort Choose() => AreSame ? same : different;
}

/// <summary>Compares two numbers.</summary>
public abstract class OrderingCondition : ConditionNode
{
    readonly SentencePort A_Equals_B = new(),
        A_Less_Than_B = new(),
        A_Greater_Than_B = new();

    /// <summary>None when one is not a number.</summary>
    protected SentencePort? Compare(double a, double b) =>
        a < b ? A_Less_Than_B
        : a > b ? A_Greater_Than_B
        : a == b ? A_Equals_B
        : null;
}

public sealed class BoolCondition : TrueFalseCondition
{
    readonly InPort<bool> value = new();

    protected override bool IsTrue => value.Value;
}

/// <summary>Asks a list of the conditions that things in the world use.</summary>
public sealed class FilterCondition : TrueFalseCondition
{
    [Authored]
    CustomFilter filter = new();

    /// <summary>Whom it is about, for conditions that name nobody themselves.</summary>
    readonly InPort<ClipcasterID> person = new();

    protected override bool IsTrue => person.IsWritten ? filter.IsValid(person.Value) : filter.IsValid();
}

public sealed class NumericCondition : OrderingCondition
{
    readonly InPort<float> a = new(),
        b = new();

    protected override SentencePort? Choose() => Compare(a.Value, b.Value);
}

public sealed class StringCondition : ConditionNode
{
    readonly SentencePort A_Equals_B = new(),
        A_Contains_B = new(),
        A_Not_Equals_B = new();

    readonly InPort<string> a = new(),
        b = new();

    protected override SentencePort Choose() =>
        (a.Value, b.Value) switch
        {
            var (one, other) when one == other => A_Equals_B,
            ({ } whole, { } part) when whole.Contains(part, StringComparison.Ordinal) => A_Contains_B,
            _ => A_Not_Equals_B,
        };
}
