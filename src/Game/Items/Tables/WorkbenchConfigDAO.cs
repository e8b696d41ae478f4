using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class WorkbenchConfigDAO(DAO db) : DAOTable<WorkbenchConfig, int>(db, isReadOnly: false);
