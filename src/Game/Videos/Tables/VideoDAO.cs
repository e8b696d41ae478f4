using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoDAO(DAO db) : DAOTable<Video, int>(db, isReadOnly: false);
