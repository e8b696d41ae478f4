using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class ReadItemsDAO(DAO db) : DAOTable<ReadItems, int>(db, isReadOnly: false);
