using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoEffectBalanceDAO(DAO db) : DAOTable<VideoEffectBalance, int>(db, isReadOnly: true);
