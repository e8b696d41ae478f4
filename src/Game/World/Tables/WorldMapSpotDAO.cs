using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Tables;

public sealed class WorldMapSpotDAO(DAO db) : DAOTable<WorldMapSpot, EMapSpot>(db, isReadOnly: true);
