/*
 * Fills the shelf with one entry for each badge type, however many tiers it has, and passes the
 * selected entry to the panel.
 */
namespace Clipcaster.Game.Career;

/// <summary>The tab that sells badges for tickets.</summary>
public sealed class UIVexoticketBadges : UITicketShelf<UIVexoticketsBadgeItem>
{
    [Authored]
    UIVexoticketsBadgePanel badgePanel = null!;

    [Authored]
    SceneObject badgeParent = null!;

    [Authored]
    Template badgePrefab = null!;

    protected override IEnumerable<UIVexoticketsBadgeItem> Stock()
    {
        // Entries follow the enum's order, while tiers keep the table's order within a group; the
        // panel takes the first two as they come.
        foreach (var tiers in DataManager.get.db.Badges.Fill().GroupBy(badge => badge.badge_type).OrderBy(tiers => tiers.Key))
        {
            var entry = badgePrefab.Instantiate<UIVexoticketsBadgeItem>(badgeParent)!;
            entry.Initialize([.. tiers]);
            yield return entry;
        }
    }

    protected override void Describe(UIVexoticketsBadgeItem offer) => badgePanel.ShowPanel(offer);
}
