using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class ClipcasterDAO(DAO db) : DAOTable<ClipcasterRow, ClipcasterID>(db, isReadOnly: true, "Clipcaster");
