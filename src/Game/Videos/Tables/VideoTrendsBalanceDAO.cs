using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoTrendsBalanceDAO(DAO db) : DAOTable<VideoTrendsBalance, int>(db, isReadOnly: true);
