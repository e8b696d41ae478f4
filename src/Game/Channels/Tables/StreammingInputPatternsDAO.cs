using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class StreammingInputPatternsDAO(DAO db) : DAOTable<StreammingInputPatterns, int>(db, isReadOnly: true);
