using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class CurrentBadgesDAO(DAO db) : DAOTable<CurrentBadges, int>(db, isReadOnly: false);
