using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class ChannelDAO(DAO db) : DAOTable<Channel, int>(db, isReadOnly: false);
