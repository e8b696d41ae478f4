/*
 * Opens the ClipcastersGift table, keyed by int, for reading and writing.
 */
using Clipcaster.Game.Data;

namespace Clipcaster.Game.Npcs.Tables;

public sealed class ClipcastersGiftDAO(DAO db) : DAOTable<ClipcastersGift, int>(db, isReadOnly: false);
