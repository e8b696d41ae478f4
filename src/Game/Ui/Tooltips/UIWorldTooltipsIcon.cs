using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Ui;

public class UIWorldTooltipsIcon : UIWorldTooltipsBase
{
    [Authored]
    Picture? iconImage;

    public void SetTooltipIcon(SceneObject? reference, Sprite? icon, bool autoHide) => SetTooltipIcon(reference, icon, SKColors.White, autoHide);

    public void SetTooltipIcon(SceneObject? reference, Sprite? icon, SKColor tintColor, bool autoHide)
    {
        SetTooltip(reference);
        if (iconImage.Exists())
            (iconImage.Sprite, iconImage.Colour) = (icon, tintColor);
        HideLater(autoHide);
    }
}

/// <summary>The same without a frame around it.</summary>
public sealed class UIWorldTooltipsIconNoBackground : UIWorldTooltipsIcon;
