using Clipcaster.Engine.Platform;
using SkiaSharp;
using SkiaSharp.HarfBuzz;

namespace Clipcaster.Engine.Interface.Drawing;

/// <summary>The typefaces of the game in the sizes asked for so far, and what places their letters.</summary>
sealed class Fonts : IDisposable
{
    static readonly Lazy<SKTypeface>[] typefaces = [.. Enum.GetValues<FontWeight>().Select(weight => new Lazy<SKTypeface>(() => Load(weight)))];

    readonly Dictionary<(FontWeight, float), SKFont> fonts = [];
    readonly SKShaper?[] shapers = new SKShaper?[typefaces.Length];

    public SKFont Get(FontWeight weight, float size)
    {
        if (!fonts.TryGetValue((weight, size), out var font))
            fonts[(weight, size)] = font = new SKFont(typefaces[(int)weight].Value, size)
            {
                Subpixel = true,
                Edging = SKFontEdging.Antialias,
                Hinting = SKFontHinting.None,
            };
        return font;
    }

    public SKShaper.Result Shape(string text, FontWeight weight, SKFont font) =>
        (shapers[(int)weight] ??= new SKShaper(typefaces[(int)weight].Value)).Shape(text, font);

    public void Dispose()
    {
        foreach (var font in fonts.Values)
            font.Dispose();
        foreach (var shaper in shapers)
            shaper?.Dispose();
    }

    static SKTypeface Load(FontWeight weight)
    {
        string file = Path.Combine(AppContext.BaseDirectory, "fonts", $"OpenSans-{weight}.ttf");
        if (SKTypeface.FromFile(file) is { } typeface)
            return typeface;
        Log.Warning($"The typeface {file} is missing; the system's own takes its place.");
        return SKTypeface.Default;
    }
}
