namespace Clipcaster.Game.Data.Tables;

public sealed class VariableStringDAO(DAO db) : DAOTable<VariableString, string>(db, isReadOnly: false);
