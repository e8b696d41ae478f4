using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Tables;

public sealed class WorldMapDataDAO(DAO db) : DAOTable<WorldMapData, int>(db, isReadOnly: false);
