/*
 * Puts a tinted picture over a reference in the world, for good or for a few seconds.
 */
using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

public sealed class UIWorldTooltipsIcon : UIWorldTooltipsBase
{
    [Authored]
    Picture iconImage = null!;

    public void SetTooltipIcon(SceneObject? reference, Sprite? icon, bool autoHide) => SetTooltipIcon(reference, icon, SKColors.White, autoHide);

    public void SetTooltipIcon(SceneObject? reference, Sprite? icon, SKColor tintColor, bool autoHide)
    {
        SetTooltip(reference);
        (iconImage.Sprite, iconImage.Colour) = (icon, tintColor);
        // False also cancels the deadline that an earlier call may have left.
        HideLater(autoHide);
    }
}
