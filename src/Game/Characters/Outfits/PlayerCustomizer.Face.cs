using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>The painted face is put together from the worn skin, eyes, mouth, beard and hair.</summary>
public sealed partial class PlayerCustomizer
{
    readonly Dictionary<InventoryItemType, Func<FaceLook, FaceLook>> faceChanges = [];
    FaceLook? usualFace;

    public SKColor? HairColour => GetBodyPart(InventoryItemType.Hair)?.Rend?.ColourOf("hair");

    /// <summary>The face as it would be with this item of the looks in one of its colourings; none for a body without a face.</summary>
    public FaceLook? FaceWith(Item item, int variant)
    {
        if (!faceSkin.Exists())
            return null;
        var type = item.itemType;
        var others = faceChanges.Where(change => change.Key != type && EquippedParts.ContainsKey(change.Key)).Select(change => change.Value);
        var colours = item.Customizer is { HasVariants: true } customizer
            ? (customizer.GetColor(variant), SecondOf(customizer, variant))
            : ((SKColor, SKColor)?)null;
        return FaceOf(ChangeOf(type, item, colours) is { } change ? others.Append(change) : others);
    }

    void RememberFace(InventoryItemType type, Item item)
    {
        faceChanges.Remove(type);
        if (ChangeOf(type, item) is { } change)
            faceChanges[type] = change;
    }

    /// <summary>None for a colouring in one colour.</summary>
    static SKColor SecondOf(ItemCustomizer customizer, int variant) =>
        variant >= 0 && variant < customizer.ItemVariants.Count && customizer.ItemVariants[variant].colours.Count > 1 ? customizer.GetColor2(variant) : default;

    static Func<FaceLook, FaceLook>? ChangeOf(InventoryItemType type, Item item, (SKColor First, SKColor Second)? colours = null)
    {
        if (item.Object.GetInChildren<FaceStyle>(includeInactive: true) is not { } style)
            return null;
        if (colours is { } chosen)
            return style.ChangeFor(type, chosen.First, chosen.Second);
        // A colouring of the item recolours the sample that shows it in lists.
        var sample = item.Object.GetInChildren<SkinnedRenderer>(includeInactive: true)?.Parts.ToList() ?? [];
        return style.ChangeFor(type, sample.FirstOrDefault()?.Colour ?? style.colour, sample.ElementAtOrDefault(1)?.Colour ?? default);
    }

    void PaintFace()
    {
        if (!faceSkin.Exists())
            return;
        var look = FaceOf(faceChanges.Where(change => EquippedParts.ContainsKey(change.Key)).Select(change => change.Value));
        if (look != faceSkin.Look)
            faceSkin.Look = look;
    }

    FaceLook FaceOf(IEnumerable<Func<FaceLook, FaceLook>> changes)
    {
        usualFace ??= faceSkin!.Look;
        var look = changes.Aggregate(
            usualFace with
            {
                Skin = tones.Head ?? usualFace.Skin,
                Brows = HairColour ?? usualFace.Brows,
            },
            (face, change) => change(face)
        );
        return look.Beard.Alpha > 0 ? look with { Beard = look.Brows } : look;
    }
}
