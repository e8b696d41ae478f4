using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>One bonus of a screenplay's skill tree, with a lock until the player has it.</summary>
public sealed class UIScreenplayInfoPanelTier : Component
{
    [Authored]
    Label description = null!;

    [Authored]
    Picture icon = null!;

    [Authored]
    Sprite _lockSprite = null!;

    public void Init(bool isUnlocked, string name, Sprite? sprite)
    {
        description.Text = name;
        description.Quiet = !isUnlocked;
        icon.Sprite = isUnlocked ? sprite : _lockSprite;
    }
}
