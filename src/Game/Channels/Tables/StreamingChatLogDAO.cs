using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class StreamingChatLogDAO(DAO db) : DAOTable<StreamingChatLog, int>(db, isReadOnly: true);
