using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoTrendDAO(DAO db) : DAOTable<VideoTrend, int>(db, isReadOnly: false);
