using Clipcaster.Engine.Assets;

namespace Clipcaster.Desktop;

/// <summary>What follows the name on the command line of a viewer, such as <c>hour=21 from=2,2.5,5</c>.</summary>
sealed class ViewerOptions
{
    readonly Dictionary<string, string> values = [];

    /// <param name="names">All that the viewer understands, with spaces between them.</param>
    /// <exception cref="OptionException">When there is another.</exception>
    public ViewerOptions(string[] arguments, string names)
    {
        string[] known = names.Split(' ');
        foreach (string[] pair in arguments.Select(option => option.Split('=', 2)).Where(pair => pair.Length == 2))
            values[pair[0]] = known.Contains(pair[0])
                ? pair[1]
                : throw new OptionException($"There is no option '{pair[0]}'.{ContentError.Suggest(pair[0], known)}");
    }

    public string? Text(string key) => values.GetValueOrDefault(key);

    public T Value<T>(string key, T usual) => Text(key) is { } text ? Parse<T>(text) : usual;

    public float Number(string key, float usual) => Value(key, usual);

    /// <summary>Reads a value as content writes it.</summary>
    /// <exception cref="OptionException">With the name that was probably meant.</exception>
    public static T Parse<T>(string text) =>
        ValueText.TryParse(text, typeof(T), out var value, out string problem) ? (T)value! : throw new OptionException(problem);
}

/// <summary>Something on the command line that cannot be understood.</summary>
sealed class OptionException(string message) : Exception(message);
