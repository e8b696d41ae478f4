using SkiaSharp;

namespace Clipcaster.Engine.Interface;

/// <summary>Colours that text and icons take from what they stand on.</summary>
/// <param name="Ink">Titles, values, icons.</param>
/// <param name="Quiet">Captions and other secondary text.</param>
/// <param name="IsOff">A control that is switched off; what has a colour of its own fades on it.</param>
public readonly record struct Ground(SKColor Ink, SKColor Quiet, bool IsLight, bool IsOff = false)
{
    /// <summary>The colour that something wears here: its own, or else the ground's.</summary>
    public SKColor For(SKColor? own, bool quiet = false) =>
        own is not { } colour
            ? quiet
                ? Quiet
                : Ink
            : IsOff
                ? colour.WithAlpha((byte)(colour.Alpha * 0.4f))
                : colour;
}

/// <summary>How the text of a style looks before a label changes anything.</summary>
public sealed record TypeFace(float Size, FontWeight Weight, bool Quiet = false, float LineHeight = 1.4f);

/// <summary>What a control of one look wears in each state.</summary>
public sealed record ControlColours(SKColor Normal, SKColor Hover, SKColor Pressed, SKColor Disabled, Ground Ground)
{
    /// <summary>Fill while the control is on or chosen.</summary>
    public SKColor Chosen { get; init; } = Normal;
    public Ground? ChosenGround { get; init; }
    public Ground DisabledGround { get; init; } = new(Theme.Faded, Theme.Faded, true, IsOff: true);
    public SKColor Rim { get; init; }
    public bool HasShadow { get; init; } = true;
}

/// <summary>The one place for the colours, type styles and times of the whole interface.</summary>
public static class Theme
{
    /// <summary>Nothing is written smaller. On the small screen of a handheld an "x" of this size is still 9 pixels high.</summary>
    public const float ReadableSize = 16;

    public const float HoverTime = 0.09f;
    public const float PressTime = 0.06f;
    public const float FocusTime = 0.12f;
    public const float PanelInTime = 0.22f;
    public const float PanelOutTime = 0.14f;
    public const float PopupTime = 0.2f;
    public const float ToastTime = 0.25f;

    /// <summary>The bottom right corner of every shape is this much of the others.</summary>
    public const float ClipCorner = 0.28f;

    public static readonly SKColor Ink = new(0xFF33203A);
    public static readonly SKColor Ink2 = new(0xFF715C70);
    public static readonly SKColor Paper = new(0xFFFFF9F0);
    public static readonly SKColor Paper2 = new(0xFFF8ECDD);
    public static readonly SKColor Line = new(0xFFEAD9C7);
    public static readonly SKColor Coral = new(0xFFF0523F);

    /// <summary>Coral as the colour of text, and below white text: a contrast of 4.5 or more, as of all that is called deep.</summary>
    public static readonly SKColor CoralDeep = new(0xFFC42F20);
    public static readonly SKColor Sun = new(0xFFFFB531);

    /// <summary>Sun as the colour of a shape on paper.</summary>
    public static readonly SKColor SunDeep = new(0xFFE89A12);

    /// <summary>Sun as the colour of text on paper, and of the focus brackets there.</summary>
    public static readonly SKColor Amber = new(0xFF9A5B00);
    public static readonly SKColor Teal = new(0xFF1FA592);
    public static readonly SKColor TealDeep = new(0xFF0F7668);
    public static readonly SKColor Iris = new(0xFF6C5CE0);
    public static readonly SKColor Rose = new(0xFFE55A88);
    public static readonly SKColor RoseDeep = new(0xFFB83560);
    public static readonly SKColor Sky = new(0xFF2F8FD3);
    public static readonly SKColor Cream = new(0xFFFFF3E4);

    /// <summary>Secondary text on glass.</summary>
    public static readonly SKColor Soft = new(0xFFE9D3DF);
    public static readonly SKColor Night = new(0xFF2A1833);
    public static readonly SKColor Glass = new(0xD62A1833);
    public static readonly SKColor GlassRim = new(0x22FFE9D6);
    public static readonly SKColor Faded = new(0xFFA8949E);
    public static readonly SKColor Chosen = new(0xFFFFE9C9);

