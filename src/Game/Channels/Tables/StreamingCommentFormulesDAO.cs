using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class StreamingCommentFormulesDAO(DAO db) : DAOTable<StreamingCommentFormules, int>(db, isReadOnly: true);
