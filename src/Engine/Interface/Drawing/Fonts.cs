using Clipcaster.Engine.Platform;
using HarfBuzzSharp;
using SkiaSharp;

namespace Clipcaster.Engine.Interface.Drawing;

/// <param name="Character">Where in the text it begins.</param>
readonly record struct ShapedLetter(ushort Glyph, float Advance, int Character);

/// <summary>The typefaces of the game in the sizes asked for so far, and what places their letters.</summary>
sealed class Fonts : IDisposable
{
    /// <summary>The size in which letters are placed, in whole numbers.</summary>
    const int ShapedSize = 512;

    static readonly Lazy<SKTypeface>[] typefaces = [.. Enum.GetValues<FontWeight>().Select(weight => new Lazy<SKTypeface>(() => Load(weight)))];

    readonly Dictionary<(FontWeight, float), SKFont> fonts = [];
    readonly Font?[] shapers = new Font?[typefaces.Length];
    readonly HarfBuzzSharp.Buffer buffer = new();
    readonly SKTextBlobBuilder runs = new();
    ShapedLetter[] shaped = new ShapedLetter[256];

    public static SKTypeface Typeface(FontWeight weight) => typefaces[(int)weight].Value;

    /// <summary>
    /// Before it reads its first typeface, the library looks through all that the system has, which may be thousands. Another thread
    /// does that while the caller opens its window.
    /// </summary>
    public static void ReadAhead() => Task.Run(() => Typeface(FontWeight.Bold));

    public SKFont Get(FontWeight weight, float size)
    {
        if (!fonts.TryGetValue((weight, size), out var font))
            fonts[(weight, size)] = font = new SKFont(Typeface(weight), size)
            {
                Subpixel = true,
                Edging = SKFontEdging.Antialias,
                Hinting = SKFontHinting.None,
            };
        return font;
    }

    /// <summary>The letters of one line; they hold until the next call.</summary>
    public ReadOnlySpan<ShapedLetter> Shape(ReadOnlySpan<char> text, FontWeight weight, float size)
    {
        buffer.ClearContents();
        buffer.AddUtf16(text);
        buffer.GuessSegmentProperties();
        (shapers[(int)weight] ??= ShaperOf(weight)).Shape(buffer);
        var glyphs = buffer.GetGlyphInfoSpan();
        var places = buffer.GetGlyphPositionSpan();
        if (shaped.Length < glyphs.Length)
            shaped = new ShapedLetter[glyphs.Length * 2];
        for (int i = 0; i < glyphs.Length; i++)
        {
            int advance = places[i].XAdvance - places[i].XOffset + (i + 1 < places.Length ? places[i + 1].XOffset : 0);
            shaped[i] = new((ushort)glyphs[i].Codepoint, advance * size / ShapedSize, (int)glyphs[i].Cluster);
        }
        return shaped.AsSpan(0, glyphs.Length);
    }

    public BareLetters Run(ReadOnlySpan<ushort> glyphs, ReadOnlySpan<float> places, FontWeight weight, float size)
    {
        runs.AddHorizontalRun(glyphs, Get(weight, size), places, 0);
        return BareLetters.From(runs);
    }

    public void Dispose()
    {
        foreach (var font in fonts.Values)
            font.Dispose();
        foreach (var shaper in shapers)
            shaper?.Dispose();
        buffer.Dispose();
        runs.Dispose();
    }

    static Font ShaperOf(FontWeight weight)
    {
        using var file = Blob.FromFile(FileOf(weight));
        using var face = new HarfBuzzSharp.Face(file, 0);
        var shaper = new Font(face);
        shaper.SetScale(ShapedSize, ShapedSize);
        shaper.SetFunctionsOpenType();
        return shaper;
    }

    static SKTypeface Load(FontWeight weight) =>
        SKTypeface.FromFile(FileOf(weight)) ?? throw new FileNotFoundException("The game lacks a typeface.", FileOf(weight));

    static string FileOf(FontWeight weight) => Path.Combine(AppContext.BaseDirectory, "fonts", $"OpenSans-{weight}.ttf");
}
