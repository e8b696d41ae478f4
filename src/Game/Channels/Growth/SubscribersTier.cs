namespace Clipcaster.Game.Channels;

/// <summary>Subscribers from which a tier holds.</summary>
public sealed class SubscribersTier : DAOData<SubsTier>
{
    public int subs { get; init; }
}

public sealed class SubscribersTierDAO(DAO db) : DAOTable<SubscribersTier, SubsTier>(db, isReadOnly: true);
