using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class SocivaPostDBDAO(DAO db) : DAOTable<SocivaPostDB, int>(db, isReadOnly: false);
