using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class FameStreamingDAO(DAO db) : DAOTable<FameStreaming, int>(db, isReadOnly: true);
