using Clipcaster.Game.Data;

namespace Clipcaster.Game.World.Tables;

public sealed class SceneDAO(DAO db) : DAOTable<SceneRow, SceneType>(db, isReadOnly: true, "Scene");
