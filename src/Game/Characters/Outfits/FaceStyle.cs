using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Game.Items;
using Material.Icons;
using SkiaSharp;

namespace Clipcaster.Game.Characters;

/// <summary>What an item of the looks, such as eyes or a beard, changes in the painted face; the rest stays as it is.</summary>
public sealed class FaceStyle : Component
{
    /// <summary>Colour of eyes, lips, beard or tattoo; colourings of the item replace it.</summary>
    [Authored]
    public SKColor colour;

    [Authored]
    public EyeShape? eyeShape;

    [Authored]
    public float? mouth;

    [Authored]
    public float? lips;

    [Authored]
    public bool toothGap;

    [Authored]
    public bool freckles;

    [Authored]
    public bool beautySpot;

    [Authored]
    public MaterialIconKind? tattoo;

    /// <summary>What an item of this type in this colour does to a face. Keeps nothing of the component.</summary>
    /// <param name="second">Another colour that only some have, such as eyes.</param>
    public Func<FaceLook, FaceLook> ChangeFor(InventoryItemType type, SKColor shown, SKColor second = default)
    {
        var (shape, width, fullness, gap, freckled, spotted, picture) = (eyeShape, mouth, lips, toothGap, freckles, beautySpot, tattoo);
        return look =>
            look with
            {
                Eyes = type == InventoryItemType.Eyes ? shown : look.Eyes,
                InnerEyes = type == InventoryItemType.Eyes ? second : look.InnerEyes,
                LipColour = type == InventoryItemType.Mouth ? shown : look.LipColour,
                Beard = type == InventoryItemType.Beard ? shown : look.Beard,
                EyeShape = shape ?? look.EyeShape,
                Mouth = width ?? look.Mouth,
                Lips = fullness ?? look.Lips,
                ToothGap = look.ToothGap || gap,
                Freckles = look.Freckles || freckled,
                BeautySpot = look.BeautySpot || spotted,
                Tattoo = picture ?? look.Tattoo,
                TattooColour = type == InventoryItemType.TattooHead ? shown : look.TattooColour,
            };
    }
}
