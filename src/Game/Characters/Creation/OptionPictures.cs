using Clipcaster.Engine.Animation.Faces;
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Items;
using SkiaSharp;
using static Clipcaster.Game.Items.InventoryItemType;

namespace Clipcaster.Game.Characters;

/// <summary>The pictures on the buttons of the dressing screens: a garment's portrait, or the player's face with a feature in it.</summary>
sealed class OptionPictures
{
    const int FacePixels = 256;

    /// <summary>Faces are drawn for the button that shows them, and go when it shows something else.</summary>
    readonly Dictionary<Component, Sprite> faces = [];

    /// <summary>The next picture of a button; none for no item.</summary>
    public Sprite? For(Component button, PlayerCustomizer body, Item? item, int variant)
    {
        Forget(button);
        if (item == null)
            return null;
        if (FaceOf(body, item, variant) is { } face)
            return faces[button] = face;
        return GameHost.Current.Get<ItemPictures>().Of(item, variant, body) ?? item.icon;
    }

    public void Forget(Component button)
    {
        if (faces.Remove(button, out var face))
            face.Destroy();
    }

    public void ForgetAll()
    {
        foreach (var face in faces.Values)
            face.Destroy();
        faces.Clear();
    }

    /// <summary>The player's own face with the item in it, cut to where it makes a difference.</summary>
    static Sprite? FaceOf(PlayerCustomizer body, Item item, int variant)
    {
        (float X, float Y, float Size)? part = item.itemType switch
        {
            Eyes => (0.14f, 0.1f, 0.72f),
            Mouth => (0.3f, 0.58f, 0.4f),
            TattooHead => (0.02f, 0.5f, 0.46f),
            // A full beard is more than painted.
            Beard when item.Get<FaceStyle>() == null && !Wardrobe.IsNothing(item.id) => null,
            FacialFeature => (0.52f, 0.46f, 0.46f),
            Beard or Skin => (0.08f, 0.12f, 0.84f),
            _ => null,
        };
        if (part is not { } cut || body.FaceWith(item, variant) is not { } look)
            return null;
        return new Sprite(
            Face.Draw(look, FacePixels),
            item.id.GetPrefID(),
            part: SKRect.Create(cut.X * FacePixels, cut.Y * FacePixels, cut.Size * FacePixels, cut.Size * FacePixels)
        );
    }
}
