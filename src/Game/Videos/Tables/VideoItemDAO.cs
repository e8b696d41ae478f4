using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoItemDAO(DAO db) : DAOTable<VideoItem, int>(db, isReadOnly: false);
