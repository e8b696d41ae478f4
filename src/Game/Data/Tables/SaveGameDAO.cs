/*
 * Gives keyed access to the SaveGame rows by int, in a table open to writing.
 */
namespace Clipcaster.Game.Data.Tables;

public sealed class SaveGameDAO(DAO db) : DAOTable<SaveGame, int>(db, isReadOnly: false);
