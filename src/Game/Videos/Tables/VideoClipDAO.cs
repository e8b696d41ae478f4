using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoClipDAO(DAO db) : DAOTable<VideoClip, int>(db, isReadOnly: false);
