namespace Clipcaster.Game.Career;

/// <summary>What the badges the player owns are worth, wherever a rule asks.</summary>
public sealed class BadgesDAO(DAO db) : DAOTable<Badges, int>(db, isReadOnly: true)
{
    /// <summary>The part of a price that a badge saves; 0 for badges that save none.</summary>
    public float GetBadgeDiscount(BadgeType type) =>
        type is (>= BadgeType.Glutony and <= BadgeType.HomeLoving) or BadgeType.AsNew or BadgeType.Cool or BadgeType.Editor or BadgeType.OnRoute
            ? GetBadgeValueAsDecimal(type)
            : 0;

    public float GetRelationIncreaseMultiplier() => 1 + GetBadgeValueAsDecimal(BadgeType.Friendly);

    public float GetBadgeValueAsDecimal(BadgeType type) => GetBadgeValue(type, 0) * 0.01f;

    /// <summary>The value of the tier owned, or the default when there is none.</summary>
    public int GetBadgeValue(BadgeType type, int defaultValue)
    {
        if (db.CurrentBadges.First(badge => badge.badge_type == type) is not { } owned)
            return defaultValue;
        return First(tier => tier.badge_type == type && tier.tier == owned.current_tier)?.value ?? defaultValue;
    }

    public bool HasBadge(BadgeType type) => db.CurrentBadges.First(badge => badge.badge_type == type) != null;
}
