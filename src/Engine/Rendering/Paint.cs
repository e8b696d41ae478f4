using Clipcaster.Engine.Platform;
using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>
/// A colour as content names it: one of the model's parts, a word of the game's palette, or #RRGGBB. Several words are
/// taken in turn by repeated shapes.
/// </summary>
public sealed record Paint(string[] Words)
{
    static readonly Dictionary<string, SKColor> palette = new(StringComparer.OrdinalIgnoreCase)
    {
        ["Wood"] = SKColor.Parse("#D39A69"),
        ["DarkWood"] = SKColor.Parse("#B9794A"),
        ["Cream"] = SKColor.Parse("#FFF1DC"),
        ["White"] = SKColor.Parse("#FFF6E9"),
        ["Coral"] = SKColor.Parse("#FF6A55"),
        ["Teal"] = SKColor.Parse("#2FA79A"),
        ["Marigold"] = SKColor.Parse("#FFB531"),
        ["Iris"] = SKColor.Parse("#6C5CE0"),
        ["Rose"] = SKColor.Parse("#F27FA0"),
        ["Sky"] = SKColor.Parse("#6C7BFF"),
        ["Dark"] = SKColor.Parse("#3B2740"),
        ["Iron"] = SKColor.Parse("#33334F"),
        ["Earth"] = SKColor.Parse("#5B3A33"),
        ["Leaf"] = SKColor.Parse("#3F9A63"),
        ["LightLeaf"] = SKColor.Parse("#7CC46A"),
    };

    public static Paint Parse(string text) => new(text.Split(' ', StringSplitOptions.RemoveEmptyEntries));

    /// <summary>The colour for the shape of this number in its row.</summary>
    public SKColor Colour(int number, IReadOnlyDictionary<string, SKColor> parts)
    {
        if (Find(Words[number % Words.Length], parts) is { } colour)
            return colour;
        Log.Error(FindProblem(parts)!);
        return SKColors.White;
    }

    /// <summary>Names a word that means nothing in a model of these parts; null when all do.</summary>
    public string? FindProblem(IReadOnlyDictionary<string, SKColor> parts) =>
        Words.FirstOrDefault(word => Find(word, parts) == null) is { } stray
            ? $"There is no part or colour '{stray}'.{Assets.ContentError.Suggest(stray, parts.Keys.Concat(palette.Keys))}"
            : null;

    static SKColor? Find(string word, IReadOnlyDictionary<string, SKColor> parts) =>
        parts.TryGetValue(word, out var colour) || palette.TryGetValue(word, out colour) || SKColor.TryParse(word, out colour) ? colour : null;
}
