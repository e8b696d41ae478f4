using System.Globalization;
using System.Numerics;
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

    public float Number(string key, float usual) => Text(key) is { } text ? float.Parse(text, CultureInfo.InvariantCulture) : usual;

    public Vector3 Vector(string key, Vector3 usual) => Text(key) is { } text && ValueText.Numbers(text) is [var x, var y, var z] ? new(x, y, z) : usual;
}
