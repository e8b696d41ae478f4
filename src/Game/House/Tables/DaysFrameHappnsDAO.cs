using Clipcaster.Game.Data;

namespace Clipcaster.Game.House.Tables;

public sealed class DaysFrameHappnsDAO(DAO db) : DAOTable<DaysFrameHappns, string>(db, isReadOnly: false);
