using SkiaSharp;

namespace Clipcaster.Engine.Rendering;

/// <summary>How a surface looks: its colour, how it shines back, and its own light by day and by night.</summary>
public readonly record struct Finish(SKColor Colour, float Gloss = 0, float Glow = 0, float? NightGlow = null)
{
    /// <summary>Painted over the colour.</summary>
    public PictureArea? Picture { get; init; }

    /// <summary>Takes the place of <see cref="Picture"/> in the dark; null keeps it.</summary>
    public PictureArea? NightPicture { get; init; }

    /// <summary>Gloss after rain and in the damp of the night; null keeps the usual one.</summary>
    public float? WetGloss { get; init; }

    /// <summary>Mirrors the sky, carries the path of a low sun, and moves.</summary>
    public bool IsWater { get; init; }

    /// <summary>Shows the sky outside, in place of its colour: darkest at the horizon, white overhead.</summary>
    public bool IsSky { get; init; }

    /// <summary>Only shows on what has no bones.</summary>
    public Grain Grain { get; init; }

    public static implicit operator Finish(SKColor colour) => new(colour);
}
