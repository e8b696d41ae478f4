using Clipcaster.Game.Data;

namespace Clipcaster.Game.Missions.Tables;

public sealed class MissionStateParamsDAO(DAO db) : DAOTable<MissionStateParams, int>(db, isReadOnly: false);
