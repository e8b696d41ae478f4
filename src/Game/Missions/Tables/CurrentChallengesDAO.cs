using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class CurrentChallengesDAO(DAO db) : DAOTable<CurrentChallenges, int>(db, isReadOnly: false);
