using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoProgressionBalanceDAO(DAO db) : DAOTable<VideoProgressionBalance, string>(db, isReadOnly: true);
