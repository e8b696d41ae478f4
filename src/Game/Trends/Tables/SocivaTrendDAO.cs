using Clipcaster.Game.Data;

namespace Clipcaster.Game.Trends.Tables;

public sealed class SocivaTrendDAO(DAO db) : DAOTable<SocivaTrend, int>(db, isReadOnly: false);
