/*
 * Stores the badges owned, one row for a type: VexoTicketsManager.BuyBadge saves a row at the
 * first purchase and overwrites its tier, name and value at later ones.
 */
namespace Clipcaster.Game.Career;

/// <summary>A badge the player owns.</summary>
public sealed class CurrentBadges : DAOData<int>
{
    public BadgeType badge_type { get; set; }
    public int current_tier { get; set; }
    /// <summary>
    /// Holds the badge_name of the tier bought, not the key of its row.
    /// </summary>
    public string current_badge_id { get; set; } = "";
    public int value { get; set; }
}

public sealed class CurrentBadgesDAO(DAO db) : DAOTable<CurrentBadges, int>(db, isReadOnly: false);
