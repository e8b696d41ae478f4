using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Videos;

/// <summary>One bonus of a screenplay's skill tree, or a lock in its place.</summary>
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
        description.Text = isUnlocked ? name : LocaleManager.getLiteral("_ui_screenplay_tier_blocked");
        description.Quiet = !isUnlocked;
        icon.Sprite = isUnlocked ? sprite : _lockSprite;
    }
}
