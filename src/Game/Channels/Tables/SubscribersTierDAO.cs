using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class SubscribersTierDAO(DAO db) : DAOTable<SubscribersTier, SubsTier>(db, isReadOnly: true);
