/*
 * Worn items can each change the face: RememberFace stores one change per type, and PaintFace
 * applies them to the look kept from its first painting. Starting from that look each time keeps
 * earlier changes from piling up. RememberFace paints nothing, so its change shows only after the
 * next PaintFace.
 */
using Clipcaster.Engine.Animation;
using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Scenes;
using Clipcaster.Game.Items;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>The painted face is put together from the worn skin, eyes, mouth, beard and hair.</summary>
public sealed partial class PlayerCustomizer
{
    readonly Dictionary<InventoryItemType, Func<FaceLook, FaceLook>> faceChanges = [];
    FaceLook? usualFace;

    SKColor? HairColour => GetBodyPart(InventoryItemType.Hair)?.Rend?.ColourOf("hair");

    void RememberFace(InventoryItemType type, Item item)
    {
        // Removed first, so that an item without a FaceStyle does not inherit its predecessor's
        // change.
        faceChanges.Remove(type);
        if (item.Object.GetInChildren<FaceStyle>(includeInactive: true) is not { } style)
            return;
        // A colouring of the item recolours the sample that shows it in lists.
        var sample = item.Object.GetInChildren<SkinnedRenderer>(includeInactive: true)?.Parts.FirstOrDefault()?.Colour;
        faceChanges[type] = style.ChangeFor(type, sample ?? style.colour);
    }

    void PaintFace()
    {
        if (!faceSkin.Exists())
            return;
        usualFace ??= faceSkin.Look;
        var look = usualFace with { Skin = tones.Head ?? usualFace.Skin, Brows = HairColour ?? usualFace.Brows };
        foreach (var (type, change) in faceChanges)
            if (EquippedParts.ContainsKey(type))
                look = change(look);
        // Runs after all changes, so that a visible beard takes the final brow colour.
        if (look.Beard.Alpha > 0)
            look = look with { Beard = look.Brows };
        if (look != faceSkin.Look)
            faceSkin.Look = look;
    }
}
