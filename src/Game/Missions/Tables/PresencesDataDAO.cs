using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class PresencesDataDAO(DAO db) : DAOTable<PresencesData, int>(db, isReadOnly: false);
