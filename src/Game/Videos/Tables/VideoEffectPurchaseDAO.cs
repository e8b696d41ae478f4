using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class VideoEffectPurchaseDAO(DAO db) : DAOTable<VideoEffectPurchase, int>(db, isReadOnly: false);
