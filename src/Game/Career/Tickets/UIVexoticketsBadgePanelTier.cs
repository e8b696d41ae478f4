/*
 * Shows a tier as owned or for sale by comparing its number with the tier the player owns, where 0
 * means none.
 */
using Clipcaster.Engine.Interface;

namespace Clipcaster.Game.Career;

/// <summary>One tier of a badge: what it does, and its price until it is owned.</summary>
public sealed class UIVexoticketsBadgePanelTier : Component
{
    [Authored]
    Label tierName = null!,
        tierDescription = null!,
        priceText = null!;

    [Authored]
    SceneObject availableGO = null!,
        ownedGO = null!;

    public void UpdateTier(Badges? badge, int ownedTier)
    {
        Object.SetActive(badge != null);
        if (badge == null)
            return;
        tierName.Text = $"{LocaleManager.getLiteral("_common_level")} {badge.tier}";
        tierDescription.Text = LocaleManager.getLiteral(badge.description, LocaleManager.formatNumber(badge.value));
        // Only tiers beyond the next one are quiet: with none owned, tier 1 is plain and tier 2
        // quiet; with tier 1 owned, neither is.
        tierDescription.Quiet = badge.tier > ownedTier + 1;
        priceText.Text = LocaleManager.formatNumber(badge.price);
        // The two conditions are opposites, so exactly one of the objects shows.
        availableGO.SetActive(badge.tier > ownedTier);
        ownedGO.SetActive(badge.tier <= ownedTier);
    }
}
