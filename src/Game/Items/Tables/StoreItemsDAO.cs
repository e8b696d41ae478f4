using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class StoreItemsDAO(DAO db) : DAOTable<StoreItems, int>(db, isReadOnly: false);