    /// <summary>The empty part of a bar on paper, and on glass.</summary>
    public static readonly SKColor Track = new(0xFFE3D0BF);
    public static readonly SKColor GlassTrack = new(0x2EFFFFFF);

    /// <summary>Behind a popup.</summary>
    public static readonly SKColor Dim = new(0x992A1238);

    public static readonly Ground OnPaper = new(Ink, Ink2, true);
    public static readonly Ground OnInk = new(Paper, Paper2, false);
    public static readonly Ground OnGlass = new(Cream, Soft, false);
    public static readonly Ground OnColour = new(SKColors.White, new SKColor(0xE6FFFFFF), false);

    static readonly Ground offGlass = new(new SKColor(0x5AFFFFFF), new SKColor(0x5AFFFFFF), false, IsOff: true);

    static readonly Dictionary<ControlLook, ControlColours> looks = new()
    {
        [ControlLook.Primary] = new(CoralDeep, new SKColor(0xFFD83D2D), new SKColor(0xFFA52617), new SKColor(0xFFEBDDCF), OnColour),
        [ControlLook.Secondary] = new(Paper, SKColors.White, Paper2, new SKColor(0xFFEBDDCF), OnPaper) { Rim = Line },
        [ControlLook.Glass] = new(Glass, new SKColor(0xF043294F), new SKColor(0xF01B0D24), new SKColor(0x6E2A1833), OnGlass)
        {
            DisabledGround = offGlass,
            Rim = GlassRim,
        },
        [ControlLook.Row] = new(Paper, SKColors.White, Paper2, Paper, OnPaper) { Chosen = Chosen, HasShadow = false },
        [ControlLook.Tab] = new(SKColors.Transparent, new SKColor(0x99FFFFFF), Line, SKColors.Transparent, OnPaper)
        {
            Chosen = Ink,
            ChosenGround = OnInk,
            HasShadow = false,
        },
        [ControlLook.Tinted] = new(SKColors.Transparent, new SKColor(0x2EFFFFFF), new SKColor(0x332A1833), new SKColor(0xA0F8ECDD), OnColour)
        {
            HasShadow = false,
        },
        [ControlLook.Tile] = new(SKColors.Transparent, new SKColor(0x66FFFFFF), Line, SKColors.Transparent, OnPaper) { Chosen = Chosen, HasShadow = false },
    };

    static readonly TypeFace[] types =
    [
        new(16, FontWeight.Medium),
        new(46, FontWeight.ExtraBold, LineHeight: 1.15f),
        new(27, FontWeight.ExtraBold, LineHeight: 1.25f),
        new(18, FontWeight.ExtraBold, LineHeight: 1.3f),
        new(17, FontWeight.Bold),
        new(ReadableSize, FontWeight.SemiBold, Quiet: true, LineHeight: 1.225f),
        new(ReadableSize, FontWeight.Bold, LineHeight: 1.15f),
    ];

    static readonly Dictionary<string, SKColor> names = FindNames();

    /// <summary>What content may call colours.</summary>
    public static IEnumerable<string> Names => names.Keys;

    public static ControlColours Of(ControlLook look) => looks[look];

    public static TypeFace Of(TextStyle style) => types[(int)style];

    /// <summary>A colour by the name it has here, with or without its strength: "Coral", "Ink 40%".</summary>
    public static bool TryFind(string text, out SKColor colour)
    {
        int space = text.IndexOf(' ');
        if (!names.TryGetValue(space < 0 ? text : text[..space], out colour))
            return false;
        if (space < 0)
            return true;
        if (
            !text.EndsWith('%')
            || !float.TryParse(text.AsSpan(space + 1, text.Length - space - 2), System.Globalization.CultureInfo.InvariantCulture, out float strength)
        )
            return false;
        colour = colour.WithAlpha((byte)Math.Clamp(strength * 2.55f, 0, 255));
        return true;
    }

    static Dictionary<string, SKColor> FindNames()
    {
        var found = new Dictionary<string, SKColor>(StringComparer.OrdinalIgnoreCase);
        foreach (var field in typeof(SKColors).GetFields().Concat(typeof(Theme).GetFields()))
            if (field.IsStatic && field.GetValue(null) is SKColor colour)
                found[field.Name] = colour;
        return found;
    }
}
