/*
 * Fills the header and two tier boxes from the chosen badge. The owned tier is read once and given
 * to both boxes, so they agree with the header.
 */
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>Tells what each tier of the selected badge does.</summary>
public sealed class UIVexoticketsBadgePanel : Component
{
    [Authored]
    Label badgeName = null!,
        badgeLevel = null!;

    [Authored]
    Picture badgeIcon = null!;

    [Authored]
    UIVexoticketsBadgePanelTier firstTier = null!,
        secondTier = null!;

    public void ShowPanel(UIVexoticketsBadgeItem badge)
    {
        int owned = DataManager.get.vexoTicketsManager.GetOwnedBadgeTier(badge.Type);
        badgeName.Text = LocaleManager.getLiteral(badge.Tiers[0].badge_name);
        badgeLevel.Text = LocaleManager.getLiteral(owned > 0 ? "_tickets_badge_worn" : "_tickets_badge_missing");
        badgeIcon.Sprite = badge.Icon;
        firstTier.UpdateTier(badge.Tiers[0], owned);
        // A badge with a single tier passes null here, which hides the second box.
        secondTier.UpdateTier(badge.Tiers.ElementAtOrDefault(1), owned);
    }
}
