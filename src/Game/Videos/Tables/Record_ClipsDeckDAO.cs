using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class Record_ClipsDeckDAO(DAO db) : DAOTable<Record_ClipsDeck, ClipsDeckType>(db, isReadOnly: true);
