using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class FollowersBalanceDAO(DAO db) : DAOTable<FollowersBalance, int>(db, isReadOnly: true);
