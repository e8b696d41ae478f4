using Clipcaster.Engine.Rendering;
using SkiaSharp;

namespace Clipcaster.Game.Items;

/// <summary>One colouring of an item.</summary>
public sealed class ItemCustomization
{
    /// <summary>The parts that differ from the usual colours: "Fabric #2FA79A, Pillow #FFB531". Swatches show the first two.</summary>
    [Authored]
    public List<PartColour> colours = [];

    /// <summary>Whether passers-by never wear this colouring.</summary>
    [Authored]
    public bool lockForRandoms;

    public SKColor color => colours.Count > 0 ? colours[0].Colour : SKColors.White;
    public SKColor color2 => colours.Count > 1 ? colours[1].Colour : SKColors.White;
}

/// <summary>Colourings that many items have in common, such as the colours of hair.</summary>
public sealed class ItemPalette : DataAsset
{
    [Authored]
    public List<ItemCustomization> itemVariants = [];

    /// <summary>Whose colourings come before these.</summary>
    [Authored]
    ItemPalette? beginsWith;

    public List<ItemCustomization> All => field ??= beginsWith == null ? itemVariants : [.. beginsWith.All, .. itemVariants];
}
