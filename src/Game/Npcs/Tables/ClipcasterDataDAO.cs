/*
 * Opens the ClipcasterData table, keyed by int, for reading and writing.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class ClipcasterDataDAO(DAO db) : DAOTable<ClipcasterData, int>(db, isReadOnly: false);
