using Clipcaster.Engine.Assets;

namespace Clipcaster.Desktop;

/// <summary>What follows the name on the command line of a viewer, such as <c>hour=21 from=2,2.5,5</c>.</summary>
sealed class ViewerOptions(string[] arguments)
{
    readonly Dictionary<string, string> values = arguments
        .Select(option => option.Split('=', 2))
        .Where(pair => pair.Length == 2)
        .ToDictionary(pair => pair[0], pair => pair[1]);

    public string? Text(string key) => values.GetValueOrDefault(key);

    public T Value<T>(string key, T usual) => Text(key) is { } text ? Parse<T>(text) : usual;

    public float Number(string key, float usual) => Value(key, usual);

    /// <summary>Reads a value as content writes it.</summary>
    /// <exception cref="FormatException">With the name that was probably meant.</exception>
    public static T Parse<T>(string text) =>
        ValueText.TryParse(text, typeof(T), out var value, out string problem) ? (T)value! : throw new FormatException(problem);
}
