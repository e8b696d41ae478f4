using Clipcaster.Game.Data;

namespace Clipcaster.Game.Channels.Tables;

public sealed class ClipcasterLevelBalanceDAO(DAO db) : DAOTable<ClipcasterLevelBalance, int>(db, isReadOnly: true);
