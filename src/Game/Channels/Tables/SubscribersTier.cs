using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

/// <summary>Subscribers from which a tier holds.</summary>
public sealed class SubscribersTier : DAOData<SubsTier>
{
    public int subs { get; init; }
}
