using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class DancesDAO(DAO db) : DAOTable<Dances, DanceID>(db, isReadOnly: true);
