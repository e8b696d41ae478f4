using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class WorkbenchesTiersDAO(DAO db) : DAOTable<WorkbenchesTiers, string>(db, isReadOnly: false);
