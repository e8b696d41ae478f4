using Clipcaster.Game.Data;

namespace Clipcaster.Game.Videos.Tables;

public sealed class ScreenplayDiscoveryDAO(DAO db) : DAOTable<ScreenplayDiscovery, string>(db, isReadOnly: false);
