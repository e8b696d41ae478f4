using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class FountainAmountDAO(DAO db) : DAOTable<FountainAmount, int>(db, isReadOnly: false);
