using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Logic;

/// <summary>Reckons with whole numbers. Dividing by 0 gives 0, and leaves all of A as the remainder.</summary>
public sealed class ArithmeticOpNode : OperatorNode
{
    readonly InPort<int> inputAInt = new(),
        inputBInt = new();

    [Authored]
    ArithmeticOp operation;

    [Output]
    int outputInt
    {
        get
        {
            // In 64 bits, so that a result beyond the range wraps around instead of failing.
            (long a, long b) = (inputAInt.Value, inputBInt.Value);
            return (int)(
                operation switch
                {
                    ArithmeticOp.Add => a + b,
                    ArithmeticOp.Sub => a - b,
                    ArithmeticOp.Mult => a * b,
                    ArithmeticOp.Div => b == 0 ? 0 : a / b,
                    ArithmeticOp.Mod => b == 0 ? a : a % b,
                    ArithmeticOp.Max => Math.Max(a, b),
                    ArithmeticOp.Min => Math.Min(a, b),
                    _ => 0,
                }
            );
        }
    }
}

public sealed class ConcatStringNode : OperatorNode
{
    readonly InPort<string> inputA = new(),
        inputB = new();

    [Output]
    string output => inputA.Value + inputB.Value;
}

/// <summary>The first of some trends that is of a sub type.</summary>
public sealed class GetTrendBySubType : OperatorNode
{
    readonly InPort<List<TrendName>> trends = new();
    readonly InPort<TrendSubType> subType = new();

    [Output]
    TrendName trend => Data.db.TrendData.FirstOfSubType(trends.Value, subType.Value) ?? TrendName.None;
}
