using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class GameBalanceDAO(DAO db) : DAOTable<GameBalance, string>(db, isReadOnly: true);
