using Clipcaster.Engine.Graphs;
using Clipcaster.Game.Dialogues;
using Clipcaster.Game.Npcs;
using Clipcaster.Game.Trends;

namespace Clipcaster.Game.Logic;

/// <summary>The inputs p0, p1 and so on, with which a node fills the numbered places of a text.</summary>
static class TextParameters
{
    const int Most = 4;

    public static IEnumerable<(string Name, Type Type)> Ports => Enumerable.Range(0, Most).Select(index => ($"p{index}", typeof(object)));

    /// <summary>The texts for all places, translated.</summary>
    /// <param name="written">Keys or texts for the places that no input fills.</param>
    public static string[] Read(Func<string, InPort?> input, List<string>? written = null) =>
        [.. Ports.Select((port, index) => Show(input(port.Name)?.Read() ?? written?.ElementAtOrDefault(index)))];

    static string Show(object? value) =>
        value switch
        {
            int number => LocaleManager.formatNumber(number),
            float number => LocaleManager.formatNumber((long)number),
            ItemID item => item.Locale,
            ClipcasterID character => CharacterBodies.NameOf(character),
            TrendName trend => $"{{trend:{trend}}}",
            _ => LocaleManager.getLiteral(value?.ToString()),
        };
}
