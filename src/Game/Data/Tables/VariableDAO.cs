/*
 * Gives keyed access to the Variable rows by string, in a table open to writing.
 */
namespace Clipcaster.Game.Data.Tables;

public sealed class VariableDAO(DAO db) : DAOTable<Variable, string>(db, isReadOnly: false);
