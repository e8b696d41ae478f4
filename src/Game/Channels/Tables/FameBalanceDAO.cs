using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class FameBalanceDAO(DAO db) : DAOTable<FameBalance, string>(db, isReadOnly: true);
