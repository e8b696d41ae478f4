/*
 * Converts values from one port type to another, so that graphs can link nodes whose types differ.
 * Each node works its output out from its one input at every read and keeps no result. Weathers
 * and characters travel as the numbers of their enumerations, and LogicNumbers.Whole makes a float
 * whole before it is cast back to one.
 */
using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Videos;

namespace Clipcaster.Game.Logic;

public sealed class FloatToIntOperatorNode : OperatorNode
{
    readonly InPort<float> inputFloat = new();

    /// <summary>
    /// An unlinked input gives 0 without being read.
    /// </summary>
    [Output]
    int outputInt => inputFloat.IsConnected ? LogicNumbers.Whole(inputFloat.Value) : 0;
}

public sealed class IntToFloatOperatorNode : OperatorNode
{
    readonly InPort<int> inputInt = new();

    [Output]
    float outputFloat => inputInt.IsConnected ? inputInt.Value : 0;
}

public sealed class FloatToStringOperatorNode : OperatorNode
{
    readonly InPort<float> inputFloat = new();

    [Authored]
    FormattingType formatting;

    /// <summary>
    /// Integer drops the fraction in the cast, so 2.9 is written as 2 and -2.9 as -2. A formatting
    /// outside the three gives null.
    /// </summary>
    [Output]
    string? outputString =>
        formatting switch
        {
            FormattingType.Money => LocaleManager.formatMoney(inputFloat.Value),
            FormattingType.Integer => LocaleManager.formatNumber((long)inputFloat.Value),
            FormattingType.Decimal => LocaleManager.formatNumber(inputFloat.Value, 2),
            _ => null,
        };
}

public sealed class FloatToWeatherOperatorNode : OperatorNode
{
    readonly InPort<float> inputFloat = new();

    [Output]
    Weather outputWeather => (Weather)LogicNumbers.Whole(inputFloat.Value);
}

public sealed class WeatherToIntNode : OperatorNode
{
    readonly InPort<Weather> inputWeather = new();

    [Output]
    int outputInt => (int)inputWeather.Value;
}

/// <summary>The character of this number, so that a variable can remember one.</summary>
public sealed class FloatToClipcasterOperatorNode : OperatorNode
{
    readonly InPort<float> inputFloat = new();

    /// <summary>
    /// The cast accepts any whole number, so the check turns a number that no character has into
    /// None.
    /// </summary>
    [Output]
    ClipcasterID outputClipcaster => (ClipcasterID)LogicNumbers.Whole(inputFloat.Value) is var id && Enum.IsDefined(id) ? id : ClipcasterID.None;
}

/// <summary>
/// The way back from FloatToClipcasterOperatorNode. A float holds whole numbers exactly up to
/// 16,777,216.
/// </summary>
public sealed class ClipcasterToFloatOperatorNode : OperatorNode
{
    readonly InPort<ClipcasterID> inputClipcaster = new();

    [Output]
    float outputFloat => (int)inputClipcaster.Value;
}

public sealed class StringToScreenplayOperatorNode : OperatorNode
{
    readonly InPort<string> screenplayName = new();

    /// <summary>
    /// The input is the bare name, since the folder is added here: "intro" loads
    /// "Screenplays/intro".
    /// </summary>
    [Output]
    Screenplay? screenplay => GameHost.Current.Assets.Load<Screenplay>("Screenplays/" + screenplayName.Value);
}
