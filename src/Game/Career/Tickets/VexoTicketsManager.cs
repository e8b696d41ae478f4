namespace Clipcaster.Game.Career;

/// <summary>The tickets that challenges pay, and the badges and cosmetics that they buy.</summary>
public sealed class VexoTicketsManager
{
    [Authored]
    GenericEvent vexoTicketsChangedEvent = null!,
        onBuyBadgeEvent = null!;

    [Authored]
    int maxVexoTickets = int.MaxValue;

    static DAO Db => DataManager.get.db;

    public int GetVexoTickets() => DataManager.get.saveGame.vexo_tickets;

    /// <summary>A negative amount takes tickets away, down to none.</summary>
    public void AddVexoTickets(int amount) => SetVexoTickets((int)Math.Min((long)GetVexoTickets() + amount, int.MaxValue));

    public void SetVexoTickets(int value)
    {
        DataManager.get.saveGame.vexo_tickets = Math.Clamp(value, 0, maxVexoTickets);
        vexoTicketsChangedEvent.Broadcast();
    }

    public bool CanSpendVexoTickets(float amount) => amount <= GetVexoTickets();

    /// <summary>Pays if there are enough.</summary>
    public bool SpendVexoTickets(int amount)
    {
        if (!CanSpendVexoTickets(amount))
            return false;
        AddVexoTickets(-amount);
        return true;
    }

    public CurrentBadges? GetOwnedBadge(BadgeType type) => Db.CurrentBadges.First(owned => owned.badge_type == type);

    /// <summary>0 for a badge that the player lacks.</summary>
    public int GetOwnedBadgeTier(BadgeType type) => GetOwnedBadge(type)?.current_tier ?? 0;

    public bool HasBadge(Badges badge) => GetOwnedBadgeTier(badge.badge_type) >= badge.tier;

    /// <summary>The first tier that the player lacks; none when they have all.</summary>
    public Badges? GetNextBadge(BadgeType type) => Db.Badges.First(badge => badge.badge_type == type && !HasBadge(badge));

    /// <summary>Gives the player the next tier of a badge. The caller takes the tickets.</summary>
    public void BuyBadge(BadgeType type)
    {
        if (GetNextBadge(type) is not { } badge)
            return;
        if (GetOwnedBadge(type) is not { } owned)
            Db.CurrentBadges.Save(owned = new CurrentBadges { badge_type = type });
        (owned.current_tier, owned.current_badge_id, owned.value) = (badge.tier, badge.badge_name, badge.value);
        // Render points and the home's trend are kept, not asked for each time, and a badge can add to them.
        DataManager.get.inventory.UpdateRenderPoints();
        if (type == BadgeType.Homely)
            DataManager.get.homeSetupManager.UpdateTrendHome();
        onBuyBadgeEvent.Broadcast();
    }

    /// <summary>Puts an item on sale in the shops. The caller takes the tickets.</summary>
    public void UnlockCosmetic(ItemID item) => Db.UnlockedItems.Unlock(item.ToString());
}
