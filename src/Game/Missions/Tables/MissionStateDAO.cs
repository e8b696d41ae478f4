using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class MissionStateDAO(DAO db) : DAOTable<MissionState, int>(db, isReadOnly: false);
