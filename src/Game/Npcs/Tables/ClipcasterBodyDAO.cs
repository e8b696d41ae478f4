/*
 * Reaches ClipcasterBody rows by an int key, in a writable table.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class ClipcasterBodyDAO(DAO db) : DAOTable<ClipcasterBody, int>(db, isReadOnly: false);
