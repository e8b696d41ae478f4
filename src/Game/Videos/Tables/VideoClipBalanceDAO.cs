using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoClipBalanceDAO(DAO db) : DAOTable<VideoClipBalance, VideoClipQuality>(db, isReadOnly: true);
