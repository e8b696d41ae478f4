using Clipcaster.Engine.Assets;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Engine.Animation.Faces;

public enum EyeShape
{
    Round,

    /// <summary>Drawn out to the sides.</summary>
    Almond,

    /// <summary>Heavy upper lids.</summary>
    Gentle,

    /// <summary>Large, as if they had just seen something.</summary>
    Wide,

    /// <summary>Narrow, the outer corners raised.</summary>
    Cat,

    /// <summary>The outer corners lowered.</summary>
    Dreamy,
}

/// <summary>What stays the same in a face, whatever it expresses.</summary>
public sealed record FaceLook
{
    [Authored]
    public SKColor Skin { get; set; } = SKColor.Parse("#F2B99A");

    [Authored]
    public SKColor Eyes { get; set; } = SKColor.Parse("#3E8E7E");

    /// <summary>Colour around the pupil; clear for the same.</summary>
    [Authored]
    public SKColor InnerEyes { get; set; }

    [Authored]
    public EyeShape EyeShape { get; set; }

    /// <summary>Long lashes at the outer corners.</summary>
    [Authored]
    public bool Lashes { get; set; }

    [Authored]
    public SKColor Brows { get; set; } = SKColor.Parse("#5A2E2A");

    [Authored]
    public float BrowWidth { get; set; } = 1;

    /// <summary>Width of the mouth, 1 for the usual one.</summary>
    [Authored]
    public float Mouth { get; set; } = 1;

    /// <summary>How full the lips are.</summary>
    [Authored]
    public float Lips { get; set; } = 1;

    /// <summary>Colour of the lips; clear takes a darker skin.</summary>
    [Authored]
    public SKColor LipColour { get; set; }

    /// <summary>A small gap between the front teeth.</summary>
    [Authored]
    public bool ToothGap { get; set; }

    [Authored]
    public bool Freckles { get; set; }

    [Authored]
    public bool BeautySpot { get; set; }

    /// <summary>A small picture on one cheek.</summary>
    [Authored]
    public MaterialIconKind? Tattoo { get; set; }

    [Authored]
    public SKColor TattooColour { get; set; }

    /// <summary>Colour of a short beard; clear for none.</summary>
    [Authored]
    public SKColor Beard { get; set; }
}
