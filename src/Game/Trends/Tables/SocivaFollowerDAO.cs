using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class SocivaFollowerDAO(DAO db) : DAOTable<SocivaFollower, int>(db, isReadOnly: false);
