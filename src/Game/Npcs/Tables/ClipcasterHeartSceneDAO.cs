using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class ClipcasterHeartSceneDAO(DAO db) : DAOTable<ClipcasterHeartScene, int>(db, isReadOnly: false);
