using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Tables;

public sealed class WorldMapSceneDAO(DAO db) : DAOTable<WorldMapScene, int>(db, isReadOnly: true);
