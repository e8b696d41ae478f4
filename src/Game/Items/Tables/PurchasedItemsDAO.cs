using Clipcaster.Game.Data;

namespace Clipcaster.Game.Items.Tables;

public sealed class PurchasedItemsDAO(DAO db) : DAOTable<PurchasedItems, int>(db, isReadOnly: false);
