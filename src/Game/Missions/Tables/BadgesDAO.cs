using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class BadgesDAO(DAO db) : DAOTable<Badges, int>(db, isReadOnly: true);
