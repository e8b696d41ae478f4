using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class DancesUnlockedDAO(DAO db) : DAOTable<DancesUnlocked, int>(db, isReadOnly: false);
