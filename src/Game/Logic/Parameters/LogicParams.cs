using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Career;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Logic;

/// <summary>An input of a <see cref="TemplateLogic"/>. Its id is the name of the port on the node that runs the template.</summary>
public abstract class BaseLogicParam : VisualLogicNode
{
    public abstract object? ParamValue { get; set; }

    public abstract Type GetValueType();

    protected override string? FindProblem() => Needs(Id != "", "an id, by which callers set it");
}

public abstract class LogicParam<T> : BaseLogicParam
{
    /// <summary>What it tells when the caller sets nothing.</summary>
    [Authored, Output]
    T? _value;

    /// <summary>Whole numbers and enumerations stand in for each other by their number; any other wrong type is refused.</summary>
    public override object? ParamValue
    {
        get => _value;
        set => _value = typeof(T).IsValueType ? (T)(object)(int)value! : (T?)value;
    }

    public override Type GetValueType() => typeof(T);
}

public sealed class BrandLogicParam : LogicParam<BrandID>;

public sealed class ClipcasterIDLogicParam : LogicParam<ClipcasterID>;

public sealed class DialogueLogicParam : LogicParam<DialogueGraph>;

public sealed class IntLogicParam : LogicParam<int>;

public sealed class ItemLogicParam : LogicParam<ItemID>;

public sealed class StringLogicParam : LogicParam<string>;

public sealed class TrendLogicParam : LogicParam<TrendName>;

public sealed class TrendsListLogicParam : LogicParam<List<TrendName>>;

public sealed class VideoStateLogicParam : LogicParam<VideoPublishState>;
