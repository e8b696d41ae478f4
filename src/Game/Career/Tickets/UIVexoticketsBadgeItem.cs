/*
 * Offers the next tier of a single badge type. Initialize must come first, as the type, title and
 * icon are read from the first tier. The price is worked out anew at each read, so it moves on by
 * itself after a purchase.
 */
using Clipcaster.Engine.Interface;
using Clipcaster.Game.Ui;

namespace Clipcaster.Game.Career;

/// <summary>One badge, which is pale until the player has a tier of it.</summary>
public sealed class UIVexoticketsBadgeItem : UITicketOffer
{
    [Authored]
    Picture badgeIcon = null!;

    public List<Badges> Tiers { get; private set; } = [];
    public BadgeType Type => Tiers[0].badge_type;
    public Sprite? Icon => IconsManager.get.GetBadgeSprite(Type.ToString());

    /// <summary>
    /// With tier 1 of 2 owned this is the price of tier 2; with both owned it is null.
    /// </summary>
    public override int? Price => Tickets.GetNextBadge(Type)?.price;

    protected override string Title => LocaleManager.getLiteral(Tiers[0].badge_name);

    public void Initialize(List<Badges> tiers)
    {
        Tiers = tiers;
        (Object.Name, badgeIcon.Sprite) = ($"{Type}Badge", Icon);
    }

    public override void Refresh()
    {
        base.Refresh();
        Get<UIUnlockablePanel>()!.SetUnlockState(Tickets.HasBadge(Tiers[0]), Price != null, IsAffordable);
    }

    /// <summary>
    /// Buy has already taken the tickets here, and BuyBadge finds the next tier by itself.
    /// </summary>
    protected override void Grant() => Tickets.BuyBadge(Type);
}
