/*
 * Keeps the daily and weekly interaction counts, in a writable table because play raises and
 * resets them.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class ClipcasterSocialInteractionsDAO(DAO db) : DAOTable<ClipcasterSocialInteractions, int>(db, isReadOnly: false);
