using Clipcaster.Engine.Interface;
using SkiaSharp;

namespace Clipcaster.Game.Career;

/// <summary>Something that is owned, can be had, or is out of reach. Its template brings whichever marks it wants.</summary>
public class UIUnlockablePanel : Component
{
    [Authored]
    SceneObject? lockedPanel,
        availablePanel,
        ownedPanel;

    [Authored]
    Graphic icon = null!;

    [Authored]
    SKColor lockedColor = SKColors.White.WithAlpha(70),
        availableColor = SKColors.White.WithAlpha(150),
        ownedColor = SKColors.White;

    [Authored]
    UISkillsLine? line;

    /// <param name="hasPoints">What is in reach only lights up when the player can pay.</param>
    public void SetUnlockState(bool unlocked, bool available, bool hasPoints)
    {
        ownedPanel?.SetActive(unlocked);
        availablePanel?.SetActive(available && hasPoints);
        lockedPanel?.SetActive(!unlocked && !available);
        icon.Colour =
            unlocked ? ownedColor
            : available ? availableColor
            : lockedColor;
        if (unlocked)
            line?.SetOwned();
        else if (available && hasPoints)
            line?.SetAvailable();
        else
            line?.SetLocked();
    }

    protected void ShowIcon(Sprite? sprite) => ((Picture)icon).Sprite = sprite;
}
